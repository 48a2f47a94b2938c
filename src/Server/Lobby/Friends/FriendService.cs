using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>Handles friend invitations and the rewards for them.</summary>
static class FriendService
{
    const int MaxFriends = 100;

    /// <summary>Minimum and maximum number of hours until a simulated player accepts an invitation.</summary>
    const int MinHours = 2, MaxHours = 18;

    /// <summary>How far a simulated friend can be from the player in the world ranking, in ranks.</summary>
    const int RankRange = 3000;

    public static void Register(RequestRouter routes)
    {
        routes.On<FriendInviteReq>(Invite);
        routes.On<FriendAcceptReq>(
            (context, request) => new FriendAcceptRes { ErrorCode = Accept(context, request.InvitationToken) });
        routes.On<FriendInviteRewardInfoReq>(Show);
        routes.On<FriendInviteRewardGetReq>(TakeReward);
    }

    /// <summary>Returns the IDs of the player's friends, except for friends from external services.</summary>
    public static IEnumerable<long> GetFriends(RequestContext context)
    {
        AddNewFriends(context);
        return context.Account.InvitedBy == 0
            ? context.Account.Friends
            : context.Account.Friends.Append(context.Account.InvitedBy).Distinct();
    }

    /// <summary>Returns the players on these servers who belong to the given IDs of an external service.</summary>
    public static IEnumerable<long> FindExternalFriends(RequestContext context, IEnumerable<string> outsideIds) => outsideIds
        .OfType<string>().Take(MaxFriends).Select(id => context.Services.Store.FindBySignIn(new(AccountType.Facebook, id)))
        .OfType<long>().Where(suid => suid != context.Account.Suid);

    static ProtocolRes Invite(RequestContext context, FriendInviteReq request)
    {
        var account = context.Account;
        if (account.LastInvitation != context.Today && account.Friends.Count < MaxFriends)
        {
            account.LastInvitation = context.Today;
            account.Invitations.Add(context.Now.AddHours(MinHours + (context.Random.NextDouble() * (MaxHours - MinHours))));
        }
        return new FriendInviteRes { Url = FriendInviteLink.Create(account.Suid, account.Created) };
    }

    /// <summary>Adds the simulated players who have accepted an invitation since the last request.</summary>
    static void AddNewFriends(RequestContext context)
    {
        var account = context.Account;
        var arrived = account.Invitations.RemoveAll(time => time <= context.Now);
        if (arrived == 0)
            return;
        var world = context.SimulatedPlayers.GetRanking(context.Today);
        var place = world.RankFor(account.Parks.AllTrophies);
        while (arrived > 0)
        {
            var friend = SimulatedPlayers.SuidOf(
                world.PlayerAt(Math.Clamp(place + context.Random.Next(-RankRange, RankRange), 1, SimulatedPlayers.Population)));
            if (account.Friends.Contains(friend))
                continue;
            account.Friends.Add(friend);
            arrived--;
        }
    }

    static Result Accept(RequestContext context, string? token)
    {
        if (FriendInviteLink.GetSenderId(token) is not { } senderId)
            return Result.FriendAddingFail;
        if (context.FindForUpdate(senderId) is not { } sender || !FriendInviteLink.MatchesAccount(token, sender.Created))
            return Result.UserNotExist; // the sender's account is on another server
        if (senderId == context.Account.Suid)
            return Result.FriendAddingFail;
        if (GetFriends(context).Contains(senderId))
            return Result.OK;
        if (context.Account.Friends.Count >= MaxFriends)
            return Result.MyFriendMax;
        if (!sender.Friends.Contains(context.Account.Suid))
        {
            if (sender.Friends.Count >= MaxFriends)
                return Result.OtherFriendMax;
            sender.Friends.Add(context.Account.Suid);
        }

        if (context.Account.InvitedBy == 0)
            context.Account.InvitedBy = senderId;
        else
            context.Account.Friends.Add(senderId); // InvitedBy can only store one friend, and already does
        return Result.OK;
    }

    static ProtocolRes Show(RequestContext context, FriendInviteRewardInfoReq request)
    {
        AddNewFriends(context);
        return new FriendInviteRewardInfoRes
        {
            InviteCount = context.Account.Friends.Count,
            Rewards = [.. context.ServerTables.FriendCountRewards.Container.Select(step => new FriendInviteReward
            {
                Id = step.FriendCountRewardId,
                FriendCount = step.FriendCount,
                ItemType = (ItemKind)step.ItemType,
                BasicId = step.RewardBasicId,
                RewardCount = step.RewardCount,
                IsRewarded = context.Account.FriendRewards.Contains(step.FriendCountRewardId),
            })],
        };
    }

    static ProtocolRes TakeReward(RequestContext context, FriendInviteRewardGetReq request)
    {
        if (context.ServerTables.FriendCountRewards.Container.Find(row => row.FriendCountRewardId == request.Id) is not { } step)
            return RequestRouter.Refuse(Result.FriendRewardNotExists);
        if (context.Account.Friends.Count < step.FriendCount)
            return RequestRouter.Refuse(Result.FriendCountInsufficient);
        if (context.Account.FriendRewards.Contains(step.FriendCountRewardId))
            return RequestRouter.Refuse(Result.FriendRewardAlreadyReceived);
        context.Account.FriendRewards.Add(step.FriendCountRewardId);
        return context.WithItems(
            new FriendInviteRewardGetRes(), ItemGranter.Give(context, WalletChangeReason.Friends, Prize(step)));
    }

    static ItemData Prize(FriendCountReward step) =>
        new() { ItemType = (ItemKind)step.ItemType, BesBasicId = step.RewardBasicId, Count = step.RewardCount };
}
