using Engine;

/// <summary>What is switched here and now stands on the left; the ways to other windows stand on the right.</summary>
static class OptionPopupLayout
{
    const float Width = 1180, Height = 760, Top = Height / 2;
    const float RowStep = 59, Left = 52 - Width / 2, Right = 54, RowWidth = 500, WayWidth = 234, WayStep = 250;
    const float FirstWay = Top - 88, WayHeight = 82, GraphicsY = Top - 436, SignRoom = 44, SignX = 28;

    static readonly TextStyle small = new(17, Color.Hex("6265A0"));

    [Template(OptionPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("OptionPopupUI", Width, Height, SysMessageType.Settings_Title);
        var box = frame.Box;
        Heading(box, "Graphics", Left, GraphicsY, SysMessageType.Settings_Graphics);
        Heading(box, "Controls", Left, Top - 554, SysMessageType.Settings_Controls);
        var control = box.Button(
            "Control", Left + RowWidth / 2, Top - 608, ButtonLook.Plain, size: ButtonSize.S, width: RowWidth - 4);
        control.Content.Sprite("Next", "sign_next", RowWidth / 2 - 30, 0, 26, 26).Color = Palette.Ink;
        AddLinks(box);
        frame.Root.Attach(new OptionPopupUI
        {
            BgmToggle = Row(box, 0, "sign_music", SysMessageType.Settings_Music),
            SfxToggle = Row(box, 1, "sign_speaker", SysMessageType.Settings_Effects),
            VibToggle = Row(box, 2, "sign_vibration", SysMessageType.Settings_Vibration),
            EmoticonToggle = Row(box, 3, "sign_smile", SysMessageType.Settings_Emoticons),
            PushToggle = Row(box, 4, "sign_clock", SysMessageType.Settings_Notifications),
            GraphicsToggle = box.Choice(
                "GraphicsChoice", Left + RowWidth / 2, Top - 488, RowWidth, SysMessageType.Settings_High,
                SysMessageType.Settings_Medium, SysMessageType.Settings_Low),
            BtnControl = control,
            Ways = Ways(box),
            Version = box.Label("Version", Left, Top - Height + 50, 460, small, "", TextAlign.Left),
            FullScreenToggle = Row(box, 5, "sign_expand", SysMessageType.Settings_FullScreen),
            ID = PlayerCode(box),
        });
        return frame.Root;
    }

    static Button PlayerCode(Widget box)
    {
        const float width = 400;
        var code = box.PressArea("ID", Width / 2 - 52 - width / 2, Top - Height + 50, width, 40);
        code.Label("Code", width / 2, 0, width, small, "", TextAlign.Right);
        return code;
    }

    static void Heading(Widget box, string name, float x, float y, SysMessageType text) =>
        box.Label(name, x, y, RowWidth, Style.Note, text, TextAlign.Left);

    static Toggle Row(Widget box, int number, string sign, SysMessageType text)
    {
        var y = Top - 82 - number * RowStep;
        if (number > 0)
            box.AddChild(new StitchLine($"Line{number}", Left + RowWidth / 2, y + RowStep / 2, RowWidth));
        box.Sprite(sign, sign, Left + 24, y, 44, 44).Color = Palette.Ink;
        box.Label($"Name{number}", Left + 62, y, 300, Style.Heavy(24, Palette.Ink), text, TextAlign.Left);
        return box.Switch($"Switch{number}", Left + 452, y);
    }

    static Dictionary<OptionWay, Button> Ways(Widget box)
    {
        var grid = box.Group("Ways", Right + 118 + WayStep / 2, FirstWay);
        grid.Attach(new Grid { CellWidth = WayStep, CellHeight = WayHeight, Columns = 2, IsCentred = true });
        return new()
        {
            [OptionWay.Language] = Way("Language", "sign_globe", SysMessageType.Settings_Language),
            [OptionWay.Country] = Way("Country", "", SysMessageType.Settings_Country),
            [OptionWay.Help] = Way("Help", "sign_question", SysMessageType.Settings_Help),
            [OptionWay.Community] = Way("Community", "sign_friends", SysMessageType.Settings_Community),
            [OptionWay.Privacy] = Way("Privacy", "sign_lock", SysMessageType.Settings_Privacy),
            [OptionWay.Terms] = Way("Terms", "sign_info", SysMessageType.Settings_Terms),
            [OptionWay.Credits] = Way("Credits", "sign_heart", SysMessageType.Settings_Credits),
            [OptionWay.BuyInfo] = Way("BuyInfo", "sign_gift", SysMessageType.Settings_BuyInfo),
            [OptionWay.Quit] = Way("Quit", "sign_close", SysMessageType.Settings_Quit),
        };

        Button Way(string name, string sign, SysMessageType text)
        {
            var button = grid.Button(name, 0, 0, ButtonLook.Plain, text, ButtonSize.S, WayWidth);
            button.Caption.LocalPosition = new(SignRoom / 2, 0, 0);
            button.Caption.Width -= SignRoom;
            var isFlag = sign.Length == 0;
            var picture = button.Content.Sprite("Sign", sign, SignX - WayWidth / 2, 0, isFlag ? 39 : 30, isFlag ? 26 : 30);
            if (isFlag)
                picture.SetFlag(User.Country);
            else
                picture.Color = Palette.RivalShade;
            return button;
        }
    }

    /// <summary>Some ways lead nowhere in some countries: the others close up, and the accounts follow them.</summary>
    public static void LayWays(IReadOnlyDictionary<OptionWay, Button> ways)
    {
        var shown = ways.Values.Where(way => way.ActiveSelf).ToArray();
        var grid = shown[0].Parent!.Get<Grid>()!;
        grid.Lay();
        var last = shown[^1];
        last.SetWidth(shown.Length % grid.Columns == 0 ? WayWidth : WayWidth + WayStep); // alone, it fills its line
        var sign = (Widget)last.Content.Find("Sign")!;
        (sign.Width, sign.LocalPosition) = (sign.Height, new(SignX - last.Width / 2, 0, 0));
        var accounts = grid.Owner.Parent!.Find("Accounts")!;
        var below = FirstWay - (shown.Length + 1) / grid.Columns * WayHeight;
        accounts.LocalPosition = accounts.LocalPosition with { Y = MathF.Min(GraphicsY, below) };
    }

    static void AddLinks(Widget box)
    {
        var group = box.Group("Accounts", Right, GraphicsY);
        Heading(group, "Heading", 0, 0, SysMessageType.Settings_SaveProgress);
        group.Attach(new AccountLinks
        {
            Game = Link(group, "Game", -54, SysMessageType.Settings_GameAccount),
            Social = Link(group, "Friends", -136, SysMessageType.Settings_FriendsAccount),
        });
    }

    static LinkRow Link(Widget group, string name, float y, SysMessageType service)
    {
        const float buttonX = 386, buttonWidth = 196;
        var row = group.Group(name, 0, y);
        row.Label("Service", 0, 0, 264, Style.Heavy(20, Palette.Ink), service, TextAlign.Left);
        var linked = row.Group("Linked", buttonX, 0);
        linked.Sprite("Tick", "sign_tick", 14 - buttonWidth / 2, 0, 28, 28).Color = Palette.Mint;
        linked.Label(
            "Word", 36 - buttonWidth / 2, 0, buttonWidth - 36, Style.Heavy(21, Color.Hex("2E8060")),
            SysMessageType.Settings_Linked, TextAlign.Left);
        return row.Attach(new LinkRow
        {
            Linked = linked,
            Button = row.Button(
                "Link", buttonX, 0, ButtonLook.Confirm, SysMessageType.Common_AccountConnectButton, ButtonSize.S,
                buttonWidth),
        });
    }
}
