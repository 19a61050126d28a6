/*
 * Draws one team of a city with its eight seats and lets the player take a free seat or leave.
 * InitTeam keeps the city and team index in fields, since the clicks that come later build their
 * request from them. Joining and leaving both end in the private Ask, which checks whether a
 * change is allowed before it sends anything. The reply is ignored here, so new seats appear only
 * when InitTeam is called again.
 */
using Engine;

namespace Client;

/// <summary>A team of eight at a city.</summary>
public sealed class Panel_CrossCityTeam : SmallViewObj
{
    public Text TextGroupName;
    public TeammateObj ItemTeam0;
    public TeammateObj ItemTeam1;
    public TeammateObj ItemTeam2;
    public TeammateObj ItemTeam3;
    public TeammateObj ItemTeam4;
    public TeammateObj ItemTeam5;
    public TeammateObj ItemTeam6;
    public TeammateObj ItemTeam7;
    public TextButton BtnQuit;
    TeammateObj[] Seats => [ItemTeam0, ItemTeam1, ItemTeam2, ItemTeam3, ItemTeam4, ItemTeam5, ItemTeam6, ItemTeam7];

    public sealed class TeammateObj : SmallViewObj
    {
        public Button BtnHeadIcon;
        public Image IconHead;
        public Image IconHeadFrame;
        public Image MarkSelf;
        public Text TextJoin;
    }

    int mCurCity;
    int mCurTeam;
    static CrossAccessor Cross => State.CrossAccessor;

    public void InitTeam(int curCity, int teamIndex)
    {
        mCurCity = curCity;
        mCurTeam = teamIndex;
        TextGroupName.Value = Cross.IsAtkTeam(curCity, Player.CurServerId) ? AtkGroupName(teamIndex) : DefGroupName(teamIndex);
        var own = Cross.MyJoinTeamInfo;
        // Leaving closes a set span before the next battle: with a span of 100 and a battle at
        // 1000, 899 is the last moment that passes. It is worked out once per InitTeam, while a
        // click is tested again in Ask.
        var isInTime = Now + GameConstUtils.ratio_cross_city_join_cd < Cross.NextCrossCityBattleTime;
        BtnQuit.Enable(own.CurJoinCity == curCity && own.CurJoinTeamIndex == teamIndex && isInTime);
        BtnQuit.SetOnAduioClick(BtnEvt_QuitTeam);

        var players = Cross.GetCrossTeamPlayers(curCity, teamIndex);
        foreach (var (at, seat) in Seats.Index())
        {
            // The dictionary holds only taken seats, so null means free: such a seat shows the
            // join text and is the only kind that can be clicked.
            var player = players.GetValueOrDefault(at);
            seat.IconHead.Sprite = player == null ? "" : HeadIcon.GetHeadIcon(player.PlayerIcon, player.Sex, false);
            var isSelf = player != null && Cross.IsSelf(curCity, teamIndex, at);
            seat.IconHeadFrame.Tint = isSelf ? Color.Green : Color.White;
            seat.MarkSelf.Object.SetActive(isSelf); // green ink alone is hardly seen
            seat.TextJoin.Object.SetActive(player == null);
            seat.BtnHeadIcon.Interactable = player == null;
            seat.BtnHeadIcon.SetOnClick(() => BtnEvt_JoinTeam(at));
        }
    }

    /// <summary>
    /// Name puts each character on a line of its own, so team 0 gives 进, 攻, 一, 队 downwards. An
    /// index outside 0 to 2 gives an empty text.
    /// </summary>
    public static string AtkGroupName(int team) => Name("进攻", team);

    public static string DefGroupName(int team) => Name("防守", team);

    /// <summary>Written from above to below.</summary>
    static string Name(string task, int team) =>
        team is >= 0 and < 3 ? string.Join("\r\n", $"{task}{"一二三"[team]}队".AsEnumerable()) : "";

    void BtnEvt_JoinTeam(int pos) => Ask(pos, true);

    /// <summary>
    /// Leaving sends seat 0 whichever seat the player holds; the false flag tells it from joining
    /// seat 0.
    /// </summary>
    void BtnEvt_QuitTeam() => Ask(0, false);

    /// <summary>
    /// A refusal shows its reason and sends nothing. Otherwise the request goes out through the
    /// open Window_CrossCityTeam; if that is not open, nothing is sent.
    /// </summary>
    void Ask(int pos, bool isJoin)
    {
        var root = Root;
        if (!Cross.CanChangeCityTeam(Now, out var reason))
            root.MessageBox.ShowInfo_OnlyOk(reason, Color.Black);
        else
            root.GetOpenWindow<Window_CrossCityTeam>()
                ?.Ask<S2C_CrossCityJoinTeam>(MessageBridge.Instance.C2S_CrossCityJoinTeam(mCurCity, mCurTeam, pos, isJoin), _ => { });
    }
}
