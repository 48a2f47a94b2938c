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

        box.Sprite("Expand", "sign_expand", Right + 24, Top - 480, 44, 44).Color = Palette.Ink;
        box.Label("FullScreenName", Right + 62, Top - 480, 310, Style.Heavy(24, Palette.Ink), SysMessageType.Settings_FullScreen, TextAlign.Left);

        frame.Root.Attach(new OptionPopupUI
        {
            BgmToggle = Row(box, 0, "sign_music", SysMessageType.Settings_Music),
            SfxToggle = Row(box, 1, "sign_speaker", SysMessageType.Settings_Effects),
            VibToggle = Row(box, 2, "sign_vibration", SysMessageType.Settings_Vibration),
            EmoticonToggle = Row(box, 3, "sign_smile", SysMessageType.Settings_Emoticons),
            GraphicsToggle = box.Choice(
                "GraphicsChoice", Left + RowWidth / 2, Top - 446, RowWidth, SysMessageType.Settings_High, SysMessageType.Settings_Medium, SysMessageType.Settings_Low),
            BtnControl = control,
            Ways = Ways(box),
            Version = box.Label("Version", Left, Top - Height + 50, 460, Small, "", TextAlign.Left),
            FullScreenToggle = box.Switch("FullScreen", Right + 438, Top - 480),
            BtnQuit = box.Button("Quit", Right + 242, Top - 562, ButtonLook.Plain, SysMessageType.Settings_Quit, ButtonSize.S, 484),
            ID = PlayerCode(box),
        });
        return frame.Root;
    }

    static readonly TextStyle Small = new(17, Color.Hex("6265A0"));

    static Button PlayerCode(Widget box)
    {
        const float width = 400;
        var code = box.AddChild(new Button("ID", Width / 2 - 52 - width / 2, Top - Height + 50, width, 40));
        code.Label("Code", width / 2, 0, width, Small, "", TextAlign.Right);
        return code;
    }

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

    static Dictionary<string, Button> Ways(Widget box)
    {
        (string Path, SysMessageType Text)[] windows =
        [
            ("UI/Prefabs/LobbyUI/LanguagePopupUI", SysMessageType.Settings_Language),
            ("UI/Prefabs/LobbyUI/NationalFlagPopupUI", SysMessageType.Settings_Country),
            (HelpPopupLayout.Path, SysMessageType.Settings_Help),
            ("UI/Prefabs/LobbyUI/CreditPopupUI", SysMessageType.Settings_Credits),
            ("UI/Prefabs/LobbyUI/BuyInfoPopupUI", SysMessageType.Settings_BuyInfo),
        ];
        var ways = new Dictionary<string, Button>();
        foreach (var (path, text) in windows.Where(window => App.Current.Scenes.FindTemplate(window.Path) is not null))
        {
            var (column, row) = (ways.Count % 2, ways.Count / 2);
            ways[path] = box.Button($"Way{ways.Count}", Right + 118 + column * 250, Top - 92 - row * 82, ButtonLook.Plain, text, ButtonSize.S, 234);
        }
        return ways;
    }
}
