using System.Numerics;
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

    const float RoomOfButton = 124;

    Action yesCallback = static () => { };
    Action noCallback = static () => { };
    DialogType dialogType;
    AccountTile? selected;

    /// <summary>This device's account.</summary>
    public required AccountTile SelectA { get; init; }

    /// <summary>The account to which the sign-in belongs.</summary>
    public required AccountTile SelectB { get; init; }

    public required Label Warning { get; init; }

    /// <summary>Comes with the first choice: the window then grows at its lower edge.</summary>
    public required Button BtnOK { get; init; }
    public required PopupFrame Frame { get; init; }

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
        foreach (var tile in (ReadOnlySpan<AccountTile>)[SelectA, SelectB])
            tile.Button.Clicked = tile.BtnChoose.Clicked = () => Select(tile);
        BtnOK.Clicked = OnClickOK;
        BtnOK.Hide();
        Grow(-RoomOfButton);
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
        var other = tile == SelectA ? SelectB : SelectA;
        tile.SetChosen();
        if (dialogType == DialogType.Select)
            other.SetDoomed();
        else
            other.Offer(ButtonLook.Plain);
        if (BtnOK.ActiveSelf)
            return;
        Grow(RoomOfButton);
        BtnOK.Appear();
    }

    /// <summary>All that is in it stays where it is.</summary>
    void Grow(float height)
    {
        Frame.CloseUp(BtnOK, -height);
        Frame.Box.LocalPosition -= new Vector3(0, height / 2, 0);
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
    static readonly Color warning = Color.Hex("C4203C");

    public required Button Button { get; init; }
    public required Label Title { get; init; }
    public required PhotoUI Photo { get; init; }
    public required Label NickName { get; init; }

    /// <summary>Trophies, gold and gems.</summary>
    public required Label[] Figures { get; init; }

    public required Image Tick { get; init; }

    /// <summary>The same as a press on the tile.</summary>
    public required Button BtnChoose { get; init; }

    /// <summary>In its place: what becomes of the account.</summary>
    public required Image Strip { get; init; }
    public required Label Fate { get; init; }

    public void Show(AuthInfo? account, SysMessageType title)
    {
        Title.Show(title);
        NickName.Text = account?.Nickname ?? "";
        if (User.NickName == NickName.Text)
            Photo.SettingOwn();
        else
            Photo.SetPhoto(photo: null, ""); // nobody says which one the other account has, and a wrong one would mislead
        Figures[0].Show(account?.Trophy ?? 0);
        Figures[1].Show(account?.Gold ?? 0);
        Figures[2].Show(account?.Cash ?? 0);
        Offer(ButtonLook.Confirm);
    }

    /// <param name="look">Quiet as soon as the other account is chosen.</param>
    public void Offer(ButtonLook look)
    {
        Dress(isChosen: false, isOffered: true);
        BtnChoose.SetLook(look);
    }

    public void SetChosen()
    {
        Dress(isChosen: true, isOffered: false);
        Tell(SysMessageType.UserAccount_ThisOne, Palette.WallGreen);
    }

    /// <summary>The other account was chosen, and only one can stay.</summary>
    public void SetDoomed()
    {
        Dress(isChosen: false, isOffered: false);
        Tell(SysMessageType.UserAccount_Goes, warning);
    }

    void Dress(bool isChosen, bool isOffered)
    {
        Button.Face.Sprite = isChosen ? "tile_sun" : "tile_white";
        Tick.SetActive(isChosen);
        BtnChoose.SetActive(isOffered);
        Strip.SetActive(!isOffered);
    }

    void Tell(SysMessageType fate, Color color)
    {
        Strip.Color = Color.Lerp(Color.White, color, 0.12f);
        Fate.Show(fate);
        Fate.Style = Style.Heavy(21, color);
    }
}

static class LoginSelectLayout
{
    const float Width = 900, Height = 712, TileWidth = 386, TileHeight = 356;

    [Template(LoginSelectUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("LoginChangePopup", Width, Height, SysMessageType.UserAccount_Title);
        var box = frame.Box;
        box.Label("Choose", 0, 282, 760, Style.Message with { Size = 25 }, SysMessageType.UserAccount_Choose);
        frame.Root.Attach(new LoginSelectUI
        {
            Frame = frame,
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
        const float foot = 44 - TileHeight / 2, room = TileWidth - 60;
        var strip = face.Sprite("Strip", "box_small_white", 0, foot, room, 50);
        return button.Attach(new AccountTile
        {
            Button = button,
            Title = face.Label("Title", 0, 146, TileWidth - 70, Style.Heavy(18, Palette.RivalShade)),
            NickName = face.Label("NickName", 0, 106, TileWidth - 80, Style.Heavy(28, Palette.Ink).ForNames(0.7f)),
            Photo = face.Photo("Photo", -119, -8, 108, "stone"),
            Figures = [Figure(face, "ico_trophy", 46), Figure(face, "ico_gold", -9), Figure(face, "ico_dia", -64)],
            BtnChoose = face.Button("Choose", 0, foot, ButtonLook.Confirm, SysMessageType.UserAccount_Pick, ButtonSize.S, room),
            Strip = strip,
            Fate = strip.Label("Fate", 0, 0, room - 30, Style.Heavy(21, Palette.Ink)),
            Tick = face.Sprite("Tick", "mark_used", TileWidth / 2 - 18, TileHeight / 2 - 16, 64, 64),
        });
    }

    static Label Figure(Widget face, string icon, float y)
    {
        const float width = 222;
        var row = face.Sprite(icon, "box_small_white", 60, y, width, 46).Tinted(Palette.Ink.Fade(0.08f));
        row.Sprite("Icon", icon, 26 - width / 2, 0, 38, 38);
        return row.Label(
            "Figure", width / 2 - 14, 0, width - 62, Style.Heavy(20, Palette.Ink) with { SmallestShare = 0.7f }, "",
            TextAlign.Right);
    }
}
