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

    public static TournamentItemUI Build(SceneObject row, TournamentType type)
    {
        var isMasters = type == TournamentType.Master;
        var place = row.Group($"{type}", 0, 0, Width, Height);
        var card = place.Frame("Back", 0, 0, Width, Height, hasSeam: false);
        var high = isMasters ? 204 : 240;
        var window = card.ParkWindow("Window", 0, 266 - high / 2, Inner, high);
        var view = (Widget)window.Owner;
        var pile = isMasters ? 116 : 136;
        var cup = view.Picture("Cup", -112, 16, isMasters ? 188 : 222);
        view.Picture("Pile", 100, 33, pile).SetPicture("Texture/ShopThumnail/Thu_Gold2");
        return place.Attach(new TournamentItemUI
        {
            TournamentType = type,
            Window = window,
            Cup = cup,
            WinningPrize = view.Label("Prize", 100, 33 - pile * 0.42f, 212, Style.Title with { Size = 54, SmallestShare = 0.5f }),
            Ribbon = view.CupRibbon(8 - high / 2, 340, 58),
            Track = CupTrackLayout.Build(card, isMasters ? -24 : -74, isMasters),
            Rounds = isMasters ? [First(card), Last(card)] : [Only(card)],
        });
    }

    static CupRoundUI Only(Widget card)
    {
        var play = card.Button("Play", 0, -208, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, 400);
        return play.Attach(new CupRoundUI { Round = 1, PlayBtn = play, Price = play.AddPrice("ico_gold") });
    }

    static CupRoundUI First(Widget card)
    {
        var half = Half(card, -113, 1, out var prize);
        return half.Attach(new CupRoundUI
        {
            Round = 1,
            Prize = prize,
            PlayBtn = Priced(half, "Play", ButtonLook.Main, "ico_gold", out var price),
            Price = price,
            Complete = half.Sprite("Complete", "mark_used", 0, -24, 64, 64),
        });
    }

    static CupRoundUI Last(Widget card)
    {
        var half = Half(card, 113, 2, out var prize);
        var play = half.Button("Play", 0, -26, ButtonLook.Main, SysMessageType.Common_Play, width: 188);
        return half.Attach(new CupRoundUI
        {
            Round = 2,
            Prize = prize,
            PlayBtn = play,
            CashBtn = Priced(half, "Skip", ButtonLook.Plain, "ico_dia", out var gems),
            SkipCash = gems,
        });
    }

    static Widget Half(Widget card, float x, int number, out Label prize)
    {
        var half = card.Frame($"Round{number}", x, -172, 216, 150, "white", hasSeam: false);
        var head = half.Group("Head", 0, 42, 192, 34);
        head.Attach(new LineUp { Gap = 7 });
        head.Sprite("Number", "level_disc", 0, 0, 36, 36).Label("Figure", 0, 0, 30, Style.Heavy(18, Palette.Ink), $"{number}");
        head.Sprite("Coin", "ico_gold", 0, 0, 34, 34);
        prize = head.Label("Prize", 0, 0, 0, Style.Heavy(24, Palette.RivalShade));
        return half;
    }

    /// <summary>A button that shows only what it costs.</summary>
    static Button Priced(Widget half, string name, ButtonLook look, string icon, out Label price)
    {
        var button = half.Button(name, 0, -26, look, width: 188);
        button.Caption.Hide();
        var row = button.Content.Group("Row", 0, 0, 160, 60);
        row.Attach(new LineUp { Gap = 8 });
        row.Sprite("Coin", icon, 0, 0, 44, 44);
        price = row.Label("Price", 0, 0, 0, look == ButtonLook.Main ? Style.ButtonM : Style.ButtonInkM);
        return button;
    }
}
