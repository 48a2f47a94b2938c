namespace Server;

/// <summary>The ballparks that a player has unlocked, with the trophies won there.</summary>
sealed class UnlockedParks
{
    /// <summary>Number of trophies by ballpark ID.</summary>
    public Dictionary<int, int> Trophies { get; set; } = [];

    /// <summary>Ballparks in which the player once had the maximum number of trophies, which earns a reward.</summary>
    public List<int> Filled { get; set; } = [];

    /// <summary>Ballparks whose reward for the maximum number of trophies was claimed.</summary>
    public List<int> Rewarded { get; set; } = [];

    public int AllTrophies => Trophies.Values.Sum();

    public bool Has(int stadiumId) => Trophies.ContainsKey(stadiumId);
}
