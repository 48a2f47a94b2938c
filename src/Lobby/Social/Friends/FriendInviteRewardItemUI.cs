using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>A reward for a number of invited friends. It is either not reached yet, ready to collect, or collected.</summary>
public sealed class FriendInviteRewardItemUI : Component
{
    FriendInviteReward? data;

    public required Image Tile { get; init; }
    public required Image Tag { get; init; }
    public required Label Number { get; init; }
    public required Image Picture { get; init; }
    public required Label ItemCount { get; init; }
    public required Image Clear { get; init; }
    public required Button RewardButton { get; init; }
    public required TooltipButtonUI Tooltip { get; init; }

    public void Setting(FriendInviteReward reward)
    {
        data = reward;
        var isReady = !reward.IsRewarded && User.FriendInviteCount >= reward.FriendCount;
        (Tile.SpriteName, Tag.SpriteName) = reward.IsRewarded ? ("tile_stone", "tag_stone")
            : isReady ? ("tile_sun", "tag_mint")
            : ("tile_cream", "tag_night");
        Number.Show(reward.FriendCount);
        Clear.SetActive(reward.IsRewarded);
        RewardButton.SetActive(isReady);
        Picture.Alpha = reward.IsRewarded ? 0.5f : 1;
        var hasCount = !isReady && !reward.IsRewarded && reward.RewardCount > 1;
        (Picture.LocalPosition, Picture.LocalScale) = isReady ? (new Vector3(0, 25, 0), new Vector3(0.8f))
            : hasCount ? (new Vector3(0, 12, 0), Vector3.One)
            : (Vector3.Zero, new Vector3(1.25f));
        Picture.SetPicture(Common.GetItemResource(reward.ItemType, reward.BasicId));
        ItemCount.SetActive(hasCount);
        ItemCount.Text = $"×{reward.RewardCount:n0}";

        var box = reward.ItemType is ItemKind.Box or ItemKind.ShopBox
            ? Tables.RewardBasicTable.Item(reward.BasicId)
            : null;
        Tooltip.IsEnabled = box is not null;
        if (box is null)
            return;
        var (title, text) = Common.GetTooltip(box);
        Tooltip.SetTooltip($"{title}\n{text}");
    }

    protected override void OnCreated() => RewardButton.Clicked = OnClickReward;

    void OnClickReward()
    {
        if (data is not { } reward)
            return;
        this.Ask(new FriendInviteRewardGetReq { Id = reward.Id }, answer => FriendInviteRewardGet(reward, answer));
    }

    void FriendInviteRewardGet(FriendInviteReward reward, FriendInviteRewardGetRes answer)
    {
        reward.IsRewarded = true;
        var lobby = LobbyController.Current;
        switch (reward.ItemType)
        {
            case var kind when Currency.Of(kind) is { } money:
                money.GainOf(User).SetBurst(CoinBurstSize.Small, Owner.Position);
                lobby?.TopUI.GoldGemAni();
                break;
            case ItemKind.Box or ItemKind.ShopBox:
                RewardRevealScreen.Open(answer, BoxOrCardPack.Box(reward.BasicId));
                break;
            default:
                RewardRevealScreen.Open(answer, BoxOrCardPack.CardPack);
                break;
        }
        if (data?.Id == reward.Id)
            Setting(reward);
        lobby?.Home?.Setting();
    }
}
