using System.Collections.Concurrent;
using System.Reflection;
using Engine;
using Swingvale;

/// <summary>Finds all objects that are reachable from an object through its fields, including private ones.</summary>
static class ObjectGraphWalker
{
    const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, FieldInfo[]> fields = [];

    /// <param name="Place">The field that holds the reference, directly or in a list or event.</param>
    /// <param name="IsListed">Whether the reference is in a list or an event.</param>
    public readonly record struct ObjectGraphReference(object Target, string Place, bool IsListed);

    /// <summary>The subscribers of all static events in the game's own code.</summary>
    public static IEnumerable<ObjectGraphReference> StaticEvents =>
        from assemblyType in new[]
        {
            typeof(App), typeof(UIManager), typeof(Global), typeof(InGameManager), typeof(LobbyController),
            typeof(MessageSerializer),
        }
        from type in assemblyType.Assembly.GetTypes()
        where !type.ContainsGenericParameters && !type.Name.StartsWith('<')
        from calls in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        where calls.FieldType.IsAssignableTo(typeof(Delegate))
        from link in PartsOf(new(calls.GetValue(null) ?? Array.Empty<object>(), $"{type.Name}.{calls.Name}", IsListed: false))
        select link;

    /// <param name="isEnd">Selects objects whose own references aren't followed.</param>
    public static IEnumerable<ObjectGraphReference> From(object root, Predicate<object>? isEnd = null)
    {
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance) { root };
        var open = new Queue<ObjectGraphReference>([new(root, "", IsListed: false)]);
        while (open.TryDequeue(out var one))
        {
            foreach (var link in PartsOf(one))
            {
                yield return link;
                if (seen.Add(link.Target) && isEnd?.Invoke(link.Target) != true)
                    open.Enqueue(link);
            }
        }
    }

    static IEnumerable<ObjectGraphReference> PartsOf(ObjectGraphReference one)
    {
        if (one.Target is Delegate calls)
        {
            return calls.GetInvocationList().Select(static call => call.Target).OfType<object>()
                .Select(target => new ObjectGraphReference(target, one.Place, IsListed: true));
        }

        if (one.Target is Array list)
        {
            return IsPlain(list.GetType().GetElementType()!) ? []
                : list.OfType<object>().Where(static item => !IsPlain(item.GetType()))
                    .Select(item => new ObjectGraphReference(item, one.Place, IsListed: true));
        }

        var type = one.Target.GetType();
        var isPart = type.IsValueType || IsOfSystem(type) || type.Name.StartsWith("<>c", StringComparison.Ordinal);
        return FieldsOf(type).Select(field => (field.Name, Value: field.GetValue(one.Target)))
            .Where(static field => field.Value is not null && !IsPlain(field.Value.GetType()))
            .Select(field => isPart
                ? one with { Target = field.Value! }
                : new ObjectGraphReference(field.Value!, $"{type.Name}.{field.Name}", IsListed: false));
    }

    static FieldInfo[] FieldsOf(Type type) => fields.GetOrAdd(type, static type =>
    [
        .. type.GetFields(Own).Where(static field => !IsPlain(field.FieldType)),
        .. type.BaseType is { } more ? FieldsOf(more) : [],
    ]);

    static bool IsOfSystem(Type type) => type.Namespace?.StartsWith("System", StringComparison.Ordinal) == true;

    /// <summary>Returns whether the search skips this type, because it usually doesn't refer to objects of the game.</summary>
    static bool IsPlain(Type type) => type.IsPrimitive || type.IsEnum || type.IsPointer || type == typeof(string)
        || (IsOfSystem(type) && type != typeof(object) && !type.IsValueType && !type.IsArray && !type.IsInterface
            && !type.IsAssignableTo(typeof(Delegate))
            && !type.Namespace!.StartsWith("System.Collections", StringComparison.Ordinal));
}
