using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>A new player's progress through the tutorial. Each step is completed by a certain action.</summary>
static class Tutorial
{
    public static void Register(Routes routes) => routes.On<IncreaseTutorialStepReq>(GoOn);

    /// <summary>Completes a tutorial step, if both the account and the game are at this step.</summary>
    /// <param name="said">The step reported by the game, or 0 if the game isn't waiting for one.</param>
    public static bool Advance(RequestContext visit, TutorialStepServer step, int said)
    {
        if (visit.Account.Tutorial != step || said != (int)step)
            return false;
        visit.Account.Tutorial++;
        return true;
    }

    /// <summary>Ends the tutorial for players who have already played duels.</summary>
    public static void SkipForExperienced(Account account)
    {
        if (account.Profile.Duels > 0 && account.Tutorial < TutorialStepServer.AssignRookieEnd)
            account.Tutorial = TutorialStepServer.AssignRookieEnd;
    }

    /// <summary>
    /// Gives the player a batter who is better in every ability, unless they own one. In the next step of the
    /// tutorial, they select this batter.
    /// </summary>
    public static List<ItemData> GiveBatter(RequestContext visit)
    {
        var collection = visit.Account.Collection;
        if (collection.Cards.Exists(card => card is { Type: CardType.Batter, IsUsable: true } && IsBetter(card.Id)))
            return [];
        var better = visit.Tables.BatterBasicTable.Container.Values.OfType<BatterBasic>()
            .Where(card => card.Enable && IsBetter(card.BatterBasicId)).MinBy(static card => card.GradeType);
        return better is null ? [] : Grants.Give( // null if the player already uses the best one
            visit, Reason.Box, [new() { ItemType = ItemKind.Batter, BesBasicId = better.BatterBasicId, Count = 1 }]);

        bool IsBetter(int id) => visit.Tables.BatterTable.Get(id, 1) is { } other
            && visit.Tables.BatterTable.Get(collection.Batter, 1) is { } own
            && other.BatterAbilityPower > own.BatterAbilityPower && other.BatterAbilityImpact > own.BatterAbilityImpact
            && other.BatterAbilityContact > own.BatterAbilityContact;
    }

    static ProtocolRes GoOn(RequestContext visit, IncreaseTutorialStepReq request)
    {
        var isPractised = Advance(visit, TutorialStepServer.BatterCardUseEnd, request.CurrentTutorialStep);
        if (!isPractised && !Advance(visit, TutorialStepServer.UnlockRewardBoxEnd, request.CurrentTutorialStep)
            && !visit.Account.Boxes.Held.Exists(static box => box.OpensAt is null))
        {
            // There is no box left to unlock, so skip this step.
            Advance(visit, TutorialStepServer.InGamePlayEnd, request.CurrentTutorialStep);
        }
        var prize = isPractised ? GivePrize(visit) : FindPrize(visit, request.CurrentTutorialStep);
        return new IncreaseTutorialStepRes
        {
            TutorialStep = (int)visit.Account.Tutorial,
            RewardBox = prize is null ? null : Boxes.Describe(visit, prize),
        };
    }

    /// <summary>
    /// Returns the reward for the practice match again if the game repeats its report, because the first response was lost.
    /// </summary>
    static HeldBox? FindPrize(RequestContext visit, int said) =>
        said == (int)TutorialStepServer.BatterCardUseEnd && visit.Account.Tutorial == TutorialStepServer.InGamePlayEnd
            ? visit.Account.Boxes.Held.Find(static box => box.OpensAt is null)
            : null;

    /// <summary>Adds the reward for the first practice match, which is the simplest box.</summary>
    static HeldBox? GivePrize(RequestContext visit) =>
        Boxes.Add(visit, Boxes.IdOf(visit, RewardBoxType.Silver_Box, BoxSource.Shelf), ParkRules.Farthest(visit));
}
