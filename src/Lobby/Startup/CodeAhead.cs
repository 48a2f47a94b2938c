using System.Reflection;
using System.Runtime.CompilerServices;

/// <summary>
/// Gets the game's code ready on another thread while the maker's sign still stands: otherwise the lobby would come later, and
/// each page, window and match would hold the picture when it is opened for the first time. Code that was built ready costs
/// nothing here.
/// </summary>
static class CodeAhead
{
    static readonly Lazy<Thread> once = new(static () =>
    {
        var thread = new Thread(PrepareAll) { IsBackground = true, Priority = ThreadPriority.Lowest, Name = nameof(CodeAhead) };
        thread.Start();
        return thread;
    });

    /// <param name="known">Begins afterwards: its notes have no room for all code that there is.</param>
    public static void Prepare(KnownCode? known)
    {
        var all = once.Value;
        if (known is null)
            return;
        Task.Run(() =>
        {
            all.Join();
            known.Begin();
        });
    }

    static void PrepareAll()
    {
        FileObjectManager.Prepare();
        const BindingFlags all = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic
            | BindingFlags.DeclaredOnly;
        Assembly[] own = [.. GameScenes.Homes, typeof(Engine.App).Assembly, typeof(TableManager).Assembly];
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
            // Not every member has code of its own: this one is made when it is needed.
        }
    }
}
