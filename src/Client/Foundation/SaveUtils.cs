using Engine;

namespace Client;

/// <summary>Settings of the logged-in player: their keys begin with its uid, 0 before the login.</summary>
public static class SaveUtils
{
    static int mUid => PlayerPrefsBridge.Instance?.PlayerData?.PlayerUid ?? 0;

    public static string GetKey(string key) => $"{mUid}:{key}";

    public static string GetStringInPlayer(string key, string defaultString) => Prefs.GetText(GetKey(key), defaultString);

    public static int GetIntInPlayer(string key, int defaultValue) => Prefs.GetInt(GetKey(key), defaultValue);

    public static float GetFloatInPlayer(string key, float defaultValue) => Prefs.GetFloat(GetKey(key), defaultValue);

    public static void SetStringInPlayer(string key, string setString) => Prefs.Set(Changing(key), setString);

    public static void SetIntInPlayer(string key, int setValue) => Prefs.Set(Changing(key), setValue);

    public static void SetFloatInPlayer(string key, float setValue) => Prefs.Set(Changing(key), setValue);

    public static bool HasKeyInPlayer(string key) => Prefs.Has(GetKey(key));

    public static void DeleteKeyInPlayer(string key) => Prefs.Delete(GetKey(key));

    /// <summary>Tells who listens, who still finds the old value.</summary>
    static string Changing(string key)
    {
        key = GetKey(key);
        AppEvtMgr.Instance?.SendNotice(new(EvtType.ChangePrefsKey, key), null);
        return key;
    }

    // ---- values that should not be readable in the store

    // what was once stored stays readable only with these very numbers
    static int UidMod => mUid % 60_013 is not 0 and var mod ? mod : 7;

    public static string GetEncryptKey(string key) => TClassEx.ToEncString(GetKey(key), UidMod);

    public static void SetEncryptInPlayer(string key, string setValue) =>
        Prefs.Set(GetEncryptKey(key), TClassEx.ToEncString(setValue, UidMod));

    public static string GetEncryptInPlayer(string key, string defaultString) =>
        Prefs.Has(GetEncryptKey(key)) ? TClassEx.ToEncString(Prefs.GetText(GetEncryptKey(key)), UidMod) : defaultString;

    internal static string TravelKey(int eventIdx) => $"{mUid}{eventIdx}";
}

public static class TravelChoices
{
    extension(TUtility)
    {
        /// <summary>Which small event the player chose for a travel event; below 1 forgets it.</summary>
        public static void SetTravelChooseSmallEventCache(int eventIdx, int smallTravelEventID)
        {
            if (smallTravelEventID < 1)
                Prefs.Delete(SaveUtils.TravelKey(eventIdx));
            else
                Prefs.Set(SaveUtils.TravelKey(eventIdx), smallTravelEventID);
        }

        public static int GetTravelChooseSmallEventCach(int idx) => Prefs.GetInt(SaveUtils.TravelKey(idx));
    }
}
