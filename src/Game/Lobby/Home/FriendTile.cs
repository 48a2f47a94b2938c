using Engine;

/// <summary>Friends who came by an invitation, and a badge while a reward for them can be taken.</summary>
public sealed class FriendTile : Component, IHomePart
{
    const string Popup = "UI/Prefabs/LobbyUI/FriendsRewardPopupUI";

    public required SideTile Tile { get; init; }

    public void Setting()
    {
        var user = UserData.Instance;
        Tile.Gauge.Set(
            user.FriendInviteCount, user.FriendInviteRewards.Select(reward => reward.FriendCount).DefaultIfEmpty().Max());
        Tile.SetNotice(user.IsFriendRewardAble ? "!" : "");
    }

    protected override void OnCreated()
    {
        Owner.SetActive(App.Scenes.FindTemplate(Popup) is not null);
        Tile.Button.Clicked = () => UIManager.Instance.Create(UIPanelName.Popup, Popup);
    }
}
