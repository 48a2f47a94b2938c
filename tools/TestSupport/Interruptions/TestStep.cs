using System.Reflection;

/// <summary>Marks a method of <see cref="InterruptionTest"/> that brings the player into a situation.</summary>
/// <remarks>Each combination of values of its enum parameters is a separate situation.</remarks>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SetupStepAttribute : Attribute
{
    /// <summary>Whether the player takes the tutorial instead of skipping it.</summary>
    public bool HasTutorial { get; init; }
}

/// <summary>Marks a method of <see cref="InterruptionTest"/> that simulates an event, such as a lost connection.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class InterruptionStepAttribute : Attribute;

/// <summary>A situation or an event, with the values of its parameters.</summary>
public sealed record TestStep(MethodInfo Method, object[] Values)
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    public string Name => Values.Length == 0 ? Method.Name : $"{Method.Name}({string.Join(' ', Values)})";

    public bool Do(InterruptionTest player) =>
        Method.Invoke(player, BindingFlags.DoNotWrapExceptions, null, Values, null) is not false;

    public static IReadOnlyList<TestStep> All<T>() where T : Attribute =>
    [
        .. typeof(InterruptionTest).GetMethods(Own).Where(static method => method.IsDefined(typeof(T)))
            .OrderBy(static method => method.MetadataToken)
            .SelectMany(static method => Choices(method).Select(values => new TestStep(method, values))),
    ];

    static IEnumerable<object[]> Choices(MethodInfo method) => method.GetParameters().Aggregate(
        (IEnumerable<object[]>)[[]],
        static (choices, parameter) => choices.SelectMany(
            _ => Enum.GetValues(parameter.ParameterType).Cast<object>(), static (before, value) => (object[])[.. before, value]));
}
