/*
 * Holds the gallery's named pages and the code that puts them on screen. Each entry in the table
 * takes a running host, brings up its content, lets some frames pass and returns a handle; the
 * caller draws the picture while that handle is alive, and disposing it runs the closing step.
 * Most entries go through Shown, battles through Fight, and the two pages laid out in XML through
 * Page, which hands the created view to a fill method. All of them work on the same UI root and
 * player data, so what one leaves behind is seen by the next.
 */
using System.Numerics;
using Client;
using Engine;

/// <summary>What is no window of its own: the common ones that lie above all others, and pages with every widget and effect.</summary>
public static class Pages
{
    /// <summary>
    /// The result must stay undisposed until the picture is drawn, because disposing it takes the
    /// page down again.
    /// </summary>
    public delegate IDisposable Show(Headless host);

    /// <summary>
    /// Looked up anew on each use. The table holds lambdas only, so it can be built before the UI
    /// root exists, but a page can be shown only afterwards.
    /// </summary>
    static UIRootMgr Root => UIRootMgr.Instance!;

    /// <summary>
    /// Pages are shown in this order, and names must be unique enough to serve as file names for
    /// the pictures.
    /// </summary>
    public static readonly (string Name, Show Show)[] All =
    [
        ("Lobby", host => Shown(host, Root.CloseAllOpenWin, () => { })),
        ("Level", host => Shown(
                host,
                () =>
                {
                    // The closing step takes the same 5 levels off again, so both numbers must
                    // change together. The extra frame lets the game run once with the new level
                    // before Shown adds its single frame.
                    PlayerPrefsBridge.Instance.PlayerData.Level += 5;
                    host.Frame();
                },
                () => PlayerPrefsBridge.Instance.PlayerData.Level -= 5,
                1
            )),
        ("Gains", host => Shown(
                host,
                () =>
                {
                    // The tips are queued first and only one frame follows, so the picture or film
                    // starts at their beginning. The closing step just lets 90 frames go by.
                    foreach (var gain in new[] { "获得 灵石×520", "获得 打浆枪×1", "你的等级提升至58级" })
                        LobbySceneMainUIMgr.Instance!.AppendLobbyTips(gain);
                    PlayerPrefsBridge.Instance.PlayerData.Diamond += 520;
                    // Called after the diamonds are added, so that the top bar is refreshed with
                    // the new sum.
                    LobbySceneMainUIMgr.Instance!.FreshTopRoleInfo();
                },
                () => host.Frames(90),
                1
            )),
        ("Battle-hard", host => Fight(host, last: false)),
        ("Battle-last", host => Fight(host, last: true)),
        (nameof(Window_MessageBox), host =>
            Shown(
                host,
                () => Root.MessageBox.ShowInfo_HaveCancel("提升洞府需消耗灵石×12000，提升后打坐与闭关收益随之增长。是否继续？", null),
                Root.MessageBox.CloseWindow
            )
        ),
        ("Window_MessageBox-long", host =>
            Shown(
                host,
                () => Root.MessageBox.ShowInfo_OnlyOk(string.Concat(Enumerable.Repeat("山中方七日，世上已千年。", 16)), Color.Red),
                Root.MessageBox.CloseWindow
            )
        ),
        (nameof(Window_LoadBar), host =>
            Shown(host, () => Root.Window_LoadBar.Fresh(.62f, "正在进入秘境", true), Root.Window_LoadBar.SetFalse)
        ),
        (nameof(Window_UpTips), host => Shown(
                host,
                () =>
                {
                    Root.Window_UpTips.InitTips("获得灵石×520", Color.Green);
                    Root.Window_UpTips.InitBannerTips("恭贺沈听松突破金丹，一时霞光满天。", 0);
                    // Takes whichever achievement comes first in the table, so the table must have
                    // at least one row.
                    Root.Window_UpTips.AddAchieveTips(new(Table<Achievement>.Rows.Values.First(), 0, true, ""));
                },
                () =>
                {
                    // The banner is cleared by hand; the other tips get 90 frames to run before
                    // the next page.
                    Root.Window_UpTips.ClearBannerTips();
                    host.Frames(90);
                },
                30
            )),
        ("Window_Loading", host => Shown(host, () => Root.IsLoading = true, () => Root.IsLoading = false, 40)),
        ("Window_Reconnect", host => Shown(host, () => Root.IsReconnecting = true, () => Root.IsReconnecting = false)),
        (nameof(Window_Introduce), host =>
            Shown(
                host,
                () => Root.Introduce.ShowMsg("打坐可得经验与潜能，离线时亦会积攒，上限为十二个时辰。"),
                Root.Introduce.CloseIntroduce
            )
        ),
        (nameof(EyeBlinkEffect), host => Shown(host, EyeBlinkEffect.Play, () => host.Frames(80), 12)),
        ("Widgets", host => Page(host, "Widgets", FillWidgets)),
        ("Effects", host => Page(host, "Effects", FillEffects)),
    ];

    /// <summary>
    /// Runs show at once but keeps hide for the disposal. The frames in between let the content
    /// settle, 20 by default; entries whose content passes quickly ask for as few as 1. If show
    /// throws, no handle is returned and hide does not run.
    /// </summary>
    static IDisposable Shown(Headless host, Action show, Action hide, int frames = 20)
    {
        show();
        host.Frames(frames);
        return new After(hide);
    }

    /// <summary>The moment before such a blow: the same battle is fought twice.</summary>
    static IDisposable Fight(Headless host, bool last)
    {
        // Plays the battle from its start and counts the frames until the wanted blow, then closes
        // the window. It gives up after 6000 frames and returns that number.
        int When()
        {
            var frames = 0;
            var window = SampleBattle.Show()!;
            // The splash must be showing, and whether either side is at 0 health must equal last.
            // So with last false it waits for a splash while both still have health, and with last
            // true for one that leaves somebody at 0.
            bool Struck() =>
                host.Shows("Window_Battle BlowSplash") && (window.MyRole.MyData.CurHp == 0 || window.EnemyRole.MyData.CurHp == 0) == last;
            for (; !Struck() && frames < 6000; frames++)
                host.Frame();
            window.CloseWin();
            return frames;
        }
        var frame = When();
        host.Frames(5);
        var battle = SampleBattle.Show()!;
        // The second run stops short of the blow: if the first counted 300 frames, this one runs
        // 286. That only hits the right moment because both runs replay the same report, and the
        // blow must come at least 14 frames in.
        host.Frames(frame - 14); // half a second earlier
        return new After(battle.CloseWin);
    }

    /// <summary>
    /// The name is used twice, for the layout file beside the program and for the template. If no
    /// object is created, filling and removal are both skipped, but the frames still run.
    /// </summary>
    static IDisposable Page(Headless host, string name, Action<UIViewBase> fill)
    {
        using var file = File.OpenRead(Path.Combine(AppContext.BaseDirectory, name + ".ui.xml"));
        var page = new Template(name, LayoutReader.Parse(file)).Create(Root.MyViewObj.TopWindowRoot.Object);
        if (page != null)
            fill(page.Get<UIViewBase>()!);
        host.Frames(25);
        return new After(() => page?.RemoveNow());
    }

    /// <summary>
    /// One row of the short list. FillWidgets uses these fields without a check right after the
    /// rows are made, so they must be set by then.
    /// </summary>
    public sealed class ListRow : SmallViewObj
    {
        public Button Choose;
        public Image Slot;
        public Text Name;
        public Text Desc;
    }

    /// <summary>
    /// One row of the long list, taken by the scroller's callback for an index and given its number
    /// there.
    /// </summary>
    public sealed class LongRow : ItemIndexObj
    {
        public Text Number;
    }

    /// <summary>
    /// The names asked for here must match those in the Widgets layout. The lookup silences the
    /// null warning, so a wrong name shows up only where the result is used.
    /// </summary>
    static void FillWidgets(UIViewBase view)
    {
        T Get<T>(string name)
            where T : class => view.GetCommon<T>(name)!;
        TAppUtility.Instance.SelectTabBtn([Get<TextButton>("TabOne"), Get<TextButton>("TabTwo"), Get<TextButton>("TabThree")], 1);
        Get<Button>("Disabled").Interactable = false;
        BadgeTips.SetBadgeView(Get<SceneNode>("TabThree"));

        var rows = TAppUtility.Instance.AddViewInstantiate(new List<ListRow>(), Get<SceneObject>("Row"), Get<SceneNode>("Rows"), 5);
        // Zip ends with its shortest input, so with fewer than five spells the remaining rows are
        // left unfilled. The index i doubles as the quality, which shows qualities 0 to 4 one
        // below the other, and the row at index 1 is the one not chosen.
        foreach (var (row, spell, i) in rows.Zip(Table<Spell>.Rows.Values, Enumerable.Range(0, 5)))
        {
            row.Name.Value = spell.Name;
            row.Name.Color = TUtility.GetColorByQuality(i);
            row.Desc.Value = spell.Desc;
            row.Slot.ShowGoods(spell.Icon, i);
            row.Choose.On = i != 1;
        }
        var scroller = Get<UIScroller>("Scroller");
        // The callback gets an index from 0 and writes it plus one, so turning to index 41 below
        // leads to the row reading 42. Init has to come first, as it supplies the callback and the
        // count.
        scroller.Init(
            i => scroller.TakeRow<LongRow>(Get<SceneNode>("LongRows"), Get<SceneObject>("LongRow"), i).Number.Value = $"{i + 1}",
            1000
        );
        scroller.TurnIndexItem(41);

        // Fraction and text are passed separately and must be kept in step by hand: 8260/10080 is
        // about .82, and 336/840 is .4.
        Get<ProgressScrollFilled>("BarHp").Fresh(.82f, "8260/10080");
        Get<ProgressScrollFilled>("BarMp").Fresh(.4f, "336/840");
        Get<ProgressScrollFilled>("BarExp").Fresh(.05f, "5%");
        Get<Slider>("Volume").Value = .65f;
        Get<Text>("TextNum").Value = "12";
        // Six corners, 60 degrees apart, at a distance of 72 from the centre: i = 0 gives (0, 72),
        // i = 1 about (62.4, 36). They are in place before the six shares are applied to the same
        // polygon.
        Get<Polygon>("Radar").Points =
        [
            .. Enumerable.Range(0, 6).Select(i => new Vector2(MathF.Sin(i * MathF.PI / 3), MathF.Cos(i * MathF.PI / 3)) * 72),
        ];
        TAppUtility.FreshHeaxgonVertex([.9f, .5f, .7f, .4f, .8f, .6f], Get<Polygon>("Radar"));
        Get<CoolTimeBase>("SkillBtn").Fresh(3, 8);
        Get<Part_NpcTex>("Figure").Init(null, Table<HeadIcon>.Rows.Keys.First(), Hero.Sex.Female, Sect.SectType.QingYun, 3);
        Get<Part_NumImageShow>("Damage").Init("damage", 864, "-");
        Get<Part_NumImageShow>("Heal").Init("heal", 86, "+");
    }

    static void FillEffects(UIViewBase view)
    {
        var log = view.GetCommon<TextScroller>("Log")!;
        var shortLog = view.GetCommon<TextScrollView>("ShortLog")!;
        // Counts from 1 because the number is printed. Both logs get 40 lines, and only then are
        // they moved to the bottom, so that the last line is included.
        for (var i = 1; i <= 40; i++)
        {
            log.AddNewTextLine($"第{i}日：云开见山，山下有人烟。", false);
            shortLog.AppendTextNewLine($"第{i}行");
        }
        log.MoveBottom();
        shortLog.MoveBottom();
        view.GetCommon<TypewriterEffect>("Typed")!.StartWriter("字一个一个写下来，###停一停，再接着写。山中无历日，寒尽不知年。", null);
        // The same model is set up for two targets, so the two can be compared side by side.
        foreach (var aim in (string[])["Drawn", "DrawnPale"])
            TAppUtility.Instance.RTextureInit(view.GetCommon<SceneObject>("Model")!, view.GetCommon<SceneObject>(aim)!);
        ShockCtrl.DoShock(view.GetCommon<SceneNode>("Shaken")!, shakeStrength: 5, posShake: 2, shakeTime: 60);
        var moving = view.GetCommon<SceneObject>("Moving")!;
        moving.Add<UIAnimationBaseCtrl>().DoAnimation(AnimationData.Parse("LocalPosition 0 0 0 to 200 0 0 for 2 offset"));
        // Tied to the node that the animation above moves, with an offset of 66 on the second
        // axis, so the follower has something to follow.
        view.GetCommon<UIFollowBase>("Follower")!.Init(moving.Node, new(0, -66));
    }

    /// <summary>
    /// Turns a closing action into something a using block can end. It has no guard against being
    /// disposed twice; the action would run again.
    /// </summary>
    sealed class After(Action action) : IDisposable
    {
        public void Dispose() => action();
    }
}
