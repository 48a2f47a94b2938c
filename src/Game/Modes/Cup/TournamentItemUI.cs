using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The card of a kind of cup: its prize, its gifts for victories, and the way in.</summary>
public sealed class TournamentItemUI : Component
{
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

    public void Setting(TournamentInfo info)
    {
        Window.Show(CupFace.ParkOf(TournamentType, round: 1).Picture);
        Cup.SetPicture(CupFace.PictureOf(TournamentType));
        Ribbon.Show(TournamentType);
        WinningPrize.Show(info.WinningPrize + info.WinningPrize2);
        Shares?.SetTooltip(string.Join('\n', Rounds.Select(
            round => $"{TextOf(SysMessageType.Tournament_Round, round.Round)}: {round.PrizeOf(info):n0}")));
        Track.Setting(info);
        foreach (var round in Rounds)
            round.Setting(info);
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
    const float Inner = 442, High = 240, PlayY = -208;

    /// <summary>Of the two buttons that stand in the large one's place.</summary>
    const float WayX = 105, WayWidth = 190;

    public static TournamentItemUI Build(SceneObject row, TournamentType type)
    {
        var isMasters = type == TournamentType.Master;
        var place = row.Group($"{type}", 0, 0, Width, Height);
        var card = place.Frame("Back", 0, 0, Width, Height, hasSeam: false);
        var window = card.ParkWindow("Window", 0, 266 - (High / 2), Inner, High);
        var view = (Widget)window.Owner;
        var cup = view.Picture("Cup", -112, 16, 222);
        view.Picture("Pile", 100, 56, 120).SetPicture("Texture/CardThumnail/Thu_Package_Gold");
        var tile = card.Frame("Tile", 0, -74, Inner, 112, "white", hasSeam: false);
        return place.Attach(new TournamentItemUI
        {
            TournamentType = type,
            Window = window,
            Cup = cup,
            WinningPrize = view.Label("Prize", 100, -26, 212, Style.Title with { Size = 54, SmallestShare = 0.5f }),
            Shares = isMasters ? view.RoundButton("Shares", 190, 88, "stone", "sign_question", 42).Tooltip(0, 24) : null,
            Ribbon = view.CupRibbon(8 - (High / 2), 340, 58),
            Track = CupTrackLayout.Build(tile, 0),
            Rounds = isMasters ? Both(card) : [Only(card)],
        });
    }

    static CupRoundUI Only(Widget card)
    {
        var play = card.Button("Play", 0, PlayY, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, 400);
        return play.Attach(new CupRoundUI { Round = 1, PlayBtn = play, Price = play.AddPrice("ico_gold") });
    }

    /// <summary>A button for each round: whoever has gems may skip the first one.</summary>
    static CupRoundUI[] Both(Widget card)
    {
        var first = Way(card, "First", 1, ButtonLook.Main, "ico_gold", out var fee);
        var skip = Way(card, "Skip", 2, ButtonLook.Plain, "ico_dia", out var gems);
        var last = Way(card, "Last", 2, ButtonLook.Main, "", out var word);
        word.Show(SysMessageType.Common_Play);
        var won = card.Tile("Won", -WayX, PlayY, WayWidth, 92, "cream");
        won.Label("Round", 0, 25, WayWidth - 30, Style.Heavy(23, Palette.Ink)).Show(SysMessageType.Tournament_Round, 1);
        won.Sprite("Tick", "mark_used", 0, -20, 40, 40);
        return
        [
            first.Attach(new CupRoundUI { Round = 1, PlayBtn = first, Price = fee, Complete = won }),
            last.Attach(new CupRoundUI { Round = 2, PlayBtn = last, CashBtn = skip, SkipCash = gems }),
        ];
    }

    /// <summary>The round's name, and below it what it costs.</summary>
    static Button Way(Widget card, string name, int round, ButtonLook look, string coin, out Label price)
    {
        var way = card.Button(name, round == 1 ? -WayX : WayX, PlayY, look, size: ButtonSize.L, width: WayWidth);
        price = way.AddPrice(coin, gap: 12);
        var row = (Widget)price.Parent!;
        const float priceShare = 0.62f; // the longest price has room: both are equally large
        (row.LocalPosition, row.LocalScale) = (new(0, -20, 0), new(priceShare));
        row.Width = (WayWidth - 30) / priceShare;
        row.Find("Coin")!.SetActive(coin.Length > 0);
        way.Content.AddChild(way.Caption);
        const float share = 0.5f;
        (way.Caption.LocalPosition, way.Caption.LocalScale) = (new(0, 27, 0), new(share));
        way.Caption.Width = (WayWidth - 40) / share;
        way.Caption.Show(SysMessageType.Tournament_Round, round);
        return way;
    }
}
