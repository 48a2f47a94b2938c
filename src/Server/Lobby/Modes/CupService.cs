/*
 * Counts cup wins and pays the rewards for them. Register connects the two request types to Show
 * and ClaimReward, while Win is called from outside when a cup match is won. All of them reach the
 * player's CupProgress through GetProgress, so the wins that Win adds are what ClaimReward later
 * compares with the thresholds from the server tables.
 */
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>A player's wins in one kind of cup, which earn rewards in three steps.</summary>
sealed class CupProgress
{
    /// <summary>
    /// Claiming doesn't lower this total, so thresholds are cumulative: with thresholds of 3 and 5,
    /// two more wins after the first reward are enough for the second.
    /// </summary>
    public int Wins { get; set; }

    /// <summary>Number of rewards that the player has claimed for wins in this kind of cup.</summary>
    public int Steps { get; set; }
}

/// <summary>The tournaments. There are three kinds of cups, and the last one, the Masters Cup, has two rounds.</summary>
static class CupService
{
    const int Steps = 3;

    public static void Register(RequestRouter routes)
    {
        routes.On<TournamentInfoGetReq>(Show);
        routes.On<TournamentWinCountRewardTapReq>(ClaimReward);
    }

    /// <summary>Counts a won cup. Winning the first of the Masters Cup's two rounds only earns a ticket for the second.</summary>
    public static void Win(RequestContext context, int stadiumId)
    {
        var type = CupParks.TypeOf(context.Tables, stadiumId);
        if (type == TournamentType.Master && !CupParks.IsMastersLast(context.Tables, stadiumId))
        {
            // Returning here keeps a first-round win out of both counters below. The ticket is a
            // flag, so winning the round again while it is set adds nothing.
            context.Account.Modes.HasMastersTicket = true;
            return;
        }
        GetProgress(context, type).Wins++;
        context.Account.Profile.CupsWon++;
    }

    static ProtocolRes Show(RequestContext context, TournamentInfoGetReq request) => new TournamentInfoGetRes
    {
        TournamentInfos =
            [
                Describe(context, TournamentType.Ace), Describe(context, TournamentType.Veteran),
                Describe(context, TournamentType.Master),
            ],
    };

    static ProtocolRes ClaimReward(RequestContext context, TournamentWinCountRewardTapReq request)
    {
        // Refusing other values first keeps GetProgress from storing an entry for a kind that has
        // no cup.
        if (request.TournamentType is not (TournamentType.Ace or TournamentType.Veteran or TournamentType.Master))
            return RequestRouter.Refuse(Result.TournamentNotExists);
        var own = GetProgress(context, request.TournamentType);
        if (own.Steps >= Steps)
            return RequestRouter.Refuse(Result.TournamentRewardStepFull);
        // The number of claimed rewards is also the index of the next one, so rewards come in
        // table order, one per request. With Steps at 1, this reads the second row.
        var step = GetRewardSteps(context, request.TournamentType)[own.Steps];
        if (own.Wins < step.Wincount)
            return RequestRouter.Refuse(Result.TournamentInsufficientWinCount);
        own.Steps++;
        context.Wallet.Earn(WalletChangeReason.Tournament, cash: step.WincountReward);
        return context.WithBalance(new TournamentWinCountRewardTapRes
        {
            RewardStep = own.Steps,
            RewardCash = step.WincountReward,
            WinCount = own.Wins,
        });
    }

    static TournamentInfo Describe(RequestContext context, TournamentType type)
    {
        var park = CupParks.Find(context.Tables, type, round: 1)!;
        // Null for a kind without a second round, which then reports no ticket and 0 for the
        // second prize and the skip price.
        var last = CupParks.Find(context.Tables, type, round: 2);
        var own = GetProgress(context, type);
        var steps = GetRewardSteps(context, type);
        return new()
        {
            WinCount = own.Wins,
            RewardStep = own.Steps,
            EntryFee = park.EntranceFee,
            WinningPrize = park.WinGold,
            WinCount1 = steps[0].Wincount,
            WinCount2 = steps[1].Wincount,
            WinCount3 = steps[2].Wincount,
            RewardCash1 = steps[0].WincountReward,
            RewardCash2 = steps[1].WincountReward,
            RewardCash3 = steps[2].WincountReward,
            Round2Ticket = last is not null && context.Account.Modes.HasMastersTicket,
            WinningPrize2 = last?.WinGold ?? 0,
            Round1SkipCash = last is not null ? context.Rules.MastersSkipGems : 0,
        };
    }

    static CupProgress GetProgress(RequestContext context, TournamentType type)
    {
        // A new entry goes into the account at once, so that changes made by callers are kept
        // there.
        if (!context.Account.Modes.Cups.TryGetValue(type, out var own))
            context.Account.Modes.Cups.Add(type, own = new());
        return own;
    }

    static List<TournamentWincountReward> GetRewardSteps(RequestContext context, TournamentType type) =>
        context.ServerTables.TournamentWincountRewards.Container.FindAll(row => row.ChannelType == (int)type);
}
