using Server;
using Swingvale;
using SwingvaleBattle;

/// <summary>Records duels without playing them, for tests that only need their rewards.</summary>
public static class DuelWinSimulator
{
    /// <summary>Records a victory in the first ballpark. The game gets the result as after any other duel.</summary>
    public static GameResultA WinDuel(this OnlinePlayer player, Dictionary<QuestType, int>? counts = null)
    {
        player.App.Activate();
        return player.Servers.WinDuel(counts);
    }

    /// <summary>Records a victory for the player of the active game.</summary>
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
            EntranceFee = entrance,
            Statistics = new GameResultQ { QuestCounts = counts ?? [] },
        });
        user.SetDuelResult(result);
        return result;
    }
}
