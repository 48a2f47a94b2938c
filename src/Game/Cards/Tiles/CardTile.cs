using Engine;

/// <summary>
/// A card in a list: its picture, and below it on the caption its name, its level, and how many cards there are for the next one.
/// </summary>
public sealed class CardTile : Component
{
    /// <summary>Rows stand so far apart that no two cards touch.</summary>
    public const float Width = 164, Height = 224, StepX = 190, StepY = 247;

    /// <summary>The caption's lower part, from the card's middle. A price takes its foot, and the gauge moves up.</summary>
    public const float StandingY = -66, BesideLevel = 17, PriceBelow = 16;
    const float GaugeAbovePrice = 15;

    public required Button Button { get; init; }
    public required Image Window { get; init; }
    public required Image Art { get; init; }
    public required Label Name { get; init; }
    public required Twinkle Shine { get; init; }
    public required Widget LevelDisc { get; init; }
    public required Label Level { get; init; }
    public required Gauge Gauge { get; init; }

    /// <summary>What the next level costs, shown once there are enough cards.</summary>
    public required CurrencyUI Cost { get; init; }

    /// <summary>Marks at the picture's corner. The padlock lies on cards that the player doesn't have.</summary>
    public required Widget Used { get; init; }
    public required Widget New { get; init; }
    public required Widget Padlock { get; init; }

    /// <summary>In the gauge's place at the highest level.</summary>
    public required Label Top { get; init; }

    /// <summary>The circuit of a missing card, in place of level and gauge.</summary>
    public required Label WhereFound { get; init; }

    /// <param name="picture">Path of the portrait.</param>
    /// <param name="need">Cards for the next level; 0 at the highest.</param>
    public void Set(string picture, int grade, int level, long have, long need, long cost = 0)
    {
        var sprite = Grades.SpriteOf(grade);
        Button.Face.Sprite = "c_card_" + sprite;
        Window.SpriteName = "card_window_" + sprite;
        Art.SetPicture(picture);
        Shine.Set(grade);
        LevelDisc.Show();
        Level.Show(level);
        Padlock.Hide();
        WhereFound.Hide();
        Top.SetActive(need <= 0);
        var hasCost = need > 0 && have >= need && cost > 0;
        Cost.Owner.SetActive(hasCost);
        if (hasCost)
            Cost.Setting(cost, Swingvale.PriceType.Gold);
        var bar = (Widget)Gauge.Owner;
        bar.SetActive(need > 0);
        bar.LocalPosition = new(BesideLevel, StandingY + (hasCost ? GaugeAbovePrice : 0), 0);
        Gauge.Set(have, need);
    }

    /// <summary>The player does not have it yet: it is there to be wished for, on the colour of its grade.</summary>
    public void SetMissing(string picture, int grade, string whereFound)
    {
        Set(picture, grade, level: 0, have: 0, need: 0);
        Button.Face.Sprite = "card_locked";
        LevelDisc.Hide();
        ((Widget)Gauge.Owner).LocalPosition = new(0, StandingY, 0);
        Top.Hide();
        Padlock.Show();
        WhereFound.Show();
        WhereFound.Write(whereFound);
    }
}
