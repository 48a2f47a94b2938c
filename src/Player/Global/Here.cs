/// <summary>What nearly everything in the game speaks of, by its short name. Tests and tools use these names, too.</summary>
public static class Here
{
    public static UserData User => UserData.Instance;

    public static TableManager Tables => TableManager.Instance;

    public static SwingvaleWebClient Web => SwingvaleWebClient.Instance;

    /// <summary>The game's words in the player's language.</summary>
    public static string TextOf(SysMessageType text) => Tables.SysMessageTable.GetText(text);

    /// <param name="values">What stands in the text's gaps.</param>
    public static string TextOf(SysMessageType text, params object[] values) => StringUTIL.Format(TextOf(text), values);

    /// <param name="number">As tables name a text.</param>
    public static string TextOf(int number) => Tables.SysMessageTable.GetText(number);
}
