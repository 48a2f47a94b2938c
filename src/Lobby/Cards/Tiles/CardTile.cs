using System.Numerics;
using Engine;

/// <summary>
/// A card in a list: its picture with grade and level, and below it its name and how many cards there are for the next level.
/// </summary>
public sealed class CardTile : Component
{
    /// <summary>Rows stand so far apart that no two cards touch.</summary>
    public const float Width = 164, Height = 224, StepX = 190, StepY = 247;

    /// <summary>The caption's lines, from the card's middle.</summary>
    public const float NameY = -42, FootY = -84;

    /// <summary>How wide these lines are.</summary>
    public const float Room = 138;

    /// <summary>Head and shoulders: batters are known by their faces.</summary>
    static readonly Vector4 bust = new(0.03f, 0.04f, 0.89f, 0.74f);

    public required Button Button { get; init; }
    public required Image Window { get; init; }
    public required Image Art { get; init; }
    public required Label Name { get; init; }
    public required GradeStars Stars { get; init; }
    public required Twinkle Shine { get; init; }
    public required LevelMark Level { get; init; }
    public required Gauge Gauge { get; init; }

    /// <summary>On the full gauge: what the next level costs, and before it the sign for a level-up.</summary>
    public required CurrencyUI Cost { get; init; }
    public required Widget Up { get; init; }

    /// <summary>The gauge's figures while the price has their place: at the picture's foot, across from the level.</summary>
    public required Label Cards { get; init; }

    /// <summary>Marks at the picture's corner. The padlock lies on cards that the player doesn't have.</summary>
    public required Widget Used { get; init; }
    public required Widget New { get; init; }
    public required Widget Padlock { get; init; }

    /// <summary>In the gauge's place at the highest level.</summary>
    public required Label Top { get; init; }

    /// <summary>The circuit of a missing card, in the gauge's place.</summary>
    public required Label WhereFound { get; init; }

    /// <summary>The picture is a batter's.</summary>
    public bool IsPortrait
    {
        set
        {
            Art.PictureBox = value ? bust : new Vector4(0, 0, 1, 1);
            Art.Size = value ? Window.Size - new Vector2(6) : new Vector2(Window.Height - 12);
        }
    }

    /// <param name="picture">Path of the portrait.</param>
    /// <param name="need">Cards for the next level; 0 at the highest.</param>
    public void Set(string picture, int grade, int level, long have, long need, long cost = 0)
    {
        var sprite = Grades.SpriteOf(grade);
        Button.Face.Sprite = "c_card_" + sprite;
        Window.SpriteName = "card_window_" + sprite;
        Art.SetPicture(picture);
        Stars.Set(grade);
        Shine.Set(grade);
        Padlock.Hide();
        WhereFound.Hide();
        var isTop = need <= 0;
        Level.Set(level, isTop);
        Top.SetActive(isTop);
        var hasCost = !isTop && have >= need && cost > 0;
        Cost.Owner.SetActive(hasCost);
        if (hasCost)
            Cost.Setting(cost, Swingvale.PriceType.Gold);
        Gauge.Owner.SetActive(!isTop);
        Up.SetActive(hasCost);
        Gauge.Set(have, need);
        Gauge.Figures!.SetActive(!hasCost);
        Cards.SetActive(hasCost);
        Cards.Text = Gauge.Figures.Text;
    }

    /// <summary>The player does not have it yet: it is there to be wished for, on the colour of its grade.</summary>
    public void SetMissing(string picture, int grade, string whereFound)
    {
        Set(picture, grade, level: 0, have: 0, need: 0);
        Button.Face.Sprite = "card_locked";
        Level.Owner.Hide();
        Top.Hide();
        Padlock.Show();
        WhereFound.Show();
        WhereFound.Write(whereFound);
    }
}
