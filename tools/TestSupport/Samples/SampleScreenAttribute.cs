/// <summary>Marks a static method that opens a sample screen, as in <c>[SampleScreen("Mail/no messages")]</c>.</summary>
/// <remarks>The player is in the lobby and owns what <see cref="SampleUserData.CreateTypicalPlayer"/> provides.</remarks>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class SampleScreenAttribute(string name) : Attribute
{
    /// <summary>The name of the screen and its variant, separated by a slash.</summary>
    public string Name { get; } = name;

    /// <summary>Seconds until the sample looks as intended, usually after all animations.</summary>
    public float Duration { get; init; } = 1;
}
