using System.Collections;
using System.Numerics;
using Engine;

namespace Client;

public enum PlayFrameType
{
    None,
    Repeat,
    PingPong,
    PingPongOnce,
}

/// <summary>What happens to the object when a play has finished.</summary>
public enum PlayFrameEndType
{
    None,
    Disable,
    Destroy,
}

/// <summary>Shows one picture after the other. Those that differ only in where the pictures come from derive from it.</summary>
public abstract class FramePlayer : Component
{
    public PlayFrameType PlayType { get; set; }
    public PlayFrameEndType EndType { get; set; }
    public bool PlayOnEnable { get; set; } = true;
    public float EnableDelay { get; set; }

    /// <summary>Seconds that each picture stays.</summary>
    public float PlaySpd { get; set; } = .1f;

    /// <summary>Seconds more at each turn of an endless play.</summary>
    public float LoopWait { get; set; }

    Action? mOverDel;
    Action? mFinishDel;
    Action? mFreshDel;
    Routine? playAnimCor;

    protected virtual int First => 0;
    protected abstract int Last { get; }
    protected abstract void ShowFrame(int frame);

    /// <summary>Waits for its delay out of sight.</summary>
    protected virtual bool HidesBefore => true;

    protected override void Enabled()
    {
        if (!PlayOnEnable)
            return;
        var graphic = Object.Get<Graphic>();
        if (EnableDelay <= .001f)
        {
            Play();
            return;
        }
        if (HidesBefore && graphic != null)
            graphic.On = false;
        playAnimCor = Later(EnableDelay, () =>
        {
            if (graphic != null)
                graphic.On = true;
            Play();
        });
    }

    public void Play()
    {
        Stop();
        mFreshDel = null;
        playAnimCor = Run(Steps());
    }

    /// <param name="overDel">when it finishes, and when another play takes its place</param>
    /// <param name="finishDel">only when it finishes</param>
    public void Play(Action? overDel, Action? finishDel)
    {
        var before = mOverDel;
        mOverDel = overDel;
        mFinishDel = finishDel;
        before?.Invoke();
        Play();
    }

    /// <summary>The play goes on, and its next picture looks different.</summary>
    /// <param name="over">in place of what would run at the end</param>
    /// <param name="setFresh">once that picture shows</param>
    protected void Change(Action? over, Action? setFresh) => (mOverDel, mFreshDel) = (over ?? mOverDel, setFresh);

    public void AddDel(Action fini) => mOverDel += fini;

    public void Stop() => playAnimCor?.Stop();

    IEnumerator Steps()
    {
        foreach (var (frame, wait) in Frames(PlayType, First, Last, PlaySpd, LoopWait))
        {
            ShowFrame(frame);
            var fresh = mFreshDel;
            mFreshDel = null;
            fresh?.Invoke();
            yield return wait;
        }
        var over = mOverDel;
        var finish = mFinishDel;
        mOverDel = null;
        mFinishDel = null;
        over?.Invoke();
        finish?.Invoke();
        if (EndType == PlayFrameEndType.Destroy)
            Object.Remove();
        else if (EndType == PlayFrameEndType.Disable)
            Object.SetActive(false);
    }

    /// <summary>The order of the frames and how long each stays. Only plays that are no loop end.</summary>
    public static IEnumerable<(int Frame, float Wait)> Frames(PlayFrameType type, int first, int last, float speed, float loopWait)
    {
        for (var i = first; type is PlayFrameType.None or PlayFrameType.PingPongOnce && i <= last; i++)
            yield return (i, speed);
        for (var i = last; type == PlayFrameType.PingPongOnce && i >= first; i--)
            yield return (i, speed);
        for (var i = first; type == PlayFrameType.Repeat; i = i == last ? first : i + 1)
            yield return (i, speed + (i == last ? loopWait : 0));
        // the pause comes before the frame that turns
        for (var (i, by) = (first, 1); type == PlayFrameType.PingPong; i += by)
        {
            if (first == last)
                by = 0;
            else if (i == last)
                by = -1;
            else if (i == first)
                by = 1;
            yield return (i, speed + (i + by == first || i + by == last ? loopWait : 0));
        }
    }

    /// <summary>Turns a figure that is drawn for one side to the other.</summary>
    public void SetScaleByDir(int actionDir, DirNumType dirNumType)
    {
        var back = dirNumType switch
        {
            DirNumType.Eight => (ActionEightDir)actionDir is ActionEightDir.RightFront or ActionEightDir.Right or ActionEightDir.RightBack,
            DirNumType.Six => (ActionSixDir)actionDir is ActionSixDir.RightBack or ActionSixDir.Right or ActionSixDir.RightFront,
            DirNumType.Two => (ActionTwoDir)actionDir == ActionTwoDir.Right,
            _ => false,
        };
        if (dirNumType != DirNumType.Four)
            Node.Scale = Node.Scale with { X = (back ? -1 : 1) * MathF.Abs(Node.Scale.X) };
    }
}

/// <summary>The cells of one picture, from the upper left one on.</summary>
public sealed class PlayFrameByUV_RawImage : FramePlayer
{
    public string? m_Tex { get; set; }
    public int m_CountX { get; set; } = 1;
    public int m_CountY { get; set; } = 1;
    public int m_StartIndex { get; set; }
    public int m_EndIndex { get; set; }

    /// <summary>Added to each number: a figure's other directions stand further on.</summary>
    int m_Offset;

    protected override int First => m_StartIndex;
    protected override int Last => m_EndIndex;

    protected override void ShowFrame(int frame)
    {
        if (Object.Get<Image>() is not { } image)
            return;
        if (m_Tex != null)
            image.Sprite = m_Tex;
        image.Section = new(Convert(frame + m_Offset, m_CountX, m_CountY), 1f / m_CountX, 1f / m_CountY);
    }

    /// <summary>Turns a figure that walks on: the next picture is of its other direction.</summary>
    public void SetOffset(int offsetValue, Action? over, Action? setFresh)
    {
        m_Offset = offsetValue;
        Change(over, setFresh);
    }

    /// <summary>The lower left corner of a cell, 0 to 1.</summary>
    public static Vector2 Convert(int index, int countX, int countY) =>
        new((float)(index % countX) / countX, (float)(countY - 1 - index / countX) / countY);
}

/// <summary>A list of pictures.</summary>
public class PlayFrameBySprites : FramePlayer
{
    public List<string> SpriteList { get; set; } = [];
    protected override int Last => SpriteList.Count - 1;

    protected override void ShowFrame(int frame) => FreshTexture(SpriteList[frame]);

    /// <summary>Shows another picture until the next one is due.</summary>
    public void FreshTexture(string sprite)
    {
        if (Object.Get<Image>() is { } image)
            image.Override = sprite;
    }
}

/// <summary>The pictures of a figure, all drawn for one side. It turns to the other without a halt.</summary>
public sealed class PlayFrameSprite : PlayFrameBySprites
{
    public PlayFrameSprite() => PlaySpd = .15f;

    protected override bool HidesBefore => false;

    public void SetDir(DirNumType numType, int dirValue, Action? over, Action? setFresh)
    {
        SetScaleByDir(dirValue, numType);
        Change(over, setFresh);
    }
}

/// <summary>Some out of a list of pictures.</summary>
public sealed class PlayFrameByTextures : FramePlayer
{
    public PlayFrameByTextures() => (PlayOnEnable, PlaySpd) = (false, .08f);

    public List<string> m_SpriteList { get; set; } = [];
    public int m_StartIndex { get; set; }
    public int m_EndIndex { get; set; }
    protected override int First => m_StartIndex;
    protected override int Last => m_EndIndex;

    protected override void ShowFrame(int frame)
    {
        if (Object.Get<Image>() is { } image)
            image.Sprite = m_SpriteList[frame];
    }
}

/// <summary>The pictures "0", "1" and so on of a set.</summary>
public sealed class PlayFrameBySpritePrefab : FramePlayer
{
    public SpritePrefab SpritePrefab { get; set; }
    protected override int Last => SpritePrefab.Count - 1;

    protected override void ShowFrame(int frame)
    {
        if (Object.Get<Image>() is { } image)
            image.Override = SpritePrefab.GetSprite(frame.ToString());
    }
}
