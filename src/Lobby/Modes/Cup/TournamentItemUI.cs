using Engine;
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>The card of a kind of cup: its prize, its gifts for victories, and the way in.</summary>
public sealed class TournamentItemUI : Component
{
    bool hasTicket;

    public required TournamentType TournamentType { get; init; }
    public required ParkWindow Window { get; init; }
    public required Image Cup { get; init; }
    public required CupRibbon Ribbon { get; init; }
    public required Label WinningPrize { get; init; }

    /// <summary>How the prize is shared out between two rounds.</summary>
    public TooltipButtonUI? Shares { get; init; }

    public required CupTrack Track { get; init; }

    /// <summary>One round; the masters have two.</summary>
    public required CupRoundUI[] Rounds { get; init; }

    /// <summary>Where there are two rounds: both ways in, to choose from while the card stands in the middle.</summary>
    public Widget? Choice { get; init; }

    /// <summary>Stands for both while the card is aside. It leads nowhere but to the choice.</summary>
    public Button? Invitation { get; init; }

    /// <summary>Where the next round is played.</summary>
    public BaseballStadium Park => CupFace.ParkOf(TournamentType, hasTicket ? 2 : 1);

    public bool IsInMiddle
    {
        set
        {
            Choice?.SetActive(value);
            Shares?.Owner.SetActive(value);
            Invitation?.SetActive(!value);
        }
    }

    public void Setting(TournamentInfo info)
    {
        hasTicket = info.Round2Ticket;
        Window.Show(Park.Picture);
        Cup.SetPicture(CupFace.PictureOf(TournamentType));
        Ribbon.Show(TournamentType);
        WinningPrize.Show(info.WinningPrize + info.WinningPrize2);
        Shares?.SetTooltip(string.Join('\n', Rounds.Select(
            round => $"{TextOf(SysMessageType.Tournament_Round, round.Round)}: {round.PrizeOf(info):n0}")));
        Track.Setting(info);
        foreach (var round in Rounds)
            round.Setting(info);
        Invitation?.ShowPrice(info.Round2Ticket ? null : info.EntryFee);
    }
}

/// <summary>The way into a round of a cup, with its price.</summary>
public sealed class CupRoundUI : Component
{
    public required int Round { get; init; }
    public required Button PlayBtn { get; init; }

    /// <summary>None where a ticket pays.</summary>
    public Label? Price { get; init; }

    /// <summary>The last round without the first one; only the masters have it.</summary>
    public Button? CashBtn { get; init; }

    public Label? SkipCash { get; init; }

    /// <summary>The first round is won, and its ticket not used yet.</summary>
    public Widget? Complete { get; init; }

    public void Setting(TournamentInfo info)
    {
        Price?.Show(info.EntryFee);
        SkipCash?.Show(info.Round1SkipCash, "0");
        Complete?.SetActive(info.Round2Ticket);
        PlayBtn.SetActive(Round == 1 ? Complete is null || !info.Round2Ticket : info.Round2Ticket);
        CashBtn?.SetActive(!info.Round2Ticket);
    }

    public long PrizeOf(TournamentInfo info) => Round == 1 ? info.WinningPrize : info.WinningPrize2;
}

static class TournamentItemLayout
{
    public const float Width = 472, Height = 560;
    const float Inner = 442, PlayY = -208;

    /// <summary>Two buttons can stand in the large one's place.</summary>
    const float WayX = 112, WayWidth = 208;

    /// <summary>Whoever skips a round pays with gems: that is the smaller way.</summary>
    const float FirstX = -88, FirstWidth = 252, SkipX = 132, SkipWidth = 164;

    /// <summary>On a button with two lines: where it leads, and below that what it costs.</summary>
    const float UpperLine = 26, LowerLine = -17, LowerShare = 0.66f;

    public static TournamentItemUI Build(SceneObject row, TournamentType type)
    {
        const float high = 240;
        var isMasters = type == TournamentType.Master;
        var place = row.Group($"{type}", 0, 0, Width, Height);
        var card = place.Frame("Back", 0, 0, Width, Height, hasSeam: false);
        var window = card.ParkWindow("Window", 0, 266 - (high / 2), Inner, high);
        var view = (Widget)window.Owner;
        var cup = view.Picture("Cup", -112, 16, high - 18);
        var tile = card.Frame("Tile", 0, 170 - high, Inner - 12, 112, "white", hasSeam: false);
        var choice = isMasters ? card.Group("Choice") : null;
        return place.Attach(new TournamentItemUI
        {
            TournamentType = type,
            Window = window,
            Cup = cup,
            WinningPrize = view.CardPrize(-28, 236),
            Ribbon = view.CupRibbon(8 - (high / 2), 340, 58),
            Shares = isMasters
                ? view.RoundButton("Shares", 192, (high / 2) - 62, "cream", "sign_question", 40).Tooltip(0, 24)
                : null,
            Track = CupTrackLayout.Build(tile),
            Rounds = choice is null ? [Only(card)] : Both(choice),
            Choice = choice,
            Invitation = isMasters ? Play(card, out _) : null,
        });
    }

    static CupRoundUI Only(Widget card)
    {
        var play = Play(card, out var price);
        return play.Attach(new CupRoundUI { Round = 1, PlayBtn = play, Price = price });
    }

    static Button Play(Widget card, out Label price)
    {
        var play = card.Button("Play", 0, PlayY, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, 400);
        price = play.AddPrice("ico_gold");
        return play;
    }

    /// <summary>A way into each round: whoever has gems may skip the first one.</summary>
    static CupRoundUI[] Both(Widget card)
    {
        var first = card.Button("First", FirstX, PlayY, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, FirstWidth);
        var fee = PriceBelow(first, "ico_gold", 0.62f);
        var skip = card.Button(
            "Skip", SkipX, PlayY, ButtonLook.Confirm, SysMessageType.Tournament_SkipRound, ButtonSize.L, SkipWidth);
        var gems = PriceBelow(skip, "ico_dia", 0.38f);
        var last = card.Button("Last", WayX, PlayY, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, WayWidth);
        Put(last.Caption, LowerLine, LowerShare, WayWidth);
        NameRound(last.Content, 2, Style.Lined(22));
        var won = card.Tile("Won", -WayX, PlayY, WayWidth, 92, "cream");
        won.Sprite("Tick", "mark_used", 0, LowerLine, 42, 42);
        NameRound(won, 1, Style.Label);
        return
        [
            first.Attach(new CupRoundUI { Round = 1, PlayBtn = first, Price = fee, Complete = won }),
            last.Attach(new CupRoundUI { Round = 2, PlayBtn = last, CashBtn = skip, SkipCash = gems }),
        ];
    }

    /// <param name="share">How large the words above the price are.</param>
    static Label PriceBelow(Button way, string coin, float share)
    {
        var price = way.AddPrice(coin, gap: 12);
        Put((Widget)price.Parent!, LowerLine, LowerShare, way.Width);
        way.Content.AddChild(way.Caption);
        Put(way.Caption, UpperLine, share, way.Width);
        return price;
    }

    /// <summary>What fills a whole button becomes one of two lines.</summary>
    static void Put(Widget line, float y, float share, float width)
    {
        (line.LocalPosition, line.LocalScale) = (new(0, y, 0), new(share));
        line.Width = (width - 26) / share;
    }

    static void NameRound(Widget way, int round, TextStyle style) =>
        way.Label("Round", 0, UpperLine, WayWidth - 30, style).Show(SysMessageType.Tournament_Round, round);
}
