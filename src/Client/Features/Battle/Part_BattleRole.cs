using System.Collections;
using System.Numerics;
using Engine;

namespace Client;

/// <summary>
/// One fighter of the battle window: figure, head, bars, pets, what works on it, and the numbers and names that rise
/// over it.
/// </summary>
public sealed partial class Part_BattleRole : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text NameText;
        public ProgressScrollFilled HpScrollTool;
        public ProgressScrollFilled MpScrollTool;
        public RawImage RoleIcon;
        public Image RoleHeadIcon;
        public Image BgHead;
        public Image IconHeadFrame;
        public Image BlowStroke;
        public Image BlowSplash;
        public SceneNode BuffRoot;
        public SceneNode RoleRoot;
        public SceneNode SkillTextRoot;
        public SceneObject Part_DmgText;
        public SceneObject Part_BattleRoleBuff;
        public SceneObject Part_BattleSkillText;
        public SceneObject Pet0;
        public SceneObject Pet1;
        public SceneObject Pet2;
    }

    public sealed class PetItemObj : SmallViewObj
    {
        public Text PetText;
        public Text PetLevelText;
    }

    public sealed class BuffItemObj : SmallViewObj
    {
        public Image Bg;
        public Text DurationText;
        public Text NameText;

        /// <summary>The spell that it shows.</summary>
        public int BuffId;
    }

    /// <summary>A pet's form lasts four feedings, and the forms are counted through.</summary>
    const int FeedingsOfForm = 4;
    static readonly string[] petNames = ["兽", "偶", "魂"];

    ViewObj mView = null!;
    Window_Battle mBattleWindow = null!;
    RoleAnimationData? mCurAnimationAction;
    readonly List<BuffItemObj> mBuffItemList = [];
    List<PetItemObj>? mPetItemList;
    IReadOnlyDictionary<int, int> mPetDict = new Dictionary<int, int>();

    /// <summary>Where the figure stands when nothing moves it.</summary>
    Vector3 originRolePos = ClassBaseUtils.NullVector3;

    /// <summary>-1 for a picture that is shown the other way round, so that both face each other.</summary>
    float facing = 1;
    Part_NpcTex figure = null!;

    public SceneNode MyRoleObj => mView.RoleIcon.Node;

    /// <summary>0 the challenger, 1 the defier.</summary>
    public int RoleUid { get; private set; }
    public HeroDataMgr MyData { get; private set; } = null!;

    public void Init(
        Window_Battle window,
        HeroDataMgr heroData,
        PVEHeroType heroType,
        int headIcon,
        IReadOnlyDictionary<int, int> pets,
        int roleUid,
        int weaponQuality,
        Sect.SectType sect
    )
    {
        mView ??= new(Object.Get<UIViewBase>()!);
        mBattleWindow = window;
        MyData = heroData;
        RoleUid = roleUid;
        mPetDict = pets;
        mCurAnimationAction = null;
        HeadRow.Frame(mView.BgHead, mView.IconHeadFrame, heroData.isVIP);
        ShowFigure(heroType, headIcon, weaponQuality, sect);
        if (originRolePos.HasValue())
            MyRoleObj.Position = originRolePos;
        else
            originRolePos = MyRoleObj.Position;
        foreach (var number in mDmgTextList)
            number.Object.SetActive(false); // of a battle that was left in the middle of a blow
        figure.Lean(Part_NpcTex.Calm);
        FreshRoleView(MyData);
        FreshPet();
        FreshBuffItem();
    }

    void ShowFigure(PVEHeroType heroType, int headIcon, int weaponQuality, Sect.SectType sect)
    {
        figure = mView.RoleIcon.Object.GetOrAdd<Part_NpcTex>();
        var sex = MyData.MyHero?.MySex ?? Hero.Sex.Male;
        var hero = MyData.MyHero?.Icon ?? "";
        var isPlayer = heroType is PVEHeroType.Player or PVEHeroType.Avatar or PVEHeroType.SelfGhost;
        var child = heroType == PVEHeroType.Child ? Table<Child>.Get(headIcon) : null;
        if (isPlayer)
            figure.Init(mBattleWindow, headIcon, sex, sect, weaponQuality, fights: true);
        else if (heroType != PVEHeroType.Child || child != null)
            figure.Init(mBattleWindow, child?.Tex ?? hero, fights: true);
        isPlayer |= child == null && Part_NpcTex.IsBody(hero, out _); // some others are painted as players are
        // players are painted looking to the right, all others to the left
        facing = isPlayer == (RoleUid == 0) ? 1 : -1;
        MyRoleObj.Scale = new(facing, 1, 1);
        MyRoleObj.Object.Get<Group>()!.Opacity = 1;

        if (heroType == PVEHeroType.Child)
            ShowHead(child?.Head, false);
        else if (isPlayer || headIcon > 0)
            ShowHead(HeadIcon.GetHeadIcon(headIcon, sex, false), false);
        else
            ShowHead(hero, true);
    }

    public void StandBefore(Part_BattleRole other) => figure.StandBefore(other.figure);

    /// <param name="ofFigure">there is no picture of the head: that of the whole figure serves</param>
    void ShowHead(string? picture, bool ofFigure)
    {
        var head = mView.RoleHeadIcon;
        if (ofFigure)
            head.ShowHeadOf(picture);
        else
        {
            head.Sprite = picture;
            head.Section = new(0, 0, 1, 1);
        }
    }

    /// <param name="roleData">none, which no battle has, shows what stands for anybody</param>
    public void FreshRoleView(HeroDataMgr? roleData)
    {
        mView.NameText.Value = roleData == null ? "名字" : roleData.MyHero?.Name ?? "";
        Fill(mView.HpScrollTool, roleData?.CurHp ?? 100, roleData?.BattleHp ?? 100, "生命");
        Fill(mView.MpScrollTool, roleData?.CurMp ?? 100, roleData?.BattleMp ?? 100, "灵力");
        static void Fill(ProgressScrollFilled bar, int now, int most, string name) =>
            bar.Fresh(most > 0 ? (float)now / most : 0, $"{now}/{most}", name);
    }

    public void FreshPet()
    {
        mPetItemList ??=
        [
            .. new[] { mView.Pet0, mView.Pet1, mView.Pet2 }.Select(o =>
            {
                var item = new PetItemObj();
                item.Init(o.Get<UIViewBase>()!);
                return item;
            }),
        ];
        foreach (var item in mPetItemList)
            item.View.Object.SetActive(false);
        foreach (var id in mPetDict.Keys)
        {
            if (Table<Pet>.Get(id) is not { } pet || mPetItemList.ElementAtOrDefault((int)pet.Type) is not { } item)
                continue;
            item.View.Object.SetActive(true);
            item.PetText.Value = petNames[(int)pet.Type];
            item.PetLevelText.Value = $"{TUtility.GetRankNumStr(pet.Level / FeedingsOfForm + 1)}阶";
        }
    }

    public void FreshBuffItem()
    {
        var buffs = MyData.BuffList;
        TAppUtility.Instance.AddViewInstantiate(mBuffItemList, mView.Part_BattleRoleBuff, mView.BuffRoot, buffs.Count);
        foreach (var (buff, row) in buffs.Zip(mBuffItemList))
        {
            if (row.BuffId != buff.Idx)
            {
                row.BuffId = buff.Idx;
                row.NameText.Value = buff.EffectMisc.GetDesc();
            }
            row.DurationText.Value = buff.CurDuration.ToString();
        }
    }

    /// <summary>The beaten one pales.</summary>
    public void Lose()
    {
        MyData.CurHp = 0;
        FreshRoleView(MyData);
        Run(Pale(MyRoleObj.Object.Get<Group>()!));

        static IEnumerator Pale(Group figure)
        {
            const float seconds = .6f;
            const float left = .35f;
            while (figure.Opacity > left)
            {
                figure.Opacity = Math.Max(left, figure.Opacity - Clock.Delta * (1 - left) / seconds);
                yield return null;
            }
        }
    }

    // ---- the figure's movement

    protected override void Step()
    {
        if (mCurAnimationAction is not { } move || !mBattleWindow.IsAlive())
            return;
        move.CurKeep += Clock.Delta / BattleMgr.PLAY_TIME_RATIO;
        var t = Math.Min(move.CurKeep / move.KeepAmount, 1);
        var p = t <= .5f ? t : 1 - t; // there and back: it turns halfway to the value
        switch (move.ActType)
        {
            case RoleAnimationType.atk:
                var to = originRolePos.X + (float)move.ValueObj;
                var x = mBattleWindow.IsMyRole(RoleUid) ? to : -to;
                MyRoleObj.MoveTo(originRolePos.X + (x - originRolePos.X) * p, originRolePos.Y);
                break;
            case RoleAnimationType.color:
                mView.RoleIcon.Tint = Color.Mix(Color.White, (Color)move.ValueObj, p);
                break;
            case RoleAnimationType.scale:
                MyRoleObj.Scale = new Vector3(facing, 1, 1) * (1 + ((float)move.ValueObj - 1) * p);
                break;
        }
        if (t < 1)
            return;
        move.Reset();
        mCurAnimationAction = null;
    }
}
