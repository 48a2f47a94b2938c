using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>Situations in which players choose cards and balls for a match, or use up their balls.</summary>
public sealed partial class InterruptionTest
{
    public enum MatchOption { Batter, Equipment, Skill, BestEquipment, Ball }

    const int RubberBall = 300002;

    /// <summary>When the match last displayed the correct number of the player's balls, in seconds.</summary>
    double miscountedSince;

    [SetupStep]
    void WhileChoosing(MatchOption choice, TransactionStage stage)
    {
        StartOnLastEvening();
        Player.Collect(new(1));
        GoTo(LobbyPage.Card);
        Await(PrepareChoice(choice), stage);
    }

    static Func<Button?> PrepareChoice(MatchOption choice)
    {
        switch (choice)
        {
            case MatchOption.BestEquipment:
                return static () => Page<LobbyCardUI>(LobbyPage.Card)?.EquipBestButton;
            case MatchOption.Ball:
                BallItemBasicPopupUI.Open(User.BallItems.First(
                    static ball => ball.TotalCount > 0 && ball.Id != User.CurrentBallItemId));
                return static () => Popup<BallItemBasicPopupUI>()?.BtnSelect;
            default:
                var type = choice switch
                {
                    MatchOption.Batter => CardType.Batter,
                    MatchOption.Equipment => CardType.Equipment,
                    _ => CardType.Skill,
                };
                LobbyCardInfoPopupUI.Open(User.AllCards.First(
                    card => card.CardType == type && !card.Lock && !card.GetUsing(User.GetCurrentBatterCard())));
                return static () => Popup<LobbyCardInfoPopupUI>()?.SelectedCard.BtnUsing;
        }
    }

    /// <summary>Starts a match with two special balls. After them, the game continues with the standard ball.</summary>
    [SetupStep]
    bool WithLastBalls(GameMode mode, MatchStage stage)
    {
        if (mode is not (GameMode.PVP or GameMode.Tournament or GameMode.BattleRoyale))
            return false;
        EnterLobby();
        Player.SetBallCount(RubberBall, 2);
        Player.Ask(new ConsumableEquipReq { ItemType = ItemKind.Ball, BasicId = RubberBall });
        Player.AfterFrame = CompareBalls;
        Begin(mode);
        return PlayUntil(stage);
    }

    /// <summary>Checks the number of balls on the display, which is updated after each turn.</summary>
    void CompareBalls()
    {
        const int longestTurn = 30;
        if (Play is not { Playing: true } || Get<UIBallItem>() is not { Owner.IsActiveInTree: true } picker)
            return;
        var (shown, due) = (picker.BallNumLb.Text, UIBallItem.FormatCount(User.BallItems.Find(Match.NextBallId)!));
        if (shown == due)
            miscountedSince = App.Time.RealNow;
        if (App.Time.RealNow < miscountedSince + longestTurn)
            return;
        AddFault($"{shown} balls are shown where there are {due}");
        miscountedSince = double.MaxValue;
    }
}
