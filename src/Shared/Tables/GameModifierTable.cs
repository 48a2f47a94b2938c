using SwingvaleTable;

/// <summary>The tuning numbers of play. One that has no row reads as 0.</summary>
public sealed class GameModifierTable : DictionaryDataBase<GameModifier, int>
{
    public float GetFloat(GMType type) => Item((int)type)?.SingleValue ?? 0;

    /// <summary>The value without its fraction.</summary>
    public int GetInt(GMType type) => (int)GetFloat(type);

    /// <summary>Nothing in the game is tuned by a text yet.</summary>
    public string? GetString(GMType type) => Item((int)type)?.StringValue;
}
