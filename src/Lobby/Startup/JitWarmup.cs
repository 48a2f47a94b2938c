using System.Reflection;
using System.Runtime.CompilerServices;

/// <summary>
/// Compiles the game's code on a background thread, starting shortly before the lobby opens. Otherwise, pages, popups and matches
/// would cause a stutter when they are first opened. Code that was compiled during the build isn't compiled again.
/// </summary>
static class JitWarmup
{
    static readonly Lazy<Thread> once = new(static () =>
    {
        var thread = new Thread(PrepareAll) { IsBackground = true, Priority = ThreadPriority.Lowest, Name = nameof(JitWarmup) };
        thread.Start();
        return thread;
    });

    /// <summary>Starts the compilation, if it hasn't been started yet.</summary>
    /// <param name="profile">Records which methods are compiled afterwards, for the next session. Null to record nothing.</param>
    public static void Prepare(JitWarmupProfile? profile)
    {
        var all = once.Value;
        if (profile is null)
            return;
        Task.Run(() =>
        {
            all.Join();
            profile.Begin();
        });
    }

    static void PrepareAll()
    {
        FileObjectManager.Prepare();
        const BindingFlags all = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic
            | BindingFlags.DeclaredOnly;
        Assembly[] own = [.. GameSceneRegistration.SceneAssemblies, typeof(Engine.App).Assembly, typeof(TableManager).Assembly];
        foreach (var type in own.SelectMany(assembly => assembly.GetTypes()))
        {
            if (type.ContainsGenericParameters || type.IsAssignableTo(typeof(Delegate)))
                continue;
            foreach (var member in type.GetMembers(all))
            {
                if (member is MethodBase { IsAbstract: false, ContainsGenericParameters: false } method)
                    Prepare(method);
            }
        }
    }

    static void Prepare(MethodBase method)
    {
        try
        {
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
        catch (PlatformNotSupportedException)
        {
            // Some methods can't be compiled in advance. The runtime compiles them at their first call.
        }
    }
}
