using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// What somebody plays who likes everything: first the missions and the day's challenge, then now one mode, now another.
/// </summary>
public sealed partial class Life
{
    /// <summary>Matches that a cup takes up to its final.</summary>
    const int CupMatches = 3;

    /// <summary>Balls of a good minute in the challenge bring so many points.</summary>
    const int ChallengePoints = 6_000;

    /// <summary>Objects in the challenge's park that somebody strikes in a run.</summary>
    const int Strikes = 3;

    readonly Dictionary<string, int> played = [];
    int turn;

    /// <summary>How often each mode was played.</summary>
    public IReadOnlyDictionary<string, int> PlayedModes => played;

    /// <summary>For as long as so many duels take.</summary>
    async Task Play(int matches)
    {
        for (var left = matches; left > 0;)
        {
            if (await Mission() || await Challenge())
            {
                left--;
                continue;
            }
            left -= (turn++ % 6) switch
            {
                2 when left >= CupMatches && await Cup() => CupMatches,
                1 or 4 when await Royale() => 1,
                _ => await Duel(),
            };
        }
    }

    void Count(string mode) => played[mode] = played.GetValueOrDefault(mode) + 1;

    /// <summary>Nobody loses a mission: it ends when it is done.</summary>
    async Task<bool> Mission()
    {
        var known = (await Line.Ask<UserDataLoadRes>(new UserDataLoadReq())).OpeningMissions!;
        var next = Tables.OpeningmissionTable.Container.Find(
            mission => !known.Exists(own => own.MissionId == mission.OpmissionType && own.State == OpeningMissionState.Rewarded));
        if (next is null)
            return false;
        var isPlayed = next.OpmissionType > 0;
        if (isPlayed)
        {
            await Line.Ask<OpeningMissionGameStartRes>(new OpeningMissionGameStartReq { OpMissionType = next.OpmissionType });
            await Line.Ask<OpeningMissionClearRes>(new OpeningMissionClearReq { Id = next.OpmissionType });
            Count("missions");
        }
        await Line.Ask<OpeningMissionRewardRes>(new OpeningMissionRewardReq { Id = next.OpmissionType });
        return isPlayed;
    }

    /// <summary>The day's first run costs nothing.</summary>
    async Task<bool> Challenge()
    {
        var accounts = servers.Matches.ChallengeAccounts;
        if (accounts.Enter(Line.Pass, Line.Suid, PriceType.None) is not { } entry)
            return false;
        var points = (int)(ChallengePoints * (0.2 + (Habit.Wins / 100.0)) * (0.5 + luck.NextDouble()));
        var rules = GameFiles.Rules;
        var struck = Strikes * rules.ChallengeObjectGold.Sum() / 2;
        var gold = (long)(((points * rules.ChallengeGoldPercent / 100) + struck) * entry.Buff);
        accounts.Settle(Line.Suid, new(entry, points, Math.Min(gold, entry.Gold), Gems: 0, Statistics: null));
        Count("challenge");
        return true;
    }

    /// <summary>In the best room that is open and that the purse can bear.</summary>
    async Task<bool> Royale()
    {
        var gold = (await Load()).AllGold;
        var accounts = servers.Matches.RoyaleAccounts;
        var park = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale).FindLast(
            park => park.EntranceFee * FeesKept <= gold && accounts.MayEnter(Line.Suid, park.StadiumId) == Result.OK);
        if (park is null || accounts.PayEntrance(Line.Suid, park.StadiumId) is not { } entrance)
            return false;
        // Who wins half of his duels is the best of four in a quarter of the matches.
        var rank = Wins() && Wins() ? 1 : Habit.Wins == 0 ? 4 : luck.Next(2, 5);
        accounts.Settle(
            Line.Suid, new() { StadiumId = park.StadiumId, Rank = rank, Entrance = entrance, Statistics = Statistics() });
        await Try<BattleRoyaleStarBoxOpenRes>(new BattleRoyaleStarBoxOpenReq { StadiumId = park.StadiumId });
        Count("royales");
        return true;
    }

    async Task<bool> Cup()
    {
        var gold = (await Load()).AllGold;
        var accounts = servers.Matches.CupAccounts;
        var infos = (await Line.Ask<TournamentInfoGetRes>(new TournamentInfoGetReq())).TournamentInfos!;
        var type = TournamentType.None + 1 + infos.FindLastIndex(info => info.EntryFee * FeesKept <= gold);
        if (type == TournamentType.None || !accounts.CupsAreOpen)
            return false;
        var park = CupParks.Find(Tables, type, infos[(int)type - 1].Round2Ticket ? 2 : 1)!;
        if (accounts.PayEntrance(Line.Suid, park.StadiumId) is not { } entrance)
            return false;
        var (step, isWon) = (TournamentStep.Quarter, Wins());
        for (; isWon && step < TournamentStep.Final; step++)
            isWon = Wins();
        accounts.Count(Line.Suid, Statistics());
        accounts.Settle(Line.Suid, new(park.StadiumId, step, isWon ? WinLoseType.Win : WinLoseType.Lose, entrance));
        if (isWon)
            Write(DiaryKind.News, $"Wins a cup: {NameOf(park)}");
        await Try<TournamentWinCountRewardTapRes>(new TournamentWinCountRewardTapReq { TournamentType = type });
        Count("cups");
        return true;
    }

    bool Wins() => luck.Next(100) < Habit.Wins;

    SwingvaleBattle.GameResultQ Statistics() => new()
    {
        HitDistance = 380 + luck.Next(60),
        Combo = luck.Next(2, 6),
        AchievementCounts = Enum.GetValues<AchievementType>()
            .Where(type => type is not (AchievementType.None or AchievementType.End))
            .ToDictionary(type => type, _ => luck.Next(6) / 5),
        QuestCounts = Enum.GetValues<QuestType>().Distinct().ToDictionary(type => type, _ => luck.Next(3)),
    };
}
