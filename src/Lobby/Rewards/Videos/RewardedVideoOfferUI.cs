using Engine;

/// <summary>A popup that shows the reward and the length of a video before the player starts it.</summary>
public sealed class RewardedVideoOfferUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/VideoOfferUI";

    internal const float PrizeX = 392;

    public required Label Title { get; init; }
    public required Image Park { get; init; }
    public required BatterModelView Batter { get; init; }
    public required Label Length { get; init; }

    /// <summary>The reward for watching the video.</summary>
    public required Widget Offer { get; init; }
    public required Image Prize { get; init; }
    public required Label Amount { get; init; }

    /// <summary>How much of today's free gold the player has received.</summary>
    public required Gauge Today { get; init; }
    public required Button WatchButton { get; init; }

    /// <param name="watch">Called when the player starts the video, after the popup has closed.</param>
    /// <param name="isUseless">Returns whether the reward has become useless. In that case, the popup closes by itself.</param>
    public static void Open(ADShowType placement, Action watch, Func<bool>? isUseless = null)
    {
        var offer = UIManager.Instance.Create<RewardedVideoOfferUI>(UIPanelName.Popup, Path)!;
        offer.Show(placement);
        offer.WatchButton.Clicked = () =>
        {
            offer.Owner.Destroy();
            watch();
        };
        if (isUseless is not null)
            offer.StartCoroutine(offer.CloseWhen(isUseless));
    }

    protected override void OnCreated()
    {
        Length.Text = $"{RewardedVideoAnimation.Duration:0}{TextOf(SysMessageType.MainLobby_Box_S)}";
        Batter.Show(User.SetDefaultEquip(new(RewardedVideoAnimation.MainBatterId, level: 1, count: 1)), "Lobby_Victory");
        // The picture contains a play symbol, so a click on the picture starts the video, too.
        Park.Attach(new Touchable { Clicked = WatchButton.Touch.Clicked });
    }

    IEnumerator<Wait> CloseWhen(Func<bool> isUseless)
    {
        while (!isUseless())
            yield return Wait.RealSeconds(1);
        Owner.Destroy();
    }

    void Show(ADShowType placement)
    {
        if (Tables.BaseballStadiumTable.Get(User.HomeAdStadiumId) is { } park)
            Park.SetPicture(park.Backdrop);
        Today.Owner.Parent!.SetActive(placement == ADShowType.Home);
        Today.Set(User.HomeAdRewardedGold, User.HomeAdMaxGold);
        if (placement != ADShowType.Home)
            Offer.LocalPosition = new(PrizeX, -44, 0);
        switch (placement)
        {
            case ADShowType.Home:
                Title.Show(SysMessageType.MainLobby_FreeGold);
                Prize.SetPicture(Common.GetItemResource(ItemKind.Gold, 0));
                Amount.Text = $"+{User.HomeAdGold:n0}";
                break;
            case ADShowType.Shop:
                Title.Show(SysMessageType.Video_FreeGems);
                Prize.SetPicture(Common.GetItemResource(ItemKind.Cash, 0));
                Amount.Text = $"+{Tables.ShopBasicTable.VideoReward?.ProductValue:n0}";
                break;
            default:
                Title.Show(SysMessageType.Video_Sooner);
                Prize.SpriteName = "stopwatch";
                Prize.Size = new(180, 192);
                Amount.Text = User.BoxAdGain;
                break;
        }
    }
}

/// <summary>Builds the popup that offers a video, with a cinema screen on the left and the reward on the right.</summary>
static class VideoOfferLayout
{
    const float ScreenX = -165, ScreenY = 1, ScreenWidth = 756, PictureWidth = 714, PictureHeight = 424, AwningWidth = 748;
    const float PrizeX = RewardedVideoOfferUI.PrizeX, PrizeWidth = 290;

    [Template(RewardedVideoOfferUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("VideoOfferUI", 1160, 600) { IsPopupBelowHidden = true };
        var box = frame.Box;
        box.Frame("Cinema", ScreenX, 0, ScreenWidth, 470, "night", hasSeam: false);
        var screen = box.AddChild(new Panel("Screen", ScreenX, ScreenY, PictureWidth, PictureHeight, depth: 11) { Clips = true });
        var park = screen.AddChild(new Image("Park", "", 0, 0, PictureWidth, PictureHeight) { Corner = 14 });
        var star = screen.Batter("Star");
        star.MoveTo(-186, -196, 0.41f);
        var front = box.AddChild(new Panel("Front", depth: 12));
        front.Sprite("Line", "box_line_white", ScreenX, ScreenY, PictureWidth + 8, PictureHeight + 8).Color = Palette.Ink;
        front.Sprite("Disc", "circle_white", ScreenX + 30, ScreenY - 8, 132, 132).Color = Palette.Night.Fade(0.85f);
        front.Sprite("Play", "sign_play", ScreenX + 36, ScreenY - 8, 62, 62);
        var length = front.Timer("Length", ScreenX + 284, ScreenY - 176);
        front.AddChild(new Awning("Awning", ScreenX, 220, AwningWidth));
        var offer = box.Group("Offer", PrizeX, 0);
        var today = box.Group("Today", PrizeX, -40);
        today.Label("Word", 0, 0, PrizeWidth, Style.Bold(22, Palette.OpponentShade), SysMessageType.Challenge_Today);
        frame.Root.Attach(new RewardedVideoOfferUI
        {
            Title = frame.Title,
            Park = park,
            Batter = star,
            Length = length,
            Offer = offer,
            Prize = offer.Sprite("Prize", "", 0, 164, 190, 190),
            Amount = offer.Label(
                "Amount", 0, 46, PrizeWidth,
                Style.Outlined(62) with { LowerColor = Palette.Sun, Shadow = 0.1f, MinScale = 0.5f }),
            Today = today.Gauge("Gauge", 0, -39, 272, "L", "sun"),
            WatchButton = box.Button("Watch", PrizeX, -178, ButtonLook.Main, SysMessageType.Video_Watch, ButtonSize.L, 298),
        });
        return frame.Root;
    }
}
