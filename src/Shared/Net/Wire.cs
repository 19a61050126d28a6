using System.Runtime.CompilerServices;
using System.Text;

namespace Shared;

/// <summary>Something that describes its fields in wire order.</summary>
public interface IWired
{
    void Body(Wire w);
}

/// <summary>What happens to a key that comes again in one map.</summary>
public enum Repeat
{
    LastWins,
    FirstWins,
    Spoils,
}

public sealed class WireException(string message) : Exception(message);

/// <summary>
/// One pass over the fields of a message, a record or a table row, in wire order. The same description
/// reads bytes, writes bytes and reads the named columns of a CSV line; only the pass differs.
/// </summary>
public abstract class Wire
{
    /// <summary>True when values come in, false when they go out. Few descriptions need to ask.</summary>
    public abstract bool Reading { get; }

    /// <summary>While reading: whether the body goes on. While writing: always.</summary>
    public abstract bool More { get; }

    protected abstract long Number(long value, int bytes, bool signed, string name);
    protected abstract double Real(double value, int bytes, string name);
    protected abstract string Words(string value, string name);

    protected virtual string HiddenWords(string value, string name) => Words(value, name);

    protected abstract byte[] Raw(byte[] value, int length, string name);
    protected abstract int Count(int count, int bytes, string name);

    /// <summary>After the last item of a list: whoever names columns goes on with the next one.</summary>
    protected virtual void ListDone() { }

    protected virtual int RowId<T>(int id, string name)
        where T : DescObject, new() => (int)Number(id, 4, true, name);

    public Wire U8(ref int v, [CallerArgumentExpression(nameof(v))] string name = "")
    {
        v = (int)Number(v, 1, false, name);
        return this;
    }

    public Wire I8(ref int v, [CallerArgumentExpression(nameof(v))] string name = "")
    {
        v = (int)Number(v, 1, true, name);
        return this;
    }

    public Wire I16(ref int v, [CallerArgumentExpression(nameof(v))] string name = "")
    {
        v = (int)Number(v, 2, true, name);
        return this;
    }

    public Wire I32(ref int v, [CallerArgumentExpression(nameof(v))] string name = "")
    {
        v = (int)Number(v, 4, true, name);
        return this;
    }

    public Wire I64(ref long v, [CallerArgumentExpression(nameof(v))] string name = "")
    {
        v = Number(v, 8, true, name);
        return this;
    }

    public Wire F32(ref float v, [CallerArgumentExpression(nameof(v))] string name = "")
    {
        v = (float)Real(v, 4, name);
        return this;
    }

    public Wire F64(ref double v, [CallerArgumentExpression(nameof(v))] string name = "")
    {
        v = Real(v, 8, name);
        return this;
    }

    public Wire Bool(ref bool v, [CallerArgumentExpression(nameof(v))] string name = "")
    {
        v = Number(v ? 1 : 0, 1, false, name) != 0;
        return this;
    }

    /// <summary>A 32-bit byte length, then UTF-8.</summary>
    public Wire Str(ref string v, [CallerArgumentExpression(nameof(v))] string name = "")
    {
        v = Words(v ?? "", name);
        return this;
    }

    /// <summary>The same, unreadable for whoever opens the file: each byte is mixed with its place.</summary>
    public Wire HiddenStr(ref string v, [CallerArgumentExpression(nameof(v))] string name = "")
    {
        v = HiddenWords(v ?? "", name);
        return this;
    }

    public Wire Bytes(ref byte[] v, int length, [CallerArgumentExpression(nameof(v))] string name = "")
    {
        v = Raw(v, length, name);
        return this;
    }

    /// <summary>A byte length in groups of seven bits, the lowest first, then UTF-8.</summary>
    public Wire Str7(ref string v, [CallerArgumentExpression(nameof(v))] string name = "")
    {
        var text = Encoding.UTF8.GetBytes(v ?? "");
        var length = 0;
        var more = true;
        for (var shift = 0; more; shift += 7)
        {
            if (shift > 28)
                throw new WireException($"{name}: the length has no end");
            var left = text.Length >> shift;
            var group = left > 0x7F ? left & 0x7F | 0x80 : left;
            U8(ref group, name); // while reading, what is there takes its place
            length |= (group & 0x7F) << shift;
            more = group > 0x7F;
        }
        v = Encoding.UTF8.GetString(Raw(text, length, name));
        return this;
    }

    public Wire U8<T>(ref T v, [CallerArgumentExpression(nameof(v))] string name = "")
        where T : struct, Enum => Member(ref v, 1, false, name);

    public Wire I16<T>(ref T v, [CallerArgumentExpression(nameof(v))] string name = "")
        where T : struct, Enum => Member(ref v, 2, true, name);

    public Wire I32<T>(ref T v, [CallerArgumentExpression(nameof(v))] string name = "")
        where T : struct, Enum => Member(ref v, 4, true, name);

    Wire Member<T>(ref T v, int bytes, bool signed, string name)
        where T : struct, Enum
    {
        var wide = Unsafe.SizeOf<T>() switch
        {
            1 => Unsafe.As<T, byte>(ref v),
            2 => Unsafe.As<T, short>(ref v),
            _ => Unsafe.As<T, int>(ref v),
        };
        wide = (int)Number(wide, bytes, signed, name);
        if (!Reading)
            return this;
        switch (Unsafe.SizeOf<T>())
        {
            case 1:
                Unsafe.As<T, byte>(ref v) = (byte)wide;
                break;
            case 2:
                Unsafe.As<T, short>(ref v) = (short)wide;
                break;
            default:
                Unsafe.As<T, int>(ref v) = wide;
                break;
        }
        return this;
    }

    public delegate void Item<T>(Wire w, ref T item);

    /// <summary>A count, then the items. Reading makes a new list.</summary>
    public Wire List<T>(ref List<T> list, Item<T> item, int countBytes = 1, [CallerArgumentExpression(nameof(list))] string name = "")
    {
        var count = Count(list?.Count ?? 0, countBytes, name);
        if (Reading)
        {
            list = [];
            for (var i = 0; i < count; i++)
            {
                T v = default!;
                item(this, ref v);
                list.Add(v);
            }
        }
        else
            for (var i = 0; i < count; i++)
            {
                var v = list![i];
                item(this, ref v);
            }
        ListDone();
        return this;
    }

    /// <summary>The same for an array.</summary>
    public Wire Array<T>(ref T[] array, Item<T> item, int countBytes = 1, [CallerArgumentExpression(nameof(array))] string name = "")
    {
        var count = Count(array?.Length ?? 0, countBytes, name);
        if (Reading)
        {
            array = count > 0 ? new T[count] : [];
            for (var i = 0; i < count; i++)
                item(this, ref array[i]);
        }
        else
            for (var i = 0; i < count; i++)
            {
                var v = array![i];
                item(this, ref v);
            }
        ListDone();
        return this;
    }

    /// <summary>A count byte, then whole numbers of that many bytes each.</summary>
    public Wire Ints(ref List<int> list, int bytes = 4, bool signed = true, [CallerArgumentExpression(nameof(list))] string name = "") =>
        List(ref list, IntItem(bytes, signed), 1, name);

    public Wire Ints(ref int[] array, int bytes = 4, bool signed = true, [CallerArgumentExpression(nameof(array))] string name = "") =>
        Array(ref array, IntItem(bytes, signed), 1, name);

    // none of them holds anything, so each is made once: building a request again takes no memory
    static Item<int> IntItem(int bytes, bool signed) =>
        (bytes, signed) switch
        {
            (1, false) => (Wire w, ref int v) => v = (int)w.Number(v, 1, false, "item"),
            (1, true) => (Wire w, ref int v) => v = (int)w.Number(v, 1, true, "item"),
            (2, true) => (Wire w, ref int v) => v = (int)w.Number(v, 2, true, "item"),
            (4, true) => (Wire w, ref int v) => v = (int)w.Number(v, 4, true, "item"),
            _ => throw new ArgumentOutOfRangeException(nameof(bytes), $"no list has such numbers: {bytes} bytes, signed {signed}"),
        };

    public Wire Longs(ref long[] array, [CallerArgumentExpression(nameof(array))] string name = "") =>
        Array(ref array, (Wire w, ref long v) => v = w.Number(v, 8, true, "item"), 1, name);

    public Wire Strs(ref List<string> list, [CallerArgumentExpression(nameof(list))] string name = "") =>
        List(ref list, (Wire w, ref string v) => v = w.Words(v ?? "", "item"), 1, name);

    public Wire Strs(ref string[] array, [CallerArgumentExpression(nameof(array))] string name = "") =>
        Array(ref array, (Wire w, ref string v) => v = w.Words(v ?? "", "item"), 1, name);

    /// <summary>Members of an enumeration, one byte each.</summary>
    public Wire Members<T>(ref List<T> list, [CallerArgumentExpression(nameof(list))] string name = "")
        where T : struct, Enum => List(ref list, (Wire w, ref T v) => w.U8(ref v, "item"), 1, name);

    public Wire Members<T>(ref T[] array, [CallerArgumentExpression(nameof(array))] string name = "")
        where T : struct, Enum => Array(ref array, (Wire w, ref T v) => w.U8(ref v, "item"), 1, name);

    /// <summary>A record that describes itself. Reading makes a new one.</summary>
    public Wire Record<T>(ref T record, [CallerArgumentExpression(nameof(record))] string name = "")
        where T : IWired, new()
    {
        if (Reading || record == null)
            record = new();
        record.Body(this);
        return this;
    }

    /// <summary>A record with several layouts: <paramref name="layout"/> names the one that comes here.</summary>
    public Wire Record<T>(ref T record, Action<T, Wire> layout)
        where T : new()
    {
        if (Reading || record == null)
            record = new();
        layout(record, this);
        return this;
    }

    /// <summary>Records that describe themselves.</summary>
    public Wire Records<T>(ref List<T> list, int countBytes = 1, [CallerArgumentExpression(nameof(list))] string name = "")
        where T : IWired, new() => List(ref list, (Wire w, ref T v) => w.Record(ref v), countBytes, name);

    public Wire Records<T>(ref T[] array, int countBytes = 1, [CallerArgumentExpression(nameof(array))] string name = "")
        where T : IWired, new() => Array(ref array, (Wire w, ref T v) => w.Record(ref v), countBytes, name);

    public Wire Records<T>(
        ref List<T> list,
        Action<T, Wire> layout,
        int countBytes = 1,
        [CallerArgumentExpression(nameof(list))] string name = ""
    )
        where T : new() => List(ref list, (Wire w, ref T v) => w.Record(ref v, layout), countBytes, name);

    public Wire Records<T>(
        ref T[] array,
        Action<T, Wire> layout,
        int countBytes = 1,
        [CallerArgumentExpression(nameof(array))] string name = ""
    )
        where T : new() => Array(ref array, (Wire w, ref T v) => w.Record(ref v, layout), countBytes, name);

    /// <summary>A table row, sent as its id. Reading gives a copy of the row, or none when this client has no such row.</summary>
    public Wire Row<T>(ref T row, [CallerArgumentExpression(nameof(row))] string name = "")
        where T : DescObject, new()
    {
        var id = RowId<T>(row?.Idx ?? 0, name);
        if (Reading)
            row = Table<T>.Copy(id)!;
        return this;
    }

    /// <summary>The same, followed by what the player's own copy has besides. That comes for a missing row too, and is dropped.</summary>
    public Wire Row<T>(ref T row, Action<T, Wire> own, [CallerArgumentExpression(nameof(row))] string name = "")
        where T : DescObject, new()
    {
        Row(ref row, name);
        own(row ?? new(), this);
        return this;
    }

    public delegate void Pair<TKey, TValue>(Wire w, ref TKey key, ref TValue value);

    /// <summary>A count, then pairs. Reading makes a new map.</summary>
    public Wire Map<TKey, TValue>(
        ref OrderedDictionary<TKey, TValue> map,
        Pair<TKey, TValue> pair,
        Repeat repeat = Repeat.LastWins,
        int countBytes = 1,
        [CallerArgumentExpression(nameof(map))] string name = ""
    )
        where TKey : notnull
    {
        var count = Count(map?.Count ?? 0, countBytes, name);
        var fresh = Reading ? [] : map!;
        for (var i = 0; i < count; i++)
        {
            var (key, value) = Reading ? default : fresh.GetAt(i);
            pair(this, ref key, ref value);
            if (!Reading || fresh.TryAdd(key, value))
                continue;
            if (repeat == Repeat.Spoils)
                throw new WireException($"{name}: key {key} comes twice");
            if (repeat == Repeat.LastWins)
                fresh[key] = value;
        }
        map = fresh;
        ListDone();
        return this;
    }

    /// <summary>A new message or record, read from here.</summary>
    public T Read<T>()
        where T : IWired, new()
    {
        var t = new T();
        t.Body(this);
        return t;
    }
}
