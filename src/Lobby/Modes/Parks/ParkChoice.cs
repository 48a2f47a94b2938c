using Engine;
using SwingvaleTable;

/// <summary>The ballparks for duels, which of them are open, and the one that the player chose last.</summary>
static class ParkChoice
{
    public static List<BaseballStadium> All =>
        Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp).FindAll(static park => park.Enable);

    /// <summary>
    /// The servers open parks; trophies alone don't. One that trophies can't open is closed for everybody.
    /// </summary>
    public static bool IsOpen(BaseballStadium park) =>
        park.StadiumOpenTrophy >= 0 && User.Stadiums.Exists(open => open.StadiumId == park.StadiumId);

    public static int TrophiesIn(BaseballStadium park) =>
        User.Stadiums.Find(open => open.StadiumId == park.StadiumId)?.Trophy ?? 0;

    /// <summary>What a victory there brings now: no park gives more than all its trophies, but for the last.</summary>
    static int TrophiesToWin(BaseballStadium park) =>
        park.StadiumId == Tables.BaseballStadiumTable.GetUnLimitedPvpStadiumId()
            ? park.WinTrophy
            : Math.Clamp(park.MaxTrophy - TrophiesIn(park), 0, park.WinTrophy);

    public static void ShowTrophiesToWin(BaseballStadium park, Label label)
    {
        if (TrophiesToWin(park) is > 0 and var trophies)
            label.Show(trophies, "+0");
        else
            label.Show(SysMessageType.Common_Max); // the player has them all
    }

    /// <summary>
    /// Whether the purse bears a park that PLAY proposes: the chosen one and a new one if it pays for a duel, any other if it
    /// pays for a few. Whoever always presses PLAY could soon pay for no park at all.
    /// </summary>
    public static bool IsBearable(BaseballStadium park)
    {
        const int few = 3;
        var place = All.IndexOf(park);
        var isNew = TrophiesIn(park) == 0 && place > Global.Instance.FarthestDuel; // whoever only loses there has none, either
        var isWanted = isNew || place == Global.Instance.StadiumIndex_1vs1;
        return User.Gold >= park.EntranceFee * (isWanted ? 1 : few);
    }

    /// <summary>A duel begins there: from now on it isn't new.</summary>
    public static void Meet(BaseballStadium park) =>
        Global.Instance.FarthestDuel = Math.Max(Global.Instance.FarthestDuel, All.IndexOf(park));

    /// <summary>At first, and after a new park has opened, the farthest one that is open.</summary>
    public static int Index
    {
        get => Global.Instance.StadiumIndex_1vs1 is >= 0 and var stored && stored < All.Count
            ? stored
            : Math.Max(0, All.FindLastIndex(IsOpen));
        set => Global.Instance.StadiumIndex_1vs1 = value;
    }
}
