using System.Numerics;
using Engine;
using SwingvaleGame;

/// <summary>The way to the mailbox, with the number of letters in it.</summary>
public sealed class MailButton : Component
{
    /// <summary>The offers after which the mailbox was looked into.</summary>
    ShopData? asked;

    public required Button Button { get; init; }

    /// <summary>Its frame hides while the box is empty.</summary>
    public required Label MailNew { get; init; }

    static SwingvaleWebClient Web => SwingvaleWebClient.Instance;

    static bool IsQuiet =>
        LobbyController.Current is { Entry.IsDataCheck: true } && UIManager.Instance.GetPopupCount() == 0 && !Web.IsIndicator();

    /// <summary>Looks for new letters without keeping the player waiting.</summary>
    /// <param name="then">Runs when the player's letters are as the servers have them.</param>
    public void Look(Action? then = null) => this.Ask(
        new MailBoxListGetReq(),
        _ =>
        {
            SetMailBox();
            then?.Invoke();
        },
        showIndicator: false);

    /// <summary>Shows where a parcel goes.</summary>
    public void Deliver() => StarFlight.Fly("menu_gifts", Vector3.Zero, Button, () =>
    {
        if (this.Alive())
            Button.Pop(1.4f, 0.25f);
    });

    public void SetMailBox()
    {
        var count = UserData.Instance.Mails.Count;
        MailNew.Show(count);
        MailNew.Parent!.SetActive(count > 0);
    }

    protected override void OnCreated()
    {
        Button.Clicked = () => this.Ask(new MailBoxListGetReq(), _ =>
        {
            SetMailBox();
            UIManager.Instance.Create(UIPanelName.Popup, MailboxPopupUI.Path);
        });
        SetMailBox();
    }

    protected override void OnShown() => StartRoutine(CheckMailBox());

    /// <summary>With new offers in the shop come gifts too: the box is looked into once for each time that they change.</summary>
    IEnumerator<Wait> CheckMailBox()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            if (Global.Instance.ShopData is not { RemainTime.IsOver: true } offers || offers == asked || !IsQuiet)
                continue;
            asked = offers;
            this.Ask(new AccessRewardReq { Language = LanguageSettings.Current }, _ => Look(), showIndicator: false);
        }
    }
}
