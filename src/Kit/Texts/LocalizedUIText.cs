using Engine;

/// <summary>Shows a text in the player's language. The text is looked up each time the label is shown.</summary>
public sealed class LocalizedUIText : Component
{
    object[] arg = [];

    public required Label Text { get; init; }
    public SysMessageType SysMessageType { get; set; } = SysMessageType.Common_Unknown;

    /// <summary>Sets the values for the placeholders in the text.</summary>
    public void SetParams(params object[] args)
    {
        arg = args;
        Localize();
    }

    public void Localize()
    {
        var message = App.Service<TableManager>().SysMessageTable.GetText(SysMessageType);
        Text.Text = arg.Length == 0 ? message : StringUTIL.Format(message, arg);
    }

    protected override void OnShown() => Localize();
}
