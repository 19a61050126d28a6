using Engine;

namespace Client;

/// <summary>Buttons for developers that schedule reminders, at the left edge until the program ends.</summary>
public sealed class NotificationTest : Component
{
    const float Width = 300;
    const float Height = 30;
    const float Bottom = 85;

    protected override void Created()
    {
        static void Own(NotifyType type, int seconds) => LocalNotificationMgr.RegisterNotification(type, seconds, Player.PlayerUid);
        const string title = "闭关已完成";
        const string text = "已经做好了突破境界的准备，快来应劫吧！";
        (string Name, Action Do)[] buttons =
        [
            ("5 SECONDS RetreatFinish", () => Own(NotifyType.RetreatFinish, 5)),
            ("5 SECONDS ZazenFinish", () => Own(NotifyType.ZazenFinish, 5)),
            ("298 SECONDS RetreatFinish", () => Own(NotifyType.RetreatFinish, 298)),
            ("3 SECONDS RetreatFinish", () =>
            {
                Reminders.Schedule(10000001, 5, title, text);
                Prefs.Set("10000001", 1);
            }),
            ("5 SECONDS Long message text", () => Reminders.Schedule(1, 5, "Title", "Long message text")),
            ("5 SECONDS 100000000", () => Reminders.Schedule(100000000, 5, title, text)),
            ("10 dddddd", () => Reminders.Schedule(2, 10, "ddd", "dddddd!")),
            ("Stop", () => LocalNotificationMgr.CancelNotify(Player.PlayerUid)),
        ];
        var root = new SceneObject(nameof(NotificationTest), null) { Survives = true };
        root.Node.Fill();
        root.Add<Canvas>().Order = 1000;
        root.Add<HitReceiver>();
        foreach (var (i, (name, act)) in buttons.Index())
        {
            var button = AndirDebug.Plain(name, root, 0, Stage.Canvas.Y - Bottom - Height * (buttons.Length - 1 - i), Width, Height);
            button.Get<Image>()!.Tint = Color.FromHex("404040");
            button.Add<Button>().Clicked.Add(act);
            AndirDebug.Words(button, name, 20);
        }
    }
}
