using MessagePack;

namespace SwingvaleTable;

/// <summary>A text of the game in one language.</summary>
[MessagePackObject]
public class SysMessage
{
    [Key(0)] public int SysMessages { get; set; } // ID of the text, a value of SysMessageType
    [Key(1)] public string Message { get; set; } = null!; // can contain placeholders such as {0}
}
