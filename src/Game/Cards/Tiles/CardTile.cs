using Engine;

/// <summary>
/// A card in a list: its picture, on whose lower edge lie its level and how many cards there are for the next one, and its name.
/// </summary>
public sealed class CardTile : Component
{
    /// <summary>Rows stand so far apart that no two cards touch.</summary>
    public const float Width = 164, Height = 224, StepX = 190, StepY = 247;

    /// <summary>Where the name stands, from the card's middle: by itself, or over what the card's foot tells.</summary>
    public const float NameAlone = -62, FootY = -87;
    const float NameAboveFoot = -49, NameOfMissing = -36;

    /// <summary>Level and gauge lie on the picture's lower edge, the highest level on a star.</summary>
    public const float StripY = -4, DiscSize = 38;
    const float StarY = 10, StarSize = 48;

    public required Button Button { get; init; }
    public required Image Window { get; init; }
    public required Image Art { get; init; }
    public required Label Name { get; init; }
    public required Twinkle Shine { get; init; }
    public required Image LevelDisc { get; init; }
    public required Label Level { get; init; }
    public required Gauge Gauge { get; init; }

    /// <summary>What the next level costs, shown once there are enough cards.</summary>
    public required CurrencyUI Cost { get; init; }

    /// <summary>Marks at the picture's corner. The padlock lies on cards that the player doesn't have.</summary>
    public required Widget Used { get; init; }
    public required Widget New { get; init; }
    public required Widget Padlock { get; init; }

    /// <summary>At its foot, once it has the highest level.</summary>
    public required Label Top { get; init; }

    /// <summary>The circuit of a missing card, at its foot.</summary>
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
        var isTop = need <= 0;
        Top.SetActive(isTop);
        LevelDisc.SpriteName = isTop ? "star_sun_L" : "level_disc";
        LevelDisc.Size = new(isTop ? StarSize : DiscSize);
        LevelDisc.LocalPosition = LevelDisc.LocalPosition with { Y = isTop ? StarY : StripY };
        var hasCost = !isTop && have >= need && cost > 0;
        Cost.Owner.SetActive(hasCost);
        if (hasCost)
            Cost.Setting(cost, Swingvale.PriceType.Gold);
        Name.LocalPosition = new(0, hasCost || isTop ? NameAboveFoot : NameAlone, 0);
        Gauge.Owner.SetActive(!isTop);
        Gauge.Set(have, need);
    }

    /// <summary>The player does not have it yet: it is there to be wished for, on the colour of its grade.</summary>
    public void SetMissing(string picture, int grade, string whereFound)
    {
        Set(picture, grade, level: 0, have: 0, need: 0);
        Button.Face.Sprite = "card_locked";
        LevelDisc.Hide();
        Top.Hide();
        Name.LocalPosition = new(0, NameOfMissing, 0);
        Padlock.Show();
        WhereFound.Show();
        WhereFound.Write(whereFound);
    }
}
