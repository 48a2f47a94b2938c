using SwingvaleGame;
using SwingvaleTable;

/// <summary>The ballparks, grouped by game mode. Within a mode, they are in the order of the file.</summary>
public sealed class BaseballStadiumTable : ListDataBase<BaseballStadium>
{
    Dictionary<StadiumType, List<BaseballStadium>> typeLists = GroupByType([]);

    public BaseballStadium? Get(int stadiumId) => First(row => row.StadiumId == stadiumId);

    public List<BaseballStadium> GetStadiumType(StadiumType type) => typeLists[type];

    public BaseballStadium GetStadiumType(StadiumType type, int index) => typeLists[type][index];

    /// <summary>Returns the index of a ballpark within its mode, or -1.</summary>
    public int GetStadiumIndex(StadiumType type, int stadiumId) => typeLists[type].FindIndex(row => row.StadiumId == stadiumId);

    /// <summary>Returns the ID of the last available ballpark for duels, or 0 if there is none.</summary>
    public int GetUnLimitedPvpStadiumId() => typeLists[StadiumType.Pvp].FindLast(row => row.Enable)?.StadiumId ?? 0;

    /// <summary>Reloads the file, then replaces the fees, rewards and trophy limits of duels with the server's values.</summary>
    public void ReLoad(IReadOnlyCollection<PvpStadium> terms)
    {
        Reload();
        foreach (var row in Container)
        {
            if (terms.FirstOrDefault(term => term.StadiumId == row.StadiumId) is { } term)
            {
                row.EntranceFeeType = term.EntranceFeeType;
                row.EntranceFee = term.EntranceFee;
                row.StadiumOpenTrophy = term.StadiumOpenTrophy;
                row.MaxTrophy = term.MaxTrophy;
                row.WinGold = term.WinGold;
                row.WinTrophy = term.WinTrophy;
                row.DefeatTrophy = term.DefeatTrophy;
            }
        }
    }

    private protected override Action Prepare(List<BaseballStadium> rows)
    {
        var grouped = GroupByType(rows);
        return () => typeLists = grouped;
    }

    static Dictionary<StadiumType, List<BaseballStadium>> GroupByType(List<BaseballStadium> rows)
    {
        var lists = new Dictionary<StadiumType, List<BaseballStadium>>();
        for (var type = StadiumType.None + 1; type < StadiumType.End; type++)
            lists.Add(type, []);
        foreach (var row in rows)
        {
            if (!lists.TryGetValue((StadiumType)row.StadiumType, out var list))
                throw new InvalidDataException($"ballpark {row.StadiumId} has the unknown StadiumType {row.StadiumType}.");
            list.Add(row);
        }
        return lists;
    }
}
