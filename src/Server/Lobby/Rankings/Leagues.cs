using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>The player's season in a league.</summary>
sealed class LeagueSeason
{
    /// <summary>The season's first day; none before the player's first.</summary>
    public DateTime Date { get; set; }

    public LeagueGrade Grade { get; set; }

    /// <summary>Won in this season.</summary>
    public long Gold { get; set; }

    public int Wins { get; set; }

    public int Losses { get; set; }

    public LeagueGrade BestGrade { get; set; }

    public int BestRank { get; set; }

    /// <summary>The last season's end, reported until the next one: the game knows whether its player has seen it.</summary>
    public FinishedSeason? Finished { get; set; }
}

/// <param name="Grade">The league that was played in.</param>
/// <param name="Box">What the place has earned.</param>
/// <param name="Gold">Won in that season.</param>
sealed record FinishedSeason(
    DateTime Date, LeagueGrade Grade, int Rank, BoxKind Box, long Gold = 0, int Wins = 0, int Losses = 0)
{
    /// <summary>What was in the box; none until it is paid.</summary>
    public GoldCashItems? Finds { get; set; }
}

/// <summary>Leagues last a week. Players of a grade play in groups; the best rise and get boxes.</summary>
static class Leagues
{
    /// <summary>How long a season lasts.</summary>
    public static readonly TimeSpan Season = TimeSpan.FromDays(7);

    /// <summary>A Monday; seasons are counted from it.</summary>
    public static readonly DateTime FirstSeason = new(2026, 1, 5, 0, 0, 0, DateTimeKind.Utc);

    public const int GroupSize = 60;

    public static void Register(Routes routes)
    {
        routes.On<LeagueGradeTableGetReq>(ShowGrades);
        routes.On<LeagueRankGetReq>(Show);
    }

    public static TimeSpan Left(Visit visit) => SeasonOf(visit.Now) + Season - visit.Now.UtcDateTime;

    /// <summary>A duel counts for the league.</summary>
    public static void Count(Visit visit, DuelOutcome outcome, long gold)
    {
        var own = Renew(visit);
        own.Gold += gold;
        own.Wins += outcome == DuelOutcome.Won ? 1 : 0;
        own.Losses += outcome == DuelOutcome.Lost ? 1 : 0;
    }

    /// <summary>More gold for a victory in higher leagues.</summary>
    public static int BonusGold(Visit visit, int gold) =>
        (int)(gold * (visit.Tables.LeagueGradeTable.Get(visit.Account.League.Grade)?.BonusGold ?? 0));

    /// <summary>The share of cards that boxes hold on top.</summary>
    public static float BonusCards(Visit visit) => visit.Tables.LeagueGradeTable.Get(visit.Account.League.Grade)?.BonusCard ?? 0;

    /// <summary>The player's best place in their best league. Whoever has just risen into it has only the present one.</summary>
    public static int BestRank(Visit visit) => visit.Account.League is { BestRank: 0, Finished: not null } own
        ? GroupNow(visit, own).Rank
        : visit.Account.League.BestRank;

    static ProtocolRes ShowGrades(Visit visit, LeagueGradeTableGetReq request) => new LeagueGradeTableGetRes
    {
        LeagueGradeInfos = [.. visit.Tables.LeagueGradeTable.Container.Values.Select(row => new LeagueGradeInfo
        {
            LeagueGradeId = row!.LeagueGradeId,
            LeagueGradeType = (LeagueGrade)row.LeagueGradeType,
            PromotionRatio = row.PromotionRatio,
            DemotedRatio = row.DemotedRatio,
            RewardBoxFinOrUnderLeagueRank = row.RewardBoxFinOrUnderLeagueRank,
            RewardBoxType1 = (BoxKind)row.RewardBoxType1,
            RewardBoxType2 = (BoxKind)row.RewardBoxType2,
            RewardBoxType3 = (BoxKind)row.RewardBoxType3,
            RewardBoxTypeHalf = (BoxKind)row.RewardBoxTypeHalf,
            RewardBoxTypeRest = (BoxKind)row.RewardBoxTypeRest,
            BonusCard = row.BonusCard,
            BonusGold = row.BonusGold,
            BonusLevel = row.BonusLv,
            Enable = row.Enable,
        })],
    };

    /// <summary>Shows the group as it stands. The first look after a season's end pays for it.</summary>
    static ProtocolRes Show(Visit visit, LeagueRankGetReq request)
    {
        var own = Renew(visit);
        var answer = new LeagueRankGetRes
        {
            CurrentLeagueInfo = GroupNow(visit, own),
            CurrentLeagueRemainTime = Left(visit),
        };
        if (own.Finished is not { } last)
            return answer;
        answer.BeforeLeagueInfo = Group(
            visit, new() { Date = last.Date, Grade = last.Grade, Gold = last.Gold, Wins = last.Wins, Losses = last.Losses },
            share: 1);
        answer.BeforeLeagueInfo.Rank = last.Rank;
        if (BoxOf(visit, last) is { } box)
        {
            answer.RewardBoxType = last.Box;
            answer.Rewards = last.Finds ??= Grants.GiveAsAmounts(visit, Reason.League, Gift.Box(box.RewardBasicId));
        }
        return answer;
    }

    /// <returns>None for a place without one.</returns>
    static SwingvaleTable.RewardBasic? BoxOf(Visit visit, FinishedSeason season) =>
        visit.Tables.RewardBasicTable.Get((RewardBoxType)season.Box, BoxPlace.League);

    /// <summary>Ends the player's last season, if it is over, and begins the current one.</summary>
    static LeagueSeason Renew(Visit visit)
    {
        var own = visit.Account.League;
        var date = SeasonOf(visit.Now);
        if (own.Date == date)
            return own;
        if (own.Date == default)
            own.Grade = own.BestGrade = LeagueGrade.Rookie;
        else
            End(visit, own);
        (own.Date, own.Gold, own.Wins, own.Losses) = (date, 0, 0, 0);
        return own;
    }

    static void End(Visit visit, LeagueSeason own)
    {
        // A duel over midnight ended the season before this one, and its player hasn't seen the lobby since.
        if (own.Finished is { Finds: null } missed && BoxOf(visit, missed) is { } box)
            Mailbox.Send(visit, MailTitle.UnpaidReward, ItemKind.Box, box.RewardBasicId, 1);
        var lines = new LeagueLines(visit.Tables.LeagueGradeTable.Get(own.Grade)!, GroupSize);
        var rank = Group(visit, own, share: 1).Rank;
        own.Finished = new(
            own.Date, own.Grade, rank, own.Wins > 0 ? lines.BoxFor(rank) : BoxKind.None, own.Gold, own.Wins, own.Losses);
        if (own.Grade == own.BestGrade)
            own.BestRank = own.BestRank == 0 ? rank : Math.Min(own.BestRank, rank);
        own.Grade = lines.NextGrade(rank);
        if (own.Grade > own.BestGrade)
            (own.BestGrade, own.BestRank) = (own.Grade, 0);
    }

    static LeagueInfo GroupNow(Visit visit, LeagueSeason own) =>
        Group(visit, own, share: Math.Min(1, (visit.Now.UtcDateTime - own.Date) / Season));

    /// <summary>A player who hasn't won anything yet stands at the end: nobody climbs by losing.</summary>
    /// <param name="share">How much of the season is over: the others' gold grows with it.</param>
    static LeagueInfo Group(Visit visit, LeagueSeason own, double share)
    {
        var pictures = new Dictionary<string, int>();
        var ranks = visit.Neighbours.GroupOf(visit.Account.Suid, own.Grade, own.Date)
            .Select(suid => TakeTurn(Neighbour(visit, own, suid, share)))
            .Append(Faces.Name(visit.Account, new LeagueRank
            {
                Gold = own.Gold,
                WinCount = own.Wins,
                LoseCount = own.Losses,
                CreateTime = own.Date,
            })).OrderBy(rank => rank.Suid == visit.Account.Suid && rank.Gold == 0).ThenBy(static rank => rank).ToList();
        return new()
        {
            LeagueDate = own.Date,
            Grade = own.Grade,
            Channel = Neighbours.ChannelOf(visit.Account.Suid, own.Date) + 1,
            Ranks = ranks,
            Rank = ranks.FindIndex(rank => rank.Suid == visit.Account.Suid) + 1,
        };

        // On the first days most stand equal, and whoever came first is ahead. People with the same picture came at different
        // moments, so that they don't stand side by side.
        LeagueRank TakeTurn(LeagueRank rank)
        {
            var same = pictures[rank.PhotoUrl!] = pictures.GetValueOrDefault(rank.PhotoUrl!) + 1;
            rank.CreateTime = own.Date.AddMinutes(GroupSize - same);
            return rank;
        }
    }

    /// <summary>Somebody of the group, with what their duels have brought so far.</summary>
    static LeagueRank Neighbour(Visit visit, LeagueSeason own, long suid, double share)
    {
        var (played, won) = Neighbours.DuelsOf(suid, own.Date, share);
        return Faces.Name(visit, suid, new LeagueRank
        {
            Gold = (long)won * visit.Neighbours.ParkOf(suid, own.Grade).WinGold,
            WinCount = won,
            LoseCount = played - won,
        });
    }

    /// <summary>The first day of the season that a moment belongs to.</summary>
    public static DateTime SeasonOf(DateTimeOffset now) =>
        FirstSeason + (Season * Math.Floor((now.UtcDateTime - FirstSeason) / Season));
}
