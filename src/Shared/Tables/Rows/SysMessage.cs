using MessagePack;

namespace SwingvaleTable;

/// <summary>A text of the game in one language.</summary>
[MessagePackObject]
public class SysMessage
{
    [Key(0)] public int SysMessages { get; set; } // number, a SysMessageType
    [Key(1)] public string Message { get; set; } = null!; // may have places for values: "{0}"
}
