using Swingvale;
using SwingvaleBattle;

/// <summary>Applies the results of online matches to the player's data.</summary>
public static class MatchResultDataUpdater
{
    extension(UserData player)
    {
        /// <summary>Applies the result of a duel. The lobby later shows what the player has won.</summary>
        public void SetDuelResult(GameResultA result)
        {
            player.SetBalances(result);
            player.SetAchievements(result.Achievements);
            player.ProfileData = result.ProfileInfo ?? player.ProfileData;
            player.SetStadiums(result.Stadiums, result.OpenedStadiums ?? []);
            player.TrophyAni.Add(result.EarnedTrophy);
            player.WinBoxStarCount = result.WinBoxStarTotal;
            if (result.RewardBox is { } box)
                player.AddRewardBox(box);
        }

        public void SetRoyaleResult(SwingvaleBattleRoyale.GameResultA result)
        {
            player.SetBalances(result);
            player.SetAchievements(result.Achievements);
            player.ProfileData = result.ProfileInfo ?? player.ProfileData;
            player.IsBattleRoyaleReward |= result.StarMaxCount > 0 && result.StarCount >= result.StarMaxCount;
        }

        public void SetCupResult(SwingvaleTournament.GameResultA result)
        {
            player.SetAchievements(result.Achievements);
            player.ProfileData = result.ProfileInfo ?? player.ProfileData;
        }

        /// <param name="trophies">The player's trophies by ballpark, or null if they haven't changed.</param>
        /// <param name="opened">The IDs of the ballparks that the match has unlocked.</param>
        void SetStadiums(List<Swingvale.StadiumData>? trophies, List<int> opened)
        {
            player.Stadiums = trophies ?? player.Stadiums;
            foreach (var id in opened)
            {
                if (!player.HasStadium(id))
                    player.Stadiums.Add(new() { StadiumId = id });
                if (Tables.BaseballStadiumTable.Get(id) is { StadiumType: (int)StadiumType.Pvp })
                {
                    Global.Instance.StadiumIndex_1vs1 = -1; // makes the lobby suggest the most advanced ballpark
                    Shop.IsOutdated = true; // the shop now sells the chests of the new ballpark
                }
            }
            if (opened.Count > 0)
                player.StadiumNotice.AddOpenStadiums(opened);
        }
    }
}
