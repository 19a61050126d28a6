using Engine;

namespace Client;

/// <summary>What is checked before a request. A check that fails tells why, and is true when the action ends there.</summary>
static class LoginRules
{
    const int ShortestPhone = 10;
    const int PhoneTooShort = ServerStatusCode.LOGIN_WARN_CODE + 10;

    public static bool RefuseAccount() => Refuse(ServerStatusCode.LOGIN_WARN_ZHANG_HAO_ZHANG_HAO_FEI_FA);

    public static bool RefusePassword() => Refuse(ServerStatusCode.LOGIN_WARN_ZHANG_HAO_MI_MA_FEI_FA);

    public static bool IsRefused(string account, string password) =>
        !GameUtils.validateUserName(account) ? RefuseAccount() : !GameUtils.validatePassword(password) && RefusePassword();

    public static bool IsPhoneRefused(string phone) => phone.Length < ShortestPhone && Refuse(PhoneTooShort);

    public static bool IsClosed(ServerArea server) =>
        server.GetEnterStatus() switch
        {
            ServerAreaInfo.EnterStatus.Full => Refuse(LobbyDialogue.GetDescStr("desc_warn_server_full")),
            ServerAreaInfo.EnterStatus.Maintenance => Refuse(LobbyDialogue.GetDescStr("desc_warn_server_maintenance")),
            ServerAreaInfo.EnterStatus.NoOpen => Refuse(LobbyDialogue.GetDescStr("desc_warn_server_notopen")),
            _ => false,
        };

    /// <summary>Accounts have no capitals, so the field takes none.</summary>
    public static void TakesAccount(this InputField field) => field.Changed.Add(text => field.Value = text.ToLowerInvariant());

    /// <summary>The developers' own account switches the debug console on. What players get has no such account.</summary>
    public static void CheckDebugAccount(string account, string password)
    {
        if (AppSetting.DebugAccount == "" || AppSetting.DebugPassword == "")
            return;
        if (account != AppSetting.DebugAccount || !password.StartsWith(AppSetting.DebugPassword, StringComparison.Ordinal))
            return;
        GameClient.AppMode = AppModeType.FullDebug;
        GameClient.Instance.SetAppMode(false);
    }
}
