/*
 * Reports cup progress to the game and pays gems for reaching win counts. A won match enters
 * through Win, which raises the count for its kind of cup. The game's requests arrive through
 * Register: Show describes the three kinds, and TakeStep pays the next unclaimed step if the count
 * is high enough. The counts live in the account and the thresholds in the prize tables.
 */
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>A player's wins in one kind of cup. They earn gems in three steps.</summary>
sealed class CupProgress
{
    public int Wins { get; set; }

    /// <summary>Number of steps whose reward was claimed.</summary>
    public int Steps { get; set; }
}

/// <summary>The tournaments. There are three kinds of cups, and the last one, the Masters Cup, has two rounds.</summary>
static class Cups
{
    /// <summary>
    /// Describe reads exactly three steps by index, so this number can't change without it.
    /// </summary>
    const int Steps = 3;

    public static void Register(Routes routes)
    {
        routes.On<TournamentInfoGetReq>(Show);
        routes.On<TournamentWinCountRewardTapReq>(TakeStep);
    }

    /// <summary>Counts a won cup. Winning the first round of the Masters Cup only earns a ticket for the last round.</summary>
    public static void Win(RequestContext visit, int stadiumId)
    {
        var type = CupParks.TypeOf(visit.Tables, stadiumId);
        if (type == TournamentType.Master && !CupParks.IsMastersLast(visit.Tables, stadiumId))
        {
            visit.Account.Modes.HasMastersTicket = true;
            return;
        }
        Of(visit, type).Wins++;
        visit.Account.Profile.CupsWon++;
    }

    /// <summary>
    /// Asking for the list also creates an empty progress entry for each kind that the player
    /// doesn't have yet, because Describe calls Of.
    /// </summary>
    static ProtocolRes Show(RequestContext visit, TournamentInfoGetReq request) => new TournamentInfoGetRes
    {
        TournamentInfos =
            [
                Describe(visit, TournamentType.Ace), Describe(visit, TournamentType.Veteran),
                Describe(visit, TournamentType.Master),
            ],
    };

    static ProtocolRes TakeStep(RequestContext visit, TournamentWinCountRewardTapReq request)
    {
        if (request.TournamentType is not (TournamentType.Ace or TournamentType.Veteran or TournamentType.Master))
            return Routes.Refuse(Result.TournamentNotExists);
        var own = Of(visit, request.TournamentType);
        // This also protects the index below: Steps from 0 to 2 selects a row, and 3 means that
        // all are claimed.
        if (own.Steps >= Steps)
            return Routes.Refuse(Result.TournamentRewardStepFull);
        var step = StepsOf(visit, request.TournamentType)[own.Steps];
        if (own.Wins < step.Wincount)
            return Routes.Refuse(Result.TournamentInsufficientWinCount);
        // The step is raised before the response is built, so RewardStep includes this claim: the
        // first one returns 1. Wins stay as they are.
        own.Steps++;
        visit.Wallet.Earn(Reason.Tournament, cash: step.WincountReward);
        return visit.Balanced(new TournamentWinCountRewardTapRes
        {
            RewardStep = own.Steps,
            RewardCash = step.WincountReward,
            WinCount = own.Wins,
        });
    }

    static TournamentInfo Describe(RequestContext visit, TournamentType type)
    {
        // Each kind needs a ballpark for round 1, or reading its fee below fails. Only the lookup
        // for round 2 may return null.
        var park = CupParks.Find(visit.Tables, type, round: 1)!;
        var last = CupParks.Find(visit.Tables, type, round: 2);
        var own = Of(visit, type);
        var steps = StepsOf(visit, type);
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
            Round2Ticket = last is not null && visit.Account.Modes.HasMastersTicket,
            WinningPrize2 = last?.WinGold ?? 0,
            Round1SkipCash = last is not null ? visit.Rules.MastersSkipGems : 0,
        };
    }

    static CupProgress Of(RequestContext visit, TournamentType type)
    {
        if (!visit.Account.Modes.Cups.TryGetValue(type, out var own))
            visit.Account.Modes.Cups.Add(type, own = new());
        return own;
    }

    /// <summary>
    /// FindAll keeps the order of the table, and callers use the position as the step. Each kind
    /// therefore needs at least three rows, with the lowest win count first.
    /// </summary>
    static List<TournamentWincountReward> StepsOf(RequestContext visit, TournamentType type) =>
        visit.Prizes.TournamentWincountRewards.Container.FindAll(row => row.ChannelType == (int)type);
}
