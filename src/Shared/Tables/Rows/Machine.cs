using MessagePack;

namespace SwingvaleTable;

/// <summary>The types of pitches that the pitching machine throws in the challenge. Empty slots mean the first type.</summary>
[MessagePackObject]
public class Machine
{
    [Key(0)] public int PitcherBasicId { get; set; }
    [Key(1)] public int BallId1 { get; set; }
    [Key(2)] public int BallId2 { get; set; }
    [Key(3)] public int BallId3 { get; set; }
    [Key(4)] public int BallId4 { get; set; }
    [Key(5)] public int BallId5 { get; set; }
    [Key(6)] public int BallId6 { get; set; }
    [Key(7)] public int BallId7 { get; set; }
    [Key(8)] public int BallId8 { get; set; }
    [Key(9)] public int BallId9 { get; set; }
    [Key(10)] public int BallId10 { get; set; }
    [Key(11)] public int BallId11 { get; set; }
    [Key(12)] public int BallId12 { get; set; }
    [Key(13)] public int BallId13 { get; set; }
    [Key(14)] public int BallId14 { get; set; }
    [Key(15)] public int BallId15 { get; set; }
    [Key(16)] public int BallId16 { get; set; }
    [Key(17)] public int BallId17 { get; set; }
    [Key(18)] public int BallId18 { get; set; }
    [Key(19)] public int BallId19 { get; set; }
    [Key(20)] public int BallId20 { get; set; }
    [Key(21)] public int BallId21 { get; set; }
    [Key(22)] public int BallId22 { get; set; }
    [Key(23)] public int BallId23 { get; set; }
    [Key(24)] public int BallId24 { get; set; }
    [Key(25)] public int BallId25 { get; set; }
    [Key(26)] public int BallId26 { get; set; }
    [Key(27)] public int BallId27 { get; set; }
    [Key(28)] public int BallId28 { get; set; }
    [Key(29)] public int BallId29 { get; set; }
    [Key(30)] public int BallId30 { get; set; }
}
