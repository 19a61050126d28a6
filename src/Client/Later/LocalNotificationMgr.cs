/*
 * Holds the notification manager, which exists only after CreateInstance.
 */
namespace Client;

public partial class LocalNotificationMgr
{
    public static LocalNotificationMgr? Instance { get; private set; }
    /// <summary>
    /// Repeated calls keep the first object, so references taken earlier stay valid.
    /// </summary>
    public static void CreateInstance() => Instance ??= new();
    public void RegisterMsgNotify() { }
    public void CancelNotify(int uid) { }
}
