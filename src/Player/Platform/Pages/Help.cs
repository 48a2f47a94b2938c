using System.Globalization;
using Engine;

namespace Tamrik;

/// <summary>The maker's pages, read inside the game, and the mail to support.</summary>
public static class Help
{
    /// <summary>None takes an address as it is.</summary>
    public enum HelpItem { None, Main, PrivacyPolicy, TermsOfService }

    /// <summary>The open page, if there is one.</summary>
    public static PageWindowUI? ActiveWebView => UIManager.Instance.GetPopupComponent<PageWindowUI>();

    /// <summary>Opens a page in the player's language, in place of the one that is open.</summary>
    /// <param name="baseUrl">Where the help pages begin; for None the page itself.</param>
    public static void OpenHelpWebView(HelpItem item, string baseUrl, string userId, string nickname, string appversion)
    {
        CloseWebView();
        var window = PageWindowUI.Open();
        window.SupportMail = SupportMail(userId, nickname, appversion);
        window.Load(item == HelpItem.None ? baseUrl : AddressOf(item, baseUrl));
    }

    public static void CloseWebView()
    {
        if (ActiveWebView is { } page)
            page.Owner.Destroy();
    }

    /// <summary>Each time another one, so that no older copy of the page comes.</summary>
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

    /// <summary>A mail with everything that support asks first. Names can hold any sign, so that each part is escaped.</summary>
    public static string SupportMail(string userId, string nickname, string appversion)
    {
        var body = string.Join('\n',
            $"UserID : {userId}",
            $"Nick Name : {nickname}",
            $"Application Version : {appversion}",
            $"Device Model : {Device.Model}",
            $"Device OS Version : {Device.OsVersion}",
            "",
            $"--- {TextManager.GetString(StringTag.EmailContent1)} ---\n");
        return $"mailto:{GameConfig.Settings.Addresses.Support}"
            + $"?subject={Uri.EscapeDataString("[Swingvale Inquiry]")}&body={Uri.EscapeDataString(body)}";
    }
}
