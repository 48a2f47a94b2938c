using SwingvaleGame;

namespace Server;

/// <summary>The way of a new player through the lobby. Each step waits for one thing that he does.</summary>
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

    /// <summary>Who has played duels needs no lessons, whatever he has left out.</summary>
    public static void PassVeteran(Account account)
    {
        if (account.Profile.Duels > 0 && account.Tutorial < TutorialStepServer.AssignRookieEnd)
            account.Tutorial = TutorialStepServer.AssignRookieEnd;
    }

    static ProtocolRes GoOn(Visit visit, IncreaseTutorialStepReq request)
    {
        var isPractised = Advance(visit, TutorialStepServer.BatterCardUseEnd, request.CurrentTutorialStep);
        if (!isPractised)
            Advance(visit, TutorialStepServer.UnlockRewardBoxEnd, request.CurrentTutorialStep);
        var prize = isPractised ? GivePrize(visit) : null;
        return new IncreaseTutorialStepRes
        {
            TutorialStep = (int)visit.Account.Tutorial,
            RewardBox = prize is null ? null : Boxes.Describe(visit, prize),
        };
    }

    /// <summary>For the first practice comes the plainest box that one wins.</summary>
    static HeldBox? GivePrize(Visit visit) =>
        Boxes.Add(visit, Boxes.IdOf(visit, RewardBoxType.Silver_Box, BoxPlace.Shelf), ParkRules.Farthest(visit));
}
