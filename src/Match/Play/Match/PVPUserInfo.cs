/// <summary>One player of a match.</summary>
public sealed class PVPUserInfo
{
    int score = 4900;

    /// <summary>Held between 0 and the match's highest score.</summary>
    public int Score
    {
        get => score;
        set
        {
            var before = score;
            score = Math.Clamp(value, 0, Match.TotalScore);
            Untold += Math.Max(0, score - before);
        }
    }

    /// <summary>Points won that no display has told of, even if as many were lost at the same moment.</summary>
    public int Untold { get; set; }

    /// <summary>The player as the match began, for the screens around it.</summary>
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

    /// <summary>Who bats for this player.</summary>
    public MatchBatter? Batter { get; set; }

    /// <summary>The batter covers the left of the picture, and leaves the right one free.</summary>
    public bool IsRightOpen => Batter is not { IsRightHanded: false };

    /// <summary>Place by score among all players, 1 is the first.</summary>
    public int Rank { get; set; } = 1;

    /// <summary>Place among the other players only.</summary>
    public int MyDeincludeRank { get; set; } = 1;

    /// <summary>Seat and colour, 0 to 3.</summary>
    public int Index { get; set; }

    public int AddCoin { get; set; }

    /// <summary>Knocked out, or gone.</summary>
    public bool IsGameEnd { get; set; }

    /// <summary>The server plays for this player.</summary>
    public bool BotOn { get; set; }

    public bool IsAlive { get; set; }

    public bool IsOpponentExist { get; set; }

    public void Init()
    {
        AddCoin = 0;
        Score = Match.StartScore;
        Untold = 0;
    }
}
