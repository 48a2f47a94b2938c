using Swingvale;

/// <summary>The 13 leagues. In the game, the server's values replace those from the file, except for names and emblems.</summary>
public sealed class LeagueGradeTable : DictionaryDataBase<SwingvaleTable.LeagueGrade, int>
{
    public SwingvaleTable.LeagueGrade? Get(int grade) => First(row => row.LeagueGradeType == grade);

    public SwingvaleTable.LeagueGrade? Get(LeagueGrade grade) => Get((int)grade);

    /// <summary>
    /// Reloads the file, and then applies the server's list of leagues in its order. Leagues that aren't in the file are skipped.
    /// If the list is null or empty, the values from the file are used.
    /// </summary>
    public void ReLoad(IReadOnlyCollection<LeagueGradeInfo>? infos)
    {
        Reload();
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

// LeagueBonusGoldStdTable and LeagueBonusCardSelectTable are unused. The game has no files for them.

public sealed class LeagueBonusGoldStdTable : ListDataBase<SwingvaleTable.LeagueBonusGoldStd>;

public sealed class LeagueBonusCardSelectTable : ListDataBase<SwingvaleTable.LeagueBonusCardSelect>;
