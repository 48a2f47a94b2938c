using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>A new player's progress through the tutorial. Each step is completed by a certain action.</summary>
static class TutorialService
{
    public static void Register(RequestRouter routes) => routes.On<IncreaseTutorialStepReq>(CompleteStep);

    /// <summary>
    /// Advances the tutorial by one step, if the server and the game agree that <paramref name="step"/> is the last completed
    /// step. Returns whether the tutorial has advanced.
    /// </summary>
    /// <param name="reportedStep">The last completed step according to the game, or 0 outside the tutorial.</param>
    public static bool Advance(RequestContext context, TutorialStepServer step, int reportedStep)
    {
        if (context.Account.Tutorial != step || reportedStep != (int)step)
            return false;
        context.Account.Tutorial++;
        return true;
    }

    /// <summary>Ends the tutorial for players who have already played duels.</summary>
    public static void SkipForExperienced(Account account)
    {
        if (account.Profile.Duels > 0 && account.Tutorial < TutorialStepServer.AssignRookieEnd)
            account.Tutorial = TutorialStepServer.AssignRookieEnd;
    }

    /// <summary>
    /// For the tutorial, gives the player a better batter than the current one, unless the player already owns a better one.
    /// </summary>
    public static List<ItemData> GiveBatter(RequestContext context)
    {
        var collection = context.Account.Collection;
        if (collection.Cards.Exists(card => card is { Type: CardType.Batter, IsUsable: true } && IsBetter(card.Id)))
            return [];
        var better = context.Tables.BatterBasicTable.Container.Values.OfType<BatterBasic>()
            .Where(card => card.Enable && IsBetter(card.BatterBasicId)).MinBy(static card => card.GradeType);
        return better is null ? [] : ItemGranter.Give(
            context, WalletChangeReason.Box,
            [new() { ItemType = ItemKind.Batter, BesBasicId = better.BatterBasicId, Count = 1 }]);

        bool IsBetter(int id) => context.Tables.BatterTable.Get(id, 1) is { } other
            && context.Tables.BatterTable.Get(collection.Batter, 1) is { } own
            && other.BatterAbilityPower > own.BatterAbilityPower && other.BatterAbilityImpact > own.BatterAbilityImpact
            && other.BatterAbilityContact > own.BatterAbilityContact;
    }

    static ProtocolRes CompleteStep(RequestContext context, IncreaseTutorialStepReq request)
    {
        var isPractised = Advance(context, TutorialStepServer.BatterCardUseEnd, request.CurrentTutorialStep);
        if (!isPractised && !Advance(context, TutorialStepServer.UnlockRewardBoxEnd, request.CurrentTutorialStep)
            && !context.Account.Boxes.Held.Exists(static box => box.OpensAt is null))
        {
            // The player has no box left to unlock, so skip the tutorial's step in which a box is unlocked.
            Advance(context, TutorialStepServer.InGamePlayEnd, request.CurrentTutorialStep);
        }
        var prize = isPractised ? GivePrize(context) : FindPrize(context, request.CurrentTutorialStep);
        return new IncreaseTutorialStepRes
        {
            TutorialStep = (int)context.Account.Tutorial,
            RewardBox = prize is null ? null : RewardBoxService.Describe(context, prize),
        };
    }

    /// <summary>Returns the practice match's reward box if the player already has it, to answer a repeated request.</summary>
    static OwnedRewardBox? FindPrize(RequestContext context, int reportedStep) =>
        reportedStep == (int)TutorialStepServer.BatterCardUseEnd && context.Account.Tutorial == TutorialStepServer.InGamePlayEnd
            ? context.Account.Boxes.Held.Find(static box => box.OpensAt is null)
            : null;

    /// <summary>Adds the reward box for the first practice match.</summary>
    static OwnedRewardBox? GivePrize(RequestContext context) =>
        RewardBoxService.Add(
            context, RewardBoxService.GetBoxId(context, RewardBoxType.Silver_Box, RewardBoxOccasion.General),
            ParkProgression.GetLastParkId(context));
}
