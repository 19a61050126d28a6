using Engine;

namespace Client;

/// <summary>Passwords and tokens in the preference store, in a form that only this user of this machine can read again.</summary>
static class SavedSecret
{
    const string Mark = "protected:";

    /// <param name="plain">how a value of an earlier release, which was not protected, is read</param>
    public static string Read(string key, Func<string, string>? plain = null)
    {
        var saved = Prefs.GetText(key);
        if (saved.StartsWith(Mark, StringComparison.Ordinal))
            return Secrets.Open(saved[Mark.Length..]) ?? "";
        return plain == null ? saved : plain(saved);
    }

    public static void Write(string key, string text) => Prefs.Set(key, text == "" ? "" : Mark + Secrets.Protect(text));
}
