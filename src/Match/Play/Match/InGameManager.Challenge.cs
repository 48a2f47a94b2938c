using Swingvale;

/// <summary>What only the challenge needs.</summary>
public partial class InGameManager
{
    /// <summary>What the entry is paid with.</summary>
    public PriceType EnterTicket { get; set; }

    public long BestScore { get; set; }

    public long ChallengeGold { get; set; }

    /// <summary>What the current run has brought, or the last one.</summary>
    public long PlayGold { get; set; }

    public long PlayCash { get; set; }

    public float BonusGold { get; set; }
}
