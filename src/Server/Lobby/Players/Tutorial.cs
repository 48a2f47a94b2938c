using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>The way of a new player through the lobby. Each step waits for one thing that they do.</summary>
static class Tutorial
{
    public static void Register(Routes routes) => routes.On<IncreaseTutorialStepReq>(GoOn);

    /// <summary>Goes one step on, if the player is at that step and the game says that it waits for this.</summary>
    /// <param name="said">The step that the game is at; 0 when it doesn't wait.</param>
    public static bool Advance(Visit visit, TutorialStepServer step, int said)
    {
        if (visit.Account.Tutorial != step || said != (int)step)
            return false;
        visit.Account.Tutorial++;
        return true;
    }

    /// <summary>Players who have played duels need no lessons, whatever they have left out.</summary>
    public static void PassVeteran(Account account)
    {
        if (account.Profile.Duels > 0 && account.Tutorial < TutorialStepServer.AssignRookieEnd)
            account.Tutorial = TutorialStepServer.AssignRookieEnd;
    }

    /// <summary>The next lesson is to choose a batter, so there has to be one who is better at everything.</summary>
    public static List<ItemData> GiveBatter(Visit visit)
    {
        var collection = visit.Account.Collection;
        if (collection.Cards.Exists(card => card is { Type: CardType.Batter, IsUsable: true } && IsBetter(card.Id)))
            return [];
        var better = visit.Tables.BatterBasicTable.Container.Values.OfType<BatterBasic>()
            .Where(card => card.Enable && IsBetter(card.BatterBasicId)).MinBy(static card => card.GradeType);
        return better is null ? [] : Grants.Give( // nobody is better than the best
            visit, Reason.Box, [new() { ItemType = ItemKind.Batter, BesBasicId = better.BatterBasicId, Count = 1 }]);

        bool IsBetter(int id) => visit.Tables.BatterTable.Get(id, 1) is { } other
            && visit.Tables.BatterTable.Get(collection.Batter, 1) is { } own
            && other.BatterAbilityPower > own.BatterAbilityPower && other.BatterAbilityImpact > own.BatterAbilityImpact
            && other.BatterAbilityContact > own.BatterAbilityContact;
    }

    static ProtocolRes GoOn(Visit visit, IncreaseTutorialStepReq request)
    {
        var isPractised = Advance(visit, TutorialStepServer.BatterCardUseEnd, request.CurrentTutorialStep);
        if (!isPractised && !Advance(visit, TutorialStepServer.UnlockRewardBoxEnd, request.CurrentTutorialStep)
            && !visit.Account.Boxes.Held.Exists(static box => box.OpensAt is null))
        {
            Advance(visit, TutorialStepServer.InGamePlayEnd, request.CurrentTutorialStep); // there is no box left to unlock
        }
        var prize = isPractised ? GivePrize(visit) : FindPrize(visit, request.CurrentTutorialStep);
        return new IncreaseTutorialStepRes
        {
            TutorialStep = (int)visit.Account.Tutorial,
            RewardBox = prize is null ? null : Boxes.Describe(visit, prize),
        };
    }

    /// <summary>A player whose game reports the practice again hasn't heard of the box that it brought.</summary>
    static HeldBox? FindPrize(Visit visit, int said) =>
        said == (int)TutorialStepServer.BatterCardUseEnd && visit.Account.Tutorial == TutorialStepServer.InGamePlayEnd
            ? visit.Account.Boxes.Held.Find(static box => box.OpensAt is null)
            : null;

    /// <summary>The first practice brings the plainest box that can be won.</summary>
    static HeldBox? GivePrize(Visit visit) =>
        Boxes.Add(visit, Boxes.IdOf(visit, RewardBoxType.Silver_Box, BoxPlace.Shelf), ParkRules.Farthest(visit));
}
