using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>The challenge: solo runs against the clock, with a new ranking every day.</summary>
static class Challenges
{
    /// <summary>Number of ranks that are shown.</summary>
    const int Places = 100;

    const int Batters = 5;

    /// <summary>
    /// Maximum number of gems that a player can find per day. Good players find about half as many in three runs.
    /// </summary>
    const int MostGems = 10;

    /// <summary>
    /// Points of the first and the last simulated player in the ranking. The values come from simulated runs with
    /// <c>tools/Economy</c>. A player who hits only one or two balls still gets a rank.
    /// </summary>
    const int FirstPoint = 70_000, LastPoint = 300;

    const double Steepness = 3.5;

    /// <summary>Time after midnight in which ranks are calculated and no run can start.</summary>
    static readonly TimeSpan settling = TimeSpan.FromMinutes(1);

    public static void Register(Routes routes)
    {
        routes.On<GameModeSelectInfoReq>(ShowModes);
        routes.On<ChallengeInfoGetReq>(Show);
        routes.On<ChallengeRewardGetReq>(TakeReward);
    }

    /// <summary>Returns whether the reward of a past day can be claimed. Results without a reward box don't count.</summary>
    public static bool IsRewardWaiting(RequestContext visit) => Renew(visit).Finished is { BoxId: > 0 };

    /// <summary>Returns the batters of a day. They are the same for all players.</summary>
    public static List<int> BattersOf(TableManager tables, DateTime day)
    {
        var cards = tables.BatterBasicTable.Container.Values.OfType<SwingvaleTable.BatterBasic>();
        var all = cards.Where(card => card.Enable).Select(card => card.BatterBasicId).ToArray();
        new Random(day.DayOfYear + (day.Year * 366)).Shuffle(all);
        return [.. all.Take(Batters).Order()];
    }

    /// <summary>Returns <see cref="Result.OK"/>, or the reason why the player can't start a run.</summary>
    public static Result MayEnter(RequestContext visit, ChallengeConnectReq request)
    {
        var price = PriceOf(Renew(visit), visit, request.EntryType);
        var batter = visit.Account.Collection.Find(CardType.Batter, request.SelectBatterId);
        return !ParkRules.IsChallengeOpen(visit) || request.ChallengeDate.Date != visit.Today ? Result.ChallengeNeedToRefresh
            : visit.Now.UtcDateTime - visit.Today < settling ? Result.ChallengeRankCalculating
            : batter is null || !BattersOf(visit).Contains(request.SelectBatterId) ? Result.ChallengeWrongBatter
            : price is null ? Result.ChallengeEnded
            : request.EntryType == PriceType.Gold && visit.Wallet.AllGold < price ? Result.ChallengeInsufficientGold
            : request.EntryType == PriceType.Jewel && visit.Wallet.AllCash < price ? Result.ChallengeInsufficientJewel
            : Result.OK;
    }

    /// <summary>Charges the player for a run. Returns null if the player can't afford it or has no runs left.</summary>
    public static ChallengeEntry? Enter(RequestContext visit, EntranceFees entrances, PriceType way)
    {
        var own = Renew(visit);
        if (PriceOf(own, visit, way) is not { } price)
            return null;
        var (gold, gems) = way switch
        {
            PriceType.Gold => (price, 0),
            PriceType.Jewel => (0, price),
            _ => price == 0 ? (0, 0) : throw new InvalidDataException($"Challenge runs can't be paid with {way}."),
        };
        if (entrances.Pay(visit.Account, Reason.Challenge, gold, gems, run: new(own.Date, way)) is not { } id)
            return null;
        if (way == PriceType.AD)
            own.VideoRuns++;
        else
            own.Runs++;
        var buff = visit.Prizes.ChallengeGoldBuffs.Container.FindLast(buff => buff.UesrTrophy <= visit.Account.Parks.AllTrophies);
        return new(
            id, own.Date, Math.Max(0, visit.Rules.ChallengeGold - own.Gold), Math.Max(0, MostGems - own.Gems),
            1 + (buff?.BuffGold ?? 0), [.. BattersOf(visit).Select(batter => SkillsOf(visit, batter))]);
    }

    /// <summary>
    /// Returns the score bonus from a batter's own skills and equipment. Skill cards have no effect in the challenge.
    /// </summary>
    static ScoreBonus SkillsOf(RequestContext visit, int batter)
    {
        var card = PublicProfiles.Batter(visit.Account, batter);
        card.Skills = [];
        return new BatterSkills(BatterProfile.Of(visit.Tables, card).Passives).Bonus;
    }

    /// <summary>Returns a run to the player because it never started.</summary>
    public static void GiveBack(ChallengeDay own, PaidRun run)
    {
        if (own.Date != run.Day)
            return;
        if (run.Way == PriceType.AD)
            own.VideoRuns--;
        else
            own.Runs--;
    }

    /// <summary>
    /// Saves the result of a run. It counts for the day on which the run started. If the player has already claimed that day's
    /// reward box, the result is ignored, so that a day never pays twice.
    /// </summary>
    public static void Book(RequestContext visit, ChallengeReport report)
    {
        var own = Renew(visit);
        var day = report.Entry.Day;
        if (own.Date == day)
        {
            own.BestPoint = Math.Max(own.BestPoint, report.Score);
            own.Gold += report.Gold;
            own.Gems += report.Gems;
        }
        else if (report.Score > (own.Finished?.Point ?? 0) && !(own.Taken is { BoxId: > 0 } taken && taken.Date == day))
        {
            own.Finished = Finish(visit, day, report.Score);
        }
    }

    static int? PriceOf(ChallengeDay own, RequestContext visit, PriceType way) =>
        Tickets(visit, own)?.Find(ticket => ticket.Type == way)?.Count;

    static ProtocolRes ShowModes(RequestContext visit, GameModeSelectInfoReq request) => new GameModeSelectInfoRes
    {
        BatterIds = BattersOf(visit),
        ChallengeDate = visit.Today,
        RankCalcStart = visit.Today,
        RankCalcEnd = visit.Today + settling,
    };

    /// <summary>
    /// Returns the batters of the day for this player. If the player owns none of them, their current batter replaces one. This
    /// doesn't change until the next day, even if the player wins one of the others.
    /// </summary>
    static List<int> BattersOf(RequestContext visit)
    {
        var batters = BattersOf(visit.Tables, visit.Today);
        var (own, day) = (visit.Account.Collection, Renew(visit));
        if (!batters.Exists(IsOwn))
            day.Guest = own.Batter;
        if (day.Guest > 0 && batters.FindIndex(batter => !IsOwn(batter)) is >= 0 and var place)
            batters[place] = day.Guest;
        return batters;

        bool IsOwn(int batter) => own.Find(CardType.Batter, batter) is not null;
    }

    static ProtocolRes Show(RequestContext visit, ChallengeInfoGetReq request)
    {
        if (!ParkRules.IsChallengeOpen(visit))
            return new ChallengeInfoGetRes { Result = Result.ChallengeNeedToRefresh };
        var own = Renew(visit);
        var buffs = visit.Prizes.ChallengeGoldBuffs.Container;
        var yesterday = visit.Today.AddDays(-1);
        var before = own.Finished ?? (own.Taken?.Date == yesterday ? own.Taken : new(yesterday, 0, 0, 0));
        return new ChallengeInfoGetRes
        {
            IsUpdated = own.Finished is not null,
            RemainTime = visit.UntilTomorrow,
            CurrentGold = own.Gold,
            MaxGold = visit.Rules.ChallengeGold,
            CurrentMyRank = Player(visit, own.Date, own.BestPoint),
            CurrentRank = Table(visit, own.Date, own.BestPoint),
            BeforeMyRank = Player(visit, before.Date, before.Point),
            BeforeRank = Table(visit, before.Date, before.Point),
            RewardBasicId = own.Finished?.BoxId ?? 0,
            EnterTickets = Tickets(visit, own),
            GoldBuffs = [.. buffs.Select(buff =>
                new GoldBuff { Index = buff.GoldBuffId, Trophy = buff.UesrTrophy, Buff = 1 + buff.BuffGold })],
            SelectedGoldBuff = buffs.Count(buff => buff.UesrTrophy <= visit.Account.Parks.AllTrophies),
        };
    }

    static ProtocolRes TakeReward(RequestContext visit, ChallengeRewardGetReq request)
    {
        var own = Renew(visit);
        var box = own.Finished?.BoxId ?? 0;
        (own.Taken, own.Finished) = (own.Finished ?? own.Taken, null);
        ItemData[] prize = box > 0 ? [Gift.Box(box)] : [];
        return visit.Granted(new ChallengeRewardGetRes { IsRewarded = box > 0 }, Grants.Give(visit, Reason.Challenge, prize));
    }

    /// <summary>Returns the ways to pay for the next run, or null if the player has no runs left today.</summary>
    static List<EnterTicketInfo>? Tickets(RequestContext visit, ChallengeDay own) =>
        visit.Prizes.ChallengeModes.Item(own.Runs + 1) is { } entry
            ? [new() { Type = (PriceType)entry.EntryType, Count = entry.EntryValue }, .. VideoTicket(own)]
            : null;

    /// <summary>One additional run per day for watching a video. It is offered after the first run, which is free.</summary>
    static IEnumerable<EnterTicketInfo> VideoTicket(ChallengeDay own) =>
        own is { Runs: > 0, VideoRuns: 0 } ? [new() { Type = PriceType.AD }] : [];

    static ChallengeDay Renew(RequestContext visit)
    {
        var own = visit.Account.Modes.Challenge;
        if (own.Date == visit.Today)
            return own;
        if (own.BestPoint > 0)
            own.Finished = Finish(visit, own.Date, own.BestPoint);
        (own.Date, own.Runs, own.VideoRuns, own.BestPoint, own.Gold, own.Gems, own.Guest) = (visit.Today, 0, 0, 0, 0, 0, 0);
        return own;
    }

    static FinishedChallenge Finish(RequestContext visit, DateTime day, long point)
    {
        var rank = On(visit, day, point).PlaceOf(visit.Account.Suid);
        return new(day, rank, point, BoxFor(visit, rank));
    }

    /// <param name="own">The player's points, which may not have been saved yet.</param>
    static Standings On(RequestContext visit, DateTime day, long own) => new(
        visit.Services.Store.FindStandings(Ranking.Challenge, day).Where(person => person.Suid != visit.Account.Suid)
            .Append(new(visit.Account.Suid, own, "")),
        Places, points => Enumerable.Range(1, Places).Count(place => PointAt(day, place) >= points) + 1);

    static List<ChallengeRank> Table(RequestContext visit, DateTime day, long own) => On(visit, day, own).Rows(
        Enumerable.Range(1, Places), (person, place) => Player(visit, person, place),
        (neighbour, place) => Placed(visit, CreateSimulatedRank(visit, day, neighbour), place));

    static ChallengeRank Player(RequestContext visit, DateTime day, long own) =>
        Player(visit, new(visit.Account.Suid, own, ""), On(visit, day, own).PlaceOf(visit.Account.Suid));

    static ChallengeRank Player(RequestContext visit, Standing person, int place) =>
        Placed(visit, PublicProfiles.Name(visit.Find(person.Suid)!, new ChallengeRank { Point = person.Points }), place);

    static ChallengeRank Placed(RequestContext visit, ChallengeRank row, int place)
    {
        (row.Rank, row.RewardBasicId) = (place, BoxFor(visit, place));
        return row;
    }

    static ChallengeRank CreateSimulatedRank(RequestContext visit, DateTime day, int place)
    {
        // The step and the number of players have no common divisor, so no player appears twice.
        const int people = SimulatedPlayers.Population / 10;
        var (first, step) = (
            SimulatedPlayers.Hash(day.Ticks) % people,
            1 + (10 * (SimulatedPlayers.Hash(day.Ticks + 1) % (people / 10))));
        var suid = SimulatedPlayers.FirstSuid + ((first + (place * step)) % people);
        return PublicProfiles.Name(visit, suid, new ChallengeRank { Point = PointAt(day, place) });
    }

    static long PointAt(DateTime day, int place)
    {
        var strength = 0.85 + (SimulatedPlayers.Hash(day.Ticks) % 1000 / 4000.0);
        var share = Math.Pow(1 - ((place - 1) / (double)Places), Steepness);
        return (long)(strength * double.Lerp(LastPoint, FirstPoint, share)) / 10 * 10;
    }

    static int BoxFor(RequestContext visit, int rank) => visit.Prizes.RankRewards.Container
        .Find(row => row.Ranking == (int)Ranking.Challenge && row.RankMin <= rank && rank <= row.RankMax)?.BoxId ?? 0;
}
