using Engine;

namespace Client;

/// <summary>
/// The two entries beside a stage's own tab: past champions, and the own avatar. What they show is asked for when it is
/// missing.
/// </summary>
public sealed class Panel_AvatarBtn : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TextButton BtnEnterChampionWall;
        public TextButton BtnDetailedInfo;
    }

    ViewObj mViewObj => field ??= new(Object.Get<UIViewBase>()!);
    static AvatarAccessor Avatar => State.AvatarAccessor;

    public void Init()
    {
        mViewObj.BtnEnterChampionWall.SetOnAduioClick(BtnEvt_EnterChampionWall);
        mViewObj.BtnDetailedInfo.SetOnAduioClick(BtnEvt_ShowDetailInfo);
    }

    void BtnEvt_EnterChampionWall()
    {
        // while matches are fought there may be a new one each minute
        var isFresh = Avatar.IsChampionInit && (Avatar.RaceStage != AvatarRaceStage.RaceMatch || Avatar.ChampionFreshTime >= Now);
        if (isFresh)
            Open();
        else
            State.Pull(PullInfoType.AvatarChampionHistory, 0, Open);

        static void Open() => Root.Open<Window_AvatarChampionWall>(CloseUIEvent.CloseAll)?.OpenWindow();
    }

    void BtnEvt_ShowDetailInfo()
    {
        if (Avatar.IsAvatarInit)
            OpenAvatarDetial();
        else
            State.Pull(PullInfoType.AvatarData, 0, OpenAvatarDetial);
    }

    static void OpenAvatarDetial()
    {
        var root = Root;
        if (Avatar.AvatarData.SpellList.Count > 0)
            root.Open<Window_AvatarDetial>(CloseUIEvent.CloseAll)?.OpenWindow();
        else
            root.MessageBox.ShowInfo_OnlyOk("尚无已培养完成的化身", Color.Black);
    }
}
