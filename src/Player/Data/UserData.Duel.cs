using SwingvaleBattle;

/// <summary>Applies the results of online matches.</summary>
public partial class UserData
{
    /// <summary>Applies the result of a duel. The lobby later shows what the player has won.</summary>
    public void SetDuelResult(GameResultA result)
    {
        SetBalances(result);
        SetAchievements(result.Achievements);
        ProfileData = result.ProfileInfo ?? ProfileData;
        SetStadiums(result.Stadiums, result.OpenedStadiums ?? []);
        TrophyAni.Add(result.EarnedTrophy);
        WinBoxStarCount = result.WinBoxStarTotal;
        if (result.RewardBox is { } box)
            AddRewardBox(box);
    }

    public void SetRoyaleResult(SwingvaleBattleRoyale.GameResultA result)
    {
        SetBalances(result);
        SetAchievements(result.Achievements);
        ProfileData = result.ProfileInfo ?? ProfileData;
        IsBattleRoyaleReward |= result.StarMaxCount > 0 && result.StarCount >= result.StarMaxCount;
    }

    public void SetCupResult(SwingvaleTournament.GameResultA result)
    {
        SetAchievements(result.Achievements);
        ProfileData = result.ProfileInfo ?? ProfileData;
    }

    /// <param name="trophies">The player's trophies by ballpark, or null if they haven't changed.</param>
    /// <param name="opened">The IDs of the ballparks that the match has unlocked.</param>
    void SetStadiums(List<Swingvale.StadiumData>? trophies, List<int> opened)
    {
        Stadiums = trophies ?? Stadiums;
        foreach (var id in opened)
        {
            if (!HasStadium(id))
                Stadiums.Add(new() { StadiumId = id });
            if (Tables.BaseballStadiumTable.Get(id) is { StadiumType: (int)StadiumType.Pvp })
            {
                Global.Instance.StadiumIndex_1vs1 = -1; // the lobby shows the new ballpark first
                Global.Instance.ShopData.IsOutdated = true; // the shop now sells the chests of this ballpark
            }
        }
        if (opened.Count > 0)
            StadiumNotice.AddOpenStadiums(opened);
    }
}
