using Engine;
using Tamrik;

/// <summary>Shows a text that is needed before the game's tables have been loaded, for example while signing in.</summary>
public sealed class ManagedText : Component
{
    public required Label Text { get; init; }

    public required StringTag Tag { get; init; }

    protected override void OnCreated() => Text.Text = TextManager.GetString(Tag);
}
