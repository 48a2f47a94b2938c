namespace Server;

/// <summary>The ballparks that are open to the player, with the trophies won in each.</summary>
sealed class Parks
{
    /// <summary>Trophies by ballpark.</summary>
    public Dictionary<int, int> Trophies { get; set; } = [];

    /// <summary>Ballparks where the player has played on with all trophies: a lost duel takes some, not the reward.</summary>
    public List<int> Filled { get; set; } = [];

    /// <summary>Ballparks whose reward for all trophies was taken.</summary>
    public List<int> Rewarded { get; set; } = [];

    public int AllTrophies => Trophies.Values.Sum();

    public bool Has(int stadiumId) => Trophies.ContainsKey(stadiumId);
}
