using Engine;

/// <summary>What is switched here and now stands left; the ways to other windows stand right.</summary>
static class OptionPopupLayout
{
    const float Width = 1180, Height = 712, Top = Height / 2;
    const float Left = 52 - Width / 2, Right = 28, RowWidth = 500;

    [Template("UI/Prefabs/LobbyUI/OptionPopupUI")]
    static SceneObject Build()
    {
        var frame = new PopupFrame("OptionPopupUI", Width, Height, SysMessageType.Settings_Title);
        var box = frame.Box;
        Heading(box, "Graphics", Left, Top - 390, SysMessageType.Settings_Graphics);
        Heading(box, "Controls", Left, Top - 508, SysMessageType.Settings_Controls);
        var control = box.Button("Control", Left + RowWidth / 2, Top - 562, ButtonLook.Plain, size: ButtonSize.S, width: RowWidth - 4);
        control.Content.Sprite("Next", "sign_next", RowWidth / 2 - 30, 0, 26, 26).Color = Palette.Ink;

        frame.Root.Attach(new OptionPopupUI
        {
            BgmToggle = Row(box, 0, "sign_music", SysMessageType.Settings_Music),
            SfxToggle = Row(box, 1, "sign_speaker", SysMessageType.Settings_Effects),
            VibToggle = Row(box, 2, "sign_vibration", SysMessageType.Settings_Vibration),
            EmoticonToggle = Row(box, 3, "sign_smile", SysMessageType.Settings_Emoticons),
            GraphicsToggle = box.Choice(
                "GraphicsChoice", Left + RowWidth / 2, Top - 446, RowWidth, SysMessageType.Settings_High, SysMessageType.Settings_Medium, SysMessageType.Settings_Low),
            BtnControl = control,
            BtnLang = Way(box, 0, SysMessageType.Settings_Language),
            BtnFlag = Way(box, 1, SysMessageType.Settings_Country),
            BtnHelp = Way(box, 2, SysMessageType.Settings_Help),
            BtnParentsGuide = Way(box, 3, SysMessageType.Settings_Community),
            BtnPrivacy = Way(box, 4, SysMessageType.Settings_Privacy),
            BtnTeamsOfService = Way(box, 5, SysMessageType.Settings_Terms),
            BtnCredits = Way(box, 6, SysMessageType.Settings_Credits),
            BtnBuyInfo = Way(box, 7, SysMessageType.Settings_BuyInfo),
            Version = box.Label("Version", Left, Top - Height + 50, 460, Small, "", TextAlign.Left),
            ID = box.Label("ID", Width / 2 - 52, Top - Height + 50, 500, Small, "", TextAlign.Right),
        });
        return frame.Root;
    }

    static readonly TextStyle Small = new(17, Color.Hex("6265A0"));

    static void Heading(Widget box, string name, float x, float y, SysMessageType text) =>
        box.Label(name, x, y, RowWidth, Style.Note, text, TextAlign.Left);

    static Toggle Row(Widget box, int number, string sign, SysMessageType text)
    {
        var y = Top - 92 - number * 76;
        if (number > 0)
            box.AddChild(new StitchLine($"Line{number}", Left + RowWidth / 2, y + 38, RowWidth));
        box.Sprite(sign, sign, Left + 24, y, 44, 44).Color = Palette.Ink;
        box.Label($"Name{number}", Left + 62, y, 300, Style.Heavy(24, Palette.Ink), text, TextAlign.Left);
        return box.Switch($"Switch{number}", Left + 452, y);
    }

    static Button Way(Widget box, int number, SysMessageType text) => box.Button(
        $"Way{number}", Right + 118 + number % 2 * 250, Top - 92 - number / 2 * 82, ButtonLook.Plain, text, ButtonSize.S, 234);
}
