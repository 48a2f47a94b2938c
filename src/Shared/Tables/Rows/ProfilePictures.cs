using MessagePack;

namespace SwingvaleTable;

[MessagePackObject]
public class ProfilePic
{
    [Key(0)] public int PicId { get; set; } // the first ID is 1
    [Key(1)] public string PicResourceId { get; set; } = null!; // name of the sprite
    [Key(2)] public int BatterBasicId { get; set; } // the card that unlocks the picture
    [Key(3)] public int PicType { get; set; }
}
