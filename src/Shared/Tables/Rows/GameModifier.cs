using MessagePack;

namespace SwingvaleTable;

[MessagePackObject]
public class GameModifier
{
    [Key(0)] public int Gmtype { get; set; }
    [Key(1)] public float SingleValue { get; set; }
    [Key(2)] public string StringValue { get; set; } = null!;
}
