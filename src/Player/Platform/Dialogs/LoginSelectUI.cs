using Engine;
using Swingvale;
using Tamrik;
using DialogType = Tamrik.Account.DialogType;

/// <summary>
/// Two accounts side by side: the player says which one is theirs. Nothing is chosen at first, and whoever has only pressed a
/// wrong name can leave without losing either.
/// </summary>
public sealed class LoginSelectUI : Component
{
    public const string Path = "UI/Prefabs/LoginChangePopup";

    Action yesCallback = static () => { };
    Action noCallback = static () => { };
    DialogType dialogType;
    AccountTile? selected;

    /// <summary>This device's account.</summary>
    public required AccountTile SelectA { get; init; }

    /// <summary>The account to which the sign-in belongs.</summary>
    public required AccountTile SelectB { get; init; }

    /// <summary>What a choice means.</summary>
    public required Label Warning { get; init; }

    /// <summary>Comes with the first choice, on the chosen account.</summary>
    public required Button BtnOK { get; init; }

    /// <param name="yesCallback">For the sign-in's account.</param>
    /// <param name="noCallback">For this device's.</param>
    public void Setting(DialogType type, AuthInfo? a, AuthInfo? b, Action yesCallback, Action noCallback)
    {
        (dialogType, this.yesCallback, this.noCallback) = (type, yesCallback, noCallback);
        var isLogout = type == DialogType.Logout;
        SelectA.Show(a, isLogout ? TitleOf(a) : SysMessageType.UserAccount_CurrentData);
        SelectA.InUse.SetActive(isLogout);
        SelectB.Show(b, isLogout ? TitleOf(b) : SysMessageType.UserAccount_ExistingData);
        Warning.Show(isLogout ? SysMessageType.UserAccount_LoginSelected : SysMessageType.UserAccount_UnselectedDeleted);
        if (type == DialogType.Select)
            BtnOK.Caption.Show(SysMessageType.UserAccount_KeepThis);
    }

    protected override void OnCreated()
    {
        foreach (var tile in (ReadOnlySpan<AccountTile>)[SelectA, SelectB])
            tile.Button.Clicked = tile.BtnChoose.Clicked = () => Select(tile);
        BtnOK.Clicked = OnClickOK;
        BtnOK.Hide();
    }

    static SysMessageType TitleOf(AuthInfo? account) => account?.AccountType switch
    {
        AccountType.AppleGameCenter => SysMessageType.UserAccount_GameCenterData,
        AccountType.GooglePlay => SysMessageType.UserAccount_GoogleData,
        AccountType.Facebook => SysMessageType.UserAccount_FacebookData,
        _ => SysMessageType.UserAccount_CurrentData,
    };

    void Select(AccountTile tile)
    {
        if (selected == tile)
            return;
        selected = tile;
        var other = tile == SelectA ? SelectB : SelectA;
        tile.SetChosen();
        if (dialogType == DialogType.Select)
            other.SetDoomed();
        else
            other.Offer(ButtonLook.Plain);
        BtnOK.LocalPosition = BtnOK.LocalPosition with { X = tile.Button.LocalPosition.X };
        BtnOK.Appear();
    }

    /// <summary>The account that isn't chosen can't be reached any more, so the player is asked once more.</summary>
    void OnClickOK()
    {
        if (dialogType != DialogType.Select)
        {
            PopupOk();
            return;
        }
        var question = selected == SelectA ? SysMessageType.UserAccount_CurrentPlay : SysMessageType.UserAccount_ExistingPlay;
        var other = selected == SelectA ? SelectB : SelectA;
        var text = TextOf(question, selected!.NickName.Text, other.NickName.Text);
        UIManager.Instance.CreateDefaultPopup(text, DefaultPopupUI.ButtonType.YesNo, PopupOk);
    }

    void PopupOk()
    {
        Owner.Destroy();
        (selected == SelectA ? noCallback : yesCallback)();
    }
}

/// <summary>An account in short, to be chosen.</summary>
public sealed class AccountTile : Component
{
    public required Button Button { get; init; }
    public required Label Title { get; init; }
    public required PhotoUI Photo { get; init; }

    /// <summary>The last park that its trophies open: how far it has come.</summary>
    public required ParkWindow Park { get; init; }

    /// <summary>In place of a photo: nobody says which one the other account has, and a wrong one would mislead.</summary>
    public required NameBadge Badge { get; init; }
    public required Label NickName { get; init; }

    /// <summary>On the account that plays now, where the titles don't say it.</summary>
    public required Widget InUse { get; init; }

    /// <summary>Trophies, gold and gems.</summary>
    public required Label[] Figures { get; init; }

    public required Image Tick { get; init; }

    /// <summary>The same as a press on the tile.</summary>
    public required Button BtnChoose { get; init; }

    /// <summary>In its place on the account that would go.</summary>
    public required Image Doom { get; init; }

    public void Show(AuthInfo? account, SysMessageType title)
    {
        Title.Show(title);
        NickName.Text = account?.Nickname ?? "";
        var isOwn = User.NickName == NickName.Text;
        Photo.Owner.SetActive(isOwn);
        Badge.Owner.SetActive(!isOwn);
        if (isOwn)
            Photo.SettingOwn();
        else
            Badge.Show(NickName.Text);
        var trophies = account?.Trophy ?? 0;
        Park.Show(Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)
            .FindLast(park => park.StadiumOpenTrophy >= 0 && park.StadiumOpenTrophy <= trophies)!.Backdrop);
        Figures[0].Show(trophies);
        Figures[1].Show(account?.Gold ?? 0);
        Figures[2].Show(account?.Cash ?? 0);
        Offer(ButtonLook.Confirm);
    }

    /// <param name="look">Quiet as soon as the other account is chosen.</param>
    public void Offer(ButtonLook look)
    {
        Dress(isChosen: false, isOffered: true, isDoomed: false);
        BtnChoose.SetLook(look);
    }

    public void SetChosen() => Dress(isChosen: true, isOffered: false, isDoomed: false);

    /// <summary>The other account was chosen, and only one can stay.</summary>
    public void SetDoomed() => Dress(isChosen: false, isOffered: false, isDoomed: true);

    void Dress(bool isChosen, bool isOffered, bool isDoomed)
    {
        Button.Face.Sprite = isChosen ? "tile_sun" : "tile_white";
        Tick.SetActive(isChosen);
        BtnChoose.SetActive(isOffered);
        Doom.SetActive(isDoomed);
    }
}

static class LoginSelectLayout
{
    const float Width = 920, Height = 632, TileWidth = 396, TileHeight = 456, TileY = -34, TileX = 212;
    const float Room = TileWidth - 40, Foot = 50 - TileHeight / 2;

    [Template(LoginSelectUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("LoginChangePopup", Width, Height, SysMessageType.UserAccount_Title);
        var box = frame.Box;
        frame.Root.Attach(new LoginSelectUI
        {
            SelectA = Tile(box, "A", -TileX, "tangerine"),
            SelectB = Tile(box, "B", TileX, "rival"),
            Warning = box.Label("Warning", 0, 242, 800, Style.Message, SysMessageType.UserAccount_UnselectedDeleted),
            BtnOK = box.Button(
                "OK", 0, TileY + Foot, ButtonLook.Main, SysMessageType.Common_Confirm, ButtonSize.S, Room),
        });
        return frame.Root;
    }

    static AccountTile Tile(Widget box, string name, float x, string color)
    {
        var button = box.TileButton(name, x, TileY, TileWidth, TileHeight, "tile_white");
        var face = button.Content;
        const float photoY = 14, photo = 128;
        var park = face.ParkWindow("Park", 0, 90, Room, 184);
        var (won, owned) = (Line(face, "Won", -58), Line(face, "Owned", -110));
        var inUse = (Widget)park.Owner.Tag("InUse", -114, 64, 130, SysMessageType.CardManage_InUse, "mint").Parent!;
        inUse.Hide();
        var doom = face.Sprite("Doom", "box_small_white", 0, Foot, Room, 50);
        doom.Color = Color.Lerp(Color.White, Palette.CoralShade, 0.12f);
        doom.Label("Words", 0, 0, Room - 30, Style.Heavy(21, Palette.CoralShade), SysMessageType.UserAccount_Goes);
        return button.Attach(new AccountTile
        {
            Button = button,
            Title = face.Label("Title", 0, 202, Room - 40, Style.Note),
            NickName = park.Owner.Framed(
                "NickName", 0, -86, 0, 46, "ribbon_night", Room - 60, 40, Style.Heavy(27, Color.White).ForNames(0.6f)),
            Park = park,
            InUse = inUse,
            Photo = park.Owner.Photo("Photo", 0, photoY, photo),
            Badge = park.Owner.NameBadge("Badge", 0, photoY, photo, color),
            Figures = [Figure(won, "ico_trophy", 44), Figure(owned, "ico_gold", 32), Figure(owned, "ico_dia", 32)],
            BtnChoose = face.Button("Choose", 0, Foot, ButtonLook.Confirm, SysMessageType.UserAccount_Pick, ButtonSize.S, Room),
            Doom = doom,
            Tick = face.Sprite("Tick", "mark_used", TileWidth / 2 - 22, TileHeight / 2 - 26, 64, 64),
        });
    }

    static Widget Line(Widget face, string name, float y)
    {
        var line = face.Group(name, 0, y, Room - 30);
        line.Attach(new LineUp { Gap = 12 });
        return line;
    }

    static Label Figure(Widget line, string icon, float size)
    {
        line.Sprite(icon, icon, 0, 0, size, size);
        return line.Label(icon + "Figure", 0, 0, 0, Style.Heavy(size * 0.7f, Palette.Ink));
    }
}
