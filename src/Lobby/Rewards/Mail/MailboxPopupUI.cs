using Engine;
using Swingvale;

/// <summary>The mailbox, with rewards that expire after a while and purchased goods that never expire.</summary>
public sealed class MailboxPopupUI : Component, IPlayerDataListener
{
    public const string Path = "UI/Prefabs/LobbyUI/MailBoxPopupUI";

    const float FadeTime = 0.15f;

    readonly List<MailboxItemUI> rows = [];

    /// <summary>The remaining time of each letter that has been displayed.</summary>
    readonly Dictionary<PlayerMail, RemainTime> remainingTimes = [];

    public required RadioButtonGroup Tab { get; init; }

    /// <summary>Number of letters in each tab. The badge of an empty tab is hidden.</summary>
    public required Label[] NoticeLabel { get; init; }
    public required Widget NoItemLabel { get; init; }
    public required ScrollList ScrollView { get; init; }

    /// <summary>The button that claims all letters in the tab, shown if there are at least two.</summary>
    public required Button AcceptAllButton { get; init; }

    static List<PlayerMail> Mails => User.Mails;

    MailBoxTab Selected => Tab.Selected == 1 ? MailBoxTab.System : MailBoxTab.Normal;

    protected override void OnCreated()
    {
        Tab.Changed = _ => ShowTab();
        AcceptAllButton.Clicked = () => CollectAll(Selected);
    }

    /// <summary>Shows the letters, and selects the first tab that isn't empty.</summary>
    protected override void OnStarted()
    {
        Tab.Select(Count(MailBoxTab.Normal) == 0 && Count(MailBoxTab.System) > 0 ? 1 : 0, notifies: false);
        ShowTab();
        StartCoroutine(Process());
    }

    static int Count(MailBoxTab tab) => Mails.Count(mail => mail.MailBoxTab == tab);

    void ShowTab()
    {
        OnPlayerDataChanged();
        ScrollView.Reset();
    }

    public void OnPlayerDataChanged()
    {
        var mails = Mails.FindAll(mail => mail.MailBoxTab == Selected);
        while (rows.Count < mails.Count)
        {
            var row = MailboxLayout.BuildRow(ScrollView.Content);
            row.Removed = Remove;
            rows.Add(row);
        }
        for (var i = 0; i < rows.Count; i++)
        {
            App.Tweens.StopAllOf(rows[i].Owner); // the row may still be fading out
            rows[i].Widget.Alpha = 1;
            rows[i].Owner.SetActive(i < mails.Count);
            if (i < mails.Count)
                rows[i].Setting(mails[i], RemainingTimeOf(mails[i]));
        }
        Arrange(seconds: 0);
    }

    RemainTime RemainingTimeOf(PlayerMail mail) =>
        remainingTimes.TryGetValue(mail, out var time) ? time : remainingTimes[mail] = new(mail.RemainingTime);

    void Arrange(float seconds)
    {
        var visibleCount = 0;
        foreach (var row in rows)
        {
            if (row.Owner.IsActiveSelf)
                row.Owner.MoveTo(MailboxLayout.GetPosition(visibleCount++), seconds).With(Ease.QuadOut);
        }
        ScrollView.ContentLength = MailboxLayout.GetHeight(visibleCount);
        NoItemLabel.SetActive(visibleCount == 0);
        AcceptAllButton.SetActive(visibleCount > 1);
        NoticeLabel[0].Show(Count(MailBoxTab.Normal));
        NoticeLabel[1].Show(Count(MailBoxTab.System));
        foreach (var label in NoticeLabel)
            label.Parent!.SetActive(label.Text != "0");
    }

    /// <summary>Claims all letters in a tab one after another. Stops if a request fails or another tab is selected.</summary>
    void CollectAll(MailBoxTab tab)
    {
        if (!this.Alive())
            return;
        var next = Selected == tab ? rows.Where(row => row.CanClaim).MinBy(row => Currency.Of(row.Mail!.ItemType) is null) : null;
        AcceptAllButton.IsEnabled = next is null;
        next?.Accept(() => CollectAll(tab), failed: () => AcceptAllButton.IsEnabled = true);
    }

    void Remove(MailboxItemUI row)
    {
        LobbyController.Current?.TopUI.SetMailBox();
        var letter = row.Widget;
        letter.FadeTo(0, FadeTime).OnDone(() =>
        {
            letter.Hide();
            letter.Alpha = 1;
            Arrange(FadeTime);
        });
    }

    IEnumerator<Wait> Process()
    {
        while (true)
        {
            yield return Wait.RealSeconds(1);
            foreach (var row in rows)
            {
                if (row.Owner.IsActiveSelf)
                    row.Tick();
            }
        }
    }
}

static class MailboxLayout
{
    const float Width = 940, Height = 98, Step = 116, ListX = -20, ListY = 17, FadeHeight = 16;
    const float ListHeight = 4 * Step; // a multiple of the distance between rows, so that only whole rows are visible

    [Template(MailboxPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("MailBoxPopupUI", 1080, 774, SysMessageType.Mailbox_Title);
        var box = frame.Box;
        var tabs = box.OptionBar("Tabs", 0, 301, 620, SysMessageType.Mailbox_TabRewards, SysMessageType.Mailbox_TabGoods);
        var empty = box.EmptyListPlaceholder("Empty", 0, -74, "Hopper", "empty_envelope", 176);
        empty.Owner.LocalScale = new(1.4f);
        empty.CaptionLabel.Show(SysMessageType.Mailbox_Empty);
        var letters = box.AddChild(new ScrollList("Letters", ListX, ListY, Width + 16, ListHeight, depth: 12));
        box.AddChild(new Panel("Front", depth: 13)).AddChild(new ScrollEdgeFade(
            "More", ListX, ListY + (FadeHeight - ListHeight) / 2, Width + 16, FadeHeight, Palette.Cream)
        { List = letters });
        box.ScrollBar("Track", 486, ListY, ListHeight - 52, letters);
        frame.Root.Attach(new MailboxPopupUI
        {
            Tab = tabs,
            NoticeLabel = [box.Badge("Rewards", -22, 325), box.Badge("Goods", 290, 325)],
            NoItemLabel = empty.Widget,
            ScrollView = letters,
            AcceptAllButton = box.Button(
                "All", 0, frame.ButtonsY, ButtonLook.Main, SysMessageType.Mailbox_CollectAll, width: 360),
        });
        return frame.Root;
    }

    public static System.Numerics.Vector3 GetPosition(int row) => new(0, -Height / 2 - 4 - row * Step, 0);

    public static float GetHeight(int rows) => rows * Step;

    public static MailboxItemUI BuildRow(Widget list)
    {
        var row = list.SmallPanel("Letter", 0, 0, Width, Height, "white");
        var card = row.Sprite("Card", "c_card_normal", -416, 3, 76, 83);
        var window = card.Sprite("Window", "card_window_normal", 0, 1, 66, 71);
        var unlimited = row.Sprite("Keeps", "round_mint", 166, 3, 44, 44);
        unlimited.Sprite("Tick", "sign_tick", 0, 1, 26, 26);
        var name = row.Label(
            "Name", -366, 20, 330, Style.Bold(25, Palette.Ink) with { MinScale = 0.65f }, "", TextAlign.Left);
        var count = row.Label("Count", 0, 20, 150, Style.Bold(25, Palette.TangerineShade), "", TextAlign.Left);
        count.Attach(new TextWidthPosition { Label = name, Space = 14 });
        return row.Attach(new MailboxItemUI
        {
            GradeSprite = card,
            Window = window,
            ItemImage = window.Sprite("Picture", "", 0, 0, 68, 68),
            ItemName = name,
            ItemCount = count,
            Title = row.Label("Title", -366, -17, 480, Style.Text with { MinScale = 0.8f }, "", TextAlign.Left),
            RemainTime = row.Timer("Time", 166, 3, maxWidth: 190),
            Unlimited = unlimited,
            BtnGet = row.Button("Collect", 364, 3, ButtonLook.Confirm, SysMessageType.Mailbox_RewardReceive, ButtonSize.S),
        });
    }
}
