using System.Collections.Concurrent;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>Finds the builders that carry an attribute and looks them up by path, without regard to case.</summary>
public sealed class BuilderCatalog
{
    readonly Dictionary<string, Template> exact = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Their patterns are made when the first is looked for: the game's start needs none.</summary>
    readonly List<(Lazy<Regex> Pattern, MethodInfo Method)> withGaps = [];

    /// <summary>All paths as written at their builders, gaps included.</summary>
    public SortedDictionary<string, MethodInfo> Paths { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Takes in all builders of an assembly that carry the attribute.</summary>
    public void AddFrom<TAttribute>(Assembly assembly, Func<TAttribute, string> pathOf) where TAttribute : Attribute
    {
        foreach (var (attribute, method) in Marked<TAttribute>.In(assembly))
            Add(pathOf(attribute), method);
    }

    public void Add(string path, Func<SceneObject> builder) => exact[path] = new Template(path, builder);

    public Template? Find(string path)
    {
        if (path.Length == 0)
            return null;
        if (exact.TryGetValue(path, out var template))
            return template;
        foreach (var (pattern, method) in withGaps)
        {
            var match = pattern.Value.Match(path);
            if (!match.Success)
                continue;
            object[] gaps = [.. match.Groups.Values.Skip(1).Select(group => group.Value)];
            return exact[path] = new Template(
                path, () => (SceneObject)method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, gaps, null)!);
        }
        return null;
    }

    void Add(string path, MethodInfo method)
    {
        if (!Paths.TryAdd(path, method))
        {
            throw new InvalidOperationException(
                $"\"{path}\" has two builders: {method.DeclaringType} and {Paths[path].DeclaringType}.");
        }

        if (path.Contains('{'))
            withGaps.Add((new(() => PatternOf(path)), method));
        else
            Add(path, method.CreateDelegate<Func<SceneObject>>());
    }

    static Regex PatternOf(string path)
    {
        var pattern = Regex.Replace(Regex.Escape(path).Replace("}", "\\}"), @"\\\{\w+\\\}", "([^/]+)");
        return new($"^{pattern}$", RegexOptions.IgnoreCase);
    }

    /// <summary>The methods that carry an attribute. All games of a process share what was found: it takes a while.</summary>
    internal static class Marked<TAttribute> where TAttribute : Attribute
    {
        static readonly ConcurrentDictionary<Assembly, Lazy<(TAttribute, MethodInfo)[]>> found = [];

        public static (TAttribute Attribute, MethodInfo Method)[] In(Assembly assembly) =>
            found.GetOrAdd(assembly, static home => new(() => [.. Search(home)])).Value;

        static IEnumerable<(TAttribute, MethodInfo)> Search(Assembly assembly)
        {
            const BindingFlags anyStatic =
                BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
            foreach (var type in assembly.GetTypes())
            {
                foreach (var method in type.GetMethods(anyStatic))
                {
                    foreach (var attribute in method.GetCustomAttributes<TAttribute>())
                        yield return (attribute, method);
                }
            }
        }
    }
}
