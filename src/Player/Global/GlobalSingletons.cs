/// <summary>Short names for often used objects. Projects that include GlobalUsings.cs don't need the class name.</summary>
public static class GlobalSingletons
{
    public static UserData User => UserData.Instance;

    public static ShopData Shop => Global.Instance.ShopData;

    public static TableManager Tables => TableManager.Instance;

    public static SwingvaleWebClient Web => SwingvaleWebClient.Instance;

    /// <summary>Returns a text in the player's language.</summary>
    public static string TextOf(SysMessageType text) => Tables.SysMessageTable.GetText(text);

    /// <summary>Returns a text in the player's language, with the given values in place of its placeholders.</summary>
    public static string TextOf(SysMessageType text, params object[] values) => StringUTIL.Format(TextOf(text), values);

    /// <summary>Returns the text with the given ID in the player's language.</summary>
    public static string TextOf(int number) => Tables.SysMessageTable.GetText(number);
}
