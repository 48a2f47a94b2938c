using Engine;
using Swingvale;
using Tamrik;
using DialogType = Tamrik.Account.DialogType;

/// <summary>A popup in which the player chooses between two accounts. If it is closed without a choice, both are kept.</summary>
public sealed class LoginSelectUI : Component
{
    public const string Path = "UI/Prefabs/LoginChangePopup";

    Action yesCallback = static () => { };
    Action noCallback = static () => { };
    DialogType dialogType;
    AccountTile? selected;

    /// <summary>The account of this device.</summary>
    public required AccountTile SelectA { get; init; }

    /// <summary>The account that is linked to the sign-in service.</summary>
    public required AccountTile SelectB { get; init; }

    public required Label Warning { get; init; }

    /// <summary>The button that confirms the choice. It appears on the selected account.</summary>
    public required Button BtnOK { get; init; }

    /// <param name="yesCallback">Called if the player has chosen the account of the sign-in service.</param>
    /// <param name="noCallback">Called if the player has chosen the account of this device.</param>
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
            tile.Button.Clicked = tile.ChooseButton.Clicked = () => Select(tile);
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
            other.ShowLossWarning();
        else
            other.ShowChooseButton(ButtonLook.Plain);
        BtnOK.LocalPosition = BtnOK.LocalPosition with { X = tile.Button.LocalPosition.X };
        BtnOK.Appear();
    }

    /// <summary>Confirms the choice. The player is asked again if an account would be lost.</summary>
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

/// <summary>A summary of an account that the player can select.</summary>
public sealed class AccountTile : Component
{
    public required Button Button { get; init; }
    public required Label Title { get; init; }
    public required PhotoUI Photo { get; init; }

    /// <summary>A picture of the most advanced ballpark that the account's trophies unlock.</summary>
    public required CroppedPicture Park { get; init; }

    /// <summary>The first letter of the name, for accounts whose photo isn't known.</summary>
    public required LetterAvatar Badge { get; init; }
    public required Label NickName { get; init; }

    public required Widget InUse { get; init; }

    public required Label[] AmountLabels { get; init; }

    public required Image Tick { get; init; }

    /// <summary>The button that selects this account. A click on the tile does the same.</summary>
    public required Button ChooseButton { get; init; }

    /// <summary>A warning that this account will be lost if the player confirms the choice of the other account.</summary>
    public required Image LossWarning { get; init; }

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
        AmountLabels[0].Show(trophies);
        AmountLabels[1].Show(account?.Gold ?? 0);
        AmountLabels[2].Show(account?.Cash ?? 0);
        ShowChooseButton(ButtonLook.Confirm);
    }

    public void ShowChooseButton(ButtonLook look)
    {
        SetState(isChosen: false, isOffered: true, isLost: false);
        ChooseButton.SetLook(look);
    }

    public void SetChosen() => SetState(isChosen: true, isOffered: false, isLost: false);

    /// <summary>Shows that this account will be lost, because the player has selected the other account.</summary>
    public void ShowLossWarning() => SetState(isChosen: false, isOffered: false, isLost: true);

    void SetState(bool isChosen, bool isOffered, bool isLost)
    {
        Button.Face.Sprite = isChosen ? "tile_sun" : "tile_white";
        Tick.SetActive(isChosen);
        ChooseButton.SetActive(isOffered);
        LossWarning.SetActive(isLost);
    }
}

static class LoginSelectLayout
{
    const float Width = 920, Height = 632, TileWidth = 396, TileHeight = 456, TileY = -34, TileX = 212;
    const float RoomWidth = TileWidth - 40, BottomY = 50 - TileHeight / 2;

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
                "OK", 0, TileY + BottomY, ButtonLook.Main, SysMessageType.Common_Confirm, ButtonSize.S, RoomWidth),
        });
        return frame.Root;
    }

    static AccountTile Tile(Widget box, string name, float x, string color)
    {
        var button = box.TileButton(name, x, TileY, TileWidth, TileHeight, "tile_white");
        var face = button.Content;
        const float photoY = 14, photo = 128;
        var park = face.CroppedPicture("Park", 0, 90, RoomWidth, 184);
        var (won, owned) = (Line(face, "Won", -58), Line(face, "Owned", -110));
        var inUse = (Widget)park.Owner.Tag("InUse", -114, 64, 130, SysMessageType.CardManage_InUse, "mint").Parent!;
        inUse.Hide();
        var lossWarning = face.Sprite("Doom", "box_small_white", 0, BottomY, RoomWidth, 50);
        lossWarning.Color = Color.Lerp(Color.White, Palette.CoralShade, 0.12f);
        lossWarning.Label("Words", 0, 0, RoomWidth - 30, Style.Bold(21, Palette.CoralShade), SysMessageType.UserAccount_Goes);
        return button.Attach(new AccountTile
        {
            Button = button,
            Title = face.Label("Title", 0, 202, RoomWidth - 40, Style.Note),
            NickName = park.Owner.FramedLabel(
                "NickName", 0, -86, 0, 46, "ribbon_night", RoomWidth - 60, 40, Style.Bold(27, Color.White).ForNames(0.6f)),
            Park = park,
            InUse = inUse,
            Photo = park.Owner.Photo("Photo", 0, photoY, photo),
            Badge = park.Owner.LetterAvatar("Badge", 0, photoY, photo, color),
            AmountLabels = [Figure(won, "ico_trophy", 44), Figure(owned, "ico_gold", 32), Figure(owned, "ico_dia", 32)],
            ChooseButton = face.Button(
                "Choose", 0, BottomY, ButtonLook.Confirm, SysMessageType.UserAccount_Pick, ButtonSize.S, RoomWidth),
            LossWarning = lossWarning,
            Tick = face.Sprite("Tick", "mark_used", TileWidth / 2 - 22, TileHeight / 2 - 26, 64, 64),
        });
    }

    static Widget Line(Widget face, string name, float y)
    {
        var line = face.Group(name, 0, y, RoomWidth - 30);
        line.Attach(new HorizontalStack { Gap = 12 });
        return line;
    }

    static Label Figure(Widget line, string icon, float size)
    {
        line.Sprite(icon, icon, 0, 0, size, size);
        return line.Label(icon + "Figure", 0, 0, 0, Style.Bold(size * 0.7f, Palette.Ink));
    }
}
