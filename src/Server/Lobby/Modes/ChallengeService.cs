using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>The daily challenge, in which players bat alone against the clock.</summary>
static class ChallengeService
{
    const int Batters = 5;

    /// <summary>Maximum number of gems that a player can earn in the challenge per day.</summary>
    const int MaxGems = 10;

    /// <summary>Time after midnight UTC in which no player can start. The game shows it as the ranking calculation.</summary>
    static readonly TimeSpan rankCalculation = TimeSpan.FromMinutes(1);

    public static void Register(RequestRouter routes)
    {
        routes.On<GameModeSelectInfoReq>(ShowModes);
        routes.On<ChallengeInfoGetReq>(Show);
        routes.On<ChallengeRewardGetReq>(TakeReward);
    }

    /// <summary>Returns whether the player can claim a reward for an earlier day.</summary>
    public static bool IsRewardWaiting(RequestContext context) => Renew(context).Finished is { BoxId: > 0 };

    /// <summary>Draws the batters of a day. The draw only depends on the date, so it is the same for all players.</summary>
    public static List<int> BattersOf(TableManager tables, DateTime day)
    {
        var cards = tables.BatterBasicTable.Container.Values.OfType<SwingvaleTable.BatterBasic>();
        var all = cards.Where(card => card.Enable).Select(card => card.BatterBasicId).ToArray();
        new Random(day.DayOfYear + (day.Year * 366)).Shuffle(all);
        return [.. all.Take(Batters).Order()];
    }

    /// <summary>Returns <see cref="Result.OK"/>, or the reason why the player can't start an attempt.</summary>
    public static Result CheckEntry(RequestContext context, ChallengeConnectReq request)
    {
        var price = PriceOf(Renew(context), context, request.EntryType);
        var batter = context.Account.Collection.Find(CardType.Batter, request.SelectBatterId);
        return !ParkProgression.IsChallengeOpen(context) || request.ChallengeDate.Date != context.Today
            ? Result.ChallengeNeedToRefresh
            : context.Now.UtcDateTime - context.Today < rankCalculation ? Result.ChallengeRankCalculating
            : batter is null || !BattersOf(context).Contains(request.SelectBatterId) ? Result.ChallengeWrongBatter
            : price is null ? Result.ChallengeEnded
            : request.EntryType == PriceType.Gold && context.Wallet.AllGold < price ? Result.ChallengeInsufficientGold
            : request.EntryType == PriceType.Jewel && context.Wallet.AllCash < price ? Result.ChallengeInsufficientJewel
            : Result.OK;
    }

    /// <summary>Charges the player for an attempt. Returns null if the player can't pay or has no attempts left.</summary>
    public static ChallengeAttempt? Enter(RequestContext context, EntranceFeeService fees, PriceType payment)
    {
        var own = Renew(context);
        if (PriceOf(own, context, payment) is not { } price)
            return null;
        var (gold, gems) = payment switch
        {
            PriceType.Gold => (price, 0),
            PriceType.Jewel => (0, price),
            _ => price == 0 ? (0, 0) : throw new InvalidDataException($"Challenge runs can't be paid with {payment}."),
        };
        if (fees.Pay(context.Account, WalletChangeReason.Challenge, gold, gems, run: new(own.Date, payment)) is not { } id)
            return null;
        if (payment == PriceType.AD)
            own.VideoRuns++;
        else
            own.Runs++;
        var buff = context.ServerTables.ChallengeGoldBuffs.Container.FindLast(
            buff => buff.UesrTrophy <= context.Account.Parks.AllTrophies);
        return new(
            id, own.Date, Math.Max(0, context.Rules.ChallengeGold - own.Gold), Math.Max(0, MaxGems - own.Gems),
            1 + (buff?.BuffGold ?? 0), [.. BattersOf(context).Select(batter => SkillsOf(context, batter))]);
    }

    /// <summary>Returns a batter's score bonus in the challenge, where skill cards don't count.</summary>
    static SkillScoreBonus SkillsOf(RequestContext context, int batter)
    {
        var card = PublicProfileFactory.Batter(context.Account, batter);
        card.Skills = [];
        return new BatterSkills(MatchBatterFactory.Of(context.Tables, card).Passives).Bonus;
    }

    /// <summary>Lets the player repeat an attempt whose fee is refunded, unless it belongs to an earlier day.</summary>
    public static void ReturnRun(DailyChallengeProgress own, ChallengeEntryPayment run)
    {
        if (own.Date != run.Day)
            return;
        if (run.Way == PriceType.AD)
            own.VideoRuns--;
        else
            own.Runs--;
    }

    /// <summary>
    /// Saves the result of an attempt for the day on which it started. If that day is over, the result is only saved if it is
    /// better than the stored one and the player hasn't claimed a reward box for that day yet.
    /// </summary>
    public static void SaveRun(RequestContext context, ChallengeAttemptResult report)
    {
        var own = Renew(context);
        var day = report.Entry.Day;
        if (own.Date == day)
        {
            own.BestPoint = Math.Max(own.BestPoint, report.Score);
            own.Gold += report.Gold;
            own.Gems += report.Gems;
        }
        else if (report.Score > (own.Finished?.Point ?? 0) && !(own.Taken is { BoxId: > 0 } taken && taken.Date == day))
        {
            own.Finished = ChallengeRanking.CreateResult(context, day, report.Score);
        }
    }

    static int? PriceOf(DailyChallengeProgress own, RequestContext context, PriceType payment) =>
        GetTickets(context, own)?.Find(ticket => ticket.Type == payment)?.Count;

    static ProtocolRes ShowModes(RequestContext context, GameModeSelectInfoReq request) => new GameModeSelectInfoRes
    {
        BatterIds = BattersOf(context),
        ChallengeDate = context.Today,
        RankCalcStart = context.Today,
        RankCalcEnd = context.Today + rankCalculation,
    };

    /// <summary>
    /// Returns the batters of the day for this player. If the player owns none of them, the player's selected batter replaces one
    /// of them for the rest of the day.
    /// </summary>
    static List<int> BattersOf(RequestContext context)
    {
        var batters = BattersOf(context.Tables, context.Today);
        var (own, day) = (context.Account.Collection, Renew(context));
        if (!batters.Exists(IsOwn))
            day.Guest = own.Batter;
        if (day.Guest > 0 && batters.FindIndex(batter => !IsOwn(batter)) is >= 0 and var place)
            batters[place] = day.Guest;
        return batters;

        bool IsOwn(int batter) => own.Find(CardType.Batter, batter) is not null;
    }

    static ProtocolRes Show(RequestContext context, ChallengeInfoGetReq request)
    {
        if (!ParkProgression.IsChallengeOpen(context))
            return new ChallengeInfoGetRes { Result = Result.ChallengeNeedToRefresh };
        var own = Renew(context);
        var buffs = context.ServerTables.ChallengeGoldBuffs.Container;
        var yesterday = context.Today.AddDays(-1);
        var before = own.Finished ?? (own.Taken?.Date == yesterday ? own.Taken : new(yesterday, 0, 0, 0));
        return new ChallengeInfoGetRes
        {
            IsUpdated = own.Finished is not null,
            RemainTime = context.UntilTomorrow,
            CurrentGold = own.Gold,
            MaxGold = context.Rules.ChallengeGold,
            CurrentMyRank = ChallengeRanking.GetPlayerRow(context, own.Date, own.BestPoint),
            CurrentRank = ChallengeRanking.GetTopRows(context, own.Date, own.BestPoint),
            BeforeMyRank = ChallengeRanking.GetPlayerRow(context, before.Date, before.Point),
            BeforeRank = ChallengeRanking.GetTopRows(context, before.Date, before.Point),
            RewardBasicId = own.Finished?.BoxId ?? 0,
            EnterTickets = GetTickets(context, own),
            GoldBuffs = [.. buffs.Select(buff =>
                new GoldBuff { Index = buff.GoldBuffId, Trophy = buff.UesrTrophy, Buff = 1 + buff.BuffGold })],
            SelectedGoldBuff = buffs.Count(buff => buff.UesrTrophy <= context.Account.Parks.AllTrophies),
        };
    }

    static ProtocolRes TakeReward(RequestContext context, ChallengeRewardGetReq request)
    {
        var own = Renew(context);
        var box = own.Finished?.BoxId ?? 0;
        (own.Taken, own.Finished) = (own.Finished ?? own.Taken, null);
        ItemData[] prize = box > 0 ? [RewardToItemConverter.Box(box)] : [];
        return context.WithItems(
            new ChallengeRewardGetRes { IsRewarded = box > 0 }, ItemGranter.Give(context, WalletChangeReason.Challenge, prize));
    }

    /// <summary>Returns the ways to pay for the next attempt, or null if the player has no attempts left today.</summary>
    static List<EnterTicketInfo>? GetTickets(RequestContext context, DailyChallengeProgress own) =>
        context.ServerTables.ChallengeModes.Item(own.Runs + 1) is { } entry
            ? [new() { Type = (PriceType)entry.EntryType, Count = entry.EntryValue }, .. VideoTicket(own)]
            : null;

    /// <summary>Offers one additional attempt per day for watching a video.</summary>
    static IEnumerable<EnterTicketInfo> VideoTicket(DailyChallengeProgress own) =>
        own is { Runs: > 0, VideoRuns: 0 } ? [new() { Type = PriceType.AD }] : [];

    static DailyChallengeProgress Renew(RequestContext context)
    {
        var own = context.Account.Modes.Challenge;
        if (own.Date == context.Today)
            return own;
        if (own.BestPoint > 0)
            own.Finished = ChallengeRanking.CreateResult(context, own.Date, own.BestPoint);
        (own.Date, own.Runs, own.VideoRuns, own.BestPoint, own.Gold, own.Gems, own.Guest) = (context.Today, 0, 0, 0, 0, 0, 0);
        return own;
    }
}
