using Engine;
using Swingvale;
using Tamrik;
using DialogType = Tamrik.Account.DialogType;

/// <summary>Two accounts side by side: the player says which one is theirs. Nothing is chosen at first.</summary>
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

    public required Label Warning { get; init; }

    public required Button BtnOK { get; init; }

    /// <param name="yesCallback">For the sign-in's account.</param>
    /// <param name="noCallback">For this device's.</param>
    public void Setting(DialogType type, AuthInfo? a, AuthInfo? b, Action yesCallback, Action noCallback)
    {
        (dialogType, this.yesCallback, this.noCallback) = (type, yesCallback, noCallback);
        var isLogout = type == DialogType.Logout;
        SelectA.Show(a, isLogout ? TitleOf(a) : SysMessageType.UserAccount_CurrentData);
        SelectB.Show(b, isLogout ? TitleOf(b) : SysMessageType.UserAccount_ExistingData);
        Warning.Show(isLogout ? SysMessageType.UserAccount_LoginSelected : SysMessageType.UserAccount_UnselectedDeleted);
        if (type != DialogType.Select)
            return;
        BtnOK.SetLook(ButtonLook.Warn);
        BtnOK.Caption.Show(SysMessageType.UserAccount_KeepThis);
    }

    protected override void OnCreated()
    {
        SelectA.Button.Clicked = () => Select(SelectA);
        SelectB.Button.Clicked = () => Select(SelectB);
        BtnOK.Clicked = OnClickOK;
        BtnOK.SetOff(true);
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
        selected = tile;
        foreach (var each in (ReadOnlySpan<AccountTile>)[SelectA, SelectB])
        {
            each.SetChosen(each == tile);
            if (each != tile && dialogType == DialogType.Select)
                each.SetDoomed();
        }
        BtnOK.SetOff(false);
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
    public required Label NickName { get; init; }

    /// <summary>Trophies, gold and gems.</summary>
    public required Label[] Figures { get; init; }

    public required Image Tick { get; init; }

    /// <summary>At the foot: offers the account, or says what becomes of it.</summary>
    public required Image Strip { get; init; }
    public required Label Fate { get; init; }

    public void Show(AuthInfo? account, SysMessageType title)
    {
        Title.Show(title);
        NickName.Text = account?.Nickname ?? "";
        if (User.NickName == NickName.Text)
            Photo.SettingOwn();
        else
            Photo.SetPhoto(GameRecords.PhotoOf(NickName.Text), "");
        Figures[0].Show(account?.Trophy ?? 0);
        Figures[1].Show(account?.Gold ?? 0);
        Figures[2].Show(account?.Cash ?? 0);
        SetChosen(false);
    }

    public void SetChosen(bool isChosen)
    {
        Button.Face.Sprite = isChosen ? "tile_sun" : "tile_white";
        Tick.SetActive(isChosen);
        Strip.SpriteName = isChosen ? "tag_mint" : "tag_tangerine";
        Fate.Show(SysMessageType.UserAccount_ThisOne);
    }

    /// <summary>The other account was chosen, and only one can stay.</summary>
    public void SetDoomed()
    {
        Strip.SpriteName = "tag_coral";
        Fate.Show(SysMessageType.UserAccount_Goes);
    }
}

static class LoginSelectLayout
{
    const float Width = 900, Height = 712, TileWidth = 386, TileHeight = 356;

    [Template(LoginSelectUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("LoginChangePopup", Width, Height, SysMessageType.UserAccount_Title, hasClose: false);
        var box = frame.Box;
        box.Label("Choose", 0, 282, 760, Style.Message with { Size = 25 }, SysMessageType.UserAccount_Choose);
        frame.Root.Attach(new LoginSelectUI
        {
            SelectA = Tile(box, "A", -206),
            SelectB = Tile(box, "B", 206),
            Warning = box.Label("Warning", 0, -172, 780, Style.Text, SysMessageType.UserAccount_UnselectedDeleted, lines: 2),
            BtnOK = box.Button("OK", 0, -260, ButtonLook.Main, SysMessageType.Common_Confirm, width: 360),
        });
        return frame.Root;
    }

    static AccountTile Tile(Widget box, string name, float x)
    {
        var button = box.TileButton(name, x, 62, TileWidth, TileHeight, "tile_white");
        var face = button.Content;
        var strip = face.Sprite("Strip", "tag_tangerine", 0, 42 - TileHeight / 2, TileWidth - 60, 46);
        return button.Attach(new AccountTile
        {
            Button = button,
            Title = face.Label("Title", 0, 146, TileWidth - 70, Style.Heavy(18, Palette.RivalShade)),
            NickName = face.Label("NickName", 0, 106, TileWidth - 40, Style.Heavy(28, Palette.Ink).ForNames(0.7f)),
            Photo = face.Photo("Photo", -108, -8, 124, "stone"),
            Figures = [Figure(face, "ico_trophy", 46), Figure(face, "ico_gold", -9), Figure(face, "ico_dia", -64)],
            Strip = strip,
            Fate = strip.Label("Fate", 0, 1, TileWidth - 90, Style.Lined(21), SysMessageType.UserAccount_ThisOne),
            Tick = face.Sprite("Tick", "mark_used", TileWidth / 2 - 18, TileHeight / 2 - 16, 64, 64),
        });
    }

    static Label Figure(Widget face, string icon, float y)
    {
        face.Sprite(icon, icon, -10, y, 46, 46);
        return face.Label(
            $"Figure{icon}", 24, y, 152, Style.Heavy(24, Palette.Ink) with { SmallestShare = 0.7f }, "", TextAlign.Left);
    }
}
