/*
 * Runs a headless Android client from the start to the choice of a server, with the account,
 * password and content it is given. It logs in by password, must then be asked for an identity,
 * fills in the form and goes on. Nothing is asserted by itself: each Until is a check, and
 * reaching the last one is the result.
 */
using Engine;

namespace Client.Tests;

/// <summary>The client of a build for phones, as a program. There nobody plays whose identity is not known, whatever the login.</summary>
static class PhonePlayer
{
    /// <param name="folder">holds the packaged content</param>
    public static void Run(string folder, string server, string account, string password)
    {
        // The platform and the content host are static settings and are put in place before
        // App.Start and MainLauncher.Begin, so the whole start runs as on a phone.
        PlatformUtils.PlatformTy = PlatformType.Android;
        AssetsLoader.ContentHost = server;
        using var device = new ScriptedDevice("", ChannelGroupType.Self);
        // The packaged folder must have been filled beforehand. What the client stores goes into a
        // folder beside it.
        App.Start("test", Path.Combine(folder, "stored"), Path.Combine(folder, "packaged"));
        using var host = new Headless();
        MainLauncher.Begin();
        host.Until(() => host.Shows("Window_ServerNotice") && !UIRootMgr.Instance!.IsLoading, 3000);
        host.Tap("Window_ServerNotice TBtnOk");
        host.Until(() => !UIRootMgr.Instance!.IsLoading);
        Write("LoginPassport AccountInput", account);
        Write("LoginPassport PasswordInput", password);
        host.Tap("LoginPassport BtnLogin");
        // The password is right, yet the server window does not follow until the identity is
        // known.
        host.Until(() => host.Shows("Window_Identify PanelIdentify"));
        Write("Window_Identify NameInput", "许迟");
        Write("Window_Identify IDInput", "11010119900101001X");
        host.Tap("Window_Identify BtnOk");
        host.Until(() => UIRootMgr.Instance!.MessageBox is { Object.Active: true, Content: "实名认证成功" });
        host.Tap("Window_MessageBox BtnOk");
        host.Until(() => host.Shows("Window_ChooseServer"));

        // Types without emptying the field first, which is enough because this client starts with
        // nothing remembered.
        void Write(string field, string text)
        {
            host.Tap(field);
            host.Type(text);
        }
    }
}
