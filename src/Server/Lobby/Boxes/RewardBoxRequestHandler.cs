using Swingvale;
using SwingvaleGame;

namespace Server;

static class RewardBoxRequestHandler
{
    public static void Register(RequestRouter routes)
    {
        routes.On<RewardBoxUnlockReq>(Unlock);
        routes.On<RewardBoxOpenReq>(Open);
        routes.On<RewardBoxOpenCashReq>(OpenForGems);
        routes.On<WinBoxOpenReq>(OpenWinBox);
    }

    /// <summary>Starts a box's countdown. Only one box can have a running countdown.</summary>
    static ProtocolRes Unlock(RequestContext context, RewardBoxUnlockReq request)
    {
        if (RewardBoxService.Find(context, request.RewardBoxSeq) is not { } box)
            return RefuseMissing(context, request.RewardBoxSeq);
        if (box.OpensAt is null)
        {
            if (context.Account.Boxes.Held.Exists(other => other.OpensAt > context.Now))
                return RequestRouter.Refuse(Result.RewardBoxCoolTime);
            box.OpensAt = context.Now + RewardBoxService.GetRemainingTime(context, box);
        }
        if (TutorialService.Advance(context, TutorialStepServer.InGamePlayEnd, request.CurrentTutorialStep))
            box.OpensAt = context.Now; // the tutorial's box can be opened at once
        return new RewardBoxUnlockRes { TutorialStep = (int)context.Account.Tutorial };
    }

    static ProtocolRes Open(RequestContext context, RewardBoxOpenReq request)
    {
        if (RewardBoxService.Find(context, request.RewardBoxSeq) is not { } box)
            return RefuseMissing(context, request.RewardBoxSeq);
        if (box.OpensAt is not { } opensAt)
            return RequestRouter.Refuse(Result.RewardBoxLocked);
        if (opensAt > context.Now)
            return RequestRouter.Refuse(Result.RewardBoxCoolTime);
        var isTutorial = TutorialService.Advance(context, TutorialStepServer.NickNameChangeEnd, request.CurrentTutorialStep);
        var found = RemoveAndOpen(context, box);
        if (isTutorial)
            found.AddRange(TutorialService.GiveBatter(context));
        return context.WithItems(new RewardBoxOpenRes { TutorialStep = (int)context.Account.Tutorial }, found);
    }

    static ProtocolRes OpenForGems(RequestContext context, RewardBoxOpenCashReq request)
    {
        if (RewardBoxService.Find(context, request.RewardBoxSeq) is not { } box)
            return RefuseMissing(context, request.RewardBoxSeq);
        var price = BoxOpeningPriceCalculator.GetOpenPrice(
            context.Tables.RewardBasicTable.Item(box.BoxId)!, RewardBoxService.GetRemainingTime(context, box));
        if (!context.Wallet.Pay(WalletChangeReason.BoxOpening, cash: price))
            return RequestRouter.Refuse(Result.RewardBoxOpenInsufficientCash);
        if (box.OpensAt > context.Now)
            context.Account.Boxes.ClockStopped = context.Now;
        return context.WithItems(new RewardBoxOpenCashRes(), RemoveAndOpen(context, box));
    }

    static ProtocolRes OpenWinBox(RequestContext context, WinBoxOpenReq request)
    {
        var box = context.Account.Boxes.WinBox;
        box.Renew(context.Now);
        if (box.Stars < DuelWinBoxLimits.StarsPerBox || box.Left < 1)
            return RequestRouter.Refuse(Result.BattleStarInsufficient);
        box.Stars = 0;
        box.Opened++;
        QuestService.Count(context, QuestType.BattleMatchStarBoxOpen);
        var contents = RewardBoxContents.Draw(
            context, RewardBoxService.GetBoxId(context, RewardBoxType.Star_Box, RewardBoxOccasion.Wins),
            ParkProgression.GetLastParkId(context));
        return context.WithItems(
            new WinBoxOpenRes
            {
                WinBoxStarCount = box.Stars,
                WinBoxRemainCount = box.Left,
                WinBoxRemainTime = context.Until(box.PeriodEnd),
            },
            contents.Open(context));
    }

    /// <summary>Refuses a request for a box that the player doesn't have.</summary>
    static ErrorRes RefuseMissing(RequestContext context, long seq) => RequestRouter.Refuse(
        seq > 0 && seq <= context.Account.Boxes.LastSeq ? Result.RewardBoxAlreadyOpened : Result.RewardBoxNotExists);

    static List<ItemData> RemoveAndOpen(RequestContext context, OwnedRewardBox box)
    {
        context.Account.Boxes.Held.Remove(box);
        return box.Contents.Open(context);
    }
}
