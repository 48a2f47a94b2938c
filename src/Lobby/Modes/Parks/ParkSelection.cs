using Engine;
using SwingvaleTable;

/// <summary>Determines which ballparks are available for duels, and which one the player chose last.</summary>
static class ParkSelection
{
    public static List<BaseballStadium> All =>
        Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp).FindAll(static park => park.Enable);

    /// <summary>Returns whether a ballpark is unlocked. A negative trophy requirement closes a ballpark for everyone.</summary>
    public static bool IsOpen(BaseballStadium park) =>
        park.StadiumOpenTrophy >= 0 && User.Stadiums.Exists(open => open.StadiumId == park.StadiumId);

    public static int GetTrophies(BaseballStadium park) =>
        User.Stadiums.Find(open => open.StadiumId == park.StadiumId)?.Trophy ?? 0;

    /// <summary>Returns the number of trophies that a victory in this ballpark earns.</summary>
    static int TrophiesToWin(BaseballStadium park) =>
        park.StadiumId == Tables.BaseballStadiumTable.GetUnLimitedPvpStadiumId()
            ? park.WinTrophy
            : Math.Clamp(park.MaxTrophy - GetTrophies(park), 0, park.WinTrophy);

    public static void ShowTrophiesToWin(BaseballStadium park, Label label)
    {
        if (TrophiesToWin(park) is > 0 and var trophies)
            label.Show(trophies, "+0");
        else
            label.Show(SysMessageType.Common_Max); // the player has already won all trophies of this ballpark
    }

    /// <summary>
    /// Returns whether the player has enough gold for the PLAY button to suggest this park. The last chosen park and new parks
    /// need the fee for one duel. All other parks need the fee for three duels, so that a few defeats don't use up all gold.
    /// </summary>
    public static bool CanSuggest(BaseballStadium park)
    {
        const int reserve = 3;
        var index = All.IndexOf(park);
        // Trophies alone don't show whether a ballpark is new, because a player who has lost every duel there has none.
        var isNew = GetTrophies(park) == 0 && index > Global.Instance.FarthestDuelIndex;
        var isPreferred = isNew || index == Global.Instance.StadiumIndex_1vs1;
        return User.Gold >= park.EntranceFee * (isPreferred ? 1 : reserve);
    }

    /// <summary>Marks a ballpark and all ballparks before it as played.</summary>
    public static void MarkAsPlayed(BaseballStadium park) =>
        Global.Instance.FarthestDuelIndex = Math.Max(Global.Instance.FarthestDuelIndex, All.IndexOf(park));

    /// <summary>The index of the last chosen ballpark, or else of the most advanced unlocked ballpark.</summary>
    public static int Index
    {
        get => Global.Instance.StadiumIndex_1vs1 is >= 0 and var stored && stored < All.Count
            ? stored
            : Math.Max(0, All.FindLastIndex(IsOpen));
        set => Global.Instance.StadiumIndex_1vs1 = value;
    }
}
