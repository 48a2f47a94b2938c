using Engine;
using Swingvale;

/// <summary>A small card for a revealed item, used in the strip at the bottom of the screen and in the summary.</summary>
public sealed class GetCardItemUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/GetCardItemUI";

    public required Image ItemTexture { get; init; }
    public required Image GradeSprite { get; init; }
    public required Image Window { get; init; }
    public required Label CountLabel { get; init; }

    /// <summary>Enlarges each part of the card, because scaling the whole widget would blur the edges.</summary>
    public void Enlarge(float times)
    {
        foreach (var part in (ReadOnlySpan<Widget>)[GradeSprite, Window, ItemTexture, CountLabel])
            part.Size *= times;
        Window.LocalPosition *= times;
        CountLabel.LocalPosition *= times;
        CountLabel.Style = CountLabel.Style with { Size = CountLabel.Style.Size * times };
    }

    public void Setting(ItemData data)
    {
        var appearance = RewardDisplayData.Of(data);
        var grade = GradeTextsAndSprites.GetSpriteName((int)appearance.ColorGrade);
        GradeSprite.SpriteName = appearance.IsCard ? "c_card_" + grade : "tile_white";
        Window.SpriteName = "card_window_" + grade;
        ItemTexture.SetPicture(appearance.Picture);
        CountLabel.Style = CountLabel.Style.WithColor(appearance.IsCard ? Color.White : Palette.Ink);
        CountLabel.Text = appearance.Amount;
    }
}

static class RevealedItemLayout
{
    [Template(GetCardItemUI.Path)]
    static SceneObject Build()
    {
        var card = new Image("GetCardItemUI", "c_card_normal", 0, 0, 100, 122);
        var window = card.Sprite("Window", "card_window_normal", 0, 16, 78, 74);
        card.Attach(new GetCardItemUI
        {
            GradeSprite = card,
            Window = window,
            ItemTexture = window.Sprite("Picture", "", 0, 0, 72, 72),
            CountLabel = card.Label("Count", 0, -40, 84, Style.Outlined(21) with { MinScale = 0.58f }),
        });
        return card;
    }
}
