using Engine;

/// <summary>A card in a list: portrait, name, level, and how many cards there are for the next level.</summary>
public sealed class CardTile : Component
{
    public const float Width = 164, Height = 224, StepX = 190, StepY = 240;

    /// <summary>Where the picture stands over a price, and how large: nothing of it is covered.</summary>
    const float AboveCost = 15, BesideCost = 0.8f;

    public required Button Button { get; init; }
    public required Image Window { get; init; }
    public required Image Art { get; init; }
    public required Label Name { get; init; }
    public required GradeStars Stars { get; init; }
    public required Twinkle Shine { get; init; }
    public required Widget LevelDisc { get; init; }
    public required Label Level { get; init; }
    public required Gauge Gauge { get; init; }

    /// <summary>What the next level costs, shown once there are enough cards.</summary>
    public required CurrencyUI Cost { get; init; }

    /// <summary>Marks at the corners: in use, ready for the next level, new.</summary>
    public required Widget Used { get; init; }
    public required Widget Up { get; init; }
    public required Widget New { get; init; }

    public required Widget Padlock { get; init; }

    /// <summary>Where a missing card is found, or that it has its highest level.</summary>
    public required Label Note { get; init; }

    /// <param name="picture">Path of the portrait.</param>
    /// <param name="need">Cards for the next level; 0 at the highest.</param>
    public void Set(string picture, int grade, int level, long have, long need, long cost = 0)
    {
        var sprite = Grades.SpriteOf(grade);
        Button.Face.Sprite = "c_card_" + sprite;
        Window.SpriteName = "card_window_" + sprite;
        Art.SetPicture(picture);
        Art.TreeTint = Color.White;
        Art.Color = Color.White;
        Stars.Owner.Show();
        Stars.Set(grade);
        Shine.Set(grade);
        LevelDisc.Show();
        Level.Show(level);
        Padlock.Hide();
        var isReady = need > 0 && have >= need;
        Gauge.Owner.SetActive(need > 0);
        Gauge.Set(have, need);
        Note.SetActive(need <= 0);
        Note.Show(SysMessageType.CardManage_MaxLevel);
        Note.Style = Style.NoteLined;
        Up.SetActive(isReady);
        var hasCost = isReady && cost > 0;
        Cost.Owner.Parent!.SetActive(hasCost);
        if (hasCost)
            Cost.Setting(cost, Swingvale.PriceType.Gold);
        Art.LocalPosition = new(0, hasCost ? AboveCost : -2, 0);
        Art.LocalScale = new(hasCost ? BesideCost : 1);
    }

    /// <summary>The player does not have it yet: it is there to be wished for, on the colour of its grade.</summary>
    public void SetMissing(string picture, int grade, string whereFound)
    {
        Set(picture, grade, level: 0, have: 0, need: 0);
        Button.Face.Sprite = "card_locked";
        Stars.Owner.Hide();
        LevelDisc.Hide();
        Padlock.Show();
        Note.Write(whereFound);
        Note.Style = Style.Heavy(13, Palette.Ink) with { SmallestShare = 0.85f }; // all circuits in one size
    }
}
