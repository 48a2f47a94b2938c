using Engine;
using SwingvaleTable;

/// <summary>The parks for duels, which of them are unlocked, and the one that was chosen last.</summary>
static class ParkSelection
{
    public static List<BaseballStadium> All =>
        Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp).FindAll(static park => park.Enable);

    /// <summary>Whether the server has unlocked a park. A negative trophy requirement closes a park for everyone.</summary>
    public static bool IsOpen(BaseballStadium park) =>
        park.StadiumOpenTrophy >= 0 && User.Stadiums.Exists(open => open.StadiumId == park.StadiumId);

    public static int GetTrophies(BaseballStadium park) =>
        User.Stadiums.Find(open => open.StadiumId == park.StadiumId)?.Trophy ?? 0;

    /// <summary>Returns the trophies for a victory. In all parks but the last, players can't exceed the park's maximum.</summary>
    static int TrophiesToWin(BaseballStadium park) =>
        park.StadiumId == Tables.BaseballStadiumTable.GetUnLimitedPvpStadiumId()
            ? park.WinTrophy
            : Math.Clamp(park.MaxTrophy - GetTrophies(park), 0, park.WinTrophy);

    public static void ShowTrophiesToWin(BaseballStadium park, Label label)
    {
        if (TrophiesToWin(park) is > 0 and var trophies)
            label.Show(trophies, "+0");
        else
            label.Show(SysMessageType.Common_Max); // the player has all of the park's trophies
    }

    /// <summary>
    /// Whether the player has enough gold for the PLAY button to suggest this park. The last chosen park and new parks need the
    /// fee for one duel. All other parks need the fee for three duels, so that a few defeats don't use up all gold.
    /// </summary>
    public static bool CanSuggest(BaseballStadium park)
    {
        const int reserve = 3;
        var index = All.IndexOf(park);
        // A ballpark without trophies isn't always new, because the player may have lost every duel there.
        var isNew = GetTrophies(park) == 0 && index > Global.Instance.FarthestDuelIndex;
        var isPreferred = isNew || index == Global.Instance.StadiumIndex_1vs1;
        return User.Gold >= park.EntranceFee * (isPreferred ? 1 : reserve);
    }

    /// <summary>Marks a park and all parks before it as played, so that they no longer count as new.</summary>
    public static void MarkAsPlayed(BaseballStadium park) =>
        Global.Instance.FarthestDuelIndex = Math.Max(Global.Instance.FarthestDuelIndex, All.IndexOf(park));

    /// <summary>The index of the last chosen park. If none is stored, this is the most advanced unlocked park.</summary>
    public static int Index
    {
        get => Global.Instance.StadiumIndex_1vs1 is >= 0 and var stored && stored < All.Count
            ? stored
            : Math.Max(0, All.FindLastIndex(IsOpen));
        set => Global.Instance.StadiumIndex_1vs1 = value;
    }
}
