using SwingvaleTable;

/// <summary>The pitchers, with the balls that they can throw.</summary>
public sealed class PitcherBasicTable : DictionaryDataBase<PitcherBasic, int>;

public sealed class PitchingBallTable : DictionaryDataBase<PitchingBall, int>
{
    /// <summary>Returns whether the pitch uses the player's selected ball. Special pitches have balls of their own.</summary>
    public bool UsesSelectedBall(int id) => Item(id)?.BallMaterialType is null or (int)BallMaterialType.Normal;
}

/// <summary>The pitches that can be thrown in the challenge. The key is the ID of the pitcher who throws them.</summary>
public sealed class MachineTable : DictionaryDataBase<Machine, int>;

/// <summary>The order of the pitches in the challenge, in ten levels. After the last level, the first one starts again.</summary>
public sealed class ScuffleTimeCycleTable : ListDataBase<ScuffleTimeCycle>
{
    /// <summary>The level whose pitches are thrown now, from 1 to 10, or 0 before the first pitch.</summary>
    public int CurrentLevel { get; set; }
}

/// <summary>A gauge for the challenge that triggers a skill when it is full. Not used yet.</summary>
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

// NormalCycleTable and ScuffleTimeGaugeTable are unused. The game has no files for them.

public sealed class NormalCycleTable : ListDataBase<NormalCycle>
{
    public int CurrentLevel { get; set; }
}

public sealed class ScuffleTimeGaugeTable : ListDataBase<ScuffleTimeGauge>;
