using Server;
using Swingvale;
using SwingvaleBattle;

/// <summary>Duels that nobody has batted, for those who only want what they bring.</summary>
public static class BookedDuels
{
    /// <summary>Books a duel that the player has won in their first ballpark. The game learns of it as after any other.</summary>
    /// <param name="counts">What the player's quests count of it.</param>
    public static GameResultA WinDuel(this OnlinePlayer player, Dictionary<QuestType, int>? counts = null)
    {
        player.App.Activate();
        return player.Servers.WinDuel(counts);
    }

    /// <summary>The same for whoever plays now.</summary>
    public static GameResultA WinDuel(this LocalServers servers, Dictionary<QuestType, int>? counts = null)
    {
        var user = User;
        var accounts = servers.Matches.DuelAccounts;
        var park = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[0];
        var entrance = accounts.PayEntrance(user.Suid, park.StadiumId) ?? default;
        var result = accounts.Settle(user.Suid, new()
        {
            StadiumId = park.StadiumId,
            Outcome = DuelOutcome.Won,
            Score = park.Star3Score,
            OpponentScore = 0,
            Trophies = park.WinTrophy,
            Entrance = entrance,
            Statistics = new GameResultQ { QuestCounts = counts ?? [] },
        });
        user.SetDuelResult(result);
        return result;
    }
}
