using SwingvaleBattle;

/// <summary>What a duel has changed.</summary>
public partial class UserData
{
    /// <summary>Takes over a duel's result. The lobby shows later what was won.</summary>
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

    /// <param name="trophies">Null leaves them as they were.</param>
    /// <param name="opened">Ballparks that the match has opened.</param>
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
                Global.Instance.ShopData.IsInDoubt = true; // and the shop has its chests
            }
        }
        if (opened.Count > 0)
            StadiumNotice.AddOpenStadiums(opened);
    }
}
