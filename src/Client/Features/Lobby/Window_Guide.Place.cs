using System.Numerics;
using Engine;

namespace Client;

// where the arrow and the text go
public sealed partial class Window_Guide
{
    /// <summary>The control from the canvas's middle, and its size.</summary>
    static (Vector2 Middle, Vector2 Size) Of(SceneNode node)
    {
        var (min, max) = node.Rect;
        var world = node.World;
        var a = Vector2.Transform(min, world);
        var b = Vector2.Transform(max, world);
        return ((a + b) / 2, Vector2.Abs(b - a));
    }

    /// <summary>Where the control was when arrow and text were put to it.</summary>
    (Vector2 Middle, Vector2 Size) placed;

    /// <summary>The height that arrow and text take together.</summary>
    const float Room = 530;
    const float ArrowRoom = 222;

    /// <summary>From which width a control hides what goes on above it.</summary>
    const float Wide = 400;

    /// <summary>Between the text and the screen's upper or lower edge.</summary>
    const float Margin = 16;

    /// <summary>Above the control, or below it where there is no room above.</summary>
    void SetArrowAndTextByPos(SceneNode uiTrans, GuideStep.TextStatus textStatus)
    {
        var (middle, size) = placed = Of(uiTrans);
        var below =
            textStatus is GuideStep.TextStatus.ForceLow or GuideStep.TextStatus.ForceLowAndEdge
            || textStatus == GuideStep.TextStatus.Default && middle.Y + size.Y / 2 > Stage.Canvas.Y / 2 - Room;
        mViewObj.TextRoot.Object.SetActive(textStatus != GuideStep.TextStatus.Close);
        mViewObj.TransArrowLow.SetActive(below);
        mViewObj.TransArrowHigh.SetActive(!below);
        // a control that fills the screen needs no arrow
        mViewObj.ArrowLow.SetActive(middle.Y - size.Y / 2 - ArrowRoom > -Stage.Canvas.Y / 2);
        mViewObj.RootHighlit.MoveTo(middle.X, middle.Y);
        mViewObj.RootHighlit.Size = size;

        var arrow = (below ? mViewObj.TransArrowLow : mViewObj.TransArrowHigh).Node;
        // what goes on above a wide control stays in sight while the step waits for it
        var aside = IsUnmasked && size.X > Wide ? size.X / 4 : 0;
        arrow.MoveTo(middle.X + aside, middle.Y + (below ? -size.Y : size.Y) / 2);
        mViewObj.TextRoot.Object.SetParent((below ? mViewObj.LowRoot : mViewObj.HighRoot).Object);
        mViewObj.TextRoot.MoveTo(0, 0);
        SetInScreen(mViewObj.TextRoot);
    }

    /// <summary>Pulls the text back into the screen.</summary>
    static void SetInScreen(SceneNode textTrans)
    {
        var (middle, size) = Of(textTrans);
        var beyond = Vector2.Max(Vector2.Zero, Vector2.Abs(middle) + size / 2 + new Vector2(0, Margin) - Stage.Canvas / 2);
        textTrans.MoveTo(textTrans.Position.X - Math.Sign(middle.X) * beyond.X, textTrans.Position.Y - Math.Sign(middle.Y) * beyond.Y);
    }
}
