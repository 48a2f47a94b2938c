/// <summary>
/// Marks a static method that opens a screen and fills it with data: <c>[Sample("Mailbox/much")] static void Much() => ...</c>.
/// The player is in the lobby and owns what <see cref="SamplePlayer.Some"/> provides.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class SampleAttribute(string name) : Attribute
{
    /// <summary>The name of the screen, a slash and what is special, such as "empty", "much" or "longest".</summary>
    public string Name { get; } = name;

    /// <summary>Seconds until all animations have ended.</summary>
    public float Rest { get; init; } = 1;
}
