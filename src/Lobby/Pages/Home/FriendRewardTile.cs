using Engine;

/// <summary>The home page's tile for invited friends. A badge shows that a reward can be claimed.</summary>
public sealed class FriendRewardTile : Component, IHomePageElement
{
    public required HomePageTile Tile { get; init; }

    public void Setting()
    {
        Tile.Gauge.Set(
            User.FriendInviteCount, User.FriendInviteRewards.Select(reward => reward.FriendCount).DefaultIfEmpty().Max());
        Tile.Notice.ShowBadge(User.IsFriendRewardAble ? "!" : "");
    }

    protected override void OnCreated() =>
        Tile.Button.Clicked = static () => UIManager.Instance.Create(UIPanelName.Popup, FriendRewardPopupLayout.Path);
}
