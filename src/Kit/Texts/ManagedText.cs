using Engine;
using Tamrik;

/// <summary>A text that has to be there before the game's own texts are, such as those of starting and signing in.</summary>
public sealed class ManagedText : Component
{
    public required Label Text { get; init; }

    public required StringTag Tag { get; init; }

    protected override void OnCreated() => Text.Text = TextManager.GetString(Tag);
}
