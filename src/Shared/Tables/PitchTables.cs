using SwingvaleTable;

/// <summary>The pitchers, with the balls that they can throw.</summary>
public sealed class PitcherBasicTable : DictionaryDataBase<PitcherBasic, int>;

public sealed class PitchingBallTable : DictionaryDataBase<PitchingBall, int>
{
    /// <summary>Returns whether the pitch uses the player's selected ball. Special pitches have balls of their own.</summary>
    public bool UsesSelectedBall(int id) => Item(id)?.BallMaterialType is null or (int)BallMaterialType.Normal;
}

/// <summary>The balls of the pitching machine in the challenge, by the pitcher who operates it.</summary>
public sealed class MachineTable : DictionaryDataBase<Machine, int>;

/// <summary>The pitches in the last part of a challenge. They are grouped into ten levels.</summary>
public sealed class ScuffleTimeCycleTable : ListDataBase<ScuffleTimeCycle>
{
    /// <summary>The level of the current pitches from 1, or 0 before the first pitch.</summary>
    public int CurrentLevel { get; set; }
}

/// <summary>The booster gauge in the challenge and the skills that it can trigger.</summary>
public sealed class ChargerPhrTable : ListDataBase<ChargerPhr>
{
    /// <summary>Selects one of a row's three skills with a random number from 0 to 1.</summary>
    public int GetSkillId(int index, float draw)
    {
        var row = Container[index];
        return draw < row.BatterId1Ratio ? row.BatterSkillId1
            : draw < row.BatterId1Ratio + row.BatterId2Ratio ? row.BatterSkillId2
            : row.BatterSkillId3;
    }
}

// These types define the format of unused tables.

public sealed class NormalCycleTable : ListDataBase<NormalCycle>
{
    public int CurrentLevel { get; set; }
}

public sealed class ScuffleTimeGaugeTable : ListDataBase<ScuffleTimeGauge>;
