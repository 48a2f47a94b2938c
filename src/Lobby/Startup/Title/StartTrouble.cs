using System.Globalization;
using System.Net.Sockets;
using Engine;
using Tamrik;

/// <summary>What keeps the game from starting: the player hears of it, and what helps is on the buttons.</summary>
public static class StartTrouble
{
    /// <param name="again">Tries once more; the trouble may have gone.</param>
    public static void Tell(Exception trouble, Action again)
    {
        var screens = UIManager.Instance;
        var words = Explain(trouble);
        if (trouble is NewerFilesException)
        {
            // Another try can't help, and a game that went on could spoil what the player has.
            BoxOf(screens.TellTrouble(words, Global.Instance.AppQuit)).SetOkButtonText(TextOf(SysMessageType.Settings_Quit));
            return;
        }
        var box = BoxOf(screens.TellTrouble(words, again));
        if (trouble is TableException)
            return; // the game's own words may be missing
        box.SetButtonType(DefaultPopupUI.ButtonType.OKCancel);
        box.LookEarnest();
        box.SetOkButtonText(TextOf(SysMessageType.Common_Retry));
        box.SetCancelButtonText(TextOf(SysMessageType.Settings_Support));
        box.SetCallback(ok: null, cancel: static () => Help.SendSupportMail("", "", Global.Instance.Version));
    }

    static DefaultPopupUI BoxOf(PopupBase message) => message.Owner.Get<DefaultPopupUI>()!;

    static string Explain(Exception trouble) => trouble switch
    {
        NoRoomException => $"{TextOf(SysMessageType.Operation_SaveFails)}\n{App.Current.Surroundings.FilesFolder}",
        NewerFilesException => TextOf(SysMessageType.Operation_NewerFiles),
        DamagedPatchException => TextOf(GameConfig.ResourcesMode == ResourceMode.AssetBundle
            ? SysMessageType.Operation_PatchNeeded // a small game can't go on without
            : SysMessageType.Operation_PatchDamaged),
        TableException table => string.Format(
            CultureInfo.InvariantCulture, TextManager.GetString(StringTag.GameFileDamaged), table.Path),
        SocketException => TextManager.GetString(StringTag.MaintenanceNetworkErrorMessage), // a sandbox lets none of them listen
        _ => TextOf(SysMessageType.Operation_CannotBegin),
    };
}
