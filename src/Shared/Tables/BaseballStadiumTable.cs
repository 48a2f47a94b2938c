using SwingvaleGame;
using SwingvaleTable;

/// <summary>The ballparks, in a list for each kind of match. The order within a kind is part of the data's meaning.</summary>
public sealed class BaseballStadiumTable : ListDataBase<BaseballStadium>
{
    Dictionary<StadiumType, List<BaseballStadium>> typeLists = GroupByType([]);

    public BaseballStadium? Get(int stadiumId) => First(row => row.StadiumId == stadiumId);

    public List<BaseballStadium> GetStadiumType(StadiumType type) => typeLists[type];

    public BaseballStadium GetStadiumType(StadiumType type, int index) => typeLists[type][index];

    /// <summary>The place of a ballpark among those of a kind, or -1.</summary>
    public int GetStadiumIndex(StadiumType type, int stadiumId) => typeLists[type].FindIndex(row => row.StadiumId == stadiumId);

    /// <summary>The highest duel park that is open for play: the one where trophies have no limit. 0 when none is.</summary>
    public int GetUnLimitedPvpStadiumId() => typeLists[StadiumType.Pvp].FindLast(row => row.Enable)?.StadiumId ?? 0;

    /// <summary>Takes over the server's current terms for duels; what it doesn't name keeps the file's values.</summary>
    public void ReLoad(IReadOnlyCollection<PvpStadium> terms)
    {
        LoadAgain();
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
                throw new InvalidDataException($"ballpark {row.StadiumId} is of the unknown kind {row.StadiumType}.");
            list.Add(row);
        }
        return lists;
    }
}
