/*
 * Takes the client through its start against a ContentHost whose files, versions and faults each
 * test sets. A test changes what the host offers, lets the game run until login or a given loader
 * state, and then compares what was fetched and what is shown. Raising a version number on the
 * host is what makes the client fetch that part again. Restart keeps what was fetched, so later
 * starts can be compared with earlier ones.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Client.Tests;

public sealed class StartTests : IDisposable
{
    const string StartUi = "Res/ui/startui";
    const string Versions = "Res/versionMd5.txt";
    readonly ContentHost host = new();
    readonly TestGame game;

    public StartTests() => game = new(host.Address);

    public void Dispose()
    {
        // The game goes first, so that it does not lose its host while still running.
        game.Dispose();
        host.Dispose();
    }

    string[] Fetched()
    {
        // Sorted, because transfers may finish in any order, and cleared, so that each call tells
        // only what was fetched since the last one.
        var asked = host.Asked.Order().ToArray();
        host.Asked.Clear();
        return asked;
    }

    /// <summary>The host offers a start screen with another title.</summary>
    void ChangeTitle(string title, bool damaged = false)
    {
        // The bundle is written into an empty stream, since one laid over the array could not
        // grow.
        using var bundle = new MemoryStream();
        bundle.Write(host[StartUi]);
        using (var zip = new ZipArchive(bundle, ZipArchiveMode.Update, leaveOpen: true))
        {
            string layout;
            // The entry has to be closed again before it can be deleted.
            using (var old = new StreamReader(zip.GetEntry("StartSceneMainUIMgr.ui.xml")!.Open()))
                layout = old.ReadToEnd();
            zip.GetEntry("StartSceneMainUIMgr.ui.xml")!.Delete();
            using var changed = zip.CreateEntry("StartSceneMainUIMgr.ui.xml").Open();
            changed.Write(Encoding.UTF8.GetBytes(layout.Replace("砚山修行录", title)));
        }
        // Read only after the archive is disposed, as that is when its contents are written out to
        // the stream.
        var data = bundle.ToArray();
        var list = Encoding.UTF8.GetString(host[Versions]).Split('\n');
        var line = Array.FindIndex(list, l => l.StartsWith("ui/startui,", StringComparison.Ordinal));
        // The sum is taken of the sound data. Damage comes afterwards, so a damaged bundle does
        // not match its line in the list.
        list[line] = $"ui/startui,{Convert.ToHexStringLower(MD5.HashData(data))},1";
        host[Versions] = Encoding.UTF8.GetBytes(string.Join('\n', list));
        if (damaged)
            data[data.Length / 2] ^= 1;
        host[StartUi] = data;
        host.BundleVersion++;
    }

    string Title => game.Read("StartSceneMainUIMgr Text");

    [Fact]
    public void The_first_start_fetches_tables_and_notice_and_the_next_one_has_them()
    {
        game.UntilLogin();
        // No bundle list is asked for, because the host begins with the bundle version of the
        // package.
        Assert.Equal(["AppInfo.html", "Data.lib", "Notice.html"], Fetched());
        Assert.Equal("开门", ServerNoticeInfo.NoticeList.Single().Title);
        game.Restart();
        game.UntilLogin();
        Assert.Equal(["AppInfo.html"], Fetched());
    }

    [Fact]
    public void A_notice_without_an_end_shows_after_one_that_has_ended()
    {
        // An end of 1 is long past, so nothing shows. The next notice names no end and must not
        // inherit this one.
        host["Notice.html"] = """{"EndTime":1,"NoticeList":[]}"""u8.ToArray();
        game.UntilLogin();
        Assert.False(game.Shows("Window_ServerNotice"));
        host["Notice.html"] = """{"NoticeList":[{"Title":"重开山门","Time":"2026. 5. 1"},{"Title":"山门常开"}]}"""u8.ToArray();
        host.NoticeVersion++;
        GameClient.Instance.LoginOutGame();
        game.Until(() => game.Shows("Window_ServerNotice"));
        Assert.Equal("2026年5月1日", game.Read("Window_ServerNotice TextTime"));
        game.Host.Find<Button>("Window_ServerNotice RootItem Part_ServerNoticeItem#1 BtnTitle").Press(); // without a server a box lies above
        // The second notice has no time, so the date of the first must be wiped.
        Assert.Equal("", game.Read("Window_ServerNotice TextTime"));
    }

    [Fact]
    public void A_host_without_a_notice_is_in_order()
    {
        host.NoticeVersion = 0;
        game.UntilLogin();
        Assert.Equal(["AppInfo.html", "Data.lib"], Fetched());
        Assert.Empty(ServerNoticeInfo.NoticeList);
    }

    [Fact]
    public void A_text_changed_in_the_tables_is_fetched_once_and_shows()
    {
        game.UntilLogin();
        // Empties the record of the first start, which would otherwise show up in the first
        // comparison below.
        Fetched();
        var changed = Directory.CreateTempSubdirectory().FullName;
        foreach (var file in Directory.GetFiles(Tables.Folder, "*.csv"))
            File.WriteAllText(
                Path.Combine(changed, Path.GetFileName(file)),
                File.ReadAllText(file).Replace("今日先写到这里？", "墨还没有干，要走吗？")
            );
        Tables.Read(changed);
        Directory.Delete(changed, true);
        // Pack takes no folder, so the changed tables had to be read in beforehand.
        host["Data.lib"] = TableSources.Pack();
        host.GameDataVersion++;
        Tables.Reload();
        // Two starts: the first fetches the new tables, the second finds them in place, and both
        // must show the new words.
        foreach (
            var expected in (string[][])
                [
                    ["AppInfo.html", "Data.lib"],
                    ["AppInfo.html"],
                ]
        )
        {
            game.Restart();
            game.UntilLogin();
            Assert.Equal(expected, Fetched());
            game.Host.Frames(5);
            game.Host.Key("Escape");
            game.Until(() => game.Shows("Window_ExitGame"));
            Assert.Equal("墨还没有干，要走吗？", game.Read("Window_ExitGame TextTitle"));
        }
        Tables.Reload();
    }

    [Fact]
    public void A_start_that_begins_again_waits_for_whole_tables()
    {
        game.Until(() => Prefs.GetInt("GameDataVer:1") > 0); // they are here, and being read
        var read = ConfigHelper.ConfigCount;
        // Begins the loading a second time while the first is still reading. The count may then
        // grow by exactly one for each file: more would mean tables read twice, fewer a table left
        // out.
        AssetsLoader.Instance.Init();
        game.Until(() => AssetsLoader.Instance.LoaderStatus == AssetsLoader.ASSETS_LOADED_OK);
        var files = Directory.GetFiles(FileUtils.PersistentDataReadPath(FileUtils.GameDataPath, $"{host.GameDataVersion}"));
        Assert.Equal(files.Length, ConfigHelper.ConfigCount - read);
    }

    [Fact]
    public void What_earlier_versions_have_fetched_goes_when_no_other_game_can_use_it()
    {
        game.UntilLogin();
        string[] old = ["0.9/Game/Data/7", "0.9/Game/Res/ui", $"{FileBaseUtils.GameLogicPath[1..]}/1"];
        // These must stay: the data of the running version, those of a higher one, and the newer
        // logic folder.
        string[] used = ["1/Game/Data/20", "1.5/Game/Data/30", $"{FileBaseUtils.GameLogicPath[1..]}/2"];
        string[] Kept() => [.. old.Concat(used).Where(folder => Directory.Exists($"{FileBaseUtils.PersistentDataPath}/{folder}"))];
        foreach (var folder in old.Concat(used))
            File.WriteAllText(Directory.CreateDirectory($"{FileBaseUtils.PersistentDataPath}/{folder}").FullName + "/l", "");

        // The open file stands for a second running game. While it is held nothing may be deleted;
        // the restart after it is closed clears the old folders.
        using (File.OpenRead($"{game.Folder}/running")) // as another game does that runs beside this one
        {
            game.Restart();
            game.UntilLogin();
            Assert.Equal(old.Concat(used), Kept());
        }
        game.Restart();
        game.UntilLogin();
        Assert.Equal(used, Kept());
    }

    [Fact]
    public void A_changed_bundle_whose_transfer_broke_is_carried_on_at_the_next_start()
    {
        ChangeTitle("砚山新篇");
        host.Cuts = true;
        game.Until(() => AssetsLoader.Instance?.LoaderStatus == AssetsLoader.ASSETS_EXCETION_RES);
        Assert.Contains("下载失败", Assert.Single(game.TakeErrors()));
        // Also clears the record, so the next comparison holds the second start alone.
        Assert.Contains(StartUi, Fetched());

        game.Restart();
        game.UntilLogin();
        Assert.Equal("砚山新篇", Title);
        // The host sent half before it broke off, so the rest is asked for from there: a bundle of
        // 1000 bytes goes on from byte 500. Tables and notice are absent, having arrived in the
        // first start.
        Assert.Equal(["AppInfo.html", $"{StartUi} from {host[StartUi].Length / 2}", Versions], Fetched());

        game.Restart(); // and it stays
        game.UntilLogin();
        Assert.Equal(("砚山新篇", "AppInfo.html"), (Title, Assert.Single(Fetched())));
    }

    [Fact]
    public void What_the_start_asks_is_asked_again_after_an_update_has_made_the_windows_anew()
    {
        ChangeTitle("砚山新篇");
        host.Version = 2;
        // Waits until the update is finished and its version stored, so that the question about
        // the store is looked for only after the windows were replaced.
        game.Until(() =>
            AssetsLoader.Instance is { LoaderStatus: AssetsLoader.ASSETS_LOADED_UPDATE_RES }
            && Prefs.GetInt(AssetUpdate.VersionKey) == host.BundleVersion
        );
        game.Until(() => game.Shows("BtnCancel"));
        game.Tap("BtnCancel"); // go on with this version
        game.UntilLogin();
        Assert.Equal("砚山新篇", Title);
    }

    [Fact]
    public void A_store_that_does_not_open_is_told_and_keeps_nobody_from_playing()
    {
        host.Version = 2;
        game.Until(() => game.Shows("BtnCancel"));
        ServerInfo.StoreList = [new() { Name = AppSetting.Channel, Url = "market://details" }];
        game.Tap("BtnOk");
        game.Until(() => UIRootMgr.Instance!.MessageBox.Content.StartsWith("跳转应用商店失败"));
        // The list is static and would reach other tests. With it empty, the same button leads on
        // to the login.
        ServerInfo.StoreList = [];
        game.Tap("BtnOk");
        game.UntilLogin();
    }

    [Fact]
    public void Damaged_tables_can_be_asked_for_again_while_bundles_arrive()
    {
        ChangeTitle("砚山新篇");
        var whole = host["Data.lib"];
        // Half a file cannot be read as tables, which brings up the box; the whole one is put back
        // before it is confirmed.
        host["Data.lib"] = whole[..(whole.Length / 2)];
        game.Until(() => game.Shows("Window_MessageBox BtnOk"));
        Assert.NotEmpty(game.TakeErrors());
        host["Data.lib"] = whole;
        game.Until(() =>
        {
            if (game.Shows("Window_MessageBox BtnOk"))
                game.Confirm(); // the update may make the box anew under the finger
            return GameLauncher.CurLauncherState == GameLauncher.LauncherState.Playing;
        });
        Assert.Equal("砚山新篇", Title);
    }

    [Fact]
    public void A_damaged_bundle_is_refused()
    {
        ChangeTitle("砚山新篇", damaged: true);
        game.Until(() => AssetsLoader.Instance?.LoaderStatus == AssetsLoader.ASSETS_EXCETION_RES);
        Assert.Contains("MD5", Assert.Single(game.TakeErrors()));
        // With the version lowered again the host offers nothing newer than the package, so
        // confirming leads to the login with the old title.
        host.BundleVersion--;
        game.Until(() => game.Shows("Window_MessageBox BtnCancel")); // which ends the game
        game.Confirm();
        game.UntilLogin();
        Assert.Equal("砚山修行录", Title);
    }

    [Fact]
    public void A_fetched_bundle_that_was_spoilt_afterwards_is_fetched_again()
    {
        ChangeTitle("砚山新篇");
        game.UntilLogin();
        // Spoils the client's stored copy, not the host's. The next start has to notice this
        // although the version is unchanged, report it once and fetch the bundle again.
        File.WriteAllText(AssetUpdate.PathOf("ui/startui"), "spoilt");
        game.Restart();
        game.UntilLogin();
        Assert.Contains("ui/startui", Assert.Single(game.TakeErrors()));
        Assert.Equal("砚山新篇", Title);
    }

    [Fact]
    public void Without_a_host_the_start_waits_and_goes_on_when_it_is_back()
    {
        host.Close();
        game.Until(() => AssetsLoader.Instance?.LoaderStatus == AssetsLoader.ASSETS_LOADED_NET_FAILD);
        Assert.NotEmpty(game.TakeErrors());
        host.Open();
        // The loader has stopped at the failure; Init sets it going again now that the host
        // answers.
        AssetsLoader.Instance.Init();
        game.UntilLogin();
    }

    [Fact]
    public void A_logout_leads_through_the_whole_start_again()
    {
        game.UntilLogin();
        var root = UIRootMgr.Instance;
        var music = AudioMgr.Instance!;
        music.SwitchBgAudio(BgName.AudioBg_Map);
        GameClient.Instance.LoginOutGame();
        // Waiting for the logo first proves that the start really begins anew.
        game.Until(() => GameLauncher.CurLauncherState == GameLauncher.LauncherState.Logo);
        game.UntilLogin();
        Assert.Equal("砚山修行录", Title);
        Assert.Same(root, UIRootMgr.Instance);
        Assert.Equal(2, Fetched().Count(file => file == "AppInfo.html"));
        game.Host.Frames(60);
        // Two seconds are enough for the fade to end; Single would throw if both pieces were still
        // playing.
        Assert.Equal("audiobg_main", music.Object.GetAll<AudioSource>().Single(source => source.Playing).Clip!.Name);
    }

    [Theory]
    [InlineData("../../../outside")]
    [InlineData("/outside")]
    public void A_bundle_that_would_lie_outside_of_its_folder_is_not_fetched(string name)
    {
        // The name is added to the list as if it were a bundle, once climbing out of the folder
        // and once as a rooted path. It must be reported and left out, while the start still
        // reaches the login.
        host[Versions] = [.. host[Versions], .. Encoding.UTF8.GetBytes($"{name},00,1\n")];
        host.BundleVersion++;
        game.UntilLogin();
        Assert.Contains(name, Assert.Single(game.TakeErrors()));
        Assert.DoesNotContain(Fetched(), file => file.Contains("outside"));
    }

    [Fact]
    public void Loaded_logic_can_follow_a_load_on_the_loading_screen()
    {
        game.UntilLogin();
        UIRootMgr.Instance!.InitMainUI<LoadSceneMainUIMgr>(MainUIMgrType.LoadSceneMainUIMgr);
        // Stays null until the callback runs, so its end can be told apart from the halfway mark
        // of 50% seen before.
        SceneType? done = null;
        ((LoadSceneMainUIMgr)UIRootMgr.Instance.GetCurMainUI()!).ShowLoadingAsync(
            Scenes.Load("LoadingScene"),
            scene => done = scene,
            SceneType.LoadingScene
        );
        game.Until(() => game.Read("LoadSceneMainUIMgr DescText") == "加载游戏场景   50%");
        game.Until(() => done == SceneType.LoadingScene);
    }
}
