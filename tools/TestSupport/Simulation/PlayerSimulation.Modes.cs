using Server;
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>Plays the missions and the daily challenge first, then a mix of duels, battle royales and cups.</summary>
public sealed partial class PlayerSimulation
{
    /// <summary>Number of matches in a cup, including the final.</summary>
    const int CupMatches = 3;

    /// <summary>The player only enters cups whose entry fee they can afford this many times.</summary>
    const int CupFeesKept = 3;

    /// <summary>Number of objects that the player hits in a daily challenge.</summary>
    const int Strikes = 3;

    const int RoyalePlaces = 4;

    const int MostLost = 6;

    int turn;
    bool hasDoneMissions;

    /// <summary>Plays a mix of game modes that takes as long as the given number of duels.</summary>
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

    /// <summary>Returns false if the player avoids a ballpark, because of several recent matches there without a win.</summary>
    bool Likes(BaseballStadium park) => Matches.Where(match => match.StadiumId == park.StadiumId && match.Day > Day - 7)
        .Reverse().TakeWhile(static match => !match.IsWon).Count() < MostLost;

    /// <summary>Completes a mission without simulating pitches, as it can't be lost. Returns false if there was none.</summary>
    async Task<bool> Mission()
    {
        if (hasDoneMissions)
            return false;
        var known = (await Client.Ask<UserDataLoadRes>(new UserDataLoadReq())).OpeningMissions!;
        var next = Tables.OpeningmissionTable.Container.Find(
            mission => !known.Exists(own => own.MissionId == mission.OpmissionType && own.State == OpeningMissionState.Rewarded));
        if (next is null)
        {
            hasDoneMissions = true;
            return false;
        }
        var isPlayed = next.OpmissionType > 0;
        if (isPlayed)
        {
            await Client.Ask<OpeningMissionGameStartRes>(new OpeningMissionGameStartReq { OpMissionType = next.OpmissionType });
            await Client.Ask<OpeningMissionClearRes>(new OpeningMissionClearReq { Id = next.OpmissionType });
        }
        await Client.Ask<OpeningMissionRewardRes>(new OpeningMissionRewardReq { Id = next.OpmissionType });
        return isPlayed;
    }

    /// <summary>Plays the free daily challenge. Returns false if it isn't open yet or was already played today.</summary>
    async Task<bool> Challenge()
    {
        var accounts = servers.Matches.ChallengeAccounts;
        if (accounts.Enter(Client.Pass, Client.Suid, PriceType.None) is not { } entry)
            return false;
        var player = servers.Matches.DuelAccounts.FindPlayer(Client.Pass, Client.Suid)!;
        var pitcher = Tables.PitcherBasicTable.Item(
            Tables.BaseballStadiumTable.GetStadiumType(StadiumType.ChallengeMode)[0].PitcherId1)!;
        var batter = player.BatterOf(Tables, limit: null);
        var simulator = new BattingSimulator(Tables, GameFiles.Curves, batter, pitcher, random.Next());
        var points = SimulatedChallengeRun.Play(simulator, Profile.BattingSkill, Tables.GameModifier);
        var rules = GameFiles.Rules;
        var struck = Strikes * rules.ChallengeObjectGold.Sum() / 2;
        var gold = (long)(((points * rules.ChallengeGoldPercent / 100) + struck) * entry.Buff);
        accounts.Settle(Client.Suid, new(entry, points, Math.Min(gold, entry.Gold), Gems: 0, Statistics: null));
        return true;
    }

    /// <summary>Plays a battle royale in the best ballpark that suits the player. Returns false if there is none.</summary>
    async Task<bool> Royale()
    {
        var gold = (await Load()).AllGold;
        var accounts = servers.Matches.RoyaleAccounts;
        var park = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale).FindLast(
            park => park.EntranceFee * FeesKept <= gold && Likes(park)
                && accounts.CheckEntry(Client.Suid, park.StadiumId) == Result.OK);
        if (park is null || accounts.PayEntrance(Client.Suid, park.StadiumId) is not { } entrance)
            return false;
        var entrants = new List<Entrant> { accounts.FindPlayer(Client.Pass, Client.Suid)! };
        while (entrants.Count < RoyalePlaces)
            entrants.Add(services.CreateBot(entrants, park));
        var match = Bat("royales", park, entrants);
        var rank = 1 + match.Scores.Skip(1).Count(score => score >= match.Scores[0]);
        accounts.Settle(Client.Suid, new()
        {
            StadiumId = park.StadiumId,
            Rank = rank,
            RatedResult = BattingSkillRating.OfRoyale(entrants.Skip(1).Average(rival => rival.Level), rank),
            EntranceFee = entrance,
            Statistics = Statistics(match, QuestType.BattleRoyalePerfectHomerun),
        });
        await Try<BattleRoyaleStarBoxOpenRes>(new BattleRoyaleStarBoxOpenReq { StadiumId = park.StadiumId });
        return true;
    }

    async Task<bool> Cup()
    {
        var gold = (await Load()).AllGold;
        var accounts = servers.Matches.CupAccounts;
        var cups = new[] { TournamentType.Ace, TournamentType.Veteran, TournamentType.Master };
        var type = cups.LastOrDefault(type => CupParks.Find(Tables, type, round: 1) is { } park
            && park.EntranceFee * CupFeesKept <= gold && Likes(park));
        if (type == TournamentType.None)
            return false;
        var infos = (await Client.Ask<TournamentInfoGetRes>(new TournamentInfoGetReq())).TournamentInfos!;
        var park = CupParks.Find(Tables, type, infos[(int)type - 1].Round2Ticket ? 2 : 1)!;
        if (accounts.PayEntrance(Client.Suid, park.StadiumId) is not { } entrance)
            return false;
        var (step, isWon) = PlayCup(accounts, park);
        accounts.Settle(Client.Suid, new(park.StadiumId, step, isWon ? WinLoseType.Win : WinLoseType.Lose, entrance));
        if (isWon)
            Write(SimulationLogEntryKind.News, $"Wins a cup: {NameOf(park)}");
        await Try<TournamentWinCountRewardTapRes>(new TournamentWinCountRewardTapReq { TournamentType = type });
        return true;
    }

    /// <summary>Plays a cup until the player has won it, or has lost or drawn a match.</summary>
    (TournamentStep LastMatch, bool IsWon) PlayCup(ICupResultService accounts, BaseballStadium park)
    {
        var entrants = new List<Entrant> { accounts.FindPlayer(Client.Pass, Client.Suid)! };
        while (entrants.Count < CupBracket.Places)
            entrants.Add(services.CreateBot(entrants, park));
        for (var step = TournamentStep.Quarter; ; step++)
        {
            // In the bracket, the player has place 0. The opponent comes from place 1, then places 2 and 3, then places 4 to 7.
            var first = 1 << (step - TournamentStep.Quarter);
            var rival = BestOf(entrants.GetRange(first, first), park);
            var match = Bat("cups", park, entrants[0], rival);
            var outcome = CupBracket.OutcomeOf(match.Scores);
            accounts.Count(
                Client.Suid, BattingSkillRating.OfPair(rival.Level, WonOrLost(outcome), ShareOf(match), match.Effort),
                Statistics(match, QuestType.BattleMatchPerfectHomerun));
            if (outcome != WinLoseType.Win || step == TournamentStep.Final)
                return (step, outcome == WinLoseType.Win);
        }
    }

    static bool? WonOrLost(WinLoseType outcome) => outcome == WinLoseType.Draw ? null : outcome == WinLoseType.Win;

    static float ShareOf(SimulatedMatch match) => match.Scores[0] / (float)match.Scores.Sum();

    Entrant BestOf(List<Entrant> rivals, BaseballStadium park)
    {
        while (rivals.Count > 1)
            rivals = [.. rivals.Chunk(2).Select(pair => pair[FindWinner(pair, park)])];
        return rivals[0];
    }

    int FindWinner(Entrant[] pair, BaseballStadium park)
    {
        var players = Array.ConvertAll(pair, player => SimulatedMatchPlayer.Of(Tables, player));
        var match = SimulatedMatch.Play(services, park, players, random.Next());
        return match.Scores[0] >= match.Scores[1] ? 0 : 1;
    }
}
