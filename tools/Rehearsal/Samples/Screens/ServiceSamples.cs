using Tamrik;

/// <summary>Windows of the platform that need something to say.</summary>
static class ServiceSamples
{
    [Sample("Share/invitation")]
    static void Invite() => Share.OpenShareDialog(
        TextOf(SysMessageType.Ranking_InfoInviteFriends),
        TextOf(SysMessageType.Ranking_FriendLinkHasExpired) + FriendLink.From(SamplePlayer.Suid));

    [Sample("Download/first")]
    static void Download() => UIManager.Instance.Create<DownloadPopupUI>(UIPanelName.Popup, DownloadPopupUI.Path)!
        .Setting(51_000_000, static () => { });
}
