using System.Numerics;
using Engine;

/// <summary>The tile of a card, with its picture, grade, level and name, and its progress to the next level.</summary>
public sealed class CardTile : Component
{
    /// <summary>Size of a tile, and the distances between the centres of neighbouring tiles.</summary>
    public const float Width = 164, Height = 224, StepX = 190, StepY = 247;

    /// <summary>Vertical positions of the name and of the progress bar, relative to the tile's centre.</summary>
    public const float NameY = -42, ProgressY = -84;

    /// <summary>Width of the name and of the progress bar.</summary>
    public const float TextWidth = 138;

    /// <summary>The part of a batter's picture that is shown: the head and the shoulders.</summary>
    static readonly Vector4 bust = new(0.03f, 0.04f, 0.89f, 0.74f);

    public required Button Button { get; init; }
    public required Image Window { get; init; }
    public required Image Picture { get; init; }
    public required Label Name { get; init; }
    public required GradeStars Stars { get; init; }
    public required SparkleEffect Shine { get; init; }
    public required LevelBadge Level { get; init; }
    public required Gauge Gauge { get; init; }

    /// <summary>The price of the next level, shown on the progress bar when the player has enough copies of the card.</summary>
    public required CurrencyUI Cost { get; init; }
    public required Widget LevelUpMark { get; init; }

    /// <summary>The number of copies owned and needed, shown on the picture while a price covers the progress bar.</summary>
    public required Label CardCountLabel { get; init; }

    public required Widget InUseMark { get; init; }
    public required Widget NewMark { get; init; }
    public required Widget Padlock { get; init; }

    /// <summary>The text for the highest level, shown instead of the progress bar.</summary>
    public required Label MaxLevelLabel { get; init; }

    /// <summary>The name of the place where a missing card can be found.</summary>
    public required Label FoundInLabel { get; init; }

    public bool IsPortrait
    {
        set
        {
            Picture.PictureBox = value ? bust : new Vector4(0, 0, 1, 1);
            Picture.Size = value ? Window.Size - new Vector2(6) : new Vector2(Window.Height - 12);
        }
    }

    /// <param name="need">Number of copies needed for the next level, or 0 at the highest level.</param>
    public void Set(string picture, int grade, int level, long have, long need, long cost = 0)
    {
        var sprite = GradeTextsAndSprites.GetSpriteName(grade);
        Button.Face.Sprite = "c_card_" + sprite;
        Window.SpriteName = "card_window_" + sprite;
        Picture.SetPicture(picture);
        Stars.Set(grade);
        Shine.Set(grade);
        Padlock.Hide();
        FoundInLabel.Hide();
        var isTop = need <= 0;
        Level.Set(level, isTop);
        MaxLevelLabel.SetActive(isTop);
        var hasCost = !isTop && have >= need && cost > 0;
        Cost.Owner.SetActive(hasCost);
        if (hasCost)
            Cost.Setting(cost, Swingvale.PriceType.Gold);
        Gauge.Owner.SetActive(!isTop);
        LevelUpMark.SetActive(hasCost);
        Gauge.Set(have, need);
        Gauge.AmountLabel!.SetActive(!hasCost);
        CardCountLabel.SetActive(hasCost);
        CardCountLabel.Text = Gauge.AmountLabel.Text;
    }

    public void SetMissing(string picture, int grade, string whereFound)
    {
        Set(picture, grade, level: 0, have: 0, need: 0);
        Button.Face.Sprite = "card_locked";
        Level.Owner.Hide();
        MaxLevelLabel.Hide();
        Padlock.Show();
        FoundInLabel.Show();
        FoundInLabel.Write(whereFound);
    }
}
