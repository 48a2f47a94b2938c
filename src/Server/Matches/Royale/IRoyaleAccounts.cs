using Swingvale;
using SwingvaleBattleRoyale;

namespace Server;

/// <summary>What battle royales ask of the players' accounts.</summary>
public interface IRoyaleAccounts : IAccounts
{
    /// <summary>Whether the player may wait for a match in this park. The fee is taken when it begins.</summary>
    Result MayEnter(long suid, int stadiumId);

    /// <summary>Books a match once for each player, even for one who left before its end.</summary>
    GameResultA Settle(long suid, RoyaleReport report);
}

/// <summary>How a battle royale went for one of its players.</summary>
public sealed record RoyaleReport
{
    public required int StadiumId { get; init; }

    /// <summary>The player's place, 1 to 4.</summary>
    public required int Rank { get; init; }

    /// <summary>What it says about how well the player bats.</summary>
    public Verdict Verdict { get; init; }

    /// <summary>The fee that this match has used up.</summary>
    public Entrance Entrance { get; init; }

    /// <summary>How many of the player's own balls were thrown, by id.</summary>
    public IReadOnlyDictionary<int, int> Balls { get; init; } = new Dictionary<int, int>();

    /// <summary>The player's own count of bests, achievements and quests; null for one who left.</summary>
    public IGameResultQ? Statistics { get; init; }
}
