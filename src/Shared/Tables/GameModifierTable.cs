using SwingvaleTable;

/// <summary>The values that configure the gameplay. Missing numbers count as 0.</summary>
public sealed class GameModifierTable : DictionaryDataBase<GameModifier, int>
{
    public float GetFloat(GMType type) => Item((int)type)?.SingleValue ?? 0;

    /// <summary>Returns a value without its decimal places.</summary>
    public int GetInt(GMType type) => (int)GetFloat(type);

    public string? GetString(GMType type) => Item((int)type)?.StringValue;
}
