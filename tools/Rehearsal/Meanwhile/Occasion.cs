using System.Reflection;

/// <summary>
/// Marks a method of <see cref="Meanwhile"/> that brings the player to a place in the game. A parameter whose type is an enum
/// makes a station of each of its values.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class StationAttribute : Attribute
{
    /// <summary>The coach waits for newcomers there; elsewhere they know the game already.</summary>
    public bool HasLessons { get; init; }
}

/// <summary>
/// Marks a method of <see cref="Meanwhile"/> that lets something happen wherever the player is. One that returns false can't
/// happen there. Its parameters are as those of a station.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class HappeningAttribute : Attribute;

/// <summary>A station or something that happens there, with its name.</summary>
public sealed record Occasion(MethodInfo Method, object[] Values)
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    public string Name => Values.Length == 0 ? Method.Name : $"{Method.Name}({string.Join(' ', Values)})";

    /// <returns>False where it can't be.</returns>
    public bool Do(Meanwhile player) => Method.Invoke(player, BindingFlags.DoNotWrapExceptions, null, Values, null) is not false;

    public static IReadOnlyList<Occasion> All<T>() where T : Attribute =>
    [
        .. typeof(Meanwhile).GetMethods(Own).Where(static method => method.IsDefined(typeof(T)))
            .OrderBy(static method => method.MetadataToken)
            .SelectMany(static method => Choices(method).Select(values => new Occasion(method, values))),
    ];

    static IEnumerable<object[]> Choices(MethodInfo method) => method.GetParameters().Aggregate(
        (IEnumerable<object[]>)[[]],
        static (choices, parameter) => choices.SelectMany(
            _ => Enum.GetValues(parameter.ParameterType).Cast<object>(), static (before, value) => (object[])[.. before, value]));
}
