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

    /// <summary>The masters' rounds, one under the other, and their buttons right of name and prize.</summary>
    const float FirstY = -106, LastY = -212, ButtonX = 100, ButtonWidth = 230;

    public static TournamentItemUI Build(SceneObject row, TournamentType type)
    {
        var isMasters = type == TournamentType.Master;
        var place = row.Group($"{type}", 0, 0, Width, Height);
        var card = place.Frame("Back", 0, 0, Width, Height, hasSeam: false);
        var high = isMasters ? 176 : 240;
        var window = card.ParkWindow("Window", 0, 266 - high / 2, Inner, high);
        var view = (Widget)window.Owner;
        var pile = isMasters ? 100 : 136;
        var cup = view.Picture("Cup", -112, 16, isMasters ? 164 : 222);
        view.Picture("Pile", 100, 33, pile).SetPicture("Texture/ShopThumnail/Thu_Gold2");
        return place.Attach(new TournamentItemUI
        {
            TournamentType = type,
            Window = window,
            Cup = cup,
            WinningPrize = view.Label("Prize", 100, 33 - pile * 0.42f, 212, Style.Title with { Size = 54, SmallestShare = 0.5f }),
            Ribbon = view.CupRibbon(8 - high / 2, 340, 58),
            Track = CupTrackLayout.Build(card, isMasters ? 10 : -74, isMasters),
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
        card.Sprite("Then", "round_sun", ButtonX, (FirstY + LastY) / 2, 40, 40).Sprite("Sign", "sign_down", 0, 1, 24, 24);
        return rounds;
    }

    static CupRoundUI First(Widget card)
    {
        var row = Row(card, FirstY, 1, out var prize);
        var play = row.Button("Play", ButtonX, 2, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.M, ButtonWidth);
        return row.Attach(new CupRoundUI
        {
            Round = 1,
            Prize = prize,
            PlayBtn = play,
            Price = play.AddPrice("ico_gold"),
            Complete = row.Sprite("Complete", "mark_used", ButtonX, 2, 64, 64),
        });
    }

    static CupRoundUI Last(Widget card)
    {
        var row = Row(card, LastY, 2, out var prize);
        var skip = row.Button("Skip", ButtonX, 2, ButtonLook.Plain, width: ButtonWidth);
        var price = skip.Content.Group("Row", 0, 0, ButtonWidth - 20, 60);
        price.Attach(new LineUp { Gap = 8 });
        price.Sprite("Coin", "ico_dia", 0, 0, 44, 44);
        return row.Attach(new CupRoundUI
        {
            Round = 2,
            Prize = prize,
            PlayBtn = row.Button("Play", ButtonX, 2, ButtonLook.Main, SysMessageType.Common_Play, width: ButtonWidth),
            CashBtn = skip,
            SkipCash = price.Label("Price", 0, 0, 0, Style.ButtonInkM),
        });
    }

    static Widget Row(Widget card, float y, int number, out Label prize)
    {
        const float left = 18 - Inner / 2;
        var row = card.Group($"Round{number}", 0, y);
        row.Label("Name", left, 21, 170, Style.Heavy(20, Palette.RivalShade), "", TextAlign.Left)
            .Show(SysMessageType.Tournament_Round, number);
        row.Sprite("Coin", "ico_gold", left + 18, -17, 38, 38);
        prize = row.Label("Prize", left + 42, -17, 132, Style.Heavy(26, Palette.Ink), "", TextAlign.Left);
        return row;
    }
}
