using Server;
using Swingvale;
using SwingvaleGame;

public sealed class MailTests : IDisposable
{
    const int RubberBall = 300002;

    readonly OnlinePlayer player = new();
    readonly List<long> requests = [];

    public MailTests()
    {
        player.GoToLobby();
        player.SendMail((ItemKind.Ball, RubberBall, 5), (ItemKind.Gold, 0, 100));
        player.Click(LobbyController.Current!.TopUI.Mail.Button);
        player.Play(() => Box is { AcceptAllButton.IsActiveInTree: true });
        player.Run(seconds: 0.3f);
    }

    static MailboxPopupUI? Box => UIManager.Instance.GetPopupComponent<MailboxPopupUI>();

    public void Dispose() => player.Dispose();

    [Fact]
    public void AcceptAllButton_CollectsEachMailOnceStartingWithMoney()
    {
        var gold = User.Gold;
        Listen(refused: 0);
        player.Click(Box!.AcceptAllButton);
        player.Play(() => UIManager.Instance.GetPopupComponent<BallItemGetEffectPopupUI>() is not null);
        Assert.Equal(gold + 100, User.Gold);
        UIManager.Instance.GetPopupComponent<BallItemGetEffectPopupUI>()!.Owner.Destroy();
        player.Play(() => Box is { NoItemLabel.IsActiveInTree: true, AcceptAllButton.IsActiveInTree: false });
        Assert.Equal(3, requests.Count);
        Assert.Equal(requests.Distinct(), requests);
        var balances = player.LoadPlayerInfo();
        Assert.Equal((balances.TotalFreeGold, balances.TotalFreeCash), (User.FreeGold, User.FreeJewel));
    }

    [Fact]
    public void AcceptAllButton_StopsAtFirstError()
    {
        Listen(refused: 2);
        player.Click(Box!.AcceptAllButton);
        player.Play(() => UIManager.Instance.GetPopupComponent<DefaultPopupUI>() is not null);
        player.Run(seconds: 3);
        Assert.Equal((2, 2), (requests.Count, User.Mails.Count));
        Assert.True(Box!.AcceptAllButton.IsEnabled);
    }

    [Fact]
    public void MailCountdown_IsCorrectAfterTabChange()
    {
        var row = Box!.Owner.GetAllInChildren<MailboxItemUI>().First(static row => row.Owner.IsActiveSelf);
        player.AdvanceTime(TimeSpan.FromHours(2));
        player.Run(seconds: 1.5f);
        var left = row.RemainTime.Text;
        Box.Tab.Select(1);
        Box.Tab.Select(0);
        Assert.Equal(left, row.RemainTime.Text);
    }

    /// <summary>Expired mail stays visible until the next update, which runs every second.</summary>
    [Fact]
    public void ExpiredMail_DisappearsWithoutError()
    {
        player.SendMail(TimeSpan.FromSeconds(4.5), (ItemKind.Gold, 0, 100));
        player.Run(seconds: 0.3f);
        var row = Box!.Owner.GetAllInChildren<MailboxItemUI>().Last(static row => row.CanClaim);
        player.Play(() => User.MailRemainTime.IsOver);
        player.Run(seconds: 0.1f);
        Listen(refused: 0);
        Assert.True(row.Owner.IsActiveSelf);
        player.Click(row.BtnGet);
        player.Run(seconds: 2);
        Assert.Empty(requests);
        Assert.False(row.Owner.IsActiveSelf);
    }

    [Fact]
    public void MailList_ScrollsUpWhenMailsAtBottomAreCollected()
    {
        player.SendMail([.. Enumerable.Repeat((ItemKind.Gold, 0, 100), 4)]);
        player.Run(seconds: 0.3f);
        var list = Box!.ScrollView;
        list.ScrollTo(list.MaxOffset);
        player.Run(seconds: 1);
        for (var taken = 0; taken < 5; taken++)
        {
            player.Click(Box.Owner.GetAllInChildren<MailboxItemUI>().Last(static row => row.CanClaim).BtnGet);
            player.Run(seconds: 2);
        }
        Assert.Equal(2, User.Mails.Count);
        Assert.Equal(0, list.Offset, 0.5f);
    }

    [Fact]
    public void MailWithBoughtGems_ShowsDifferentPictureThanFreeGems()
    {
        var row = Box!.Owner.GetAllInChildren<MailboxItemUI>().First();
        var mail = new PlayerMail { ItemType = ItemKind.Cash, ItemCount = 7, MailTitle = MailTitle.Package };
        row.Setting(mail, new(TimeSpan.FromDays(1)));
        Assert.Equal("", row.ItemImage.SpriteName);
        mail.MailTitle = MailTitle.Event;
        row.Setting(mail, new(TimeSpan.FromDays(1)));
        Assert.Equal("ico_dia", row.ItemImage.SpriteName);
    }

    /// <summary>With two fingers or fast clicks, players can take a mail and change the tab at the same time.</summary>
    [Fact]
    public void SwitchingTabWhileClaimingMail_ClaimsOnlyThatMail()
    {
        var parcel = new PlayerMail { Seq = 99, MailBoxTab = MailBoxTab.System, ItemType = ItemKind.Gold, ItemCount = 7 };
        User.Mails.Add(parcel);
        var row = Box!.Owner.GetAllInChildren<MailboxItemUI>().First();
        row.BtnGet.Touch.Clicked!();
        Box.Tab.Select(1);
        player.Play(() => User.Mails.Count <= 3);
        player.Run(seconds: 1);
        Assert.Contains(parcel, User.Mails);
        Assert.True(row.CanClaim);
    }

    /// <param name="refused">The number of the request to refuse, starting at 1, or 0 to refuse none.</param>
    void Listen(int refused) => player.Servers.FaultToInject = request =>
    {
        if (request is not MailBoxRewardAcceptReq accept)
            return null;
        requests.Add(accept.Seq);
        return requests.Count == refused ? new InjectedFault.Refused(Result.UnknownError) : null;
    };
}
