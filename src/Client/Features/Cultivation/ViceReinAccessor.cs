namespace Client;

/// <summary>The main role behind a role that plays as its vice reincarnation.</summary>
public sealed class ViceReinAccessor(int mainUid, OrderedDictionary<Sect.SectType, ReinProgressItem> reinProgressDic)
{
    /// <summary>Below 1 when the player is no vice reincarnation.</summary>
    public int MainUid = mainUid;
    public OrderedDictionary<Sect.SectType, ReinProgressItem> ReinProgressDic = reinProgressDic;

    public ViceReinAccessor()
        : this(0, []) { }

    int Step(Sect.SectType sect) => ReinProgressDic.GetValueOrDefault(sect)?.CurIndex ?? 0;

    /// <summary>Tells the lobby once the role is high enough for the next rebirth.</summary>
    public void CheckViceReinRebirth()
    {
        if (MainUid < 1 || UIRootMgr.Instance?.ReinLoad is { Object.Active: true })
            return;
        var player = Player;
        if (ReinLevel.ReinLevelFetcher.GetReinLevelByCopy(player.MySect, false) is not { } steps)
            return;
        var step = Step(player.MySect);
        if (step < steps.Rein.Length && step < steps.Level.Length && player.Level >= steps.Level[step])
            LobbySceneMainUIMgr.Instance?.RegisterReinRebirthMsg();
    }

    /// <summary>
    /// Takes over what has been reached since the second life was entered. A target is announced before it gives way to
    /// the next.
    /// </summary>
    public void Follow(ReinAccessor rein)
    {
        CheckViceReinRebirth();
        if (MainUid > 0 && rein.IsInit && UIRootMgr.Instance?.ReinLoad is not { Object.Active: true })
            ReinProgressDic = rein.ReinProgressDic;
    }

    public bool GetSectReinIsMax(Sect.SectType sectType) =>
        MainUid > 0 && Step(sectType) >= (ReinLevel.ReinLevelFetcher.GetReinLevelByCopy(sectType, false)?.Level.Length ?? 0);
}
