using Engine;
using HeroSex = Client.Hero.Sex;

namespace Client;

/// <summary>The figure of a role: body, robe in the sect's colour, weapon in that of its quality. Everybody else is one picture.</summary>
public sealed class Part_NpcTex : Component
{
    const string Body = "-body", Cloth = "-cloth", Weapon = "-weapon";
    readonly List<RawImage> layers = [];

    public void Init(WindowBase? win, int iconIdx, HeroSex sex, Sect.SectType sect, int weaponQuality)
    {
        var body = HeadIcon.GetTexIcon(iconIdx, sex);
        if (Style.Current.Picture(body) is var picture && !picture.EndsWith(Body, StringComparison.Ordinal)) { TDebug.LogErrorFormat("没有此剪影:{0}", iconIdx); Show(); return; }
        var role = picture[..^Body.Length];
        Show((picture, Color.White), (role + Cloth, TUtility.Switch16ToColor(Sect.GetSectHeroColor(sect))), (role + Weapon, TUtility.GetColorByQuality(weaponQuality)));
    }

    public void Init(WindowBase? win, string texName) => Show((texName, Color.White));

    void Show(params ReadOnlySpan<(string Picture, Color Tint)> figure)
    {
        while (layers.Count < figure.Length)
        {
            var o = new SceneObject("Layer", Object);
            o.Node.Fill();
            layers.Add(o.Add<RawImage>());
            layers[^1].TakesHits = false;
        }
        for (var i = 0; i < layers.Count; i++)
        {
            layers[i].On = i < figure.Length;
            if (i < figure.Length) (layers[i].Sprite, layers[i].Tint) = figure[i];
        }
    }
}
