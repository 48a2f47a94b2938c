using Engine;
using Swingvale;

/// <summary>The players of the match, their scores and places, and the time that is left.</summary>
public partial class InGameManager
{
    const int Opponents = 3;

    /// <summary>No player's score goes beyond this.</summary>
    public int TotalScore { get; private set; } = 9800;

    public PVPUserInfo MyInfo { get; } = new();

    /// <summary>The other players; a duel's opponent is the first.</summary>
    public PVPUserInfo[] UserInfos { get; } =
        [.. Enumerable.Range(1, Opponents).Select(static seat => new PVPUserInfo { Index = seat })];

    public PVPUserInfo OpponentInfo => UserInfos[0];

    /// <summary>The leading opponent of a battle royale.</summary>
    public long PriorityPlayerId { get; private set; }

    public bool Win { get; set; }

    public bool Draw { get; set; }

    /// <summary>One of two has no points left: time didn't end this match.</summary>
    public bool IsDecidedEarly => Rules is { Players: 2, IsOnline: true } && (MyInfo.Score == 0 || OpponentInfo.Score == 0);

    /// <summary>Others of a battle royale have as many points as the player: only the result tells who has won.</summary>
    public bool SharesLead =>
        Rules.Players > 2 && MyInfo.Rank == 1 && Array.Exists(UserInfos, user => user.Score == MyInfo.Score);

    /// <summary>How long the server lets the match last.</summary>
    public TimeSpan PvpTime { get; set; }

    /// <summary>Time left when it was last reported, in ticks of 100 ns.</summary>
    public long Ticks { get; set; }

    /// <summary>Seconds on the match's clock at which it was reported.</summary>
    public double LastUpdate { get; private set; }

    /// <summary>Time left now.</summary>
    public TimeSpan RemainTime
    {
        get => TimeSpan.FromTicks(Math.Max(0, Ticks - (long)((Clock - LastUpdate) * TimeSpan.TicksPerSecond)));
        set
        {
            Ticks = value.Ticks;
            LastUpdate = Clock;
        }
    }

    /// <summary>When this computer stands still for a moment, a server's clock goes on.</summary>
    double Clock => App.Current.Time.Now + (Rules.IsOnline ? App.Current.Time.Missed : 0);

    internal int StartScore => Rules.HasOpponent ? SelectBaseballStadium?.GoalScore ?? 0 : 0;

    /// <returns>Null for somebody who doesn't play here.</returns>
    public PVPUserInfo? GetPVPUser(long playerId) =>
        Array.Find(UserInfos, user => user.PlayerId == playerId) ?? (MyInfo.PlayerId == playerId ? MyInfo : null);

    /// <summary>So far behind that some skills wake up.</summary>
    public bool CheckBerserk() =>
        BatterSkills.IsFarBehind(MyInfo.Score, SelectBaseballStadium?.GoalScore ?? 0, Tables.GameModifier);

    /// <summary>Who plays this match. Seats that stay free forget who sat there before.</summary>
    public void Seat(UserSlimInfo? own, IReadOnlyList<UserSlimInfo?> others)
    {
        Sit(MyInfo, own);
        for (var seat = 0; seat < UserInfos.Length; seat++)
            Sit(UserInfos[seat], seat < others.Count ? others[seat] : null);
        OpponentExist = UserInfos.Any(static user => user.IsOpponentExist);
    }

    /// <summary>A match of two, as a server names them.</summary>
    public void SeatPair(UserSlimInfo? first, UserSlimInfo? second)
    {
        if (first?.PlayerId == MyInfo.PlayerId)
            Seat(first, [second]);
        else
            Seat(second, [first]);
    }

    /// <summary>A match to which no server brings others: against nobody, or against a guest who stays to the end.</summary>
    public void SeatAlone(UserSlimData own, UserSlimData? guest = null)
    {
        Seat(null, []);
        MyInfo.UserSlimData = own;
        OpponentInfo.UserSlimData = guest;
        OpponentInfo.IsAlive = OpponentInfo.IsOpponentExist = guest is not null;
    }

    static void Sit(PVPUserInfo user, UserSlimInfo? profile)
    {
        user.UserSlimData = profile is null ? null : new(profile);
        user.IsAlive = user.IsOpponentExist = profile is not null;
        user.IsGameEnd = user.BotOn = false;
    }

    /// <summary>Takes over the scores that a server reports. Players who aren't named keep their own.</summary>
    public void SetUserScore(IEnumerable<UserScore> scores)
    {
        foreach (var score in scores)
        {
            if (GetPVPUser(score.PlayerId) is { } user)
                user.Score = score.Score;
        }
        SetUserRank(reset: false);
    }

    /// <summary>Places by score. Equal scores share a place, but among the opponents the earlier seat comes first.</summary>
    public void SetUserRank(bool reset)
    {
        foreach (var user in UserInfos)
            user.IsGameEnd &= !reset;

        var playing = Array.FindAll(UserInfos, user => !user.IsGameEnd);
        MyInfo.Rank = 1 + playing.Count(user => user.Score > MyInfo.Score);
        for (var i = 0; i < playing.Length; i++)
        {
            var user = playing[i];
            var ahead = playing.Count(other => other.Score > user.Score);
            user.Rank = 1 + ahead + (MyInfo.Score > user.Score ? 1 : 0);
            user.MyDeincludeRank = 1 + ahead + playing.Take(i).Count(other => other.Score == user.Score);
        }

        if (!Rules.LosersLeave)
            return;
        foreach (var user in UserInfos)
        {
            if (user.MyDeincludeRank == 1)
                PriorityPlayerId = user.PlayerId;
            user.IsGameEnd |= user.Score == 0;
        }
    }
}
