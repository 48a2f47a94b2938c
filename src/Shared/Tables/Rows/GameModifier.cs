using MessagePack;

namespace SwingvaleTable;

/// <summary>A value that configures the gameplay.</summary>
[MessagePackObject]
public class GameModifier
{
    [Key(0)] public int Gmtype { get; set; } // ID of the value, as listed in GMType
    [Key(1)] public float SingleValue { get; set; }
    [Key(2)] public string StringValue { get; set; } = null!;
}
