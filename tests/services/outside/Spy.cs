using System.Reflection;

namespace Wordtug.Tests;

/// <summary>Stands before a stand-in and notes each call to it. A test may answer a call in its place.</summary>
public class Spy : DispatchProxy
{
    private object inner = null!;

    public List<(string Name, object?[] Arguments, double Time)> Calls { get; } = [];

    /// <summary>By the name of the method; that of a property begins with "get_".</summary>
    public Dictionary<string, object?> Answers { get; } = [];

    public static T On<T>(T inner, out Spy spy) where T : class
    {
        var proxy = Create<T, Spy>();
        spy = (Spy)(object)proxy;
        spy.inner = inner;
        return proxy;
    }

    public IEnumerable<string> Names => Calls.Select(call => call.Name);

    /// <summary>The first argument of this type that the stand-in was given, such as its listener.</summary>
    public T Given<T>() => Calls.SelectMany(call => call.Arguments).OfType<T>().First();

    /// <summary>The real seconds from each call of this name to the next, to the nearest half.</summary>
    public double[] GapsOf(string name)
    {
        var times = Calls.Where(call => call.Name == name).Select(call => call.Time).ToArray();
        return [.. times.Zip(times.Skip(1), (before, after) => Math.Round((after - before) * 2) / 2)];
    }

    protected override object? Invoke(MethodInfo? method, object?[]? arguments)
    {
        Calls.Add((method!.Name, arguments ?? [], GameTime.RealNow));
        return Answers.TryGetValue(method.Name, out var answer) ? answer : method.Invoke(inner, arguments);
    }
}
