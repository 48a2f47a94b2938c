/// <summary>
/// Marks a static method that opens a screen and fills it: <c>[Sample("Mailbox/much")] static void Much() => ...</c>. The player
/// stands in the lobby then, and owns what <see cref="SamplePlayer.Some"/> gives.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class SampleAttribute(string name) : Attribute
{
    /// <summary>The screen's name, a stroke, and what is special: "empty", "much", "longest".</summary>
    public string Name { get; } = name;

    /// <summary>Seconds until everything that enters has come to rest.</summary>
    public float Rest { get; init; } = 1;
}
