/*
 * Opens pages in the game's reading window through the global dialog controller, then reads titles
 * and text back from the window itself. Rules open from a row of the rules popup, help pages by
 * address, and page text is compared only once Await has seen the page finish loading.
 */
using Engine;
using Tamrik;

/// <summary>Reading in the game, from page to page.</summary>
public sealed class PageTests : IDisposable
{
    readonly OnlinePlayer player = new();

    public void Dispose() => player.Dispose();

    /// <summary>In its row it has little room, in the window all that it needs.</summary>
    [Fact]
    public void ARulesTitleOfTwoLinesIsReadInOne()
    {
        // The verbatim string holds a backslash and an n, not a line break. The row turns the two
        // into a real break, the window drops them.
        SwingvaleDialogController.Instance.OpenEULADialog([new(@"House \nrules", "Be kind.", true, false)], static _ => { });
        var row = UIManager.Instance.GetPopupComponent<EULAPopupUI>()!.Lines[0];
        row.Detail.Clicked!();
        Assert.Equal(("House \nrules", "House rules"), (row.Title.Text, Help.ActiveWebView!.Frame.Title.Text));
    }

    [Fact]
    public void TheWayBackFromALinkLeadsToTheSubjectThatHadIt()
    {
        player.ComeIn();
        SwingvaleDialogController.Instance.ShowHelpWebview(Global.Instance.HelpUrl, Help.HelpItem.Main);
        var window = Help.ActiveWebView!;
        Await("Help");
        player.Click((Button)window.Subjects.Owner.Children[^1]);
        var account = FirstWords();

        window.View.List.Content.GetBelow<Touchable>()!.Clicked!();
        Await("Purchases");
        player.Click(window.BtnBack);
        Await("Help");
        Assert.Equal(account, FirstWords());

        string FirstWords() => window.View.List.Content.GetBelow<Label>()!.Text;

        // The title alone isn't enough, as the waiting sign must be gone too before the text can
        // be read.
        void Await(string title) => // pages take their own time
            player.Play(() => window.Frame.Title.Text == title && !window.Waiting.ActiveSelf, atMost: 60, () => Thread.Sleep(1));
    }
}
