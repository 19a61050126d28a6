using System.Numerics;

namespace Client;

/// <summary>A generator whose sequence for a seed is the same on every machine.</summary>
public sealed class TRandom(int Seed) : Random(Seed)
{
    public TRandom()
        : this(Environment.TickCount) { }
}

public sealed record ObjectRandomInfo(int objectId = 0, double getPercent = 0);

/// <summary>Weighted choices, and places of things that stand in rows.</summary>
public static class RPGRandomUtility
{
    /// <summary>Small chances are drawn as one of the whole numbers up to their inverse.</summary>
    public static bool GetTrueByProb(double probNum)
    {
        if (probNum is >= 1 or <= 0)
            return probNum >= 1;
        if (probNum > .1f)
            return probNum >= Rand.Float();
        var inverse = (int)Math.Min(1 / probNum, int.MaxValue - 1);
        return Rand.Int(0, inverse + 1) == inverse / 2;
    }

    /// <summary>An index with a chance in proportion to its weight, never one without weight; 0 when there is none.</summary>
    public static int GetIndexByPct(float[] pct)
    {
        var at = Rand.Float() * pct.Sum();
        var last = -1;
        for (var i = 0; i < pct.Length; i++)
        {
            if (pct[i] <= 0)
                continue;
            last = i;
            if ((at -= pct[i]) <= 0)
                break;
        }
        if (last < 0)
            TDebug.LogError($"没有可选的权重:{string.Join(' ', pct)}");
        return Math.Max(0, last);
    }

    /// <summary>The same without some indexes.</summary>
    public static int GetIndexByPct(float[] pct, List<int> withoutList) =>
        GetIndexByPct([.. pct.Select((weight, i) => withoutList.Contains(i) ? 0 : weight)]);

    public static int GetIndexByPct(int[] probabillty) => GetIndexByPct([.. probabillty.Select(weight => (float)weight)]);

    /// <summary>The id of an entry; 0 when the list is empty.</summary>
    public static int GetRandomId(List<ObjectRandomInfo> list) =>
        GetIndexByPct([.. list.Select(info => (float)info.getPercent)]) is var i && i < list.Count ? list[i].objectId : 0;

    /// <summary>A copy in which elements have changed places: each place is drawn at most once.</summary>
    public static List<T> GetRandomSwitchList<T>(List<T> indexList, bool canSwitchToSelf)
    {
        List<T> list = [.. indexList];
        var free = list.Select(_ => 1f).ToArray();
        for (var i = 0; i < list.Count; i++)
        {
            if (free[i] == 0)
                continue;
            if (!canSwitchToSelf)
                free[i] = 0;
            if (!free.Contains(1))
                break;
            var other = GetIndexByPct(free);
            (list[i], list[other]) = (list[other], list[i]);
            free[other] = 0;
        }
        return list;
    }

    /// <summary>Places in a grid whose full rows lie in the middle; further rows go down, or towards the viewer.</summary>
    public static List<Vector3> GetPosList(Vector3 center, Vector2 offset, int amount, int columnMax, bool isSquare, bool isY)
    {
        if (isSquare)
            columnMax = (int)Math.Ceiling(Math.Sqrt(amount));
        return [.. Enumerable.Range(0, amount).Select(i => GetCurGridPos(i, amount, columnMax, center, offset, isY))];
    }

    public static Vector3 GetCurGridPos(int index, int amount, int columnMax, Vector3 center, Vector2 offset, bool isY)
    {
        if (amount == 1)
            return center;
        var down = -offset.Y * (index / columnMax);
        return new(GetPosXByIndex(index, amount, columnMax, center, offset), center.Y + (isY ? down : 0), center.Z + (isY ? 0 : down));
    }

    public static float GetPosXByIndex(int index, int amount, int columnMax, Vector3 center, Vector2 offset) =>
        center.X + offset.X * (index % columnMax - (Math.Min(amount, columnMax) - 1) / 2f);

    /// <summary>How many of each value an amount takes, the largest first; the values rise. 1234 in 1, 10, 100 gives 4, 3, 12.</summary>
    public static int[] GetIndexNumByValue(int amount, int[] indexValue)
    {
        var counts = new int[indexValue.Length];
        for (var i = counts.Length - 1; i >= 0; i--)
            if (indexValue[i] > 0)
                (counts[i], amount) = Math.DivRem(amount, indexValue[i]);
        return counts;
    }

    public static float GetRangePct(float min, float max, float cur) => max == min ? 1 : (cur - min) / (max - min);
}

public static class RandomLists
{
    extension(TUtility)
    {
        /// <summary>Shuffles the list itself.</summary>
        public static List<T> GetRandomList<T>(List<T> randomList)
        {
            for (var round = 0; round < randomList.Count; round++)
            {
                var a = Rand.Int(0, randomList.Count);
                var b = Rand.Int(0, randomList.Count);
                (randomList[a], randomList[b]) = (randomList[b], randomList[a]);
            }
            return randomList;
        }

        public static List<int> GetRandomList(int numAmount) => GetRandomList(Enumerable.Range(0, numAmount).ToList());

        /// <summary>A whole point in one of the rectangles, each given as left, top, right, bottom with y upwards.</summary>
        public static Vector2 GetRandomV2InRect(List<Vector4> limit)
        {
            var v = limit[Rand.Int(0, limit.Count)];
            return new(Rand.Int((int)v.X, (int)v.Z), Rand.Int((int)v.W, (int)v.Y));
        }
    }
}
