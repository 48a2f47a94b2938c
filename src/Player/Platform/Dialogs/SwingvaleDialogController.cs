using Engine;
using Swingvale;
using DialogType = Tamrik.Account.DialogType;
using SelectButton = Tamrik.Account.SelectButton;

namespace Tamrik;

/// <summary>Opens the dialogs for the choice of an account, the terms of use, announcements and web pages.</summary>
public sealed class SwingvaleDialogController
{
    SceneObject? eulaPopup;

    public static SwingvaleDialogController Instance => App.Current.Service<SwingvaleDialogController>();

    /// <summary>Whether the last account dialog was skipped and the player's existing account was used.</summary>
    public bool HasChosenExisting { get; private set; }

    static UIManager Screens => UIManager.Instance;

    public void OpenSelectDialog(
        DialogType type, AccountType localAccountType, string localAccountName, string authAccountName, byte[]? accountInfo,
        Action<SelectButton> callback)
    {
        HasChosenExisting = type == DialogType.Select && localAccountName.Length == 0;
        var isAnswered = false;
        var originalCallback = callback;
        callback = button =>
        {
            if (isAnswered)
                return;
            isAnswered = true;
            originalCallback(button);
        };
        switch (type)
        {
            // A local account without a name has no progress that could be lost, so the player isn't asked.
            case DialogType.Link or DialogType.Select or DialogType.Logout when localAccountName.Length == 0:
                callback(SelectButton.YES);
                break;
            case DialogType.Link:
                AskToLink(localAccountName, authAccountName, callback);
                break;
            case DialogType.Select or DialogType.Logout:
                OpenAccountChoice(type, AuthInfos.GetAuthInfos(accountInfo), callback);
                break;
            case DialogType.CannotLogin:
                Screens.ShowMessage(SysMessageType.UserAccount_AlreadyConnected, () => callback(SelectButton.YES));
                break;
            case DialogType.LoginFromIOSSetting:
                Screens.ShowMessage(TextManager.GetString(StringTag.AccountLoginIOSSetting), () => callback(SelectButton.YES));
                break;
            default:
                callback(SelectButton.NO);
                break;
        }
    }

    public void OpenEULADialog(IReadOnlyList<EULA.Document> documents, Action<IReadOnlyList<bool>> onConfirm)
    {
        var isInTitle = ControllerManager.Instance.CurrentState == GameState.Title;
        var popup = Screens.Create<EULAPopupUI>(UIPanelName.Popup, EULAPopupUI.Path, withBack: !isInTitle)!;
        eulaPopup = popup.Owner;
        eulaPopup.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.None);
        popup.Setting(documents, onConfirm);
    }

    public void DestroyEULAPopup()
    {
        if (eulaPopup.Alive())
            eulaPopup.Destroy();
    }

    public void OpenEULADetailDialog(string title, string content) => WebPagePopupUI.Open().ShowText(title, content);

    public void OpenPromoEventWindow(string imageUrl, string destUrl, Action<bool> onClose) =>
        PromoEventPopupUI.Open(imageUrl, destUrl, onClose);

    /// <summary>Opens a web page in a popup.</summary>
    /// <param name="url">The full address for <see cref="Help.HelpItem.None"/>, otherwise the base URL of the help pages.</param>
    public void ShowHelpWebview(string url, Help.HelpItem item, Action? closed = null)
    {
        var player = User;
        Help.OpenHelpWebView(item, url, Common.SuidToString(player.Suid), player.NickName, Global.Instance.Version);
        Help.ActiveWebView?.Owner.Get<PopupBase>()!.SetDestroyCallback(closed);
    }

    static void AskToLink(string localAccountName, string authAccountName, Action<SelectButton> callback)
    {
        var popup = Screens.CreateDefaultPopup(
            TextOf(SysMessageType.Settings_SaveProgress),
            TextOf(SysMessageType.UserAccount_NewAccount, localAccountName, authAccountName), DefaultPopupUI.ButtonType.YesNo,
            () => callback(SelectButton.YES), () => callback(SelectButton.NO));
        EnsureAnswer(popup.Get<PopupBase>()!, callback);
        var box = popup.Get<DefaultPopupUI>()!;
        box.DisableClose();
        ShowAccounts(box.AddPicture(216), localAccountName, Account.GetPlainName(authAccountName));
    }

    /// <summary>Shows this device's account beside the account at the sign-in service to which it will be linked.</summary>
    static void ShowAccounts(Widget parent, string own, string atService)
    {
        const float side = 132, photo = 142, photoY = 20, nameY = -72, nameWidth = 220;
        var window = parent.CroppedPicture("Ground", 0, -14, 560, 218);
        window.Show(PicturePathExtensions.GetBackdrop(PicturePathExtensions.FirstPark));
        var park = window.Owner;
        park.Photo("Own", -side, photoY, photo).SettingOwn();
        park.LetterAvatar("Service", side, photoY, photo).Show(atService);
        park.Sprite("Link", "round_mint", 0, photoY, 72, 72).Sprite("Sign", "sign_link", 0, 1, 40, 40);
        Name("OwnName", -side, own);
        Name("ServiceName", side, atService);

        void Name(string part, float x, string text) => park.FramedLabel(
            part, x, nameY, 0, 44, "ribbon_night", nameWidth - 40, 40, Style.Bold(24, Color.White).ForNames(0.6f)).Text = text;
    }

    static void OpenAccountChoice(DialogType type, AuthInfos? accounts, Action<SelectButton> callback)
    {
        var popup = Screens.Create<LoginSelectUI>(UIPanelName.Popup, LoginSelectUI.Path)!;
        EnsureAnswer(popup.Owner.Get<PopupBase>()!, callback);
        popup.Setting(
            type, accounts?.Local, accounts?.Remote, () => callback(SelectButton.YES), () => callback(SelectButton.NO));
    }

    /// <summary>Calls the callback with <c>NONE</c> if the dialog closes without an answer.</summary>
    static void EnsureAnswer(PopupBase window, Action<SelectButton> callback)
    {
        window.SetBackKeyAction(PopupBase.BackKeyAction.None);
        window.SetDestroyCallback(() =>
        {
            if (UIManager.IsValidInstance())
                callback(SelectButton.NONE);
        });
    }
}
