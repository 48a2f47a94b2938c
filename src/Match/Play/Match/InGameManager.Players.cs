using Engine;
using Swingvale;

/// <summary>The players of the match with their scores and ranks, and the remaining time.</summary>
public partial class InGameManager
{
    /// <summary>Maximum number of opponents in a match.</summary>
    public const int OpponentCount = 3;

    /// <summary>The highest possible score of a player. In matches with opponents, it depends on the ballpark.</summary>
    public int TotalScore { get; private set; } = 9800;

    public PVPUserInfo MyInfo { get; } = new();

    /// <summary>The other players. In a duel, the first one is the opponent.</summary>
    public PVPUserInfo[] UserInfos { get; } =
        [.. Enumerable.Range(1, OpponentCount).Select(static seat => new PVPUserInfo { Index = seat })];

    public PVPUserInfo OpponentInfo => UserInfos[0];

    /// <summary>The player ID of the leading opponent in a battle royale.</summary>
    public long PriorityPlayerId { get; private set; }

    public bool Win { get; set; }

    public bool Draw { get; set; }

    /// <summary>Whether a match for two was decided before the end of its time, because one player has no points left.</summary>
    public bool IsDecidedEarly => Rules is { Players: 2, IsOnline: true } && (MyInfo.Score == 0 || OpponentInfo.Score == 0);

    /// <summary>Whether the player shares the lead in a battle royale. In this case, only the server knows the winner.</summary>
    public bool IsSharingLead =>
        Rules.Players > 2 && MyInfo.Rank == 1 && Array.Exists(UserInfos, user => user.Score == MyInfo.Score);

    public TimeSpan PvpTime { get; set; }

    /// <summary>The remaining time at the last update, in ticks of 100 ns.</summary>
    public long Ticks { get; set; }

    /// <summary>The value of <see cref="Clock"/> at the last update, in seconds.</summary>
    public double LastUpdate { get; private set; }

    public TimeSpan RemainTime
    {
        get => TimeSpan.FromTicks(Math.Max(0, Ticks - (long)((Clock - LastUpdate) * TimeSpan.TicksPerSecond)));
        set
        {
            Ticks = value.Ticks;
            LastUpdate = Clock;
        }
    }

    /// <summary>The match clock in seconds. After a freeze, the clock of an online match catches up with the server.</summary>
    double Clock => App.Current.Time.Now + (Rules.IsOnline ? App.Current.Time.SkippedTime : 0);

    internal int StartScore => Rules.HasOpponent ? SelectBaseballStadium?.GoalScore ?? 0 : 0;

    /// <summary>Returns the player with this ID, or null if they don't take part in this match.</summary>
    public PVPUserInfo? GetPVPUser(long playerId) =>
        Array.Find(UserInfos, user => user.PlayerId == playerId) ?? (MyInfo.PlayerId == playerId ? MyInfo : null);

    /// <summary>Returns whether the player's score is low enough to activate the skills for players who are far behind.</summary>
    public bool CheckBerserk() =>
        BatterSkills.IsFarBehind(MyInfo.Score, SelectBaseballStadium?.GoalScore ?? 0, Tables.GameModifier);

    public void SetPlayers(UserSlimInfo? own, IReadOnlyList<UserSlimInfo?> others)
    {
        SetPlayer(MyInfo, own);
        for (var seat = 0; seat < UserInfos.Length; seat++)
            SetPlayer(UserInfos[seat], seat < others.Count ? others[seat] : null);
        OpponentExist = UserInfos.Any(static user => user.IsOpponentExist);
    }

    /// <summary>Sets the players of a match for two. They can be given in any order.</summary>
    public void SetDuelPlayers(UserSlimInfo? first, UserSlimInfo? second)
    {
        if (first?.PlayerId == MyInfo.PlayerId)
            SetPlayers(first, [second]);
        else
            SetPlayers(second, [first]);
    }

    /// <summary>Sets the local player and, optionally, an opponent for an offline match.</summary>
    public void SetOfflinePlayers(UserSlimData own, UserSlimData? guest = null)
    {
        SetPlayers(null, []);
        MyInfo.UserSlimData = own;
        OpponentInfo.UserSlimData = guest;
        OpponentInfo.IsAlive = OpponentInfo.IsOpponentExist = guest is not null;
    }

    static void SetPlayer(PVPUserInfo user, UserSlimInfo? profile)
    {
        user.UserSlimData = profile is null ? null : new(profile);
        user.IsAlive = user.IsOpponentExist = profile is not null;
        user.IsGameEnd = user.BotOn = false;
    }

    /// <summary>Applies the scores sent by a server. Players who aren't listed keep their score.</summary>
    public void SetUserScore(IEnumerable<UserScore> scores)
    {
        foreach (var score in scores)
        {
            if (GetPVPUser(score.PlayerId) is { } user)
                user.Score = score.Score;
        }
        SetUserRank(reset: false);
    }

    /// <summary>Updates the players' ranks. In a battle royale, also eliminates opponents without points.</summary>
    /// <param name="reset">Whether a new match starts, so that eliminated opponents play again.</param>
    public void SetUserRank(bool reset)
    {
        foreach (var user in UserInfos)
            user.IsGameEnd &= !reset;

        var playing = Array.FindAll(UserInfos, user => !user.IsGameEnd);
        MyInfo.Rank = 1 + playing.Count(user => user.Score > MyInfo.Score);
        for (var i = 0; i < playing.Length; i++)
        {
            var user = playing[i];
            var higherScores = playing.Count(other => other.Score > user.Score);
            user.Rank = 1 + higherScores + (MyInfo.Score > user.Score ? 1 : 0);
            user.MyDeincludeRank = 1 + higherScores + playing.Take(i).Count(other => other.Score == user.Score);
        }

        if (!Rules.HasElimination)
            return;
        foreach (var user in UserInfos)
        {
            if (user.MyDeincludeRank == 1)
                PriorityPlayerId = user.PlayerId;
            user.IsGameEnd |= user.Score == 0;
        }
    }
}
