using Swingvale;

public partial class InGameManager
{
    /// <summary>The currency of the entry fee.</summary>
    public PriceType EnterTicket { get; set; }

    public long BestScore { get; set; }

    public long ChallengeGold { get; set; }

    /// <summary>Gold earned in the current match of the challenge mode.</summary>
    public long PlayGold { get; set; }

    public long PlayCash { get; set; }

    public float BonusGold { get; set; }
}
