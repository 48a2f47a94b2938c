/*
 * Opens the terms, community and help pages in the game's own web window and reads back what it
 * shows. Await holds each test until the page with the expected title has loaded, and only then
 * are its labels read or its links clicked.
 */
using Engine;
using Swingvale;
using Tamrik;

public sealed class WebPageTests : IDisposable
{
    readonly OnlinePlayer player = new();

    public void Dispose() => player.Dispose();

    /// <summary>The title has a line break for the narrow list of terms. The window that opens has space for one line.</summary>
    [Fact]
    public void TitleOfTermsWindow_IsShownOnOneLine()
    {
        // The title contains a backslash and an n as two characters. The row shows them as a line
        // break, while the window leaves them out.
        SwingvaleDialogController.Instance.OpenEULADialog([new(@"House \nrules", "Be kind.", true, false)], static _ => { });
        var row = UIManager.Instance.GetPopupComponent<EULAPopupUI>()!.Lines[0];
        row.DetailsButton.Clicked!();
        Assert.Equal(("House \nrules", "House rules"), (row.Title.Text, Help.ActiveWebView!.Frame.Title.Text));
    }

    /// <summary>Not every computer has a browser.</summary>
    [Fact]
    public void CommunityPage_OpensInGameWithoutBrowser()
    {
        // Set before the lobby opens, so that the page is requested in Spanish. Its first text
        // shows that the language was followed.
        LanguageSettings.Current = Language.Spanish;
        player.EnterLobby();
        UIManager.Instance.Create<OptionPopupUI>(UIPanelName.Popup, OptionPopupUI.Path)!
            .TargetButtons[OptionButtonAction.Community].Clicked!();
        Await("Swingvale");
        var texts = Help.ActiveWebView!.View.List.Content.GetAllInChildren<Label>().Select(static label => label.Text).ToList();
        Assert.StartsWith("Háblales", texts[0]);
        Assert.Equal((2, "help@swingvale.example"), (texts.Count, texts[1]));
    }

    [Fact]
    public void HelpBackButton_ReturnsToPreviousTopic()
    {
        player.EnterLobby();
        SwingvaleDialogController.Instance.ShowHelpWebview(Global.Instance.HelpUrl, Help.HelpItem.Main);
        var window = Help.ActiveWebView!;
        Await("Help");
        // Picks the last section, whose first touchable element is the link to the purchases page.
        player.Click((Button)window.Sections.Owner.Children[^1]);
        var account = FirstWords();

        window.View.List.Content.GetInChildren<Touchable>()!.Clicked!();
        Await("Purchases");
        // Back must lead to that same section, not merely to the help page, so its first words are
        // compared.
        player.Click(window.BtnBack);
        Await("Help");
        Assert.Equal(account, FirstWords());

        string FirstWords() => window.View.List.Content.GetInChildren<Label>()!.Text;
    }

    /// <summary>
    /// A missing window or one still loading doesn't match, so waiting goes on.
    /// </summary>
    void Await(string title) => player.Await(
        () => Help.ActiveWebView is { Waiting.IsActiveSelf: false } window && window.Frame.Title.Text == title);
}
