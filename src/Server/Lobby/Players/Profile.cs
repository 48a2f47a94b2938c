namespace Server;

/// <summary>How the player appears to others, and their bests.</summary>
sealed class Profile
{
    /// <summary>Empty until the player has chosen one.</summary>
    public string Nickname { get; set; } = "";

    public int NicknameChanges { get; set; }

    /// <summary>Two capital letters.</summary>
    public string Country { get; set; } = "";

    public int CountryChanges { get; set; }

    /// <summary>The chosen picture.</summary>
    public int PicId { get; set; }

    /// <summary>The language that the game spoke last.</summary>
    public Swingvale.Language Language { get; set; }

    /// <summary>The quality that the player chose on each model of computer, the last one at the end.</summary>
    public List<ChosenGraphics> ChosenGraphics { get; set; } = [];

    /// <summary>Where news for the player's computer may go; none before it has said so.</summary>
    public string? PushAddress { get; set; }

    public long EarnedGold { get; set; }

    public int Duels { get; set; }

    public int DuelsWon { get; set; }

    public int DuelsLost { get; set; }

    /// <summary>Duels won in a row so far.</summary>
    public int Streak { get; set; }

    public int BestStreak { get; set; }

    /// <summary>How well the player bats, by their last matches; none before the first.</summary>
    public float? BattingLevel { get; set; }

    /// <summary>Feet.</summary>
    public float BestDistance { get; set; }

    public int BestCombo { get; set; }

    public int BestCritical { get; set; }

    public int CupsWon { get; set; }

    public int RoyalesWon { get; set; }
}

readonly record struct ChosenGraphics(string Model, int Level);
