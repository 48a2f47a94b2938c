using SwingvaleTable;

/// <summary>The pitchers with the balls that each can throw.</summary>
public sealed class PitcherBasicTable : DictionaryDataBase<PitcherBasic, int>;

/// <summary>The kinds of pitches: path, speed and material.</summary>
public sealed class PitchingBallTable : DictionaryDataBase<PitchingBall, int>
{
    /// <summary>It is thrown with the ball that the player has chosen. The others are balls of their own.</summary>
    public bool IsPlain(int id) => Item(id)?.BallMaterialType is null or (int)BallMaterialType.Normal;
}

/// <summary>The balls of the challenge's pitching machine, by the pitcher who runs it.</summary>
public sealed class MachineTable : DictionaryDataBase<Machine, int>;

/// <summary>The fixed series of pitches of the challenge, ten levels of them.</summary>
public sealed class ScuffleTimeCycleTable : ListDataBase<ScuffleTimeCycle>
{
    /// <summary>The level that is being thrown, from 1; 0 before the first.</summary>
    public int CurrentLevel { get; set; }
}

/// <summary>What it takes to charge the predicted home run in the challenge.</summary>
public sealed class ChargerPhrTable : ListDataBase<ChargerPhr>
{
    /// <summary>One of the three skills of a row, by a draw from 0 to 1. Nothing in the game needs it yet.</summary>
    public int GetSkillId(int index, float draw)
    {
        var row = Container[index];
        return draw < row.BatterId1Ratio ? row.BatterSkillId1
            : draw < row.BatterId1Ratio + row.BatterId2Ratio ? row.BatterSkillId2
            : row.BatterSkillId3;
    }
}

// Plain matches draw their pitches, and the tuning numbers pace the challenge: no file holds rows for these tables yet.

public sealed class NormalCycleTable : ListDataBase<NormalCycle>
{
    public int CurrentLevel { get; set; }
}

public sealed class ScuffleTimeGaugeTable : ListDataBase<ScuffleTimeGauge>;
