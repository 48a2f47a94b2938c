using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>
/// Friend invitations. An invitation is a link with the sender's player ID. Players get rewards for
/// the friends who accept theirs.
/// </summary>
static class Friends
{
    const int Most = 100;

    /// <summary>
    /// Range of the time until a simulated player accepts an invitation, in hours. One invitation per day is accepted.
    /// </summary>
    const int FewestHours = 2, MostHours = 18;

    /// <summary>How far a simulated friend can be from the player in the world ranking, in ranks.</summary>
    const int Reach = 3000;

    public static void Register(Routes routes)
    {
        routes.On<FriendInviteReq>(Invite);
        routes.On<FriendAcceptReq>((visit, request) => new FriendAcceptRes { ErrorCode = Join(visit, request.InvitationToken) });
        routes.On<FriendInviteRewardInfoReq>(Show);
        routes.On<FriendInviteRewardGetReq>(TakeReward);
    }

    /// <summary>Returns all of the player's friends, whichever of the two sent the invitation.</summary>
    public static IEnumerable<long> Of(RequestContext visit)
    {
        Welcome(visit);
        return visit.Account.InvitedBy == 0
            ? visit.Account.Friends
            : visit.Account.Friends.Append(visit.Account.InvitedBy).Distinct();
    }

    /// <summary>Returns the player's friends at an external service, as far as they have accounts on these servers.</summary>
    public static IEnumerable<long> SignedIn(RequestContext visit, IEnumerable<string> outsideIds) => outsideIds
        .OfType<string>().Take(Most).Select(id => visit.Services.Store.FindBySignIn(new(AccountType.Facebook, id))).OfType<long>()
        .Where(suid => suid != visit.Account.Suid);

    static ProtocolRes Invite(RequestContext visit, FriendInviteReq request)
    {
        var account = visit.Account;
        if (account.LastInvitation != visit.Today && account.Friends.Count < Most)
        {
            account.LastInvitation = visit.Today;
            account.Invitations.Add(visit.Now.AddHours(FewestHours + (visit.Random.NextDouble() * (MostHours - FewestHours))));
        }
        return new FriendInviteRes { Url = FriendLink.Create(account.Suid, account.Created) };
    }

    /// <summary>Adds the simulated players who have accepted an invitation in the meantime.</summary>
    static void Welcome(RequestContext visit)
    {
        var account = visit.Account;
        var arrived = account.Invitations.RemoveAll(time => time <= visit.Now);
        if (arrived == 0)
            return;
        var world = visit.SimulatedPlayers.On(visit.Today);
        var place = world.PlaceFor(account.Parks.AllTrophies);
        while (arrived > 0)
        {
            var friend = SimulatedPlayers.SuidOf(
                world.At(Math.Clamp(place + visit.Random.Next(-Reach, Reach), 1, SimulatedPlayers.Population)));
            if (account.Friends.Contains(friend))
                continue;
            account.Friends.Add(friend);
            arrived--;
        }
    }

    static Result Join(RequestContext visit, string? token)
    {
        if (FriendLink.GetSenderId(token) is not { } host)
            return Result.FriendAddingFail;
        if (visit.Services.Store.Find(host) is not { } sender || !FriendLink.MatchesAccount(token, sender.Created))
            return Result.UserNotExist; // the sender plays on other servers
        if (host == visit.Account.Suid)
            return Result.FriendAddingFail;
        if (Of(visit).Contains(host))
            return Result.OK; // already friends, through an earlier invitation or because this request was repeated
        if (visit.Account.Friends.Count >= Most)
            return Result.MyFriendMax;
        var refusal = visit.Services.Store.Change(host, account =>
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
            visit.Account.Friends.Add(host); // not the player's first invitation, so it counts as a new friend for both
        return Result.OK;
    }

    static ProtocolRes Show(RequestContext visit, FriendInviteRewardInfoReq request)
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

    static ProtocolRes TakeReward(RequestContext visit, FriendInviteRewardGetReq request)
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
