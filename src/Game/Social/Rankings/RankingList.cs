using System.Numerics;
using Engine;
using SwingvaleTable;

/// <summary>The list that all rankings share: rows with the player in sight, or words about why there are none.</summary>
public sealed class RankingList : Component
{
    const float PopDelay = 0.5f;

    /// <summary>Of a tooltip's first line, as texts write colours.</summary>
    const string TitleColor = "FFCB2E";

    IReadOnlyList<RankItem> items = [];

    public required RowList<RankingItemUI> Rows { get; init; }
    public required ScrollTrack Track { get; init; }

    /// <summary>Turns while there is nothing to show yet.</summary>
    public required Widget Wait { get; init; }

    public required Label Words { get; init; }

    /// <summary>After a failure without anything to show.</summary>
    public required Button Retry { get; init; }

    /// <summary>Above the rows, while they are a country's players.</summary>
    public required RankingHead Head { get; init; }

    /// <summary>One bubble for the boxes of all rows: it may stand over the list's edge.</summary>
    public required TooltipButtonUI Tooltip { get; init; }

    /// <summary>Nothing is known yet.</summary>
    public void ShowWait() => Clear(Wait);

    /// <param name="text">Why there is nothing, and what brings something.</param>
    public void ShowWords(SysMessageType text)
    {
        Clear(Words);
        Words.Show(text);
    }

    public void ShowFailure(Action again)
    {
        Clear(Retry);
        Retry.Clicked = again;
    }

    /// <summary>Names the country whose players follow, with the way back; an empty code takes it away.</summary>
    public void SetHead(string country, Action? back = null)
    {
        Tooltip.Hide();
        var room = ((Widget)Owner).Height;
        var height = room - (Head.SetCountry(country, back) ? RankingHead.Height : RankingListLayout.Edges);
        var list = Rows.List;
        list.Height = list.Frame.Height = height;
        list.LocalPosition = list.LocalPosition with { Y = (height - room) / 2 + RankingListLayout.Edges / 2 };
    }

    /// <param name="isNew">They are seen for the first time: they come in one after another, and the own one jumps.</param>
    public void Show(IReadOnlyList<RankItem> ranking, bool isNew)
    {
        Clear(null);
        items = ranking;
        var own = items.Index().FirstOrDefault(entry => entry.Item.IsOwn, (-1, null!)).Index;
        Rows.Show(items.Count, (row, i) => row.Setting(items[i]), i => items[i].Height, own, enters: isNew);
        if (isNew && own >= 0)
            After(PopDelay, () => Rows.RowOf(own)?.Row.Pop(1.06f));
    }

    /// <summary>Colours the track where players rise and fall.</summary>
    public void Mark(LeagueLines? lines, int players)
    {
        Track.Mark(0, 0, lines is { Promotion: > 0 } ? (float)lines.Promotion / players : 0);
        Track.Mark(1, lines is { Demotion: > 0 } ? (float)lines.Demotion / players : 1, 1);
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
        Rows.Show(0, static (_, _) => { });
        foreach (var widget in (ReadOnlySpan<Widget>)[Wait, Words, Retry])
            widget.SetActive(widget == instead);
    }
}

/// <summary>Names the country whose players a list shows, with the way back.</summary>
public sealed class RankingHead : Component
{
    public const float Height = 92;

    public required Button BtnNationRank { get; init; }
    public required Image NationFlag { get; init; }
    public required Label Country { get; init; }

    /// <returns>False for the empty code, which hides it.</returns>
    public bool SetCountry(string code, Action? back)
    {
        Owner.SetActive(code.Length > 0);
        NationFlag.Picture = CountriesFlags.LoadFlagTexture(code);
        Country.Text = CountriesFlags.NameOf(code);
        BtnNationRank.Clicked = back;
        return code.Length > 0;
    }
}

public static class RankingListLayout
{
    /// <summary>Of the frame, above and below the rows together.</summary>
    public const float Edges = 8;

    const float RowsWidth = 740, TrackX = 379;

    /// <summary>The feet of tabs lie so far on a frame.</summary>
    const float TabFeet = 16;

    extension(SceneObject parent)
    {
        /// <summary>A list of rankings on a frame. x and y are its middle.</summary>
        /// <param name="hasFrame">Off where it stands on a popup's own panel.</param>
        /// <param name="members">Told with a country whose players are to be seen.</param>
        public RankingList RankingList(
            string name, float x, float y, float height, bool hasFrame = true, Action<string>? members = null)
        {
            Widget back = hasFrame
                ? parent.Frame(name, x, y, 810, height, hasSeam: false)
                : parent.Group(name, x, y, 810, height);
            RankingList? list = null;
            var feet = hasFrame ? TabFeet : 0;
            var rows = back.RowList<RankingItemUI>("Rows", -20, -feet / 2, RowsWidth, height - Edges - feet, step: 84, () =>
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
            });
            back.AddChild(new Panel("Front", depth: 12)).AddChild(
                new EdgeShade("More", -20, (Edges - height) / 2 + 14, RowsWidth, 28, Palette.Cream));
            var wheel = back.WaitWheel("Wait", 0, 0);
            var head = back.AddChild(new Panel("Head", -20, (height / 2) - 48, depth: 13));
            var tip = back.Group("Tip");
            return list = back.Attach(new RankingList
            {
                Rows = rows,
                Track = back.ScrollTrack("Track", TrackX, 3, height - 72, rows.List, "mint", "coral"),
                Wait = wheel,
                Words = back.Label("Words", 0, 0, 560, Style.Heavy(24, Palette.RivalShade), "", lines: 3),
                Retry = back.Button("Retry", 0, 0, ButtonLook.Plain, SysMessageType.Common_Retry),
                Head = head.Attach(new RankingHead
                {
                    BtnNationRank = head.RoundButton("Back", -323, 0, "sun", "sign_back", 60),
                    NationFlag = head.Sprite("Flag", "", -241, 0, 72, 49),
                    Country = head.Label("Country", -189, 0, 480, Style.HeadInk with { Size = 28 }, "", TextAlign.Left),
                }),
                Tooltip = tip.Attach(
                    new TooltipButtonUI { Tooltip = tip.Bubble("Tooltip", 0, 0, out var label, shift: -104), Label = label }),
            });
        }
    }
}
