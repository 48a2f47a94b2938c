using System.Numerics;
using Engine;

/// <summary>A tab of the ranking page, with a picture, its name and the player's rank.</summary>
public sealed class RankingTabButton : Component
{
    public required Button Button { get; init; }
    public required Image Background { get; init; }
    public required Image Picture { get; init; }

    /// <summary>The parent of the picture and its frame.</summary>
    public required Widget PictureGroup { get; init; }

    /// <summary>The frame around the country's flag, shown if the player is one of the best in their country.</summary>
    public required Image Frame { get; init; }

    public required Label NameLabel { get; init; }
    public required Label RankLabel { get; init; }

    /// <summary>The player's rank within their country, shown after the country's rank.</summary>
    public required Label OwnRank { get; init; }

    /// <param name="rank">The rank, or an empty string if there is none.</param>
    public void ShowRank(string rank, string own = "")
    {
        const float leastForOwn = 40, gap = 5, margin = 8, down = 2;
        PictureGroup.Show();
        RankLabel.Text = rank;
        RankLabel.Width = NameLabel.Width - (own.Length > 0 ? leastForOwn : 0);
        OwnRank.Text = own;
        var taken = RankLabel.PrintedSize.X + gap;
        OwnRank.LocalPosition = RankLabel.LocalPosition + new Vector3(taken, -down, 0);
        OwnRank.Width = NameLabel.Width + margin - taken;
        NameLabel.LocalPosition = new Vector3(RankLabel.LocalPosition.X, rank.Length > 0 ? 17 : 4, 0);
    }

    /// <summary>Shows only the tab's name, without flag and rank, while the list contains another country's players.</summary>
    public void ShowNameOnly()
    {
        ShowRank("");
        PictureGroup.Hide();
        NameLabel.LocalPosition = NameLabel.LocalPosition with { X = -NameLabel.PrintedSize.X / 2 };
    }

    public void ShowPicture(string path) => Picture.SetPicture(path);

    public void SetOpen(bool isOpen, float step, float seconds)
    {
        Button.ShowTab(Background, isOpen, step, seconds);
        NameLabel.Style = NameLabel.Style with { Color = isOpen ? Palette.OpponentShade : Palette.Stone };
        RankLabel.Style = RankLabel.Style with { Color = isOpen ? Palette.Ink : Color.White };
        OwnRank.Style = OwnRank.Style with { Color = NameLabel.Style.Color };
        if (Picture.SpriteName.StartsWith("sign", StringComparison.Ordinal))
            Picture.Color = isOpen ? Palette.Ink : Color.White;
    }
}

public static class RankingTabExtensions
{
    const float SlideTime = 0.12f;

    extension(SceneObject parent)
    {
        /// <summary>Creates a row of tabs on the upper edge of a panel.</summary>
        public (RadioButtonGroup Bar, RankingTabButton[] Tabs) RankTabs(
            string name, float x, float y, float width, params SysMessageType[] words)
        {
            var box = parent.AddChild(new Panel(name, x, y, depth: 14));
            var step = width / words.Length;
            var tabs = new RankingTabButton[words.Length];
            for (var i = 0; i < words.Length; i++)
                tabs[i] = Tab(box, words[i], (i + 0.5f) * step - width / 2, step);
            var bar = box.Attach(new RadioButtonGroup
            {
                Buttons = [.. tabs.Select(tab => tab.Button)],
                Highlight = (chosen, atOnce) =>
                {
                    for (var i = 0; i < tabs.Length; i++)
                        tabs[i].SetOpen(i == chosen, step, atOnce ? 0 : SlideTime);
                },
            });
            return (bar, tabs);
        }
    }

    static RankingTabButton Tab(Widget box, SysMessageType word, float x, float step)
    {
        var button = box.ClickArea($"{word}", x, 30, step, 64);
        var face = button.Sprite("Face", "tab_closed", 0, 0, step - 10, 64);
        var room = step - 88;
        var sign = button.Group("Sign", 36 - (step / 2), 4);
        return button.Attach(new RankingTabButton
        {
            Button = button,
            Background = face,
            PictureGroup = sign,
            Picture = sign.Sprite("Picture", "", 0, 0, 48, 41),
            Frame = sign.Sprite("Frame", "", 0, 0, 56, 40),
            NameLabel = button.Label(
                "Word", 70 - (step / 2), 4, room, Style.Bold(17, Palette.Stone) with { MinScale = 0.88f }, word,
                TextAlign.Left),
            RankLabel = button.Label(
                "Place", 70 - (step / 2), -10, room, Style.Bold(23, Color.White) with { MinScale = 0.6f }, "",
                TextAlign.Left),
            OwnRank = button.Label(
                "Own", 0, 0, room, Style.Bold(15, Palette.Stone) with { MinScale = 0.6f }, "", TextAlign.Left),
        });
    }
}
