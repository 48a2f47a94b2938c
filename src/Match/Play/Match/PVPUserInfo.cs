/// <summary>A player in a match.</summary>
public sealed class PVPUserInfo
{
    /// <summary>The players' colours by <see cref="Index"/>, as used in the names of sprites.</summary>
    public static readonly string[] Colors = ["red", "yellow", "green", "blue"];

    int score = 4900;

    /// <summary>The player's score, from 0 to <see cref="InGameManager.TotalScore"/>.</summary>
    public int Score
    {
        get => score;
        set
        {
            var before = score;
            score = Math.Clamp(value, 0, Match.TotalScore);
            UnshownPoints += Math.Max(0, score - before);
        }
    }

    /// <summary>Points that the player has won, but that aren't shown yet.</summary>
    public int UnshownPoints { get; set; }

    /// <summary>The player's profile. Setting it also updates the player's ID, name and batter.</summary>
    public UserSlimData? UserSlimData
    {
        get;
        set
        {
            field = value;
            PlayerId = value?.PlayerId ?? 0;
            NickName = value?.NickName ?? "";
            Batter = value?.BatterCard?.ToMatchBatter(withSkillCards: Match.Rules.HasSkillCards);
        }
    }

    public long PlayerId { get; set; }

    public string NickName { get; set; } = "";

    public MatchBatter? Batter { get; set; }

    /// <summary>Whether the batter leaves the right half of the screen free. Right-handed batters stand on the left.</summary>
    public bool IsRightSideFree => Batter is not { IsRightHanded: false };

    /// <summary>The rank by score among all players, starting at 1. Players with equal scores share a rank.</summary>
    public int Rank { get; set; } = 1;

    /// <summary>An opponent's rank among the local player's opponents, starting at 1. Each rank exists only once.</summary>
    public int MyDeincludeRank { get; set; } = 1;

    /// <summary>The player's number in the match, from 0 to 3. It also determines the player's colour.</summary>
    public int Index { get; set; }

    public int AddCoin { get; set; }

    /// <summary>Whether an opponent is out of a battle royale, because they have no points left.</summary>
    public bool IsGameEnd { get; set; }

    /// <summary>Whether the server plays for this player.</summary>
    public bool BotOn { get; set; }

    public bool IsAlive { get; set; }

    public bool IsOpponentExist { get; set; }

    public void Init()
    {
        AddCoin = 0;
        Score = Match.StartScore;
        UnshownPoints = 0;
    }
}
