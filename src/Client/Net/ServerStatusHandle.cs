using Engine;

namespace Client;

/// <summary>Shows the player what a refused request was refused for.</summary>
public sealed class ServerStatusHandle
{
    /// <summary>Marks the message box that tells why the session has ended.</summary>
    public const string SessionEnd = nameof(SessionEnd);

    /// <summary>An error ends the session. A warning does not: its number begins with 93.</summary>
    public bool IsError(int status) => status % 100_000_000 is not (>= 30_000_000 and <= 39_999_999);

    /// <returns>whether the reply ends here; 0 and 1 mean success</returns>
    public bool Handle(int status)
    {
        if (status < 2)
            return false;
        TDebug.LogFormat("服务器异常提示:{0}", status);
        var root = UIRootMgr.Instance;
        root?.IsLoading = false;
        if (Table<ErrorStatus>.Get(status) is { } known)
        {
            Action? logout = IsError(status) ? static () => GameSDKBridge.Instance.SDKLogout(true) : null;
            root?.MessageBox.ShowInfo_OnlyOk(logout, known.Name, Color.Red);
            if (logout != null)
                root?.MessageBox.CurShowKey = SessionEnd;
        }
        else
        {
            root?.MessageBox.ShowInfo_OnlyOk($"未知错误:{status}", Color.Red); // what nobody knows logs nobody out
            TDebug.LogErrorFormat("未知异常,statusId:{0}", status);
        }
        return true;
    }
}
