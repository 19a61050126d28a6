/*
 * Sums up the whole created world and lets the player collect its sage power. Init goes through
 * the sites of the map, adds up the hourly power of the buildings on them, and fills one list with
 * lands and one with buildings before it sizes the background to them. FreshTime depends on one
 * reward time for the whole world, not on one per building. Collecting asks the server, then
 * refreshes the time and the map and leaves a note.
 */
using Engine;
using FuncEnum = Shared.CreateBuilding.FuncEnum;

namespace Client;

/// <summary>The altar, where sage power gathers by the hour, and from where one looks over the whole world.</summary>
public sealed class Window_WorldCreatorKaiTianTai : SiteWindow
{
    public sealed class ViewObj(UIViewBase view) : SiteObj(view)
    {
        public Button BtnQA;
        public Text TextDesc;
        public Text TextExpPerHour;
        public Text TextTime;
        public SceneNode RootLand;
        public SceneNode RootBuilding;
        public SceneNode Bg;
        public SceneObject Part_ItemBuildingLevel;
        public TextButton BtnGet;
        public Image IconLand;
        public Image IconBuilding;
    }

    public sealed class TextObj : SmallViewObj
    {
        public Image Icon;
        internal Text Text => View.Object.Get<Text>()!;
    }

    const int Width = 977;
    const int Height = 909;
    const int Highest = 1520;
    const float LineHeight = 70;
    const float Columns = 3;

    ViewObj mViewObj => field ??= new(mViewBase);
    protected override SiteObj Page => mViewObj;
    readonly List<TextObj> mLandTextList = [];
    readonly List<TextObj> mBuildingTextList = [];
    int mBuildingIdx;

    public void OpenWindow(int buildingIdx, int pos, Action? del)
    {
        // Set before OpenSite, because Init reads it for the description.
        mBuildingIdx = buildingIdx;
        OpenSite(pos, del);
    }

    protected override void Init()
    {
        var v = mViewObj;
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_sage_point_rewarded"));
        v.BtnGet.SetOnAduioClick(BtnEvt_GetSagePoint);
        v.TextDesc.Value = Table<CreateBuilding>.Get(mBuildingIdx)?.Desc ?? "";
        ShowPlace(v.IconLand, v.IconBuilding);

        var rows = CreateBuilding.CreateBuildingFetcher.GetCreateBuildingAllNoCopy();
        // Groups the levels of standing buildings by building. A lookup gives an empty sequence
        // for a missing key, so rows that were never built need no check below.
        var built = World
            .CurMapItemDic.Values.Where(site => site is { Land: > 0, Building: > 0 })
            .ToLookup(site => site.Building, site => site.BuildingLevel);
        // The same building may stand on several sites and each counts at its own level: levels 0
        // and 2 add YieldOf(row, 0) + YieldOf(row, 2).
        var power = rows.Where(row => row.Type is FuncEnum.JingYanJiaCheng or FuncEnum.JingYanShouHuo)
            .Sum(row => built[row.Idx].Sum(level => YieldOf(row, level)));
        v.TextExpPerHour.Value = $"圣域之力：{power}/小时";

        // lands in the order in which they were first laid; sites that have lost theirs come last
        var lands = World
            .CurMapItemDic.Values.GroupBy(site => Math.Max(0, site.Land))
            .OrderBy(land => land.Key < 1)
            .Select(land =>
                (
                    Icon: Table<CreateLand>.Get(land.Key)?.Icon ?? "",
                    Text: $"{(land.Key < 1 ? "未知" : CreateLand.GetLandName(land.Key))}:{land.Count()}"
                )
            );
        // Math.Max has put land values below 1 into a single group, so sites with 0 and -1 share
        // one "未知" line.
        Fill(mLandTextList, v.Part_ItemBuildingLevel, v.RootLand, [.. lands], Show);
        // A building gets one line for each site it stands on, or a single line if it stands
        // nowhere. Levels are stored from zero and shown from one, so level 0 reads "1级".
        Fill(
            mBuildingTextList,
            v.Part_ItemBuildingLevel,
            v.RootBuilding,
            [
                .. rows.SelectMany(row =>
                    built[row.Idx].Any()
                        ? built[row.Idx].Select(level => (IconOf(row, level), $"{row.Name}:{level + 1}级"))
                        : [(IconOf(row, 0), $"{row.Name}:未建造")]
                ),
            ],
            Show
        );
        // Counts active lines only, so the building list has to be filled first.
        v.Bg.Size = new(Width, Height + MathF.Ceiling(mBuildingTextList.Count(line => line.View.Object.Active) / Columns * LineHeight));
        // A background 1900 high is scaled to 1520 / 1900 = 0.8; up to 1520 it keeps its full
        // size.
        v.Bg.Scale = new(Math.Min(1, Highest / v.Bg.Size.Y)); // with many villages it would leave the screen
        FreshTime();
        InitBuildingLevel();
    }

    static void Show(TextObj line, (string Icon, string Text) shown) => (line.Icon.Sprite, line.Text.Value) = shown;

    protected override void FreshTime()
    {
        var time = Math.Min(GameConstUtils.sage_reward_max_time, Now - World.LastSageRewardTime);
        mViewObj.TextTime.Value = $"已祈祷时间：{TUtility.TimeSecondsToDayStr_LCD((int)(time / 1000))}";
        mViewObj.BtnGet.Enable(time >= GameConstUtils.sage_reward_min_time);
    }

    void BtnEvt_GetSagePoint() => Ask<S2C_CreatorSageReward>(MessageBridge.Instance.C2S_CreatorSageReward(), reply =>
        {
            LobbySceneMainUIMgr.Instance?.ShowAddWealth(WealthType.SagePoint, reply.SagePoint, "");
            FreshTime();
            FreshMap();
            Note(CreatroSystemMsg.RewardedSagePoint, $"{reply.SagePoint}");
        });
}
