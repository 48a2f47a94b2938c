/*
 * Asks the questions of a login in a default popup, whose text and buttons depend on the dialog
 * type. The callback receives YES or NO, depending on the button that the player presses.
 */
using Swingvale;
using Tamrik;

/// <summary>Shows the dialogs of a login as plain messages. The game itself has its own screens for them.</summary>
static class AccountDialogController
{
    public static void OpenSelectDialog(
        Account.DialogType type, AccountType localAccountType, string localAccountName, string authAccountName,
        byte[]? accountInfo,
        Action<Account.SelectButton> callback)
    {
        // Only the link question has names to fill in, first the local account and then the other
        // one. Types that aren't listed get the text about iOS settings, with just an OK button.
        var (text, buttons) = type switch
        {
            Account.DialogType.Link => (
                string.Format(null, TextManager.GetString(StringTag.AccountLinkMsg2), localAccountName, authAccountName),
                DefaultPopupUI.ButtonType.YesNo),
            Account.DialogType.Select => (TextManager.GetString(StringTag.AccountLinkMsg), DefaultPopupUI.ButtonType.YesNo),
            Account.DialogType.Logout => (TextManager.GetString(StringTag.AccountLogoutMsg), DefaultPopupUI.ButtonType.YesNo),
            Account.DialogType.CannotLogin => (TextManager.GetString(StringTag.AccountCannotLogin), DefaultPopupUI.ButtonType.OK),
            _ => (TextManager.GetString(StringTag.AccountLoginIOSSetting), DefaultPopupUI.ButtonType.OK),
        };
        var popup = UIManager.Instance.CreateDefaultPopup(
            text, buttons, () => callback(Account.SelectButton.YES), () => callback(Account.SelectButton.NO));
        var box = popup.Get<DefaultPopupUI>()!;
        // Together with the back key action below, this keeps the player from dismissing the popup
        // without an answer, which the login waits for in the callback.
        box.DisableClose();
        if (type == Account.DialogType.Logout)
        {
            box.SetOkButtonText(TextManager.GetString(StringTag.AccountLogout1));
            box.SetCancelButtonText(TextManager.GetString(StringTag.AccountLink4));
        }
        popup.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.None);
    }
}
