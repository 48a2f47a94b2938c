using Engine;

namespace Tamrik;

/// <summary>A popup that shows web pages, with a list of their sections, links and a back button.</summary>
public sealed class WebPagePopupUI : Component
{
    public const string Path = "UI/Prefabs/HelpWindow";

    const float MaxHeight = WebPagePopupLayout.PageHeight, MinHeight = 300, Margins = 70;

    /// <summary>Delay before the popup appears without its page, in seconds. Most pages have loaded by then.</summary>
    const float RevealDelay = 0.3f;

    readonly Stack<(Uri Address, int Subject)> visited = [];
    Uri? address;
    int request, subject;

    public required PopupFrame Frame { get; init; }
    public required WebPageView View { get; init; }
    public required WebPageSectionList Sections { get; init; }
    public required Button BtnBack { get; init; }
    public required Button BtnMail { get; init; }
    public required Widget Waiting { get; init; }

    /// <summary>An error message with a retry button, for pages that can't be loaded.</summary>
    public required Widget ErrorMessage { get; init; }
    public required Button RetryButton { get; init; }

    /// <summary>The mail link for the support button, or an empty string to hide the button.</summary>
    public string SupportMail { get; set; } = "";

    public Action? Shown { get; set; }

    public static WebPagePopupUI Open() => UIManager.Instance.Create<WebPagePopupUI>(UIPanelName.Popup, Path)!;

    public void Load(string url)
    {
        if (Uri.TryCreate(url.Replace(" ", "%20"), UriKind.Absolute, out var target))
            Load(target);
        else
            Show(null);
    }

    /// <summary>Shows a text without loading a page.</summary>
    public void ShowText(string title, string content)
    {
        var blocks = content.Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(words => new WebPageElement(WebPageElementKind.Paragraph, words));
        Show(new Page(title, [new("", "", [.. blocks])]));
    }

    protected override void OnCreated()
    {
        BtnBack.Clicked = GoBack;
        RetryButton.Clicked = () => Load(address!, subject);
        BtnMail.Clicked = () => App.Platform.OpenAddress(SupportMail);
        View.LinkClicked = Follow;
        Sections.SectionSelected = View.Show;
        BtnBack.Hide();
        Frame.Box.Alpha = 0;
        After(RevealDelay, Reveal);
    }

    void Reveal() => Frame.Box.Alpha = 1;

    /// <param name="subject">The index of the section to show first.</param>
    void Load(Uri target, int subject = 0)
    {
        (address, this.subject) = (target, subject);
        var requestId = ++request;
        Waiting.Show();
        ErrorMessage.Hide();
        View.Clear();
        WebPageLoader.Load(target, page =>
        {
            if (!IsDestroyed && requestId == request)
                Show(page);
        });
    }

    public void Show(Page? page)
    {
        Reveal();
        Waiting.Hide();
        ErrorMessage.SetActive(page is null);
        View.Host?.Coach.SetPicture(page is null ? PopupFrame.SeriousHostPicture : PopupFrame.CoachPicture);
        RetryButton.SetActive(address is not null);
        if (page is null)
        {
            Frame.Title.Text = TextManager.GetString(StringTag.NetworkError);
            Sections.Show([]);
            BtnMail.Hide();
            View.SetWide(true);
            Fit(MinHeight);
            return;
        }
        Shown?.Invoke();
        Frame.Title.Text = page.Title;
        var hasSubjects = page.Sections.Count > 1;
        Sections.Show(hasSubjects ? page.Sections : [], subject);
        BtnMail.SetActive(hasSubjects && SupportMail.Length > 0);
        View.SetWide(!hasSubjects);
        if (page.Sections.Count > subject)
            View.Show(page.Sections[subject]);
        Fit(hasSubjects ? MaxHeight : Math.Clamp(View.Length + Margins, MinHeight, MaxHeight));
    }

    void Fit(float pageHeight)
    {
        View.SetHeight(pageHeight);
        Frame.Resize(pageHeight + WebPagePopupLayout.FrameMargins);
        BtnBack.LocalPosition = BtnBack.LocalPosition with { Y = WebPagePopupLayout.GetCornerY(Frame.Box) };
    }

    /// <summary>Opens a link. Pages of the same site open in this popup, and all other links outside the game.</summary>
    void Follow(string link)
    {
        if (link == WebPageElement.Support)
        {
            App.Platform.OpenAddress(SupportMail);
        }
        else if (Uri.TryCreate(address, link, out var target))
        {
            if (target.Authority != address!.Authority)
            {
                App.Platform.OpenAddress(target.AbsoluteUri);
                return;
            }
            visited.Push((address, Sections.Current));
            BtnBack.Show();
            Load(target);
        }
    }

    void GoBack()
    {
        if (visited.TryPop(out var last))
            Load(last.Address, last.Subject);
        BtnBack.SetActive(visited.Count > 0);
    }
}
