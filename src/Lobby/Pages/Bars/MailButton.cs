using System.Numerics;
using Engine;
using SwingvaleGame;

/// <summary>The way to the mailbox, with the number of letters in it.</summary>
public sealed class MailButton : Component
{
    /// <summary>Real seconds between two looks into the box of a player who is away.</summary>
    const float TimeToLook = 60;

    /// <summary>After which the servers are asked once more for gifts, if they didn't answer.</summary>
    static readonly TimeSpan patience = TimeSpan.FromMinutes(1);

    /// <summary>Until the next day's gifts. The shop's own clock starts anew as soon as somebody opens it.</summary>
    readonly RemainTime nextGifts = new();

    /// <summary>The letters that were counted last; none before the first time.</summary>
    List<long>? shown;

    PatientQuestion afterEnd = null!;

    public required Button Button { get; init; }

    /// <summary>Its frame hides while the box is empty.</summary>
    public required Label MailNew { get; init; }

    /// <summary>Looks for new letters without keeping the player waiting.</summary>
    public void Look() => this.Ask(new MailBoxListGetReq(), _ => SetMailBox(), showIndicator: false);

    /// <summary>Gifts come with the day's new offers in the shop, as letters that are written when somebody asks.</summary>
    public void AskForGifts()
    {
        nextGifts.Time = patience;
        this.Ask(
            new AccessRewardReq { Language = LanguageSettings.Current },
            _ =>
            {
                if (Global.Instance.ShopData.RemainTime is { IsOver: false, Time: var left })
                    nextGifts.Time = left;
                Look();
            },
            showIndicator: false);
    }

    /// <summary>Shows where a parcel goes.</summary>
    public void Deliver() => StarFlight.Fly("menu_gifts", Vector3.Zero, Button, () =>
    {
        if (this.Alive())
            Button.Pop(1.4f, 0.25f);
    });

    public void SetMailBox()
    {
        var count = User.Mails.Count;
        MailNew.Show(count);
        MailNew.Parent!.SetActive(count > 0);
        var before = shown;
        shown = [.. User.Mails.Select(static mail => mail.Seq)];
        if (before is not null && shown.Exists(mail => !before.Contains(mail)))
            Global.Instance.TellAway(Global.News.Mail, SysMessageType.LocalPush_Mail, SysMessageType.LocalPush_Mail_Des);
    }

    protected override void OnCreated()
    {
        afterEnd = new(Look);
        Button.Clicked = () => this.Ask(new MailBoxListGetReq(), _ =>
        {
            SetMailBox();
            UIManager.Instance.Create(UIPanelName.Popup, MailboxPopupUI.Path);
        });
        SetMailBox();
    }

    protected override void OnShown() => StartRoutine(CheckMailBox());

    /// <summary>
    /// For a player who is away the box is looked into again and again, and the desktop announces new letters.
    /// </summary>
    IEnumerator<Wait> CheckMailBox()
    {
        var lastLook = App.Time.RealNow;
        while (true)
        {
            yield return Wait.Seconds(1);
            if (LobbyController.IsQuiet)
                afterEnd.Ask(User.MailRemainTime.IsOver); // what has run out isn't counted any more
            if (Global.Instance.IsAway && App.Time.RealNow - lastLook >= TimeToLook && LobbyController.IsQuiet)
            {
                lastLook = App.Time.RealNow;
                Look();
            }
            if (nextGifts.IsOver && LobbyController.IsQuiet)
                AskForGifts();
        }
    }
}
