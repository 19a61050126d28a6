/*
 * Runs the points stage, in which the player challenges one drawn opponent at a time. OpenWindow
 * chooses between two layouts by the stage: the opponent with the challenges left, or just the
 * player's own standing. Arrange sets up either one, and ShowRank writes the rank.
 * BtnEvt_Challenge starts the battle, and BattleOver then draws the new points, opponent and count
 * from Avatar.
 */
using Engine;

namespace Client;

/// <summary>The avatar fights for points, one drawn opponent after the other. When the stage is over only the standing is left.</summary>
public sealed class Window_AvatarRacePoint : AvatarPage
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TextButton BtnTab0;
        public TextButton BtnChallenge;
        public Button BtnExit;
        public Button BtnQA;
        public Part_NpcTex TexturePlayer;
        public Text TextName;
        public Text TextEnemyPoint;
        public Text TextChangeNum;
        public Text TextPointRank;
        public Text TextPoints;
        public SceneObject Panel_Bottom;
        public SceneObject ChallengeInfo;
        public SceneObject Enemy;
        public SceneNode MyInfo;
    }

    const int Left = -52;
    const int WhileFighting = 378;
    const int Afterwards = 543;

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow()
    {
        OpenWin();
        var v = mViewObj;
        v.Panel_Bottom.CheckAddComponent<Panel_AvatarBtn>().Init();
        v.BtnExit.SetOnAduioClick(Leave);
        v.BtnTab0.TextBtn!.Value = AvatarAccessor.GetStageName(Avatar.RaceStage);
        v.BtnTab0.On = false;
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_avatar_race_point"));
        v.BtnChallenge.SetOnAduioClick(BtnEvt_Challenge);
        // OpenStage brings up this window for RacePointEnd as well, when there is nobody left to
        // challenge.
        if (Avatar.RaceStage != AvatarRaceStage.RacePoint)
        {
            InitMyRankInfo();
            return;
        }
        InitChallengeInfo();
        // The window has already been drawn with the rank at hand, so the player need not wait.
        // The answer only replaces the rank, and only while the window is still open.
        if (Avatar.IsPullRank)
            State.Pull(PullInfoType.AvatarRacePointRank, 0, () =>
            {
                if (IsOpened)
                    ShowRank(Avatar.Points > 0);
            });
    }

    /// <summary>
    /// PointRank counts from 0, so 0 is shown as 1, and a negative one means not on the list. With
    /// isRanked false the rank is withheld whatever its value, as for a player without points.
    /// </summary>
    void ShowRank(bool isRanked) =>
        mViewObj.TextPointRank.Value = isRanked && Avatar.PointRank >= 0 ? $"排行：{Avatar.PointRank + 1}" : "排行：未入榜";

    void Arrange(bool isFighting)
    {
        var v = mViewObj;
        v.ChallengeInfo.SetActive(isFighting);
        v.Enemy.SetActive(isFighting);
        // Without the opponent's part the player's own block moves from 378 to 543.
        v.MyInfo.Position = new(Left, isFighting ? WhileFighting : Afterwards, 0);
        v.TextPoints.Value = $"积分：{Avatar.Points}";
    }

    void InitChallengeInfo()
    {
        Arrange(isFighting: true);
        ShowRank(Avatar.Points > 0);
        var v = mViewObj;
        // With a limit of 10, 7 challenges made leave 3. At 0 or below the button is disabled.
        var left = GameConstUtils.num_challenge_max_avatar_race_point - Avatar.ChallengeNum;
        v.TextChangeNum.Value = $"剩余次数：{left}";
        v.BtnChallenge.Enable(left > 0, TextButton.ColorText.Yellow);
        // With no opponent drawn, the name, points and portrait stay as they were.
        if (Avatar.CurEnemy is not { } enemy)
            return;
        v.TextName.Value = $"名称：{enemy.playerName}";
        v.TextEnemyPoint.Value = $"积分：{enemy.num}";
        // An opponent without a hero index from 1 up cannot be drawn from their own data, so the
        // default hero's picture is used.
        if (enemy.heroIdx >= 1)
            v.TexturePlayer.Init(this, enemy.playerIcon, Hero.GetSexByHeroId(enemy.heroIdx), enemy.sectType, enemy.weaponQuality);
        else if (Table<Hero>.Get(GameConstUtils.id_sect_race_default_hero) is { } standIn)
            v.TexturePlayer.Init(this, standIn.Icon);
    }

    void InitMyRankInfo()
    {
        Arrange(isFighting: false);
        // The rank is shown here even at 0 points, unlike during the stage; a negative PointRank
        // still reads as unranked.
        ShowRank(isRanked: true);
        mViewObj.TexturePlayer.Init(this, Player.GetCurHeradIconIdx(), Player.Sex, Player.MySect, weaponQuality: 0);
    }

    void BtnEvt_Challenge()
    {
        // Both checks come before the battle is entered: there must be an avatar that has learnt a
        // spell, and the starting time must have come, as the stage can be open before it.
        if (Avatar.AvatarData.SpellList.Count == 0)
        {
            Tell("无可参赛的化身");
            return;
        }
        if (Now < Avatar.RacePointStartTime)
        {
            Tell(LobbyDialogue.GetDescStr("warn_avatar_race_challenge"));
            return;
        }
        BattleMgr.Instance.EnterPVE(BattleType.My_Auto_Battle, 0, PVESceneType.AvatarRacePoint, 0, BattleOver);
    }

    void BattleOver(int won)
    {
        // The window may have been closed during the battle. The message below goes to the lobby
        // either way.
        if (IsOpened)
            InitChallengeInfo();
        // May be null when the lobby is not there, and then the message is dropped.
        var lobby = LobbySceneMainUIMgr.Instance;
        // Only 1 counts as a win; any other result is reported as a defeat.
        if (won == 1)
            lobby?.ShowSystemMsg($"你击败了对手，获得了{GameConstUtils.num_point_challenge_win}点积分", LobbyUIMsgType.Loot, false);
        else
            lobby?.ShowSystemMsg("挑战失败", color: 3, LobbyUIMsgType.System, false);
    }
}
