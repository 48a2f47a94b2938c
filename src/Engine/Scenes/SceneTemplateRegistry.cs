/*
 * Turns attributed static methods into templates that can be looked up by path. AddFrom reads the
 * methods of an assembly from a cache shared by the process, then files each one by whether its
 * path contains a brace. Find tries the exact paths first and then the patterns in the order they
 * were added, so the first match wins. A match is stored as an exact path, which spares later
 * lookups the patterns.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>Finds the static methods that build templates or scenes, by the path in their attribute. Case is ignored.</summary>
public sealed class SceneTemplateRegistry
{
    readonly Dictionary<string, Template> exact = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Builders whose paths have placeholders. Their regular expressions are created on first use.</summary>
    readonly List<(Lazy<Regex> Pattern, MethodInfo Method)> withPlaceholders = [];

    /// <summary>The builder methods by the path in their attribute, such as "Character/Hitter/{batter}".</summary>
    public SortedDictionary<string, MethodInfo> Paths { get; } = new(StringComparer.OrdinalIgnoreCase);

    public void AddFrom<TAttribute>(Assembly assembly, Func<TAttribute, string> pathOf) where TAttribute : Attribute
    {
        foreach (var (attribute, method) in AttributedMethods<TAttribute>.In(assembly))
            Add(pathOf(attribute), method);
    }

    /// <summary>
    /// Replaces an earlier template of the same path without an error, and leaves Paths unchanged.
    /// </summary>
    public void Add(string path, Func<SceneObject> builder) => exact[path] = new Template(path, builder);

    public Template? Find(string path)
    {
        if (path.Length == 0)
            return null;
        if (exact.TryGetValue(path, out var template))
            return template;
        foreach (var (pattern, method) in withPlaceholders)
        {
            var match = pattern.Value.Match(path);
            if (!match.Success)
                continue;
            // Group 0 is the whole match, so it is skipped. The rest are passed as strings in path
            // order: "Character/Hitter/7" gives "7". The builder's parameters must fit this, which
            // is checked only when the template is created.
            object[] arguments = [.. match.Groups.Values.Skip(1).Select(group => group.Value)];
            return exact[path] = new Template(
                path, () => (SceneObject)method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null)!);
        }
        return null;
    }

    /// <summary>
    /// Paths that differ only in case count as duplicates and throw, as does adding the same
    /// assembly twice.
    /// </summary>
    void Add(string path, MethodInfo method)
    {
        if (!Paths.TryAdd(path, method))
        {
            throw new InvalidOperationException(
                $"\"{path}\" has two builders: {method.DeclaringType} and {Paths[path].DeclaringType}.");
        }

        if (path.Contains('{'))
            withPlaceholders.Add((new(() => PatternOf(path)), method));
        else
            Add(path, method.CreateDelegate<Func<SceneObject>>());
    }

    static Regex PatternOf(string path)
    {
        // Regex.Escape escapes "{" but not "}", so that is done by hand before placeholders are
        // replaced. "Hitter/{batter}" becomes "Hitter/([^/]+)", which matches one non-empty
        // segment.
        var pattern = Regex.Replace(Regex.Escape(path).Replace("}", "\\}"), @"\\\{\w+\\\}", "([^/]+)");
        return new($"^{pattern}$", RegexOptions.IgnoreCase);
    }

    /// <summary>Finds the methods with an attribute. The search is slow, so all games in a process share its results.</summary>
    internal static class AttributedMethods<TAttribute> where TAttribute : Attribute
    {
        /// <summary>
        /// Threads that race in GetOrAdd may create several Lazy objects, but only the stored one
        /// runs its search.
        /// </summary>
        static readonly ConcurrentDictionary<Assembly, Lazy<(TAttribute, MethodInfo)[]>> found = [];

        public static (TAttribute Attribute, MethodInfo Method)[] In(Assembly assembly) =>
            found.GetOrAdd(assembly, static assembly => new(() => [.. Search(assembly)])).Value;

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
