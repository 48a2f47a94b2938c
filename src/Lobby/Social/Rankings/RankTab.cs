using System.Numerics;
using Engine;

/// <summary>A tab of the ranking page: its picture, its name, and the player's own place.</summary>
public sealed class RankTab : Component
{
    public required Button Button { get; init; }
    public required Image Face { get; init; }
    public required Image Picture { get; init; }

    /// <summary>Holds the picture and its frame.</summary>
    public required Widget Sign { get; init; }

    /// <summary>Around the flag of a player who plays for their country.</summary>
    public required Image Frame { get; init; }

    public required Label Word { get; init; }
    public required Label Place { get; init; }

    /// <summary>Beside a country's place, and smaller: the player's own among its people.</summary>
    public required Label Own { get; init; }

    /// <param name="place">Empty while it isn't known: then the name stands alone.</param>
    public void ShowPlace(string place, string own = "")
    {
        const float leastForOwn = 40, gap = 5, margin = 8, down = 2;
        Sign.Show();
        Place.Text = place;
        Place.Width = Word.Width - (own.Length > 0 ? leastForOwn : 0);
        Own.Text = own;
        var taken = Place.PrintedSize.X + gap;
        Own.LocalPosition = Place.LocalPosition + new Vector3(taken, -down, 0);
        Own.Width = Word.Width + margin - taken;
        Word.LocalPosition = new Vector3(Place.LocalPosition.X, place.Length > 0 ? 17 : 4, 0);
    }

    /// <summary>The list shows somebody else's: the player's own picture and place would look like theirs.</summary>
    public void ShowNameOnly()
    {
        ShowPlace("");
        Sign.Hide();
        Word.LocalPosition = Word.LocalPosition with { X = -Word.PrintedSize.X / 2 };
    }

    public void ShowPicture(string path) => Picture.SetPicture(path);

    public void SetOpen(bool isOpen, float step, float seconds)
    {
        Button.ShowTab(Face, isOpen, step, seconds);
        Word.Style = Word.Style with { Color = isOpen ? Palette.RivalShade : Palette.Stone };
        Place.Style = Place.Style with { Color = isOpen ? Palette.Ink : Color.White };
        Own.Style = Own.Style with { Color = Word.Style.Color };
        if (Picture.SpriteName.StartsWith("sign", StringComparison.Ordinal))
            Picture.Color = isOpen ? Palette.Ink : Color.White;
    }
}

public static class KitRankTabs
{
    const float SlideTime = 0.12f;

    extension(SceneObject parent)
    {
        /// <summary>Tabs on the upper edge of a panel; x is the middle, y the panel's edge.</summary>
        public (ChoiceBar Bar, RankTab[] Tabs) RankTabs(string name, float x, float y, float width, params SysMessageType[] words)
        {
            var box = parent.AddChild(new Panel(name, x, y, depth: 14));
            var step = width / words.Length;
            var tabs = new RankTab[words.Length];
            for (var i = 0; i < words.Length; i++)
                tabs[i] = Tab(box, words[i], (i + 0.5f) * step - width / 2, step);
            var bar = box.Attach(new ChoiceBar
            {
                Choices = [.. tabs.Select(tab => tab.Button)],
                Mark = (chosen, atOnce) =>
                {
                    for (var i = 0; i < tabs.Length; i++)
                        tabs[i].SetOpen(i == chosen, step, atOnce ? 0 : SlideTime);
                },
            });
            return (bar, tabs);
        }
    }

    static RankTab Tab(Widget box, SysMessageType word, float x, float step)
    {
        var button = box.PressArea($"{word}", x, 30, step, 64);
        var face = button.Sprite("Face", "tab_closed", 0, 0, step - 10, 64);
        var room = step - 88;
        var sign = button.Group("Sign", 36 - (step / 2), 4);
        return button.Attach(new RankTab
        {
            Button = button,
            Face = face,
            Sign = sign,
            Picture = sign.Sprite("Picture", "", 0, 0, 48, 41),
            Frame = sign.Sprite("Frame", "", 0, 0, 56, 40),
            Word = button.Label(
                "Word", 70 - (step / 2), 4, room, Style.Heavy(17, Palette.Stone) with { SmallestShare = 0.88f }, word,
                TextAlign.Left),
            Place = button.Label(
                "Place", 70 - (step / 2), -10, room, Style.Heavy(23, Color.White) with { SmallestShare = 0.6f }, "",
                TextAlign.Left),
            Own = button.Label(
                "Own", 0, 0, room, Style.Heavy(15, Palette.Stone) with { SmallestShare = 0.6f }, "", TextAlign.Left),
        });
    }
}
