using MessagePack;
using Swingvale;

namespace SwingvaleTable;

/// <summary>A ballpark in one game mode. A ballpark that is used in several modes has a row for each of them.</summary>
[MessagePackObject]
public class BaseballStadium
{
    [Key(0)] public int StadiumId { get; set; }
    [Key(1)] public int StadiumNameId { get; set; }
    [Key(2)] public int ChannelNameId { get; set; }
    [Key(3)] public string StadiumResource { get; set; } = null!; // part of the names of the scene and the pictures
    [Key(4)] public string StadiumBgmResource { get; set; } = null!;
    [Key(5)] public int StadiumType { get; set; }
    [Key(6)] public int EntranceFeeType { get; set; }
    [Key(7)] public int EntranceFee { get; set; } // amount of gold
    // Trophies that unlock the ballpark, or -1 if trophies can't unlock it. In cups, bots have about this many or more.
    [Key(8)] public int StadiumOpenTrophy { get; set; }
    [Key(9)] public int StadiumOpenPlayCount { get; set; } // number of duels that unlock the challenge
    [Key(10)] public int LimitStatus { get; set; }
    [Key(11)] public int WinGold { get; set; }
    [Key(12)] public int WinTrophy { get; set; }
    [Key(13)] public int DefeatTrophy { get; set; } // number of trophies lost, as a positive value
    // The maximum number of trophies in this ballpark. In the last ballpark, players can have more until the season ends.
    [Key(14)] public int MaxTrophy { get; set; }
    [Key(15)] public int PitcherId1 { get; set; } // one of up to five pitchers is chosen for each match
    [Key(16)] public int PitcherId2 { get; set; }
    [Key(17)] public int PitcherId3 { get; set; }
    [Key(18)] public int PitcherId4 { get; set; }
    [Key(19)] public int PitcherId5 { get; set; }
    [Key(20)] public int Pitcher1Difficulty { get; set; }
    [Key(21)] public int Pitcher2Difficulty { get; set; }
    [Key(22)] public int Pitcher3Difficulty { get; set; }
    [Key(23)] public int Pitcher4Difficulty { get; set; }
    [Key(24)] public int Pitcher5Difficulty { get; set; }
    [Key(25)] public float PitcherId1Ratio { get; set; } // probabilities of the pitchers, with a sum of 1
    [Key(26)] public float PitcherId2Ratio { get; set; }
    [Key(27)] public float PitcherId3Ratio { get; set; }
    [Key(28)] public float PitcherId4Ratio { get; set; }
    [Key(29)] public float PitcherId5Ratio { get; set; }
    [Key(30)] public int GoalScore { get; set; } // score at the start of a match with opponents. The maximum is twice as high.
    [Key(31)] public int Star1Score { get; set; }
    [Key(32)] public int Star2Score { get; set; }
    [Key(33)] public int Star3Score { get; set; }
    [Key(34)] public int SkillitemFix { get; set; } // skill that players get for hitting the target in front of the fence
    [Key(35)] public int SkillitemRandom01 { get; set; } // the three skills that players can get for hitting the scoreboard
    [Key(36)] public int SkillitemRandom02 { get; set; }
    [Key(37)] public int SkillitemRandom03 { get; set; }
    [Key(38)] public int RewardBasicId1 { get; set; } // boxes for won duels, up to RewardBasicId5
    [Key(39)] public int RewardBasicId2 { get; set; }
    [Key(40)] public int RewardBasicId3 { get; set; }
    [Key(41)] public int RewardBasicId4 { get; set; }
    [Key(42)] public int RewardBasicId5 { get; set; }
    [Key(43)] public int RewardBasicId6 { get; set; }
    [Key(44)] public int RewardBasicId7 { get; set; }
    [Key(45)] public int RewardBasicId8 { get; set; }
    [Key(46)] public bool Enable { get; set; }

    /// <summary>The achievement for hitting the ballpark's landmark, or null.</summary>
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

    /// <summary>Returns the skills against opponents that players get for hitting targets in the ballpark.</summary>
    public int[] GetOpponentSkillIds() => [SkillitemFix, SkillitemRandom01, SkillitemRandom02, SkillitemRandom03];

    public int GetStars(int score) => score >= Star3Score ? 3 : score >= Star2Score ? 2 : score >= Star1Score ? 1 : 0;
}
