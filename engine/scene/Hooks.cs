/*
 * Works out which frame, fixed-step and rectangle hooks a component type overrides, by reflection
 * on first request and from a shared dictionary afterwards.
 */
using System.Reflection;

namespace Wordtug.Engine;

/// <summary>The hooks that a component type overrides; the others cost nothing.</summary>
[Flags]
internal enum Hooks
{
    None = 0,
    Frame = 1,
    LateFrame = 2,
    Fixed = 4,
    RectChanged = 8,
}

internal static class HookTable
{
    private static readonly Dictionary<Type, Hooks> known = [];

    private static readonly (string Method, Hooks Hook)[] methods =
    [
        ("OnFrame", Hooks.Frame),
        ("OnLateFrame", Hooks.LateFrame),
        ("OnFixedStep", Hooks.Fixed),
        ("OnRectChanged", Hooks.RectChanged),
    ];

    public static Hooks Of(Type type)
    {
        // On a miss, hooks comes out as None, so the loop below gathers flags from nothing.
        if (known.TryGetValue(type, out var hooks)) return hooks;
        foreach (var (method, hook) in methods)
        {
            var found =
                type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, []);
            // An override reports the class that holds it as declaring type, so one inherited from
            // a class between counts too.
            if (found?.DeclaringType != typeof(FrameBehaviour)) hooks |= hook;
        }
        return known[type] = hooks;
    }
}
