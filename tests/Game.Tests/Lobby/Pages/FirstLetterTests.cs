using Server;
using SwingvaleGame;

/// <summary>Tests the first mail. The servers create it when the lobby requests gifts.</summary>
public sealed class FirstLetterTests
{
    [Fact]
    public void TheFirstLetterComesWithTheLineWhenThatWasGoneAsTheLobbyOpened()
    {
        using var player = new OnlinePlayer();
        player.Servers.Mishaps = static request => request is AccessRewardReq ? new Mishap.Lost() : null;
        player.GoToLobby();
        player.Run(seconds: 30);
        UIManager.Instance.ClearPopup();
        Assert.False(LobbyController.Current!.TopUI.Mail.MailNew.ActiveInTree);

        player.Servers.Mishaps = null;
        player.Play(static () => LobbyController.Current!.TopUI.Mail.MailNew.ActiveInTree, atMost: 70);
    }
}
