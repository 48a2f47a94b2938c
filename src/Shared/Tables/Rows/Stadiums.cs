using MessagePack;
using Swingvale;

namespace SwingvaleTable;

/// <summary>A park as one mode plays it: several rows may share a park's pictures and scene.</summary>
[MessagePackObject]
public class BaseballStadium
{
    [Key(0)] public int StadiumId { get; set; }
    [Key(1)] public int StadiumNameId { get; set; } // text
    [Key(2)] public int ChannelNameId { get; set; } // text
    [Key(3)] public string StadiumResource { get; set; } = null!; // name of scene and pictures
    [Key(4)] public string StadiumBgmResource { get; set; } = null!;
    [Key(5)] public int StadiumType { get; set; } // a StadiumType
    [Key(6)] public int EntranceFeeType { get; set; }
    [Key(7)] public int EntranceFee { get; set; } // gold
    [Key(8)] public int StadiumOpenTrophy { get; set; } // trophies that open it; -1 when they don't
    [Key(9)] public int StadiumOpenPlayCount { get; set; } // duels that open the challenge
    [Key(10)] public int LimitStatus { get; set; }
    [Key(11)] public int WinGold { get; set; }
    [Key(12)] public int WinTrophy { get; set; }
    [Key(13)] public int DefeatTrophy { get; set; } // lost, above zero
    [Key(14)] public int MaxTrophy { get; set; } // the most that can be won here
    [Key(15)] public int PitcherId1 { get; set; } // one of five pitchers plays
    [Key(16)] public int PitcherId2 { get; set; }
    [Key(17)] public int PitcherId3 { get; set; }
    [Key(18)] public int PitcherId4 { get; set; }
    [Key(19)] public int PitcherId5 { get; set; }
    [Key(20)] public int Pitcher1Difficulty { get; set; }
    [Key(21)] public int Pitcher2Difficulty { get; set; }
    [Key(22)] public int Pitcher3Difficulty { get; set; }
    [Key(23)] public int Pitcher4Difficulty { get; set; }
    [Key(24)] public int Pitcher5Difficulty { get; set; }
    [Key(25)] public float PitcherId1Ratio { get; set; } // chance of each, together 1; the fifth takes what the others leave
    [Key(26)] public float PitcherId2Ratio { get; set; }
    [Key(27)] public float PitcherId3Ratio { get; set; }
    [Key(28)] public float PitcherId4Ratio { get; set; }
    [Key(29)] public float PitcherId5Ratio { get; set; }
    [Key(30)] public int GoalScore { get; set; } // score at the start of a match; the gauge ends at twice this
    [Key(31)] public int Star1Score { get; set; }
    [Key(32)] public int Star2Score { get; set; }
    [Key(33)] public int Star3Score { get; set; }
    [Key(34)] public int SkillitemFix { get; set; } // skill of the fixed object
    [Key(35)] public int SkillitemRandom01 { get; set; } // skills of the objects that come and go
    [Key(36)] public int SkillitemRandom02 { get; set; }
    [Key(37)] public int SkillitemRandom03 { get; set; }
    [Key(38)] public int RewardBasicId1 { get; set; } // boxes for won duels, to the fifth
    [Key(39)] public int RewardBasicId2 { get; set; }
    [Key(40)] public int RewardBasicId3 { get; set; }
    [Key(41)] public int RewardBasicId4 { get; set; }
    [Key(42)] public int RewardBasicId5 { get; set; }
    [Key(43)] public int RewardBasicId6 { get; set; } // not in use, as the two below
    [Key(44)] public int RewardBasicId7 { get; set; }
    [Key(45)] public int RewardBasicId8 { get; set; }
    [Key(46)] public bool Enable { get; set; }

    /// <summary>What counts the strikes of the park's landmark.</summary>
    [IgnoreMember]
    public AchievementType? LandmarkGoal => StadiumNameId switch
    {
        2001 => AchievementType.SymbolDestroyBellTowerPark,
        2002 => AchievementType.SymbolDestroyPineValleyPark,
        2003 => AchievementType.SymbolDestroyLanternPlaza,
        2108 => AchievementType.SymbolDestroyLighthouseStadium,
        2113 => AchievementType.SymbolDestroyCanyonIsland,
        _ => null,
    };

    /// <summary>The skills that its toys and its scoreboard send to opponents.</summary>
    public int[] PrankIds() => [SkillitemFix, SkillitemRandom01, SkillitemRandom02, SkillitemRandom03];

    /// <summary>Stars that a winner's score earns here.</summary>
    public int StarsFor(int score) => score >= Star3Score ? 3 : score >= Star2Score ? 2 : score >= Star1Score ? 1 : 0;
}
