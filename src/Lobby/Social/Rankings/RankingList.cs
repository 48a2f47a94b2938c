using System.Numerics;
using Engine;
using SwingvaleTable;

/// <summary>A list that shows a ranking. It scrolls to the player's own row, or explains why it is empty.</summary>
public sealed class RankingList : Component
{
    const float PopDelay = 0.5f;

    /// <summary>Maximum scale of the player's own row during its animation. A larger row would extend beyond the list.</summary>
    const float PopSize = 1.03f;

    /// <summary>The colour of a tooltip's first line, as a hexadecimal number.</summary>
    const string TitleColor = "FFCB2E";

    IReadOnlyList<RankingEntry> items = [];
    int own = -1;

    public required VirtualizedList<RankingItemUI> Rows { get; init; }

    public required Widget Wait { get; init; }

    /// <summary>The text that explains why the list is empty.</summary>
    public required EmptyListPlaceholder EmptyMessage { get; init; }

    /// <summary>Example flags, shown if the list is empty because the player hasn't chosen a country yet.</summary>
    public required Image[] Flags { get; init; }

    /// <summary>The button in an empty list, which opens the screen that the player needs to get a rank.</summary>
    public required Button EmptyActionButton { get; init; }

    public required Button Retry { get; init; }

    /// <summary>The heading with the name of a country. Shown while the list contains its players.</summary>
    public required CountryHeading CountryHeading { get; init; }

    /// <summary>The tooltip for all reward boxes. It isn't part of a row, because it may extend beyond the list.</summary>
    public required TooltipButtonUI Tooltip { get; init; }

    /// <summary>Fades out the rows at the upper edge of the list.</summary>
    public required ScrollEdgeFade TopFade { get; init; }
    public required ScrollEdgeFade BottomFade { get; init; }

    /// <summary>Height that the edges of the frame and the tabs take up.</summary>
    public required float Edges { get; init; }

    /// <summary>Where the player's own row is: 0 if fully visible, 1 if further down or missing, -1 if further up.</summary>
    public int OwnSide => own < 0 ? 1 : Rows.GetDirectionTo(own);

    public void ShowWait() => Clear(Wait);

    /// <param name="text">The text that explains why the list is empty.</param>
    /// <param name="remedy">The action of the button below the text, or <c>null</c> for no button.</param>
    /// <param name="hasFlags">Whether to show example flags, because the player must choose a country first.</param>
    public void ShowMessage(SysMessageType text, Action? remedy = null, bool hasFlags = false)
    {
        Clear(EmptyMessage.Widget);
        EmptyMessage.CaptionLabel.Show(text);
        EmptyMessage.Example.SetActive(!hasFlags);
        for (var i = 0; i < Flags.Length; i++)
        {
            Flags[i].Parent!.SetActive(hasFlags);
            if (hasFlags)
                Flags[i].Picture = CountriesFlags.LoadFlagTexture(RankingListLayout.Samples[i]);
        }
        EmptyActionButton.SetActive(remedy is not null);
        EmptyActionButton.Clicked = remedy;
        EmptyActionButton.Caption.Show(hasFlags ? SysMessageType.Userprofile_ChooseFlag : SysMessageType.Common_Play);
        var isAlone = remedy is null;
        EmptyMessage.Owner.LocalPosition = new(0, isAlone ? RankingListLayout.LonePictureY : RankingListLayout.PictureY, 0);
        EmptyMessage.Owner.LocalScale = new(isAlone ? RankingListLayout.LonePictureScale : 1);
        EmptyMessage.CaptionLabel.Width = isAlone ? 580 : 680;
        EmptyMessage.CaptionLabel.LocalPosition = new(0, isAlone ? -166 : -148, 0);
    }

    public void ShowFailure(Action again)
    {
        Clear(Retry);
        Retry.Clicked = again;
    }

    /// <summary>Shows the heading for a country's players, or hides the heading if the country's code is empty.</summary>
    /// <param name="rank">The country's rank, or 0 if there is none.</param>
    public void SetCountry(string country, int rank = 0, Action? back = null)
    {
        Tooltip.Hide();
        var room = Widget.Height;
        var height = room - (CountryHeading.SetCountry(country, back) ? CountryHeading.Height : Edges);
        CountryHeading.SetRank(rank);
        var spare = height % RankingItemLayout.Step;
        height -= spare;
        var list = Rows.List;
        list.Height = list.Frame.Height = height;
        list.LocalPosition = list.LocalPosition with { Y = (height - room + RankingListLayout.Line + spare) / 2 };
        var middle = list.LocalPosition.Y;
        TopFade.LocalPosition = TopFade.LocalPosition with { Y = middle + (height - TopFade.Height) / 2 };
        BottomFade.LocalPosition = BottomFade.LocalPosition with { Y = middle - (height - BottomFade.Height) / 2 };
    }

    /// <param name="isNew">Whether to animate the rows and highlight the player's own row.</param>
    public void Show(IReadOnlyList<RankingEntry> ranking, bool isNew)
    {
        Clear(null);
        items = ranking;
        own = items.Index().FirstOrDefault(entry => entry.Item.IsOwn, (-1, null!)).Index;
        Rows.Show(items.Count, (row, i) => row.Setting(items[i]), i => items[i].Height, own, enters: isNew);
        var list = Rows.List;
        list.LocalPosition = list.LocalPosition with { X = list.MaxOffset > 0 ? RankingListLayout.RowsX : 0 };
        if (isNew && own >= 0)
            After(PopDelay, () => Rows.FindRow(own)?.Row.Pop(PopSize));
    }

    internal void Explain(Widget box, RewardBasic reward)
    {
        var (title, text) = Common.GetTooltip(reward);
        Tooltip.SetTooltip($"[{TitleColor}]{title}[-]\n{text}");
        Tooltip.Tooltip.Position = box.Position + new Vector3(0, 30 * ScreenSpace.WorldScale, 0);
        Tooltip.OnClickTooltip();
    }

    void Clear(Widget? instead)
    {
        items = [];
        own = -1;
        Rows.Show(0, static (_, _) => { });
        foreach (var widget in (ReadOnlySpan<Widget>)[Wait, EmptyMessage.Widget, Retry])
            widget.SetActive(widget == instead);
    }
}

/// <summary>The heading above the players of a country, with its flag, name and rank.</summary>
public sealed class CountryHeading : Component
{
    public const float Height = 92;

    /// <summary>Horizontal positions of the flag and the name next to the back button.</summary>
    public const float FlagX = -241, CountryX = -189;

    public required Button BtnNationRank { get; init; }
    public required Image NationFlag { get; init; }
    public required Label Country { get; init; }

    public required Image Medal { get; init; }

    /// <param name="rank">The country's rank, or 0 if there is none.</param>
    public void SetRank(int rank)
    {
        if (rank > 0)
            Country.Text += $" · {Common.GetRankingStr(rank)}";
        Common.SetSpriteRank(rank, Medal);
    }

    /// <summary>Shows a country's flag and name, or hides the heading if the country's code is empty.</summary>
    /// <returns>True if the heading is visible.</returns>
    public bool SetCountry(string code, Action? back)
    {
        var shift = back is null ? -80 : 0;
        NationFlag.LocalPosition = NationFlag.LocalPosition with { X = FlagX + shift };
        Country.LocalPosition = Country.LocalPosition with { X = CountryX + shift };
        Owner.SetActive(code.Length > 0);
        NationFlag.Picture = CountriesFlags.LoadFlagTexture(code);
        Country.Text = CountriesFlags.GetName(code);
        BtnNationRank.Clicked = back;
        BtnNationRank.SetActive(back is not null);
        return code.Length > 0;
    }
}

public static class RankingListLayout
{
    /// <summary>Height that the lines of the frame take up at the top and bottom together.</summary>
    public const float Line = 8;

    /// <summary>Y position of the picture in an empty list if there is a button below the picture.</summary>
    public const float PictureY = 26;

    /// <summary>Y position and scale of the picture in an empty list without a button.</summary>
    public const float LonePictureY = -16, LonePictureScale = 1.15f;

    /// <summary>Horizontal position of the rows if there is a scroll bar.</summary>
    public const float RowsX = -20;

    /// <summary>The countries whose flags are shown as examples to players who haven't chosen a country yet.</summary>
    public static readonly string[] Samples = ["US", "ES", "JP"];

    const float RowsWidth = 740, TrackX = 374;

    /// <summary>Height by which the tabs above the list overlap its frame.</summary>
    const float TabFeet = 18;

    extension(SceneObject parent)
    {
        /// <summary>Creates a list for rankings. The position is its centre.</summary>
        /// <param name="hasFrame">Whether the list has a frame of its own. Not needed inside a popup.</param>
        /// <param name="members">Called with a country's code when the player selects that country.</param>
        public RankingList RankingList(
            string name, float x, float y, float height, bool hasFrame = true, Action<string>? members = null)
        {
            Widget back = hasFrame
                ? parent.Frame(name, x, y, 810, height, hasSeam: false)
                : parent.Group(name, x, y, 810, height);
            RankingList? list = null;
            var edges = Line + (hasFrame ? TabFeet : 0);
            var rows = back.VirtualizedList<RankingItemUI>(
                "Rows", RowsX, (Line - edges) / 2, RowsWidth, height - edges, RankingItemLayout.Step, () =>
            {
                var row = new Widget("Row", width: RankingItemLayout.Width, height: RankingItemLayout.Height);
                row.Attach(
                    new RankingItemUI
                    {
                        Row = row,
                        Explain = (box, reward) => list!.Explain(box, reward),
                        ShowMembers = members ?? (static _ => { }),
                    });
                return row;
            }, margin: RankingItemLayout.ListMargin);
            back.ScrollBar("Track", TrackX, 3, height - 72, rows.List);
            var front = back.AddChild(new Panel("Front", depth: 12));
            var wheel = back.SpinnerOnDisc("Wait", 0, 0);
            var head = back.AddChild(new Panel("Head", -20, (height / 2) - 54, depth: 13));
            var tip = back.Group("Tip");
            var empty = back.EmptyListPlaceholder("Nobody", 0, PictureY, "Maple", EmptyListPlaceholder.Cup, 240);
            return list = back.Attach(new RankingList
            {
                TopFade = Shade("Before", isAbove: true),
                BottomFade = Shade("More", isAbove: false),
                Edges = edges,
                Rows = rows,
                Wait = wheel,
                EmptyMessage = empty,
                Flags = [Flag(empty, 190, 62, -9), Flag(empty, 58, 6, 7), Flag(empty, 182, -56, -4)],
                EmptyActionButton = empty.Owner.Button(
                    "Remedy", 0, -236, ButtonLook.Main, SysMessageType.Common_Play, width: 340),
                Retry = back.Button("Retry", 0, 0, ButtonLook.Plain, SysMessageType.Common_Retry),
                CountryHeading = head.Attach(new CountryHeading
                {
                    BtnNationRank = head.RoundButton("Back", -323, 0, "cream", "sign_back", 54),
                    Medal = head.Sprite("Medal", "", 300, 0, 104, 80),
                    NationFlag = head.Sprite("Flag", "", CountryHeading.FlagX, 0, 72, 49),
                    Country = head.Label(
                        "Country", CountryHeading.CountryX, 0, 480, Style.HeadDark with { Size = 28 }, "", TextAlign.Left),
                }),
                Tooltip = tip.Attach(
                    new TooltipButtonUI { Tooltip = tip.Bubble("Tooltip", 0, 0, out var label), Label = label }),
            });

            ScrollEdgeFade Shade(string name, bool isAbove) => front.AddChild(
                new ScrollEdgeFade(name, RowsX, 0, RowsWidth, 18, Palette.Cream)
                {
                    List = rows.List,
                    IsTopEdge = isAbove,
                    GetCutHeight = rows.GetCutHeight,
                });
        }
    }

    static Image Flag(EmptyListPlaceholder card, float x, float y, float tilt)
    {
        var cloth = card.Example.Parent!.SmallPanel("Cloth", x, y, 150, 106, "white");
        cloth.LocalEuler = new Vector3(0, 0, tilt);
        var flag = cloth.AddChild(new Image("Flag", "", 0, 2, 128, 84) { Corner = 18 });
        cloth.Sprite("Line", "box_line_white", 0, 2, 132, 88).Color = Palette.Ink;
        return flag;
    }
}
