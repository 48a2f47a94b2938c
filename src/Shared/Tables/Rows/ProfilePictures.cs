using MessagePack;

namespace SwingvaleTable;

/// <summary>A picture that players can choose for themselves.</summary>
[MessagePackObject]
public class ProfilePic
{
    [Key(0)] public int PicId { get; set; } // from 1
    [Key(1)] public string PicResourceId { get; set; } = null!; // picture
    [Key(2)] public int BatterBasicId { get; set; } // the card that unlocks it
    [Key(3)] public int PicType { get; set; }
}
