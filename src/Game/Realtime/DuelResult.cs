using Swingvale;
using SwingvaleBattle;

/// <summary>Takes a duel's result over into the player's data: the result screen's first step.</summary>
public static class DuelResult
{
    /// <summary>Places for boxes; one that is won beyond them is lost.</summary>
    const int BoxPlaces = 4;

    public static void Take(GameResultA result)
    {
        var user = UserData.Instance;
        user.SetGold(result.TotalFreeGold, result.TotalGold);
        user.SetJewel(result.TotalFreeCash, result.TotalCash);
        user.SetAchievements(result.Achievements);
        user.ProfileData = result.ProfileInfo ?? user.ProfileData;

        user.Stadiums.Clear();
        user.Stadiums.AddRange(result.Stadiums ?? []);
        foreach (var opened in result.OpenedStadiums ?? [])
            Open(opened);
        user.TrophyAni.Add(result.EarnedTrophy);
        user.WinBoxStarCount = result.WinBoxStarTotal;
        if (result.RewardBox is { } box && user.RewardBoxes.Count < BoxPlaces)
            user.AddRewardBox(box);
    }

    static void Open(int stadiumId)
    {
        UserData.Instance.Stadiums.Add(new() { StadiumId = stadiumId });
        if (TableManager.Instance.BaseballStadiumTable.Get(stadiumId) is { StadiumType: (int)StadiumType.Pvp })
            Global.Instance.StadiumIndex_1vs1 = -1; // the lobby shows the new ballpark first
    }
}
