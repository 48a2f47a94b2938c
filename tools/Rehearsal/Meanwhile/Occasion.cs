using System.Reflection;

/// <summary>
/// Marks a method of <see cref="Meanwhile"/> that brings the player to a station, which is a certain point in the game. An enum
/// parameter stands for several stations. Each one is tested with all happenings.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class StationAttribute : Attribute
{
    /// <summary>Whether the player takes the tutorial. At other stations, they have already completed it.</summary>
    public bool HasLessons { get; init; }
}

/// <summary>Marks a method of <see cref="Meanwhile"/> that lets something happen at any station, or returns false.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class HappeningAttribute : Attribute;

/// <summary>A station or an event, with the values of its parameters.</summary>
public sealed record Occasion(MethodInfo Method, object[] Values)
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    public string Name => Values.Length == 0 ? Method.Name : $"{Method.Name}({string.Join(' ', Values)})";

    /// <returns>False if it is impossible.</returns>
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
