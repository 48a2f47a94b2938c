using Server;
using SwingvaleGame;

/// <summary>Tests the first mail. The servers create it when the lobby requests gifts.</summary>
public sealed class WelcomeMailTests
{
    [Fact]
    public void WelcomeMail_ArrivesAfterConnectionIsRestored()
    {
        using var player = new OnlinePlayer();
        player.Servers.FaultToInject = static request => request is AccessRewardReq ? new InjectedFault.RequestLost() : null;
        player.GoToLobby();
        player.Run(seconds: 30);
        UIManager.Instance.ClearPopup();
        Assert.False(LobbyController.Current!.TopUI.Mail.MailNew.IsActiveInTree);

        player.Servers.FaultToInject = null;
        player.Play(static () => LobbyController.Current!.TopUI.Mail.MailNew.IsActiveInTree, atMost: 70);
    }
}
