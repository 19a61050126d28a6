using System.Numerics;
using Engine;

namespace Client;

/// <summary>Repeated content of windows: lists that grow to the needed number and keep the rest hidden, and tab bars.</summary>
public sealed class TAppUtility : Component
{
    public static TAppUtility Instance { get; private set; } = null!;

    protected override void Created() => Instance = this;

    public List<T> AddViewInstantiate<T>(List<T> curList, SceneObject templateObj, SceneNode parentTrans, int needNum)
        where T : SmallViewObj, new() =>
        Grow(curList, templateObj, parentTrans, needNum, o => o.Get<UIViewBase>()!.Bind<T>(), row => row.View.Object);

    public List<T> AddMonoInstantiate<T>(List<T> curList, SceneObject templateObj, SceneNode parentTrans, int needNum)
        where T : Component, new() => Grow(curList, templateObj, parentTrans, needNum, o => o.GetOrAdd<T>(), c => c.Object);

    static List<T> Grow<T>(
        List<T> list,
        SceneObject template,
        SceneNode parent,
        int needed,
        Func<SceneObject, T> make,
        Func<T, SceneObject> of
    )
    {
        while (list.Count < needed)
            list.Add(make(template.Copy(parent.Object)));
        for (var i = 0; i < list.Count; i++)
            if (of(list[i]) is var o && o.IsAlive())
                o.SetActive(i < needed);
        return list;
    }

    /// <summary>One that is free, or a new one. The caller shows it.</summary>
    public T GetEnableObj<T>(List<T> curList, SceneObject templateObj, SceneNode parentTrans)
        where T : Component, new()
    {
        if (curList.FindLast(c => c.IsAlive() && !c.Object.OwnActive) is { } free)
            return free;
        curList.Add(templateObj.Copy(parentTrans.Object).GetOrAdd<T>());
        return curList[^1];
    }

    /// <summary>Draws a template into a picture as large as the template. That shows in one piece what would else be many.</summary>
    /// <returns>to draw it again when something else shall show there</returns>
    public Snapshot RTextureInit(SceneObject templateObj, SceneObject aimRT)
    {
        var model = templateObj.Copy(aimRT);
        model.SetActive(true);
        var picture = aimRT.GetOrAdd<Snapshot>();
        picture.Take(model);
        model.RemoveNow();
        return picture;
    }

    /// <summary>The corners of the first radar chart at their full length; all charts share one shape.</summary>
    static Vector2[]? hexagonVertexMax;

    /// <summary>Moves each corner of a radar chart to its share of the way from the middle.</summary>
    public static void FreshHeaxgonVertex(IReadOnlyList<float> pctList, Polygon mesh)
    {
        hexagonVertexMax ??= mesh.Points;
        if (pctList.Count != hexagonVertexMax.Length)
        {
            TDebug.LogError("数量不一致");
            return;
        }
        mesh.Points = [.. hexagonVertexMax.Select((corner, i) => corner * Math.Clamp(pctList[i], 0, 1))];
    }

    /// <summary>The selected tab cannot be pressed and shows its other picture.</summary>
    public void SelectTabBtn(IReadOnlyList<TextButton>? btnList, int index)
    {
        var before = btnList?.ToList().FindIndex(b => !b.On) ?? -1;
        if (before >= 0 && before != index)
            Stage.Current.Painter.Turn(index > before ? PageWay.Next : PageWay.Back);
        for (var i = 0; i < btnList?.Count; i++)
        {
            btnList[i].On = i != index;
            if (btnList[i].TextBtn is { } text)
                text.Color = i == index ? TUtility.Color_Tab_Select : Color.White;
        }
    }
}
