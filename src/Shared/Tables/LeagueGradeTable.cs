using Swingvale;

/// <summary>The thirteen leagues. The file knows their names and emblems, the server all their numbers.</summary>
public sealed class LeagueGradeTable : DictionaryDataBase<SwingvaleTable.LeagueGrade, int>
{
    public SwingvaleTable.LeagueGrade? Get(int grade) => First(row => row.LeagueGradeType == grade);

    public SwingvaleTable.LeagueGrade? Get(LeagueGrade grade) => Get((int)grade);

    /// <summary>
    /// Takes over the server's leagues, in its order; those that the file doesn't know are left out.
    /// Without any the file's leagues stay, since no screen can do without them.
    /// </summary>
    public void ReLoad(IReadOnlyCollection<LeagueGradeInfo>? infos)
    {
        LoadAgain();
        if (infos is null or { Count: 0 })
            return;
        var merged = new OrderedDictionary<int, SwingvaleTable.LeagueGrade>();
        foreach (var info in infos)
        {
            if (Item(info.LeagueGradeId) is { } known)
                merged[info.LeagueGradeId] = Merge(info, known);
        }
        Container = merged;
    }

    static SwingvaleTable.LeagueGrade Merge(LeagueGradeInfo info, SwingvaleTable.LeagueGrade known) => new()
    {
        LeagueGradeId = info.LeagueGradeId,
        LeagueGradeType = (int)info.LeagueGradeType,
        LeagueNameId = known.LeagueNameId,
        LeagueGradeEmblemResource = known.LeagueGradeEmblemResource,
        PromotionRatio = info.PromotionRatio,
        DemotedRatio = info.DemotedRatio,
        RewardBoxFinOrUnderLeagueRank = info.RewardBoxFinOrUnderLeagueRank,
        RewardBoxType1 = (int)info.RewardBoxType1,
        RewardBoxType2 = (int)info.RewardBoxType2,
        RewardBoxType3 = (int)info.RewardBoxType3,
        RewardBoxTypeHalf = (int)info.RewardBoxTypeHalf,
        RewardBoxTypeRest = (int)info.RewardBoxTypeRest,
        BonusCard = info.BonusCard,
        BonusGold = info.BonusGold,
        BonusLv = info.BonusLevel,
        Enable = true,
    };
}

// A league's bonus is a share of what boxes hold, so no file holds rows for these tables yet.

public sealed class LeagueBonusGoldStdTable : ListDataBase<SwingvaleTable.LeagueBonusGoldStd>;

public sealed class LeagueBonusCardSelectTable : ListDataBase<SwingvaleTable.LeagueBonusCardSelect>;
