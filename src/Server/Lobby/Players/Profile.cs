namespace Server;

/// <summary>A player's public profile, settings and records.</summary>
sealed class Profile
{
    /// <summary>The player's name, or empty until they have chosen one.</summary>
    public string Nickname { get; set; } = "";

    public int NicknameChanges { get; set; }

    /// <summary>The two-letter country code in capitals, or empty for none.</summary>
    public string Country { get; set; } = "";

    public int CountryChanges { get; set; }

    public int PicId { get; set; }

    public Swingvale.Language Language { get; set; }

    /// <summary>The graphics quality that the player has chosen on each model of computer. The latest choice is last.</summary>
    public List<DeviceGraphicsSettings> ChosenGraphics { get; set; } = [];

    /// <summary>The address for push notifications, or null if the game hasn't sent one.</summary>
    public string? PushAddress { get; set; }

    public long EarnedGold { get; set; }

    public int Duels { get; set; }

    public int DuelsWon { get; set; }

    public int DuelsLost { get; set; }

    public int Streak { get; set; }

    public int BestStreak { get; set; }

    /// <summary>The player's batting skill according to their latest matches, or null before the first one.</summary>
    public float? BattingLevel { get; set; }

    /// <summary>The longest home run, in feet.</summary>
    public float BestDistance { get; set; }

    public int BestCombo { get; set; }

    public int BestCritical { get; set; }

    public int CupsWon { get; set; }

    public int RoyalesWon { get; set; }
}

readonly record struct DeviceGraphicsSettings(string Model, int Level);
