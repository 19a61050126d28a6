/*
 * Holds settings in memory and writes them as one block: mark, count, entries, then a SHA-256 hash
 * over all before it. Open comes first and fills the table; until then the path is empty and Save
 * has nowhere to write. Setters and deletes change the memory and raise a flag, on which Step
 * saves at intervals; Save can also be called directly, as the stage does on pause and at its end.
 */
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>Small settings by key, kept in one file. A value is a whole number, a real one or a text, which comes back exactly.</summary>
public static class Prefs
{
    static readonly byte[] mark = "prefs1"u8.ToArray();
    static readonly Dictionary<string, object> values = [];
    static string file = "";
    static bool changed;
    static double nextSave;

    internal static void Open(string path)
    {
        file = path;
        values.Clear();
        changed = false;
        nextSave = 0;
        if (!File.Exists(file))
            return;
        try
        {
            Read(File.ReadAllBytes(file));
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            // Read may have stored some entries before it failed.
            values.Clear();
            var aside = $"{file}.damaged-{DateTime.UtcNow:yyyyMMddHHmmss}";
            try
            {
                File.Move(file, aside, true);
                Log.Error($"the settings cannot be read ({e.Message}); they were set aside as {Path.GetFileName(aside)}");
            }
            catch (Exception x) when (x is IOException or UnauthorizedAccessException)
            {
                file = ""; // what lies there is not ours to overwrite
                Log.Error($"the settings cannot be read, and changes are not kept: {e.Message}");
            }
        }
    }

    static void Read(byte[] all)
    {
        // Negative for a file shorter than a hash; the length test must come first, or the slices
        // after it would throw. Empty settings take 42 bytes: 6 of mark, 4 of count, 32 of hash.
        var end = all.Length - SHA256.HashSizeInBytes;
        if (
            end < mark.Length
            || !all.AsSpan(0, mark.Length).SequenceEqual(mark)
            || !SHA256.HashData(all.AsSpan(0, end)).AsSpan().SequenceEqual(all.AsSpan(end))
        )
            throw new InvalidDataException("damaged");
        using var r = new BinaryReader(new MemoryStream(all, mark.Length, end - mark.Length));
        for (var n = r.ReadInt32(); n > 0; n--)
        {
            var key = ReadText(r);
            // The arms share no common type, so each value is boxed as what it is; with just the
            // two numbers the whole ones would become floats, and GetInt would miss them.
            values[key] = r.ReadByte() switch
            {
                0 => r.ReadInt32(),
                1 => r.ReadSingle(),
                _ => ReadText(r),
            };
        }
    }

    // UTF-16 as it stands: a text may hold anything, also halves of a pair
    static string ReadText(BinaryReader r)
    {
        var n = r.ReadInt32();
        return string.Create(n, r, static (to, r) =>
        {
            for (var i = 0; i < to.Length; i++)
                to[i] = (char)r.ReadUInt16();
        });
    }

    static void WriteText(BinaryWriter w, string text)
    {
        w.Write(text.Length);
        foreach (var c in text)
            w.Write((ushort)c);
    }

    /// <summary>
    /// The stored type must match, nothing is converted: after Set("a", 3), GetFloat("a") returns
    /// its fallback and not 3.
    /// </summary>
    static T Get<T>(string key, T other) => values.TryGetValue(key, out var v) && v is T t ? t : other;

    public static int GetInt(string key, int other = 0) => Get(key, other);

    public static float GetFloat(string key, float other = 0) => Get(key, other);

    public static string GetText(string key, string other = "") => Get(key, other);

    public static void Set(string key, int value) => Put(key, value);

    public static void Set(string key, float value) => Put(key, value);

    public static void Set(string key, string value) => Put(key, value ?? "");

    public static bool Has(string key) => values.ContainsKey(key);

    /// <summary>
    /// Or-ed, so that removing a missing key does not cancel a change still waiting to be saved.
    /// </summary>
    public static void Delete(string key) => changed |= values.Remove(key);

    public static void DeleteAll()
    {
        changed |= values.Count > 0;
        values.Clear();
    }

    static void Put(string key, object value)
    {
        // Boxed Equals compares type and value, so 1 is replaced by 1f, while setting the same
        // value again causes no write.
        if (!values.TryGetValue(key, out var old) || !old.Equals(value))
        {
            values[key] = value;
            changed = true;
        }
    }

    /// <summary>Writes beside the file and then replaces it, so that a failed write keeps the old one.</summary>
    public static bool Save()
    {
        // Having nothing to write counts as success, also when there is no path.
        if (!changed || file == "")
            return true;
        try
        {
            var bytes = new MemoryStream();
            using var w = new BinaryWriter(bytes, Encoding.UTF8, true);
            w.Write(mark);
            w.Write(values.Count);
            foreach (var (key, value) in values)
            {
                WriteText(w, key);
                switch (value)
                {
                    case int i:
                        w.Write((byte)0);
                        w.Write(i);
                        break;
                    case float f:
                        w.Write((byte)1);
                        w.Write(f);
                        break;
                    case string s:
                        w.Write((byte)2);
                        WriteText(w, s);
                        break;
                }
            }
            // GetBuffer avoids a copy but may be longer than what was written, hence the cut at
            // Length. The hash is computed before it is itself appended.
            w.Write(SHA256.HashData(bytes.GetBuffer().AsSpan(0, (int)bytes.Length)));
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file + ".new", bytes.ToArray());
            File.Move(file + ".new", file, true);
            // Reached only after the move, so after a failure the flag stays up and Step tries
            // again.
            changed = false;
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"the settings could not be saved: {e.Message}");
            return false;
        }
    }

    internal static void Step()
    {
        if (!changed || Clock.RealSeconds < nextSave)
            return;
        // Set before saving, so a failed write waits 5 s too. After a save at 100 s, a change at
        // 101 s is written in the first step from 105 s on.
        nextSave = Clock.RealSeconds + 5;
        Save();
    }
}
