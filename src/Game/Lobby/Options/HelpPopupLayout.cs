using Engine;

/// <summary>The game on one page, for those who would rather read.</summary>
static class HelpPopupLayout
{
    public const string Path = "UI/Prefabs/LobbyUI/HelpPopupUI";
    const float Width = 900, RowHeight = 96;

    static readonly (string Icon, SysMessageType Text)[] lines =
    [
        ("q_perfect", SysMessageType.Ingame_Hitcircle),
        ("q_homerun", SysMessageType.Loading_001),
        ("q_predicted", SysMessageType.Loading_001 + 3),
        ("q_combo", SysMessageType.Loading_001 + 4),
        ("q_win", SysMessageType.Loading_001 + 31),
    ];

    [Template(Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("HelpPopupUI", Width, 110 + lines.Length * RowHeight, SysMessageType.Settings_Help);
        for (var i = 0; i < lines.Length; i++)
        {
            var y = ((lines.Length - 1) / 2f - i) * RowHeight - 12;
            if (i > 0)
                frame.Box.AddChild(new StitchLine($"Line{i}", 0, y + RowHeight / 2, Width - 100));
            frame.Box.Sprite($"Icon{i}", lines[i].Icon, 100 - Width / 2, y, 72, 72);
            frame.Box.Label($"Text{i}", 164 - Width / 2, y, Width - 230, Style.Message, lines[i].Text, TextAlign.Left, lines: 2);
        }
        return frame.Root;
    }
}
