using Engine;

/// <summary>Keeps its label in the player's language: the text is looked up at each showing.</summary>
public sealed class LocalizedUIText : Component
{
    object[] arg = [];

    public required Label Text { get; init; }
    public SysMessageType SysMessageType { get; set; } = SysMessageType.Common_Unknown;

    /// <summary>Fills the gaps of the text, now and at later showings.</summary>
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
