using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>A letter in the mailbox, with one item to claim.</summary>
public sealed class MailboxItemUI : Component
{
    static readonly TimeSpan lastHour = TimeSpan.FromHours(1);

    RemainTime? time;

    public required Image GradeSprite { get; init; }
    public required Image Window { get; init; }
    public required Image ItemImage { get; init; }
    public required Label ItemName { get; init; }
    public required Label ItemCount { get; init; }
    public required Label Title { get; init; }
    public required Label RemainTime { get; init; }

    /// <summary>The tick on letters that never expire.</summary>
    public required Widget Unlimited { get; init; }
    public required Button BtnGet { get; init; }

    public PlayerMail? Mail { get; private set; }

    /// <summary>Called when the letter has been claimed or has expired.</summary>
    public Action<MailboxItemUI> Removed { get; set; } = static _ => { };

    public void Setting(PlayerMail mail, RemainTime remaining)
    {
        Mail = mail;
        BtnGet.IsEnabled = true;
        BtnGet.Caption.Show(
            mail.MailBoxTab == MailBoxTab.System ? SysMessageType.Mailbox_GoodsReceive : SysMessageType.Mailbox_RewardReceive);
        ItemImage.SetPicture(Common.GetItemResource(mail.ItemType, mail.ItemId));
        // Shows gold and gems as an icon, unless they come from a purchased package.
        if (mail.MailTitle != MailTitle.Package && Currency.Of(mail.ItemType) is { } money)
            ItemImage.SpriteName = money.Icon;
        var grade = GradeTextsAndSprites.GetSpriteName((int)CardInfo.Of(Tables, (CardType)mail.ItemType, mail.ItemId).Grade);
        (GradeSprite.SpriteName, Window.SpriteName) = ("c_card_" + grade, "card_window_" + grade);
        ItemName.Text = Common.GetItemName(mail.ItemType, mail.ItemId);
        ItemCount.Text = Common.GetItemCount(mail.ItemType, mail.ItemCount);
        Title.Text = TitleOf(mail);
        time = mail.MailBoxTab == MailBoxTab.System ? null : remaining;
        Unlimited.SetActive(time is null);
        RemainTime.Parent!.SetActive(time is not null);
        Tick();
    }

    /// <summary>Updates the remaining time, and removes the letter when it has expired. Called once a second.</summary>
    public void Tick()
    {
        if (time is null)
            return;
        var left = time.Time;
        RemainTime.Text = Common.GetRemindTimeStr(left);
        ((Image)RemainTime.Parent!).SpriteName = left < lastHour ? "timer_coral" : "timer_night";
        if (left == TimeSpan.Zero)
            Remove();
    }

    /// <summary>Whether the letter is still in the mailbox, hasn't expired and isn't being claimed.</summary>
    public bool CanClaim =>
        Owner.IsActiveSelf && BtnGet.IsEnabled && !IsExpired && User.Mails.Exists(mail => mail.Seq == Mail?.Seq);

    /// <summary>Whether the letter has expired. The next <see cref="Tick"/> removes it.</summary>
    bool IsExpired => time is { IsOver: true };

    protected override void OnCreated() => BtnGet.Clicked = () => Accept();

    static string TitleOf(PlayerMail mail) => mail.MailTitle switch
    {
        MailTitle.RegularMaintReward => TextOf(SysMessageType.Mailbox_RI),
        MailTitle.UnexpectedMaintReward => TextOf(SysMessageType.Mailbox_TI),
        MailTitle.UnpaidReward => TextOf(SysMessageType.Mailbox_Unpaid),
        MailTitle.ShopPurchase => TextOf(SysMessageType.Mailbox_Product),
        MailTitle.Event => TextOf(SysMessageType.Mailbox_Event),
        MailTitle.GlobalRankReward => TextOf(SysMessageType.Mailbox_GlobalrRankingReward),
        MailTitle.MaxTrophyReward => TextOf(SysMessageType.Mailbox_TrophyReward),
        _ => mail.Title ?? "",
    };

    /// <param name="then">Called after the player has closed the item's popup, or immediately for gold and gems.</param>
    public void Accept(Action? then = null, Action? failed = null)
    {
        if (Mail is not { } mail || IsExpired)
            return;
        BtnGet.IsEnabled = false;
        this.Ask(
            new MailBoxRewardAcceptReq { Seq = mail.Seq },
            answer =>
            {
                RemoveIfClaimed(mail);
                SingleRewardPresenter.Open(answer, mail.ItemType, mail.ItemId, mail.ItemCount, BtnGet, () =>
                {
                    UpdateCardPage();
                    then?.Invoke();
                });
                LobbyController.Current?.CheckShopItem();
            },
            failed: () =>
            {
                BtnGet.IsEnabled = true;
                failed?.Invoke();
                RemoveIfClaimed(mail);
            });
    }

    /// <summary>Updates the cards page behind the mailbox, because the letter may have contained cards.</summary>
    static void UpdateCardPage()
    {
        if (LobbyController.Current?.GetPage<LobbyCardUI>(LobbyPage.Card) is { IsShown: true } page)
            page.ResetCardUI();
    }

    void RemoveIfClaimed(PlayerMail mail)
    {
        if (this.Alive() && Mail == mail && !User.Mails.Exists(other => other.Seq == mail.Seq))
            Remove();
    }

    void Remove()
    {
        User.Mails.RemoveAll(other => other.Seq == Mail!.Seq);
        time = null;
        Removed(this);
    }
}
