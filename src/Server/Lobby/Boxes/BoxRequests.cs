using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Handles requests to unlock and open reward boxes.</summary>
static class BoxRequests
{
    public static void Register(Routes routes)
    {
        routes.On<RewardBoxUnlockReq>(Unlock);
        routes.On<RewardBoxOpenReq>(Open);
        routes.On<RewardBoxOpenCashReq>(OpenForGems);
        routes.On<WinBoxOpenReq>(OpenWinBox);
    }

    /// <summary>Starts a box's countdown. Only one box can have a running countdown.</summary>
    static ProtocolRes Unlock(RequestContext visit, RewardBoxUnlockReq request)
    {
        if (Boxes.Find(visit, request.RewardBoxSeq) is not { } box)
            return Miss(visit, request.RewardBoxSeq);
        if (box.OpensAt is null)
        {
            if (visit.Account.Boxes.Held.Exists(other => other.OpensAt > visit.Now))
                return Routes.Refuse(Result.RewardBoxCoolTime);
            box.OpensAt = visit.Now + Boxes.Wait(visit, box);
        }
        if (Tutorial.Advance(visit, TutorialStepServer.InGamePlayEnd, request.CurrentTutorialStep))
            box.OpensAt = visit.Now; // in the tutorial, the box is ready at once
        return new RewardBoxUnlockRes { TutorialStep = (int)visit.Account.Tutorial };
    }

    static ProtocolRes Open(RequestContext visit, RewardBoxOpenReq request)
    {
        if (Boxes.Find(visit, request.RewardBoxSeq) is not { } box)
            return Miss(visit, request.RewardBoxSeq);
        if (box.OpensAt is not { } opensAt)
            return Routes.Refuse(Result.RewardBoxLocked);
        if (opensAt > visit.Now)
            return Routes.Refuse(Result.RewardBoxCoolTime);
        var isLesson = Tutorial.Advance(visit, TutorialStepServer.NickNameChangeEnd, request.CurrentTutorialStep);
        var found = TakeOut(visit, box);
        if (isLesson)
            found.AddRange(Tutorial.GiveBatter(visit));
        return visit.Granted(new RewardBoxOpenRes { TutorialStep = (int)visit.Account.Tutorial }, found);
    }

    static ProtocolRes OpenForGems(RequestContext visit, RewardBoxOpenCashReq request)
    {
        if (Boxes.Find(visit, request.RewardBoxSeq) is not { } box)
            return Miss(visit, request.RewardBoxSeq);
        var price = BoxPrices.OpenCash(visit.Tables.RewardBasicTable.Item(box.BoxId)!, Boxes.Wait(visit, box));
        if (!visit.Wallet.Pay(Reason.BoxOpening, cash: price))
            return Routes.Refuse(Result.RewardBoxOpenInsufficientCash);
        if (box.OpensAt > visit.Now)
            visit.Account.Boxes.ClockStopped = visit.Now;
        return visit.Granted(new RewardBoxOpenCashRes(), TakeOut(visit, box));
    }

    static ProtocolRes OpenWinBox(RequestContext visit, WinBoxOpenReq request)
    {
        var box = visit.Account.Boxes.WinBox;
        box.Renew(visit.Now);
        if (box.Stars < WinBoxLimits.Stars || box.Left < 1)
            return Routes.Refuse(Result.BattleStarInsufficient);
        box.Stars = 0;
        box.Opened++;
        Quests.Count(visit, QuestType.BattleMatchStarBoxOpen);
        var contents = BoxContents.Draw(
            visit, Boxes.IdOf(visit, RewardBoxType.Star_Box, BoxSource.Wins), ParkRules.Farthest(visit));
        return visit.Granted(
            new WinBoxOpenRes
            {
                WinBoxStarCount = box.Stars,
                WinBoxRemainCount = box.Left,
                WinBoxRemainTime = visit.Until(box.PeriodEnd),
            },
            contents.Open(visit));
    }

    /// <summary>
    /// Refuses a request for a box that the player doesn't have. Box numbers only increase, so a lower number belongs
    /// to a box that was opened before.
    /// </summary>
    static ErrorRes Miss(RequestContext visit, long seq) => Routes.Refuse(
        seq > 0 && seq <= visit.Account.Boxes.LastSeq ? Result.RewardBoxAlreadyOpened : Result.RewardBoxNotExists);

    static List<ItemData> TakeOut(RequestContext visit, HeldBox box)
    {
        visit.Account.Boxes.Held.Remove(box);
        return box.Contents.Open(visit);
    }
}
