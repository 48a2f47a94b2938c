using Engine;

/// <summary>A card in a list: portrait, name, level, and how many cards there are for the next level.</summary>
public sealed class CardTile : Component
{
    /// <summary>Rows stand so far apart that no level disc reaches into the row above.</summary>
    public const float Width = 164, Height = 224, StepX = 190, StepY = 247;

    /// <summary>The window's upper edge, from the card's middle, and its height: it is lower above a price.</summary>
    public const float WindowTop = 98, WindowHeight = 132;
    const float HeightAboveCost = 98, ShareAboveCost = 0.74f;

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

    /// <summary>Before that place: it is in the boxes of there.</summary>
    public required Widget NoteBox { get; init; }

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
        PlaceNote(hasBox: false);
        Up.SetActive(isReady);
        var hasCost = isReady && cost > 0;
        Cost.Owner.Parent!.SetActive(hasCost);
        Window.Height = hasCost ? HeightAboveCost : WindowHeight;
        Window.LocalPosition = new(0, WindowTop - Window.Height / 2, 0);
        if (hasCost)
            Cost.Setting(cost, Swingvale.PriceType.Gold);
        Art.LocalScale = new(hasCost ? ShareAboveCost : 1);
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
        PlaceNote(hasBox: whereFound.Length > 0);
    }

    void PlaceNote(bool hasBox)
    {
        const float box = 16;
        NoteBox.SetActive(hasBox);
        Note.Width = Width - 14 - (hasBox ? box : 0);
        Note.LocalPosition = Note.LocalPosition with { X = hasBox ? box / 2 : 0 };
    }
}
