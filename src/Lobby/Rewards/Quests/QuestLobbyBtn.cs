using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The home page's button for the quests. It shows the progress of the quest box.</summary>
public sealed class QuestLobbyBtn : Component, IHomePageElement
{
    public const string Path = "UI/Prefabs/LobbyUI/QuestLobbyBtn";

    const int HopEvery = 2;

    public required HomePageTile Tile { get; init; }

    /// <summary>The picture of the quest box, shown when the box is full.</summary>
    public required Image Box { get; init; }

    public void Setting()
    {
        var isFull = User.QuestBoxMaxPoint > 0 && QuestReward.IsFull;
        Box.SetActive(isFull);
        Tile.Picture.SetActive(!isFull);
        Tile.Gauge.Owner.SetActive(!isFull);
        Tile.Gauge.Set(User.QuestBoxPoint, User.QuestBoxMaxPoint);
        if (Tables.RewardBasicTable.Item(User.QuestBoxRewardBasicId) is { } box)
            Box.SetPicture(box.Picture);
        Tile.Notice.ShowBadge(
            User.QuestNoticeCount > 0 ? $"{User.QuestNoticeCount}" : "", GetBadgeKind(User.QuestNoticeCount));
    }

    /// <summary>Returns the badge for rewards if the player can claim one, otherwise the badge for new quests.</summary>
    /// <param name="waiting">The number on the badge. All new quests together count as 1.</param>
    public static NotificationBadgeKind GetBadgeKind(int waiting) =>
        waiting > (User.IsNewQuest ? 1 : 0) ? NotificationBadgeKind.Claim : NotificationBadgeKind.New;

    protected override void OnCreated() =>
        Tile.Button.Clicked = () => this.Ask(new QuestInfoReq(), QuestPopup.Open);

    protected override void OnShown() => StartCoroutine(Process());

    IEnumerator<Wait> Process()
    {
        for (var second = 0; ; second++)
        {
            Setting();
            if (second % HopEvery == 0 && Box.IsActiveSelf)
                Box.Hop(QuestLobbyBtnLayout.BoxY, 10);
            yield return Wait.RealSeconds(1);
        }
    }
}

static class QuestLobbyBtnLayout
{
    public const float BoxY = 8;

    [Template(QuestLobbyBtn.Path)]
    static SceneObject Build()
    {
        var root = new Widget("QuestLobbyBtn");
        var tile = root.HomePageTile("Tile", 0, 0, QuestItem.PointSpriteName, SysMessageType.MainLobby_Quests);
        var box = tile.Content.Sprite("Box", "", 0, BoxY, 92, 92);
        return root.Attach(new QuestLobbyBtn { Tile = tile, Box = box }).Owner;
    }
}
