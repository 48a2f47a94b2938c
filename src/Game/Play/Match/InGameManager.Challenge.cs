using Swingvale;
using SwingvaleGame;

/// <summary>What only the challenge needs.</summary>
public partial class InGameManager
{
    /// <summary>The batters who may enter today.</summary>
    public List<int> BatterIds { get; set; } = [];

    public DateTime ChallengeDate { get; set; }

    public DateTime RankTimeStart { get; set; }

    public DateTime RankTimeEnd { get; set; }

    /// <summary>What the entry is paid with.</summary>
    public PriceType EnterTicket { get; set; }

    public long BestScore { get; set; }

    public long ChallengeGold { get; set; }

    public long PlayGold { get; set; }

    public long PlayCash { get; set; }

    public float BonusGold { get; set; }

    /// <summary>Takes a ball's points with their running number to the challenge's server.</summary>
    public Action<int, int>? ReportChallengeScore { get; set; }

    public ChallengeInfoGetRes? ChallengeInfoGetRes { get; set; }
}
