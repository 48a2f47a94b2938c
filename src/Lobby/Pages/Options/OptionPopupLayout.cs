using Engine;

/// <summary>
/// Builds the options popup. The most popular settings are large and at the top. Links to information and the button to
/// quit the game are at the bottom.
/// </summary>
static class OptionPopupLayout
{
    const float Width = 1180, Height = 760, Top = Height / 2;
    const float Left = 52 - Width / 2, Right = 54, ColumnWidth = 484, FootWidth = Width - 104;
    const float RowStep = 67, FootY = 126 - Top, LastY = 44 - Top, QuitWidth = 220;

    const float TileGap = 16, TileWidth = (FootWidth - 3 * TileGap) / 4, TileHeight = 108, TileY = Top - 114;
    const float TileSignX = 48 - TileWidth / 2, TileTextX = 92 - TileWidth / 2;

    public const float PagesWidth = FootWidth - QuitWidth - 20;

    static readonly TextStyle small = new(17, Color.Hex("6265A0"));

    [Template(OptionPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("OptionPopupUI", Width, Height, SysMessageType.Settings_Title);
        var box = frame.Box;
        const float controlWidth = 224;
        var control = box.Button(
            "Control", Left + ColumnWidth - controlWidth / 2, RowName(box, 4, "sign_gear", SysMessageType.Settings_Controls, 166),
            ButtonLook.Plain, size: ButtonSize.S, width: controlWidth);
        Heading(box, "Graphics", Right, Top - 224, SysMessageType.Settings_Graphics);
        AddLinks(box);
        var pages = box.Group("Pages", Left + PagesWidth / 2, FootY + 14).Attach(new Grid { IsCentred = true });
        box.AddChild(new StitchedDivider("Foot", 0, FootY + 72, FootWidth));
        frame.Root.Attach(new OptionPopupUI
        {
            BgmToggle = Sound(box, 0, "sign_music", SysMessageType.Settings_Music),
            SfxToggle = Sound(box, 1, "sign_speaker", SysMessageType.Settings_Effects),
            VibToggle = Row(box, 0, "sign_vibration", SysMessageType.Settings_Vibration),
            EmoticonToggle = Row(box, 1, "sign_smile", SysMessageType.Settings_Emoticons),
            PushToggle = Row(box, 2, "sign_clock", SysMessageType.Settings_Notifications),
            GraphicsToggle = box.OptionBar(
                "GraphicsChoice", Right + ColumnWidth / 2, Top - 276, ColumnWidth, SysMessageType.Settings_High,
                SysMessageType.Settings_Medium, SysMessageType.Settings_Low),
            BtnControl = control,
            TargetButtons = BuildTargetButtons(box, pages.Owner),
            Pages = pages,
            Version = box.Label("Version", Left, LastY, 460, small, "", TextAlign.Left),
            FullScreenToggle = Row(box, 3, "sign_expand", SysMessageType.Settings_FullScreen),
            ID = PlayerCode(box),
        });
        return frame.Root;
    }

    static Button PlayerCode(Widget box)
    {
        const float width = 400;
        var code = box.ClickArea("ID", FootWidth / 2 - width / 2, LastY, width, 40);
        code.Label("Code", width / 2, 0, width, small, "", TextAlign.Right);
        return code;
    }

    static void Heading(Widget box, string name, float x, float y, SysMessageType text) =>
        box.Label(name, x, y, ColumnWidth, Style.Note, text, TextAlign.Left);

    static Toggle Sound(Widget box, int index, string sign, SysMessageType text)
    {
        var tile = box.SmallPanel($"Sound{index}", GetTileX(index), TileY, TileWidth, TileHeight, "white");
        tile.Sprite("Sign", sign, TileSignX, 0, 56, 56).Color = Palette.OpponentShade;
        TileName(tile, text);
        return tile.Switch("Switch", TileTextX + 46, -22);
    }

    static float GetTileX(int index) => Left + TileWidth / 2 + index * (TileWidth + TileGap);

    static void TileName(Widget tile, SysMessageType text) => tile.Label(
        "Name", TileTextX, 25, TileWidth / 2 - TileTextX - 12, Style.Bold(24, Palette.Ink), text, TextAlign.Left);

    static Toggle Row(Widget box, int number, string sign, SysMessageType text)
    {
        var y = RowName(box, number, sign, text, 300);
        if (number > 0)
            box.AddChild(new StitchedDivider($"Line{number}", Left + ColumnWidth / 2, y + RowStep / 2, ColumnWidth));
        return box.Switch($"Switch{number}", Left + ColumnWidth - 48, y);
    }

    /// <summary>Adds the icon and the name of a setting, and returns the vertical position of their row.</summary>
    static float RowName(Widget box, int number, string sign, SysMessageType text, float width)
    {
        var y = Top - 224 - number * RowStep;
        box.Sprite(sign, sign, Left + 24, y, 42, 42).Color = Palette.Ink;
        box.Label($"Name{number}", Left + 62, y, width, Style.Bold(24, Palette.Ink), text, TextAlign.Left);
        return y;
    }

    static Dictionary<OptionButtonAction, Button> BuildTargetButtons(Widget box, SceneObject pages)
    {
        var currentLanguage = SupportedLanguage.Of(LanguageSettings.Current)!;
        var language = Tile("Language", 2, SysMessageType.Settings_Language, currentLanguage.OwnName);
        language.Content.Sprite("Sign", "sign_globe", TileSignX, 0, 56, 56).Color = Palette.OpponentShade;
        var country = Tile(
            "Country", 3, SysMessageType.Settings_Country,
            CountriesFlags.Exists(User.Country) ? CountriesFlags.GetName(User.Country) : TextOf(SysMessageType.UserAccount_Pick));
        country.Content.Sprite("Sign", "", TileSignX, 0, 60, 40).SetFlag(User.Country);
        var quit = box.Button(
            "Quit", (FootWidth - QuitWidth) / 2, FootY, ButtonLook.Plain, SysMessageType.Settings_Quit, ButtonSize.S,
            QuitWidth);
        return new()
        {
            [OptionButtonAction.Language] = language,
            [OptionButtonAction.Country] = country,
            [OptionButtonAction.Help] = Page("Help", "sign_question", SysMessageType.Settings_Help),
            [OptionButtonAction.Community] = Page("Community", "sign_friends", SysMessageType.Settings_Community),
            [OptionButtonAction.Privacy] = Page("Privacy", "sign_lock", SysMessageType.Settings_Privacy),
            [OptionButtonAction.Terms] = Page("Terms", "sign_info", SysMessageType.Settings_Terms),
            [OptionButtonAction.Credits] = Page("Credits", "sign_heart", SysMessageType.Settings_Credits),
            [OptionButtonAction.BuyInfo] = Page("BuyInfo", "sign_gift", SysMessageType.Settings_BuyInfo),
            [OptionButtonAction.Quit] = quit,
        };

        Button Tile(string name, int index, SysMessageType text, string value)
        {
            var button = box.TileButton(name, GetTileX(index), TileY, TileWidth, TileHeight, "tile_white");
            TileName(button.Content, text);
            button.Content.Label(
                "Now", TileTextX, -20, TileWidth / 2 - TileTextX - 12, Style.Note, value, TextAlign.Left, lines: 2);
            return button;
        }

        Button Page(string name, string sign, SysMessageType text)
        {
            const float size = 54, below = 48, captionWidth = 132;
            var button = pages.RoundButton(name, 0, 0, "rival", sign, size);
            button.Group("Below", 0, -below).Label("Word", 0, 0, captionWidth, Style.Bold(16, Palette.Ink), text);
            button.Touch.Margin = (captionWidth - size) / 2; // extends the clickable area to the caption
            return button;
        }
    }

    static void AddLinks(Widget box)
    {
        var group = box.Group("Accounts", Right, Top - 344);
        Heading(group, "Heading", 0, 0, SysMessageType.Settings_SaveProgress);
        group.Attach(new AccountLinkingPanel
        {
            Game = Link(group, "Game", -56, SysMessageType.Settings_GameAccount),
            Social = Link(group, "Friends", -136, SysMessageType.Settings_FriendsAccount),
        });
    }

    static AccountLinkRow Link(Widget group, string name, float y, SysMessageType service)
    {
        const float buttonWidth = 196, buttonX = ColumnWidth - buttonWidth / 2;
        var row = group.Group(name, 0, y);
        row.Label("Service", 0, 0, 264, Style.Bold(21, Palette.Ink), service, TextAlign.Left);
        var linked = row.Group("Linked", buttonX, 0);
        linked.Sprite("Tick", "sign_tick", 14 - buttonWidth / 2, 0, 28, 28).Color = Palette.Mint;
        linked.Label(
            "Word", 36 - buttonWidth / 2, 0, buttonWidth - 36, Style.Bold(21, Palette.WallGreen),
            SysMessageType.Settings_Linked, TextAlign.Left);
        return row.Attach(new AccountLinkRow
        {
            Linked = linked,
            Button = row.Button(
                "Link", buttonX, 0, ButtonLook.Confirm, SysMessageType.Common_AccountConnectButton, ButtonSize.S,
                buttonWidth),
        });
    }
}
