using System.Globalization;
using Engine;

namespace Tamrik;

/// <summary>Opens the game's web pages inside the game, and writes mails to support.</summary>
public static class Help
{
    /// <summary>The pages that can be opened. <c>None</c> stands for any other address.</summary>
    public enum HelpItem { None, Main, PrivacyPolicy, TermsOfService }

    public static WebPagePopupUI? ActiveWebView => UIManager.Instance.GetPopupComponent<WebPagePopupUI>();

    /// <summary>Opens a page and closes the previous one.</summary>
    /// <param name="baseUrl">The base URL of the help pages, or the full address for <c>HelpItem.None</c>.</param>
    public static void OpenHelpWebView(HelpItem item, string baseUrl, string userId, string nickname, string appversion)
    {
        CloseWebView();
        var window = WebPagePopupUI.Open();
        window.SupportMail = SupportMail(userId, nickname, appversion);
        window.Load(item == HelpItem.None ? baseUrl : AddressOf(item, baseUrl));
    }

    public static void CloseWebView()
    {
        if (ActiveWebView is { } page)
            page.Owner.Destroy();
    }

    /// <summary>Returns a page's address in the player's language. A random parameter prevents outdated cached copies.</summary>
    public static string AddressOf(HelpItem item, string baseUrl)
    {
        var page = LanguageSettings.Current + item switch
        {
            HelpItem.TermsOfService => "_ToS.html",
            HelpItem.PrivacyPolicy => "_PP.html",
            _ => ".html",
        };
        var reload = Random.Shared.NextDouble().ToString("F9", CultureInfo.InvariantCulture);
        return $"{baseUrl.TrimEnd('/')}/{page}?reload={reload}";
    }

    public static void SendSupportMail(string userId, string nickname, string appversion) =>
        App.Current.Platform.OpenAddress(SupportMail(userId, nickname, appversion));

    /// <summary>Returns a mail link with the information that support needs.</summary>
    public static string SupportMail(string userId, string nickname, string appversion)
    {
        var body = string.Join('\n',
            $"UserID : {userId}",
            $"Nick Name : {nickname}",
            $"Application Version : {appversion}",
            $"Device Model : {DeviceInfo.Model}",
            $"Device OS Version : {DeviceInfo.OsVersion}",
            "",
            $"--- {TextManager.GetString(StringTag.EmailContent1)} ---\n");
        return $"mailto:{GameConfig.Settings.Addresses.Support}"
            + $"?subject={Uri.EscapeDataString("[Swingvale Inquiry]")}&body={Uri.EscapeDataString(body)}";
    }
}
