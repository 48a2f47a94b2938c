/// <summary>Short names for the objects that most of the code uses. Every file can use them without a prefix.</summary>
public static class GlobalShortcuts
{
    public static UserData User => UserData.Instance;

    public static ShopData Shop => Global.Instance.ShopData;

    public static TableManager Tables => TableManager.Instance;

    public static SwingvaleWebClient Web => SwingvaleWebClient.Instance;

    /// <summary>Returns a text in the player's language.</summary>
    public static string TextOf(SysMessageType text) => Tables.SysMessageTable.GetText(text);

    /// <param name="values">The values for the placeholders in the text.</param>
    public static string TextOf(SysMessageType text, params object[] values) => StringUTIL.Format(TextOf(text), values);

    /// <param name="number">The ID of the text, as stored in the tables.</param>
    public static string TextOf(int number) => Tables.SysMessageTable.GetText(number);
}
