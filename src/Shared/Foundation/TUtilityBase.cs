using System.Collections;
using System.Reflection;
using System.Text.Json.Nodes;

namespace Shared;

/// <summary>
/// Look-ups in JSON whose members may be missing or of another kind, deep copies, and the scramble of the logic assembly.
/// </summary>
public static class TUtilityBase
{
    public static JsonArray? TryGetValueArr(JsonObject ht, string keyName) =>
        TryGet(ht, keyName, null, true, static value => value?.AsArray());

    public static JsonObject? TryGetValueHash(JsonObject ht, string keyName, bool debugError) =>
        TryGet(ht, keyName, null, debugError, static value => value?.AsObject());

    public static int TryGetValuei(JsonObject ht, string keyName, int defValue, bool debugError) =>
        TryGet(ht, keyName, defValue, debugError, value => value!.ToString().TryGetInt(defValue));

    public static float TryGetValuef(JsonObject ht, string keyName, float defValue, bool debugError) =>
        TryGet(ht, keyName, defValue, debugError, value => value!.ToString().TryGetFloat(defValue));

    public static string TryGetValueStr(JsonObject ht, string keyName, string defValue, bool debugError) =>
        TryGet(ht, keyName, defValue, debugError, value => value!.ToString() is { Length: > 0 } text ? text : defValue);

    static T TryGet<T>(JsonObject ht, string keyName, T defValue, bool debugError, Func<JsonNode?, T> read)
    {
        try
        {
            return ht.TryGetPropertyValue(keyName, out var value) ? read(value) : defValue;
        }
        catch (Exception e) when (e is InvalidOperationException or NullReferenceException)
        {
            if (debugError)
                Log.Error($"{e.Message} == {keyName} = {defValue}");
            return defValue;
        }
    }

    /// <summary>A copy that shares nothing with the original. What cannot be copied keeps the value that a new object has.</summary>
    public static T DeepCopy<T>(T obj) => (T)Copy(obj, new(ReferenceEqualityComparer.Instance))!;

    static object? Copy(object? from, Dictionary<object, object> copies)
    {
        if (from is null or string or ValueType)
            return from;
        if (copies.TryGetValue(from, out var known))
            return known;
        if (from is Array array)
        {
            var items = Array.CreateInstance(array.GetType().GetElementType()!, array.Length);
            copies[from] = items;
            for (var i = 0; i < items.Length; i++)
                items.SetValue(Copy(array.GetValue(i), copies), i);
            return items;
        }
        var to = copies[from] = Activator.CreateInstance(from.GetType(), nonPublic: true)!;
        switch (from)
        {
            case IDictionary map:
                foreach (DictionaryEntry pair in map)
                    ((IDictionary)to).Add(Copy(pair.Key, copies)!, Copy(pair.Value, copies));
                break;
            case IList list:
                foreach (var item in list)
                    ((IList)to).Add(Copy(item, copies));
                break;
            default:
                CopyFields(from, to, copies);
                break;
        }
        return to;
    }

    static void CopyFields(object from, object to, Dictionary<object, object> copies)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var type = from.GetType(); type != null; type = type.BaseType)
            foreach (var field in type.GetFields(own))
                try
                {
                    field.SetValue(to, Copy(field.GetValue(from), copies));
                }
                catch (MemberAccessException) { } // nobody can make a new object of that class
    }

    /// <summary>Exchanges the bytes of the array itself, like those of a table file.</summary>
    public static byte[] EncryptBytes(byte[] data) => NetUtils.EncryptBytes(data);

    /// <summary>
    /// Changes the beginning of a logic assembly and some bytes all over it; a second pass brings them back. Logic that is out
    /// already can be read only with these very numbers.
    /// </summary>
    public static byte[] EncryptDll(byte[] data)
    {
        for (var i = 0; i < Math.Min(data.Length, 4096); i++)
            data[i] ^= (byte)(i % 1021 % 251);
        var steps = data.Length < 1 << 20 ? data.Length / 1024 : 1024;
        var start = data.Length / 2 - steps * 128;
        for (var step = 0; step < steps; step++, start += 256)
        {
            var at = start + (step | 9);
            if (at >= 0 && at < data.Length)
                data[at] ^= (byte)(step % 241);
        }
        return data;
    }
}
