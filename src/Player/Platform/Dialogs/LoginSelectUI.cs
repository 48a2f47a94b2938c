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

    /// <summary>Takes the warning's place with the first choice: then the tiles say what becomes of them.</summary>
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
        selected = tile;
        var other = tile == SelectA ? SelectB : SelectA;
        tile.SetChosen();
        if (dialogType == DialogType.Select)
            other.SetDoomed();
        else
            other.Offer(ButtonLook.Plain);
        if (BtnOK.ActiveSelf)
            return;
        Warning.Hide();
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

    /// <summary>In place of a photo: nobody says which one the other account has, and a wrong one would mislead.</summary>
    public required NameBadge Badge { get; init; }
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
        var isOwn = User.NickName == NickName.Text;
        Photo.Owner.SetActive(isOwn);
        Badge.Owner.SetActive(!isOwn);
        if (isOwn)
            Photo.SettingOwn();
        else
            Badge.Show(NickName.Text);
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
        Tell(SysMessageType.UserAccount_Goes, Palette.CoralShade);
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
    const float Width = 920, Height = 668, TileWidth = 396, TileHeight = 372, TileY = 26;

    [Template(LoginSelectUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("LoginChangePopup", Width, Height, SysMessageType.UserAccount_Title);
        var box = frame.Box;
        box.Label("Choose", 0, 250, 760, Style.Message, SysMessageType.UserAccount_Choose);
        frame.Root.Attach(new LoginSelectUI
        {
            SelectA = Tile(box, "A", -212, "tangerine"),
            SelectB = Tile(box, "B", 212, "rival"),
            Warning = box.Label(
                "Warning", 0, frame.ButtonsY, 780, Style.Text with { Size = 22 }, SysMessageType.UserAccount_UnselectedDeleted,
                lines: 2),
            BtnOK = box.Button("OK", 0, frame.ButtonsY, ButtonLook.Main, SysMessageType.Common_Confirm, width: 360),
        });
        return frame.Root;
    }

    static AccountTile Tile(Widget box, string name, float x, string color)
    {
        var button = box.TileButton(name, x, TileY, TileWidth, TileHeight, "tile_white");
        var face = button.Content;
        const float foot = 52 - TileHeight / 2, room = TileWidth - 56, photoX = 86 - TileWidth / 2, photoY = 2, photo = 128;
        var strip = face.Sprite("Strip", "box_small_white", 0, foot, room, 50);
        return button.Attach(new AccountTile
        {
            Button = button,
            Title = face.Label("Title", 0, 150, TileWidth - 90, Style.Note),
            NickName = face.Label("NickName", 0, 110, TileWidth - 64, Style.Heavy(32, Palette.Ink).ForNames(0.6f)),
            Photo = face.Photo("Photo", photoX, photoY, photo),
            Badge = face.NameBadge("Badge", photoX, photoY, photo, color),
            Figures = [Figure(face, "ico_trophy", 48), Figure(face, "ico_gold", 2), Figure(face, "ico_dia", -44)],
            BtnChoose = face.Button("Choose", 0, foot, ButtonLook.Confirm, SysMessageType.UserAccount_Pick, ButtonSize.S, room),
            Strip = strip,
            Fate = strip.Label("Fate", 0, 0, room - 30, Style.Heavy(21, Palette.Ink)),
            Tick = face.Sprite("Tick", "mark_used", TileWidth / 2 - 18, TileHeight / 2 - 16, 64, 64),
        });
    }

    static Label Figure(Widget face, string icon, float y)
    {
        const float left = -14, iconSize = 38, words = left + iconSize + 10;
        face.Sprite(icon, icon, left + iconSize / 2, y, iconSize, iconSize);
        return face.Label(
            $"{icon}Figure", words, y, TileWidth / 2 - words - 20, Style.Heavy(22, Palette.Ink) with { SmallestShare = 0.7f },
            "", TextAlign.Left);
    }
}
