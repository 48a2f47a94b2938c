/*
 * Keeps two entry points for rewarded videos up to date, the home page's tile and the shop's row.
 * Both components read the player's state from User, ask RewardedVideo whether a video is open,
 * and leave the offer, the video and the claim to RewardedVideo.Watch. While shown, they refresh
 * on its Changed event and also once a second, since a countdown runs on without an event. The
 * layout class builds the widgets for both, and sets their required members before the components
 * are attached.
 */
using Engine;

/// <summary>
/// The home page's button for free gold, which players get for watching a video. It shows how much of today's gold the player has
/// received, or the time until there is more. The amount depends on the ballpark in the button's picture.
/// </summary>
public sealed class AdRewardVideoHome : Component, IHomePageElement
{
    public const string Path = "UI/Prefabs/LobbyUI/HomeAdBtn";

    /// <summary>
    /// The stadium ID whose picture is set, which spares setting the picture again every second. It
    /// starts at 0, so the picture stays empty until another ID arrives.
    /// </summary>
    int shownPark;

    public required HomePageTile Tile { get; init; }
    public required Image Park { get; init; }
    public required Label Time { get; init; }

    public void Setting()
    {
        // Also true when the count is 0 but the countdown is over, so the servers' answer in Watch
        // can still be no.
        var isOpen = RewardedVideo.IsOpen(ADShowType.Home);
        Tile.Button.SetUnavailable(!isOpen);
        Tile.Gauge.Owner.SetActive(isOpen);
        Tile.Gauge.Set(User.HomeAdRewardedGold, User.HomeAdMaxGold);
        Time.Text = isOpen ? "" : Common.GetRemindTimeStr(User.HomeAdRemainTime.Time);
        // Hides the label's frame too, which would otherwise remain as an empty tag.
        Time.Parent!.SetActive(Time.Text.Length > 0);
        // Code below this runs only when the stadium changes, so anything that needs regular
        // updates must go above.
        if (shownPark == User.HomeAdStadiumId)
            return;
        shownPark = User.HomeAdStadiumId;
        Park.SetPicture(Tables.BaseballStadiumTable.Get(shownPark)?.Picture ?? "");
    }

    /// <summary>
    /// The button is also the place from which the gold flies to the top bar.
    /// </summary>
    protected override void OnCreated() => Tile.Button.Clicked = () => RewardedVideo.Instance.Watch(ADShowType.Home, Tile.Button);

    protected override void OnShown()
    {
        RewardedVideo.Instance.Changed += Setting;
        StartCoroutine(Process());
    }

    /// <summary>
    /// Without this, each showing would add another handler, and one event would run Setting
    /// several times.
    /// </summary>
    protected override void OnHidden()
    {
        if (RewardedVideo.IsValidInstance())
            RewardedVideo.Instance.Changed -= Setting;
    }

    /// <summary>
    /// Refreshes before the first wait, so OnShown needs no call of its own. The loop has no exit
    /// and relies on the engine to stop it.
    /// </summary>
    IEnumerator<Wait> Process()
    {
        while (true)
        {
            Setting();
            yield return Wait.RealSeconds(1);
        }
    }
}

/// <summary>The shop's row for free gems, which players get for watching a video.</summary>
public sealed class AdRewardVideoShop : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/ShopFreeGoldItemUI";

    public required ShopOfferView View { get; init; }
    public required Button BtnAd { get; init; }

    /// <summary>Time until the next video is available, shown instead of the button.</summary>
    public required Label RemainTime { get; init; }

    protected override void OnCreated()
    {
        // These texts are set only once. Without a video reward in the shop table, the amount is
        // an empty text.
        View.Set(
            TextOf(SysMessageType.Video_FreeGems), "Texture/ShopThumnail/Thu_Gem1",
            GradeType.Minor, $"{Tables.ShopBasicTable.VideoReward?.ProductValue:n0}");
        // The Watch button and the timer take the price's place.
        View.Price.Owner.Hide();
        // A click anywhere on the row works like one on the button inside it.
        View.Button.Clicked = BtnAd.Clicked = Watch;
    }

    protected override void OnShown()
    {
        RewardedVideo.Instance.Changed += Set;
        StartCoroutine(Process());
    }

    protected override void OnHidden()
    {
        if (RewardedVideo.IsValidInstance())
            RewardedVideo.Instance.Changed -= Set;
    }

    /// <summary>
    /// Shows either the button or the countdown, which are at the same position.
    /// </summary>
    void Set()
    {
        var isOpen = RewardedVideo.IsOpen(ADShowType.Shop);
        BtnAd.SetActive(isOpen);
        RemainTime.Text = isOpen ? "" : Common.GetRemindTimeStr(User.ShopAdRemainTime.Time);
        RemainTime.Parent!.SetActive(RemainTime.Text.Length > 0);
    }

    void Watch()
    {
        // Needed because the row itself can still be clicked while BtnAd is hidden.
        if (RewardedVideo.IsOpen(ADShowType.Shop))
            RewardedVideo.Instance.Watch(ADShowType.Shop, BtnAd);
    }

    IEnumerator<Wait> Process()
    {
        while (true)
        {
            Set();
            yield return Wait.RealSeconds(1);
        }
    }
}

static class RewardedVideoTileLayout
{
    [Template(AdRewardVideoHome.Path)]
    static SceneObject BuildHome()
    {
        var root = new Widget("HomeAdBtn");
        var tile = root.HomePageTile("Tile", 0, 0, "ico_gold", SysMessageType.MainLobby_FreeGold);
        tile.Picture.SetPicture(Common.GetItemResource(ItemKind.Gold, 0));
        tile.Picture.Size = new(66, 66);
        var park = tile.Content.AddChild(
            new Image("Park", "", 0, 17, 108, 54) { PictureBox = new(0.14f, 0, 0.86f, 1), Corner = 12 });
        // The picture was added last, so it is moved behind the tile's icon and gauge.
        park.MoveToBack();
        (tile.Gauge.AmountLabel!.Width, tile.Gauge.AmountLabel.Style) = (100, Style.Outlined(17) with { MinScale = 0.5f });
        return root.Attach(new AdRewardVideoHome
        {
            Tile = tile,
            Park = park,
            Time = tile.Content.FramedLabel("Time", 0, -27, 0, 30, "tag_night", 110, 16, Style.Bold(16, Color.White)),
        }).Owner;
    }

    [Template(AdRewardVideoShop.Path)]
    static SceneObject BuildShop()
    {
        var item = new Widget("ShopFreeGoldItemUI", width: ShopOfferView.Width, height: ShopOfferView.Height);
        var row = item.ShopItemView();
        // The button and the timer are placed inside the row's own button, so they move with its
        // content.
        return item.Attach(new AdRewardVideoShop
        {
            View = row,
            BtnAd = row.Button.Content.Button(
                "Watch", 0, ShopOfferView.PriceY, ButtonLook.Confirm, SysMessageType.Video_Watch, width: 252),
            RemainTime = row.Button.Content.Timer("Time", 0, ShopOfferView.PriceY),
        }).Owner;
    }
}
