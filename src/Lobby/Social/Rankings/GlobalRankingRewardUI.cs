using Engine;
using Swingvale;

/// <summary>The popup with the rewards for the ranks in the world ranking.</summary>
public sealed class GlobalRankingRewardUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/GlobalRewardPopupUI";

    public required HorizontalStack Line { get; init; }

    /// <summary>Creates the widget for one range of ranks.</summary>
    public required Func<GlobalRankingRewardItemUI> CreateRankRange { get; init; }

    public static void Open(List<GlobalRankReward> rewards, int myRank) =>
        UIManager.Instance.Create<GlobalRankingRewardUI>(UIPanelName.Popup, Path)!.Setting(rewards, myRank);

    public void Setting(List<GlobalRankReward> rewards, int myRank)
    {
        foreach (var reward in rewards)
            CreateRankRange().Setting(reward, myRank);
        Line.Arrange();
    }
}

public sealed class GlobalRankingRewardItemUI : Component
{
    public required Image RankBack { get; init; }
    public required Image Symbol { get; init; }
    public required Label RankLabel { get; init; }
    public required Image RewardItem { get; init; }
    public required Label RewardItemCount { get; init; }
    public required Label RewardNameLabel { get; init; }

    /// <summary>The player's photo, shown on the range that includes their rank.</summary>
    public required PhotoUI Me { get; init; }
    public required TooltipButtonUI Tooltip { get; init; }

    public void Setting(GlobalRankReward band, int myRank)
    {
        RankLabel.Text =
            band.RankMin == band.RankMax ? Common.GetRankingStr(band.RankMax) : $"{band.RankMin:n0}~{band.RankMax:n0}";
        Symbol.SetPicture(Common.GetStringGlobalSymbol(band.RankMax));
        var isOwn = band.RankMin <= myRank && myRank <= band.RankMax;
        RankBack.SpriteName = isOwn ? "tile_tangerine" : "tile_cream";
        foreach (var label in new[] { RankLabel, RewardNameLabel })
            label.Style = label.Style.WithColor(isOwn ? Color.White : Palette.Ink);
        Me.Owner.SetActive(isOwn);
        if (isOwn)
            Me.SettingOwn();
        RewardItemCount.Text = $"×{band.RewardCount:n0}";
        if (Tables.RewardBasicTable.Item(band.RewardBasicId) is not { } box)
            return;
        RewardItem.SetPicture(box.Picture);
        var (title, text) = Common.GetTooltip(box);
        RewardNameLabel.Text = title;
        Tooltip.SetTooltip(text);
    }
}

static class GlobalRankingRewardLayout
{
    [Template(GlobalRankingRewardUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("GlobalRewardPopupUI", 1400, 500, SysMessageType.Ranking_Rewards);
        var bands = frame.Box.Group("Bands", 0, -18, 1332, 380);
        frame.Root.Attach(new GlobalRankingRewardUI
        {
            Line = bands.Attach(new HorizontalStack { Gap = 18 }),
            CreateRankRange = () => Band(bands),
        });
        return frame.Root;
    }

    static GlobalRankingRewardItemUI Band(Widget row)
    {
        var tile = row.SmallPanel("Band", 0, 0, 252, 380);
        return tile.Attach(new GlobalRankingRewardItemUI
        {
            RankBack = tile,
            Symbol = tile.Sprite("Symbol", "", 0, 110, 150, 129),
            RankLabel = tile.Label("Rank", 0, 22, 220, Style.Outlined(32)),
            RewardItem = tile.Sprite("Box", "", -12, -66, 148, 148),
            RewardItemCount = tile.Label("Count", 88, -100, 60, Style.Outlined(24)),
            RewardNameLabel = tile.Label("Name", 0, -152, 214, Style.Outlined(19)),
            Me = tile.Photo("Me", 98, 160, 76),
            Tooltip = tile.Tooltip(0, -20),
        });
    }
}
