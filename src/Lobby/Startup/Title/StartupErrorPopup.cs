using System.Globalization;
using System.Net.Sockets;
using Engine;
using Tamrik;

/// <summary>Shows a message if the game can't start. Its buttons depend on the error.</summary>
public static class StartupErrorPopup
{
    /// <param name="again">Called when the player wants to try again.</param>
    public static void Show(Exception error, Action again)
    {
        var screens = UIManager.Instance;
        var text = Explain(error);
        if (error is NewerSaveDataException)
        {
            // Only lets the player quit, because another attempt can't help and continuing could damage the player's data.
            BoxOf(screens.ShowError(text, Global.Instance.AppQuit)).SetOkButtonText(TextOf(SysMessageType.Settings_Quit));
            return;
        }
        var box = BoxOf(screens.ShowError(text, again));
        if (error is TableException)
            return; // adds no more buttons, because the damaged file may contain their texts
        box.SetButtonType(DefaultPopupUI.ButtonType.OKCancel);
        box.ShowSeriousHost();
        box.SetOkButtonText(TextOf(SysMessageType.Common_Retry));
        box.SetCancelButtonText(TextOf(SysMessageType.Settings_Support));
        box.SetCallback(ok: null, cancel: static () => Help.SendSupportMail("", "", Global.Instance.Version));
    }

    static DefaultPopupUI BoxOf(PopupBase message) => message.Owner.Get<DefaultPopupUI>()!;

    static string Explain(Exception error) => error switch
    {
        StorageException => $"{TextOf(SysMessageType.Operation_SaveFails)}\n{App.Current.Options.FilesFolder}",
        NewerSaveDataException => TextOf(SysMessageType.Operation_NewerFiles),
        DamagedPatchException => TextOf(GameConfig.ResourcesMode == ResourceMode.AssetBundle
            ? SysMessageType.Operation_PatchNeeded
            : SysMessageType.Operation_PatchDamaged),
        TableException table => string.Format(
            CultureInfo.InvariantCulture, TextManager.GetString(StringTag.GameFileDamaged), table.Path),
        SocketException => TextManager.GetString(StringTag.MaintenanceNetworkErrorMessage),
        _ => TextOf(SysMessageType.Operation_CannotBegin),
    };
}
