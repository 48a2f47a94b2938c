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

    /// <summary>The masters' rounds stand side by side, each with its prize over its button.</summary>
    const float RoundWidth = 212, RoundY = -116, ButtonY = -92;

    public static TournamentItemUI Build(SceneObject row, TournamentType type)
    {
        var isMasters = type == TournamentType.Master;
        var place = row.Group($"{type}", 0, 0, Width, Height);
        var card = place.Frame("Back", 0, 0, Width, Height, hasSeam: false);
        var high = isMasters ? 214 : 240;
        var window = card.ParkWindow("Window", 0, 266 - high / 2, Inner, high);
        var view = (Widget)window.Owner;
        var cup = view.Picture("Cup", -112, 16, isMasters ? 200 : 222);
        view.Picture("Pile", 100, 56, 120).SetPicture("Texture/ShopThumnail/Thu_Gold2");
        return place.Attach(new TournamentItemUI
        {
            TournamentType = type,
            Window = window,
            Cup = cup,
            WinningPrize = view.Label("Prize", 100, -26, 212, Style.Title with { Size = 54, SmallestShare = 0.5f }),
            Ribbon = view.CupRibbon(8 - high / 2, 340, 58),
            Track = CupTrackLayout.Build(card, isMasters ? -26 : -74, isMasters),
            Rounds = isMasters ? Both(card) : [Only(card)],
        });
    }

    static CupRoundUI Only(Widget card)
    {
        var play = card.Button("Play", 0, -208, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, 400);
        return play.Attach(new CupRoundUI { Round = 1, PlayBtn = play, Price = play.AddPrice("ico_gold") });
    }

    /// <summary>An arrow leads from the first to the last, for whoever wins it.</summary>
    static CupRoundUI[] Both(Widget card)
    {
        CupRoundUI[] rounds = [First(card), Last(card)];
        card.Sprite("Then", "round_sun", 0, RoundY + ButtonY, 40, 40).Sprite("Sign", "sign_next", 0, 1, 22, 22);
        return rounds;
    }

    static CupRoundUI First(Widget card)
    {
        var round = Round(card, 1, out var prize);
        var play = Paid(round, "Play", ButtonLook.Main, number: 1);
        return round.Attach(new CupRoundUI
        {
            Round = 1,
            Prize = prize,
            PlayBtn = play,
            Price = play.AddPriceBelow("ico_gold"),
            Complete = round.Sprite("Complete", "mark_used", 0, ButtonY, 72, 72),
        });
    }

    static CupRoundUI Last(Widget card)
    {
        var round = Round(card, 2, out var prize);
        var skip = Paid(round, "Skip", ButtonLook.Plain, number: 2);
        return round.Attach(new CupRoundUI
        {
            Round = 2,
            Prize = prize,
            PlayBtn = round.Button("Play", 0, ButtonY, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, RoundWidth),
            CashBtn = skip,
            SkipCash = skip.AddPriceBelow("ico_dia"),
        });
    }

    /// <summary>Names its round, with the price below.</summary>
    static Button Paid(Widget round, string name, ButtonLook look, int number)
    {
        var play = round.Button(name, 0, ButtonY, look, size: ButtonSize.L, width: RoundWidth);
        play.Caption.Show(SysMessageType.Tournament_Round, number);
        return play;
    }

    static Widget Round(Widget card, int number, out Label prize)
    {
        var round = card.Group($"Round{number}", (number - 1.5f) * (RoundWidth + 14), RoundY);
        var line = round.Group("Line", 0, 0, RoundWidth - 20, 44);
        line.Attach(new LineUp { Gap = 8 });
        line.Sprite("Cup", "q_win", 0, 0, 38, 38);
        prize = line.Label("Prize", 0, 0, 0, Style.Heavy(28, Palette.Ink));
        return round;
    }
}
