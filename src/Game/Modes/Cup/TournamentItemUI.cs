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

    /// <summary>Of the buttons of a cup with two rounds.</summary>
    const float ButtonWidth = 210, ButtonY = -14;

    public static TournamentItemUI Build(SceneObject row, TournamentType type)
    {
        const float high = 240;
        var place = row.Group($"{type}", 0, 0, Width, Height);
        var card = place.Frame("Back", 0, 0, Width, Height, hasSeam: false);
        var window = card.ParkWindow("Window", 0, 266 - high / 2, Inner, high);
        var view = (Widget)window.Owner;
        var cup = view.Picture("Cup", -112, 16, 222);
        view.Picture("Pile", 100, 33, 136).SetPicture("Texture/ShopThumnail/Thu_Gold2");
        return place.Attach(new TournamentItemUI
        {
            TournamentType = type,
            Window = window,
            Cup = cup,
            WinningPrize = view.Label("Prize", 100, -24, 212, Style.Title with { Size = 54, SmallestShare = 0.5f }),
            Ribbon = view.CupRibbon(8 - high / 2, 340, 58),
            Track = CupTrackLayout.Build(card, -73),
            Rounds = type == TournamentType.Master ? [First(card), Last(card)] : [Only(card)],
        });
    }

    static CupRoundUI Only(Widget card)
    {
        var play = card.Button("Play", 0, -208, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, 400);
        return play.Attach(new CupRoundUI { Round = 1, PlayBtn = play, Price = play.AddPrice("ico_gold") });
    }

    static CupRoundUI First(Widget card)
    {
        var half = Half(card, -112, 1, out var prize);
        var play = half.Button("Play", 0, ButtonY, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.S, ButtonWidth);
        return half.Attach(new CupRoundUI
        {
            Round = 1,
            Prize = prize,
            PlayBtn = play,
            Price = play.AddPrice("ico_gold"),
            Complete = half.Sprite("Complete", "mark_used", 0, ButtonY, 56, 56),
        });
    }

    static CupRoundUI Last(Widget card)
    {
        var half = Half(card, 112, 2, out var prize);
        var skip = half.Button("Skip", 0, ButtonY, ButtonLook.Plain, SysMessageType.Common_Play, ButtonSize.S, ButtonWidth);
        return half.Attach(new CupRoundUI
        {
            Round = 2,
            Prize = prize,
            PlayBtn = half.Button(
                "Play", 0, ButtonY, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.S, ButtonWidth),
            CashBtn = skip,
            SkipCash = skip.AddPrice("ico_dia"),
        });
    }

    static Widget Half(Widget card, float x, int number, out Label prize)
    {
        var half = card.Group($"Round{number}", x, -203);
        var head = half.Group("Head", 0, 41, 200, 30);
        head.Attach(new LineUp { Gap = 7 });
        head.Label("Number", 0, 0, 0, Style.Heavy(19, Palette.Ink)).Show(SysMessageType.Tournament_Round, number);
        head.Sprite("Coin", "ico_gold", 0, 0, 28, 28);
        prize = head.Label("Prize", 0, 0, 0, Style.Heavy(20, Palette.RivalShade));
        return half;
    }
}
