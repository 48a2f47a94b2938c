/*
 * Identifies each platform text by its position, which the compiler counts from 0 because no
 * member sets a value.
 */
namespace Tamrik;

/// <summary>The texts of content/texts/platform.json, in the order of the built text files.</summary>
public enum StringTag
{
    /// <summary>
    /// Cancel is 0, Okay 1 and EULATitle 4. Inserting, removing or moving a name shifts the number
    /// of those after it, so the order of the texts has to change with it.
    /// </summary>
    Cancel, Okay, DownloadAssetTitle, DownloadAssetMessage,
    EULATitle, EULA1Title, EULA2Title, EULA3Title, EULAAgreeAll, EULAAgree,
    DoNotShowToday, AccountLinkMsg, AccountLink1, AccountLink2,
    AppUpdateTitle, NotNow, GoToUpdate, Yes, No,
    CompleteDownloadFiles, CheckDownloadFiles, ErrorDownloadFiles,
    Purchasing, Purchased, FailedToPurchase, Cancelled, VerificationFailed,
    NameTag, DescTag, PriceTag,
    NetworkError, NetworkErrorMessage, Quit, QuitConfirm,
    AccountLinkMsg2, AccountLink3, AccountLink4, AccountCannotLogin, AccountLogoutMsg, AccountLogout1, AccountLogoutMsg2,
    EULADetail, AccountLoginIOSSetting, EmailContent1,
    ServerMaintenance, Network_FailNRetry, Network_FailGameLobby, Network_Fail, Common_Notice,
    ErrorDownloadNotReachable, MaintenanceNetworkError, MaintenanceNetworkErrorMessage, ServerMaintenanceTitle, Close,
    RequiresAnUpdate1, RequiresAnUpdate2, Updatedcontent,
    DownloadAssetMessage1, DownloadAssetMessage2, DownloadAssetMessage3,
    GoogleErrorDownloadFiles, OBBFileError, OBBFileErrorMessage, OBBFileDownloadMessage, GameFileDamaged,
    NoStartFolder, NoStartTwice, NoStartFiles, NoStartDisplay, NoStartGraphics, NoStartFault,
    /// <summary>
    /// Equals the number of texts, 71, only while it stays last, so new names go above it.
    /// </summary>
    Max,
}
