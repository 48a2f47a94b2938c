using Engine;
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>The card of a cup, with its prize, the player's wins and the play buttons.</summary>
public sealed class TournamentItemUI : Component
{
    bool hasTicket;

    public required TournamentType TournamentType { get; init; }
    public required CroppedPicture ParkPicture { get; init; }
    public required Image Cup { get; init; }
    public required CupNameRibbon Ribbon { get; init; }
    public required Label WinningPrize { get; init; }

    /// <summary>The tooltip with the prize of each round, for cups with two rounds.</summary>
    public TooltipButtonUI? PrizeTooltip { get; init; }

    public required CupWinProgress Progress { get; init; }

    public required CupRoundButton[] Rounds { get; init; }

    /// <summary>The buttons for a cup with two rounds, or <c>null</c> if there is only one round.</summary>
    public Widget? RoundButtons { get; init; }

    /// <summary>
    /// For cups with two rounds, the button that is shown while the card is at the side. A click moves the card to the middle,
    /// where the buttons for the rounds appear.
    /// </summary>
    public Button? SideCardButton { get; init; }

    /// <summary>The ballpark of the cup's first round, or of the second round if the player has a ticket for it.</summary>
    public BaseballStadium Park => CupWidgetExtensions.GetPark(TournamentType, hasTicket ? 2 : 1);

    public bool IsInMiddle
    {
        set
        {
            RoundButtons?.SetActive(value);
            PrizeTooltip?.Owner.SetActive(value);
            SideCardButton?.SetActive(!value);
        }
    }

    public void Setting(TournamentInfo info)
    {
        hasTicket = info.Round2Ticket;
        ParkPicture.Show(Park.Picture);
        Cup.SetPicture(CupWidgetExtensions.GetPicture(TournamentType));
        Ribbon.Show(TournamentType);
        WinningPrize.Show(info.WinningPrize + info.WinningPrize2);
        PrizeTooltip?.SetTooltip(string.Join('\n', Rounds.Select(
            round => $"{TextOf(SysMessageType.Tournament_Round, round.Round)}: {round.GetPrize(info):n0}")));
        Progress.Setting(info);
        foreach (var round in Rounds)
            round.Setting(info);
        SideCardButton?.ShowPrice(info.Round2Ticket ? null : info.EntryFee);
    }
}

/// <summary>The button that starts a round of a cup, with its price.</summary>
public sealed class CupRoundButton : Component
{
    public required int Round { get; init; }
    public required Button PlayBtn { get; init; }

    /// <summary>The entry fee in gold, or <c>null</c> for the second round, which needs a ticket or gems.</summary>
    public Label? Price { get; init; }

    /// <summary>The button that skips the first round for gems.</summary>
    public Button? GemsButton { get; init; }

    public Label? SkipCash { get; init; }

    /// <summary>The note that the player has won the first round.</summary>
    public Widget? Complete { get; init; }

    public void Setting(TournamentInfo info)
    {
        Price?.Show(info.EntryFee);
        SkipCash?.Show(info.Round1SkipCash, "0");
        Complete?.SetActive(info.Round2Ticket);
        PlayBtn.SetActive(Round == 1 ? Complete is null || !info.Round2Ticket : info.Round2Ticket);
        GemsButton?.SetActive(!info.Round2Ticket);
    }

    public long GetPrize(TournamentInfo info) => Round == 1 ? info.WinningPrize : info.WinningPrize2;
}

static class TournamentItemLayout
{
    public const float Width = 472, Height = 560;
    const float Inner = 442, PlayY = -208;

    const float PairX = 112, PairWidth = 208;

    /// <summary>Position and width of the play button, and of the smaller button that skips the first round for gems.</summary>
    const float FirstX = -88, FirstWidth = 252, SkipX = 132, SkipWidth = 164;

    /// <summary>Vertical positions of a button's two lines of text, and the scale of the lower line.</summary>
    const float UpperLine = 26, LowerLine = -17, LowerShare = 0.66f;

    public static TournamentItemUI Build(SceneObject row, TournamentType type)
    {
        const float high = 240;
        var isMasters = type == TournamentType.Master;
        var item = row.Group($"{type}", 0, 0, Width, Height);
        var card = item.Frame("Back", 0, 0, Width, Height, hasSeam: false);
        var window = card.CroppedPicture("Window", 0, 266 - (high / 2), Inner, high);
        var view = window.Widget;
        var cup = view.Picture("Cup", -112, 16, high - 18);
        var tile = card.Frame("Tile", 0, 170 - high, Inner - 12, 112, "white", hasSeam: false);
        var choice = isMasters ? card.Group("Choice") : null;
        return item.Attach(new TournamentItemUI
        {
            TournamentType = type,
            ParkPicture = window,
            Cup = cup,
            WinningPrize = view.CardPrize(-28, 236),
            Ribbon = view.CupRibbon(8 - (high / 2), 340, 58),
            PrizeTooltip = isMasters
                ? view.RoundButton("Shares", 192, (high / 2) - 62, "cream", "sign_question", 40).Tooltip(0, 24)
                : null,
            Progress = CupWinProgressLayout.Build(tile),
            Rounds = choice is null ? [SingleRound(card)] : TwoRounds(choice),
            RoundButtons = choice,
            SideCardButton = isMasters ? Play(card, out _) : null,
        });
    }

    static CupRoundButton SingleRound(Widget card)
    {
        var play = Play(card, out var price);
        return play.Attach(new CupRoundButton { Round = 1, PlayBtn = play, Price = price });
    }

    static Button Play(Widget card, out Label price)
    {
        var play = card.Button("Play", 0, PlayY, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, 400);
        price = play.AddPrice("ico_gold");
        return play;
    }

    /// <summary>Builds the buttons for a cup with two rounds.</summary>
    static CupRoundButton[] TwoRounds(Widget card)
    {
        var first = card.Button("First", FirstX, PlayY, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, FirstWidth);
        var fee = PriceBelow(first, "ico_gold", 0.62f);
        var skip = card.Button(
            "Skip", SkipX, PlayY, ButtonLook.Confirm, SysMessageType.Tournament_SkipRound, ButtonSize.L, SkipWidth);
        var gems = PriceBelow(skip, "ico_dia", 0.38f);
        var last = card.Button("Last", PairX, PlayY, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, PairWidth);
        PlaceLine(last.Caption, LowerLine, LowerShare, PairWidth);
        NameRound(last.Content, 2, Style.Outlined(22));
        var won = card.SmallPanel("Won", -PairX, PlayY, PairWidth, 92, "cream");
        won.Sprite("Tick", "mark_used", 0, LowerLine, 42, 42);
        NameRound(won, 1, Style.Label);
        return
        [
            first.Attach(new CupRoundButton { Round = 1, PlayBtn = first, Price = fee, Complete = won }),
            last.Attach(new CupRoundButton { Round = 2, PlayBtn = last, GemsButton = skip, SkipCash = gems }),
        ];
    }

    /// <summary>Adds a price to a button, below the button's caption.</summary>
    /// <param name="share">The scale of the caption.</param>
    static Label PriceBelow(Button button, string coin, float share)
    {
        var price = button.AddPrice(coin, gap: 12);
        PlaceLine((Widget)price.Parent!, LowerLine, LowerShare, button.Width);
        button.Content.AddChild(button.Caption);
        PlaceLine(button.Caption, UpperLine, share, button.Width);
        return price;
    }

    /// <summary>Places a text or a price on one of a button's two lines.</summary>
    /// <param name="share">The scale of the text or price.</param>
    static void PlaceLine(Widget line, float y, float share, float width)
    {
        (line.LocalPosition, line.LocalScale) = (new(0, y, 0), new(share));
        line.Width = (width - 26) / share;
    }

    static void NameRound(Widget button, int round, TextStyle style) =>
        button.Label("Round", 0, UpperLine, PairWidth - 30, style).Show(SysMessageType.Tournament_Round, round);
}
