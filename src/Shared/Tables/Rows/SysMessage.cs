using MessagePack;

namespace SwingvaleTable;

[MessagePackObject]
public class SysMessage
{
    [Key(0)] public int SysMessages { get; set; }
    [Key(1)] public string Message { get; set; } = null!;
}
