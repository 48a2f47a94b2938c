using System.Numerics;
using Engine;
using SwingvaleGame;

/// <summary>The button that opens the mailbox. Its badge shows the number of letters.</summary>
public sealed class MailButton : Component
{
    /// <summary>Interval between checks for new letters while the game is minimised, in seconds.</summary>
    const float CheckPeriod = 60;

    /// <summary>Time after which an unanswered request for the daily gifts is repeated.</summary>
    static readonly TimeSpan giftsTimeout = TimeSpan.FromMinutes(1);

    /// <summary>
    /// Time until the next daily gifts, which arrive when the shop's offers change. The shop's own timer can't be used here. It
    /// restarts when the new offers have been loaded, which can be before the gifts are requested.
    /// </summary>
    readonly RemainTime nextGifts = new();

    /// <summary>The IDs of the letters at the last update, or null before the first update.</summary>
    List<long>? shownMails;

    RetryBackoff expiryCheck = null!;

    public required Button Button { get; init; }

    public required Label MailNew { get; init; }

    public void CheckMails() => this.Ask(new MailBoxListGetReq(), _ => SetMailBox(), showIndicator: false);

    /// <summary>Requests the day's gifts. The server puts them into the mailbox, so the letters are loaded afterwards.</summary>
    public void RequestDailyGifts()
    {
        nextGifts.Time = giftsTimeout;
        this.Ask(
            new AccessRewardReq { Language = LanguageSettings.Current },
            _ =>
            {
                if (Shop.RemainTime is { IsOver: false, Time: var left })
                    nextGifts.Time = left;
                CheckMails();
            },
            showIndicator: false);
    }

    /// <summary>Plays the animation of a package that flies to the mailbox.</summary>
    public void PlayDeliveryAnimation() => FlyToWidgetAnimation.Fly("menu_gifts", Vector3.Zero, Button, () =>
    {
        if (this.Alive())
            Button.Pop(1.4f, 0.25f);
    });

    public void SetMailBox()
    {
        var count = User.Mails.Count;
        MailNew.Show(count);
        MailNew.Parent!.SetActive(count > 0);
        var before = shownMails;
        shownMails = [.. User.Mails.Select(static mail => mail.Seq)];
        if (before is not null && shownMails.Exists(mail => !before.Contains(mail)))
        {
            Global.Instance.NotifyIfAway(
                Global.ServerEvent.Mail, SysMessageType.LocalPush_Mail, SysMessageType.LocalPush_Mail_Des);
        }
    }

    protected override void OnCreated()
    {
        expiryCheck = new(CheckMails);
        Button.Clicked = () => this.Ask(new MailBoxListGetReq(), _ =>
        {
            SetMailBox();
            UIManager.Instance.Create(UIPanelName.Popup, MailboxPopupUI.Path);
        });
        SetMailBox();
    }

    protected override void OnShown() => StartCoroutine(CheckMailBox());

    /// <summary>
    /// Updates the number of letters when one expires, and requests the next day's gifts. While the game is minimised, it also
    /// checks for new letters, so that a desktop notification can announce them.
    /// </summary>
    IEnumerator<Wait> CheckMailBox()
    {
        var lastCheck = App.Time.RealNow;
        while (true)
        {
            yield return Wait.Seconds(1);
            if (!LobbyController.CanShowMessages)
                continue;
            expiryCheck.SendIf(User.MailRemainTime.IsOver);
            if (Global.Instance.IsAway && App.Time.RealNow - lastCheck >= CheckPeriod)
            {
                lastCheck = App.Time.RealNow;
                CheckMails();
            }
            if (nextGifts.IsOver)
                RequestDailyGifts();
        }
    }
}
