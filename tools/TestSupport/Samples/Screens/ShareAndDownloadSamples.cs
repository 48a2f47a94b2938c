using Tamrik;

/// <summary>Samples of the popups for sharing an invitation and for downloading game data.</summary>
static class ShareAndDownloadSamples
{
    [SampleScreen("Share/invitation")]
    static void Invite() => Share.OpenShareDialog(
        TextOf(SysMessageType.Ranking_InfoInviteFriends),
        TextOf(SysMessageType.Ranking_FriendLinkHasExpired) + FriendInviteLink.Create(SampleUserData.Suid));

    [SampleScreen("Download/first start")]
    static void Download() => UIManager.Instance.Create<DownloadPopupUI>(UIPanelName.Popup, DownloadPopupUI.Path)!
        .Setting(51_000_000, static () => { });
}
