using System.Collections;

namespace Engine;

/// <summary>Something that a routine can wait for.</summary>
public interface IOperation
{
    bool Done { get; }
}

/// <summary>A wait that the time scale does not touch. Can be kept and used again.</summary>
public sealed class RealSeconds(double seconds)
{
    public double Seconds { get; } = seconds;
}

/// <summary>Steps of an iterator, spread over frames.</summary>
public sealed class Routine(IEnumerator steps) : IOperation
{
    const double Tolerance = .001; // three frames of a thirtieth are a tenth of a second
    double due;
    double realDue;
    IOperation? operation;
    int frame;

    public bool Done { get; private set; }

    /// <summary>Ends it; from inside, at its next wait.</summary>
    public void Stop() => Done = true;

    internal bool Due => Clock.Frame > frame && Clock.Seconds >= due && Clock.RealSeconds >= realDue && operation is null or { Done: true };

    internal void Advance()
    {
        if (Done)
            return;
        var goesOn = false;
        Guard.Run(() => goesOn = steps.MoveNext());
        if (!goesOn)
        {
            Done = true;
            return;
        }
        due = double.MinValue;
        realDue = double.MinValue;
        operation = null;
        frame = Clock.Frame;
        switch (steps.Current)
        {
            case null:
                break;
            case RealSeconds real:
                realDue = Clock.RealSeconds + real.Seconds - Tolerance;
                break;
            case IOperation o:
                operation = o;
                break;
            case IConvertible seconds:
                due = Clock.Seconds + seconds.ToDouble(null) - Tolerance;
                break;
            default:
                Log.Error($"a routine cannot wait for {steps.Current.GetType().Name}");
                break;
        }
    }
}
