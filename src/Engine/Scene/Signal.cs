namespace Engine;

/// <summary>An ordered list of handlers. A call runs the list as it was when it began; a failing handler does not stop the next.</summary>
public abstract class Handlers<T>
    where T : Delegate
{
    T[] list = [];
    public int Count => list.Length;

    public void Add(T handler) => list = [.. list, handler];

    /// <summary>For who may come again without having left.</summary>
    public void AddOnce(T handler)
    {
        Remove(handler);
        Add(handler);
    }

    public void Remove(T handler)
    {
        var at = Array.LastIndexOf(list, handler);
        if (at >= 0)
            list = [.. list[..at], .. list[(at + 1)..]];
    }

    public void Clear() => list = [];

    protected void Each(Action<T> call)
    {
        foreach (var h in list)
            try
            {
                call(h);
            }
            catch (Exception e)
            {
                Log.Failure(e);
            }
    }
}

public sealed class Signal : Handlers<Action>
{
    public void Invoke() => Each(static h => h());
}

public sealed class Signal<T> : Handlers<Action<T>>
{
    public void Invoke(T value) => Each(h => h(value));
}
