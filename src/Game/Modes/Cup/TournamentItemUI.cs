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
    public required CupTrack Track { get; init; }

    /// <summary>One round; the masters have two.</summary>
    public required CupRoundUI[] Rounds { get; init; }

    public void Setting(TournamentInfo info)
    {
        Window.Show(CupFace.ParkOf(TournamentType, round: 1).Picture);
        Cup.SetPicture(CupFace.PictureOf(TournamentType));
        Ribbon.Show(TournamentType);
        WinningPrize.Show(info.WinningPrize + info.WinningPrize2);
        Track.Setting(info);
        foreach (var round in Rounds)
            round.Setting(info);
    }
}

/// <summary>The way into a round of a cup, with its price.</summary>
public sealed class CupRoundUI : Component
{
    public required int Round { get; init; }

    /// <summary>What the round brings; only where a card has more than one.</summary>
    public Label? Prize { get; init; }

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
        Prize?.Show(PrizeOf(info));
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
    const float Inner = 442;

    /// <summary>From one line of the masters' rounds to the next.</summary>
    const float RoundStep = 40;

    static readonly Room usual = new(Window: 240, Cup: 222, Pile: 120, PrizeY: -26, Tile: 112, TileY: -74, TrackY: 0);

    /// <summary>Their two rounds stand below their victories, a line for each.</summary>
    static readonly Room masters = new(Window: 184, Cup: 152, Pile: 92, PrizeY: -12, Tile: 188, TileY: -42, TrackY: 50);

    public static TournamentItemUI Build(SceneObject row, TournamentType type)
    {
        var isMasters = type == TournamentType.Master;
        var room = isMasters ? masters : usual;
        var place = row.Group($"{type}", 0, 0, Width, Height);
        var card = place.Frame("Back", 0, 0, Width, Height, hasSeam: false);
        var window = card.ParkWindow("Window", 0, 266 - (room.Window / 2), Inner, room.Window);
        var view = (Widget)window.Owner;
        var cup = view.Picture("Cup", -112, 16, room.Cup);
        view.Picture("Pile", 100, 56, room.Pile).SetPicture("Texture/CardThumnail/Thu_Package_Gold");
        var tile = card.Frame("Tile", 0, room.TileY, Inner, room.Tile, "white", hasSeam: false);
        return place.Attach(new TournamentItemUI
        {
            TournamentType = type,
            Window = window,
            Cup = cup,
            WinningPrize = view.Label("Prize", 100, room.PrizeY, 212, Style.Title with { Size = 54, SmallestShare = 0.5f }),
            Ribbon = view.CupRibbon(8 - (room.Window / 2), 340, 58),
            Track = CupTrackLayout.Build(tile, room.TrackY),
            Rounds = isMasters ? Both(card, tile) : [Only(card)],
        });
    }

    static CupRoundUI Only(Widget card)
    {
        var play = Play(card, "Play");
        return play.Attach(new CupRoundUI { Round = 1, PlayBtn = play, Price = play.AddPrice("ico_gold") });
    }

    /// <summary>The large button leads into the round that comes next; whoever has gems may skip the first one.</summary>
    static CupRoundUI[] Both(Widget card, Widget tile)
    {
        tile.AddChild(new StitchLine("Line", 0, -6, Inner - 44));
        var (first, last) = (Line(tile, 1, out var firstPrize), Line(tile, 2, out var lastPrize));
        var play = Play(card, "First");
        var skip = last.Button("Skip", 141, 0, ButtonLook.Plain, SysMessageType.Common_Play, ButtonSize.S, 182);
        skip.LocalScale = new(0.78f);
        return
        [
            first.Attach(new CupRoundUI
            {
                Round = 1,
                Prize = firstPrize,
                PlayBtn = play,
                Price = play.AddPrice("ico_gold"),
                Complete = first.Sprite("Complete", "mark_used", 94, 0, 32, 32),
            }),
            last.Attach(new CupRoundUI
            {
                Round = 2,
                Prize = lastPrize,
                PlayBtn = Play(card, "Last"),
                CashBtn = skip,
                SkipCash = skip.AddPrice("ico_dia", gap: 8),
            }),
        ];
    }

    static Button Play(Widget card, string name) =>
        card.Button(name, 0, -208, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, 400);

    static Widget Line(Widget tile, int number, out Label prize)
    {
        var line = tile.Group($"Round{number}", 0, -28 - ((number - 1) * RoundStep), Inner, RoundStep);
        line.Label("Word", -204, 0, 108, Style.Note with { Size = 18, SmallestShare = 0.7f }, "", TextAlign.Left)
            .Show(SysMessageType.Tournament_Round, number);
        line.Sprite("Coin", "ico_gold", -74, 0, 32, 32);
        prize = line.Label("Prize", -52, 0, 110, Style.Heavy(21, Palette.Ink) with { SmallestShare = 0.7f }, "", TextAlign.Left);
        return line;
    }

    /// <summary>How high a card's window, cup, coins and tile are, and where things stand in them.</summary>
    readonly record struct Room(float Window, float Cup, float Pile, float PrizeY, float Tile, float TileY, float TrackY);
}
