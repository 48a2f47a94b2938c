using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Methods are compiled when they are first called, some hundred of them as a large screen opens, and the picture waits. So a
/// thread of its own compiles them all while the title stands.
/// </summary>
public static class CodeAhead
{
    /// <summary>The first pictures come before it.</summary>
    static readonly TimeSpan pause = TimeSpan.FromSeconds(1);

    const BindingFlags Own = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic
        | BindingFlags.DeclaredOnly;

    public static void Compile(Assembly game) => new Thread(() =>
    {
        Thread.Sleep(pause);
        foreach (var type in game.GetTypes().Concat(typeof(CodeAhead).Assembly.GetTypes()))
        {
            if (type.ContainsGenericParameters)
                continue;
            foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own & ~BindingFlags.Static)))
                Compile(method);
        }
    })
    { IsBackground = true, Priority = ThreadPriority.BelowNormal }.Start();

    static void Compile(MethodBase method)
    {
        try
        {
            if (!method.ContainsGenericParameters && method.GetMethodBody() is not null)
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
        catch (Exception e)
        {
            Log.Warn($"{method.DeclaringType}.{method.Name} can't be compiled ahead: {e.Message}"); // its first call tells more
        }
    }
}
