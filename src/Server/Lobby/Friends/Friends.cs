using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>Invitations: a link carries its sender's number, and friends who come by it bring rewards.</summary>
static class Friends
{
    const int Most = 100;

    /// <summary>
    /// Somebody among the neighbours takes an invitation after a few hours, once for each day on which it was sent.
    /// </summary>
    const int FewestHours = 2, MostHours = 18;

    /// <summary>Places in the world between friends.</summary>
    const int Reach = 3000;

    public static void Register(Routes routes)
    {
        routes.On<FriendInviteReq>(Invite);
        routes.On<FriendAcceptReq>((visit, request) => new FriendAcceptRes { ErrorCode = Join(visit, request.InvitationToken) });
        routes.On<FriendInviteRewardInfoReq>(Show);
        routes.On<FriendInviteRewardGetReq>(TakeReward);
    }

    /// <summary>Everybody whom an invitation has made a friend, whoever had sent it.</summary>
    public static IEnumerable<long> Of(Visit visit)
    {
        Welcome(visit);
        return visit.Account.InvitedBy == 0
            ? visit.Account.Friends
            : visit.Account.Friends.Append(visit.Account.InvitedBy).Distinct();
    }

    /// <summary>Whom the player knows from the friends' account, as far as they play here.</summary>
    public static IEnumerable<long> SignedIn(Visit visit, IEnumerable<string> outsideIds) => outsideIds
        .OfType<string>().Take(Most).Select(id => visit.Hall.Store.FindBySignIn(new(AccountType.Facebook, id))).OfType<long>()
        .Where(suid => suid != visit.Account.Suid);

    static ProtocolRes Invite(Visit visit, FriendInviteReq request)
    {
        var account = visit.Account;
        if (account.LastInvitation != visit.Today && account.Friends.Count < Most)
        {
            account.LastInvitation = visit.Today;
            account.Invitations.Add(visit.Now.AddHours(FewestHours + (visit.Random.NextDouble() * (MostHours - FewestHours))));
        }
        return new FriendInviteRes { Url = FriendLink.From(account.Suid, account.Created) };
    }

    /// <summary>Lets in those who have taken an invitation since the last look.</summary>
    static void Welcome(Visit visit)
    {
        var account = visit.Account;
        var arrived = account.Invitations.RemoveAll(time => time <= visit.Now);
        if (arrived == 0)
            return;
        var world = visit.Neighbours.On(visit.Today);
        var place = world.PlaceFor(account.Parks.AllTrophies);
        while (arrived > 0)
        {
            var friend = Neighbours.SuidOf(
                world.At(Math.Clamp(place + visit.Random.Next(-Reach, Reach), 1, Neighbours.Population)));
            if (account.Friends.Contains(friend))
                continue;
            account.Friends.Add(friend);
            arrived--;
        }
    }

    static Result Join(Visit visit, string? token)
    {
        if (FriendLink.SenderOf(token) is not { } host)
            return Result.FriendAddingFail;
        if (visit.Hall.Store.Find(host) is not { } sender || !FriendLink.IsFrom(token, sender.Created))
            return Result.UserNotExist; // they play on another computer's servers
        if (host == visit.Account.Suid)
            return Result.FriendAddingFail;
        if (Of(visit).Contains(host))
            return Result.OK; // whoever of the two had invited the other, or the answer got lost
        if (visit.Account.Friends.Count >= Most)
            return Result.MyFriendMax;
        var refusal = visit.Hall.Store.Change(host, account =>
        {
            if (account.Friends.Contains(visit.Account.Suid))
                return Result.OK;
            if (account.Friends.Count >= Most)
                return Result.OtherFriendMax;
            account.Friends.Add(visit.Account.Suid);
            return Result.OK;
        });
        if (refusal != Result.OK)
            return refusal;
        if (visit.Account.InvitedBy == 0)
            visit.Account.InvitedBy = host;
        else
            visit.Account.Friends.Add(host); // they have been here for a while, and each has found a friend
        return Result.OK;
    }

    static ProtocolRes Show(Visit visit, FriendInviteRewardInfoReq request)
    {
        Welcome(visit);
        return new FriendInviteRewardInfoRes
        {
            InviteCount = visit.Account.Friends.Count,
            Rewards = [.. visit.Prizes.FriendCountRewards.Container.Select(step => new FriendInviteReward
            {
                Id = step.FriendCountRewardId,
                FriendCount = step.FriendCount,
                ItemType = (ItemKind)step.ItemType,
                BasicId = step.RewardBasicId,
                RewardCount = step.RewardCount,
                IsRewarded = visit.Account.FriendRewards.Contains(step.FriendCountRewardId),
            })],
        };
    }

    static ProtocolRes TakeReward(Visit visit, FriendInviteRewardGetReq request)
    {
        if (visit.Prizes.FriendCountRewards.Container.Find(row => row.FriendCountRewardId == request.Id) is not { } step)
            return Routes.Refuse(Result.FriendRewardNotExists);
        if (visit.Account.Friends.Count < step.FriendCount)
            return Routes.Refuse(Result.FriendCountInsufficient);
        if (visit.Account.FriendRewards.Contains(step.FriendCountRewardId))
            return Routes.Refuse(Result.FriendRewardAlreadyReceived);
        visit.Account.FriendRewards.Add(step.FriendCountRewardId);
        return visit.Granted(new FriendInviteRewardGetRes(), Grants.Give(visit, Reason.Friends, Prize(step)));
    }

    static ItemData Prize(FriendCountReward step) =>
        new() { ItemType = (ItemKind)step.ItemType, BesBasicId = step.RewardBasicId, Count = step.RewardCount };
}
