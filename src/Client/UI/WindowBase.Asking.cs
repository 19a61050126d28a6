using System.Collections;
using Engine;

namespace Client;

// what a window hears from the server
public abstract partial class WindowBase
{
    Dictionary<NetCode_S, ServPacketHander>? mServPackHanderDic;
    readonly HashSet<(PrefsSnapShotEventType Type, Action Fresh)> mFollowed = [];

    /// <summary>Takes the replies of a code until the window is destroyed or somebody else takes them.</summary>
    public void RegisterNetCodeHandler(NetCode_S netcode, ServPacketHander hander)
    {
        (mServPackHanderDic ??= [])[netcode] = hander;
        GameClient.Instance.RegisterNetCodeHandler(netcode, hander);
    }

    /// <summary>
    /// Sends a request behind the waiting circle. The reply comes to whoever asked last; a refusal only ends the
    /// waiting. When the line breaks before that, the player goes on where a login would lead. A window that was closed
    /// meanwhile, but kept, hears the reply all the same.
    /// </summary>
    public void Ask<T>(IPacket request, Action<T> answered)
        where T : Packet, new()
    {
        Take(answered);
        GameClient.Instance.Ask(request, (NetCode_S)new T().NetCode);
    }

    /// <summary>Takes the replies of a kind, also those that come unasked. Each ends the waiting.</summary>
    public void Take<T>(Action<T> taken)
        where T : Packet, new() =>
        RegisterNetCodeHandler(
            (NetCode_S)new T().NetCode,
            GameClient.Handler<T>(reply =>
            {
                if (this.IsAlive())
                    taken(reply);
            })
        );

    /// <summary>Pulls what the window needs next. The player may have left it when that comes: then nothing follows.</summary>
    protected void Pull(PullInfoType type, int id, Action done) => State.Pull(type, id, () =>
        {
            if (this.IsAlive() && IsOpened)
                done();
        });

    /// <summary>When <see cref="PullNewDay"/> asked last.</summary>
    long mLastDayPull;

    /// <summary>
    /// Pulls what counts anew each day, once that day is over; from Step also for whoever waits for midnight. A minute
    /// lies between two questions, while the server has no new day yet or refuses.
    /// </summary>
    protected void PullNewDay(PullInfoType type, long end, Action? done = null)
    {
        const int askAgain = 60_000;
        if (!IsOpened || end >= Now || Now - mLastDayPull < askAgain || Root.IsLoading)
            return;
        mLastDayPull = Now;
        Pull(type, 0, done ?? (() => { }));
    }

    /// <summary>Hears of a change in the player's state until the window closes or somebody else follows it.</summary>
    public void Follow(PrefsSnapShotEventType type, Action fresh)
    {
        State.RegisterSnapShotHandler(type, fresh);
        mFollowed.Add((type, fresh));
    }

    Routine? mStages;

    /// <summary>
    /// Enters a contest anew when it comes to another stage, until the window closes. A second later, since a stage's page
    /// comes behind the news of it; and not before the player has closed what lies on top.
    /// </summary>
    /// <param name="stage">as the player's state says</param>
    protected virtual void FollowStage<T>(Func<T> stage, Action enter)
    {
        mStages?.Stop();
        mStages = Run(Stages(stage, enter));
    }

    IEnumerator Stages<T>(Func<T> stage, Action enter)
    {
        var second = new RealSeconds(1);
        var shown = stage();
        while (true)
        {
            yield return second;
            if (Equals(stage(), shown))
                continue;
            yield return second;
            while (Root.IsLoading || !IsOnTop)
                yield return null;
            if (Equals(stage(), shown))
                continue; // a summary that had run out for a moment
            shown = stage();
            enter();
        }
    }

    protected bool IsOnTop =>
        !Root.MessageBox.Object.Active && Root.OpenWinList.SkipWhile(w => w != this).Skip(1).All(m_ChildWindow.Contains);

    void EndFollowing()
    {
        mStages?.Stop();
        foreach (var (type, fresh) in mFollowed)
            if (State.HasSnapShotHandler(type, fresh))
                State.RemoveSnapShotHandler(type, fresh);
        mFollowed.Clear();
    }

    public void RemoveRegister()
    {
        foreach (var (code, hander) in mServPackHanderDic ?? [])
            GameClient.Instance.RemoveNetCodeHandler(code, hander);
        mServPackHanderDic = null;
    }
}
