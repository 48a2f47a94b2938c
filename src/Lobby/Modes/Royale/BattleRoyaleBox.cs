using Engine;
using SwingvaleBattleRoyale;
using SwingvaleGame;
using BattleRoyaleInfo = SwingvaleGame.BattleRoyaleInfo;

/// <summary>A reward box that can be opened when the player has collected enough stars.</summary>
public sealed class BattleRoyaleBox : Component
{
    /// <summary>The value that stands for this kind of box in the reward table.</summary>
    const int Condition = 5;

    const float HopPeriod = 2;

    /// <summary>The sprite of the stars that fill this box.</summary>
    public const string StarSprite = "star_coral_L";

    readonly RemainTime boxRemainTime = new();
    BattleRoyaleInfo info = new();
    int stadiumId;

    public enum BoxState { Off, Ing, Open }

    public required Image Picture { get; init; }
    public required Label BoxName { get; init; }

    /// <summary>The bar that shows the number of collected stars.</summary>
    public required Gauge Gauge { get; init; }

    public required Image Star { get; init; }
    public required Button OpenButton { get; init; }

    /// <summary>The note that the box can be opened, below its name.</summary>
    public required Label Ready { get; init; }

    /// <summary>Whether the number of collected stars stays visible when the box is full.</summary>
    public required bool KeepsStars { get; init; }

    /// <summary>Called when the box is updated.</summary>
    public Action Updated { get; set; } = static () => { };
    public required Label RefreshTime { get; init; }
    public required TooltipButtonUI Tooltip { get; init; }

    /// <summary>Called when the player has opened the box, before its rewards are shown.</summary>
    public Action Opened { get; set; } = static () => { };

    public BoxState State =>
        info.StarCount >= info.StarMaxCount ? BoxState.Open : info.BoxRemainCount < 1 ? BoxState.Off : BoxState.Ing;

    /// <summary>Shows the box of a battle royale.</summary>
    /// <param name="tier">The player's stars and the state of the box. Opening the box updates this object.</param>
    /// <param name="park">The ID of the ballpark in which the battle royale takes place.</param>
    public void Setting(BattleRoyaleInfo tier, int park)
    {
        (info, stadiumId) = (tier, park);
        boxRemainTime.Time = tier.BoxRemainTime;
        Setting();
    }

    /// <summary>Shows the box with the stars from before a match. <see cref="AddStar"/> then adds the new stars.</summary>
    public void Setting(GameResultA result) => Setting(
        new BattleRoyaleInfo
        {
            StarCount = Match.StarCount,
            StarMaxCount = result.StarMaxCount,
            BoxRemainCount = result.BoxRemainCount,
            BoxRemainTime = result.BoxRemainTime,
        },
        Match.SelectBaseballStadiumId);

    public void AddStar()
    {
        info.StarCount++;
        Star.Pop(1.7f, 0.25f);
        Setting();
    }

    protected override void OnCreated()
    {
        OpenButton.Clicked = OnClickOpen;
        if (Tables.RewardBasicTable.Get(RewardBoxType.BattleStar_Box, Condition) is { } box)
            BoxName.Show((SysMessageType)box.BoxNameId);
    }

    protected override void OnShown() => Setting();

    void Setting()
    {
        StopAllCoroutines();
        var isFull = State == BoxState.Open;
        Tooltip.Owner.SetActive(!isFull);
        Gauge.Owner.SetActive(State == BoxState.Ing || (isFull && KeepsStars));
        Star.SetActive(Gauge.Owner.IsActiveSelf);
        OpenButton.SetActive(isFull);
        Ready.SetActive(isFull);
        Updated();
        RefreshTime.Parent!.SetActive(State == BoxState.Off);
        Gauge.Set(info.StarCount, info.StarMaxCount);
        if (!Owner.IsActiveInTree)
            return;
        if (State == BoxState.Open)
            StartCoroutine(Hop());
        if (State == BoxState.Off)
            this.CountDown(boxRemainTime, ShowRemainingTime, AddBox);
    }

    void ShowRemainingTime(TimeSpan left) => RefreshTime.Show(SysMessageType.BattleRoyale_NextBox, Common.GetRemindTimeStr(left));

    void AddBox()
    {
        info.BoxRemainCount++;
        Setting();
    }

    void OnClickOpen() => this.Ask(new BattleRoyaleStarBoxOpenReq { StadiumId = stadiumId }, answer =>
    {
        (info.StarCount, info.StarMaxCount, info.BoxRemainCount) = (answer.StarCount, answer.StarMaxCount, answer.BoxRemainCount);
        boxRemainTime.Time = info.BoxRemainTime = answer.BoxRemainTime;
        LobbyController.Current?.BottomUI.SetRewardAble();
        Setting();
        Opened();
        RewardRevealScreen.Open(answer, BoxOrCardPack.Box(RewardBoxType.BattleStar_Box, Condition));
    }, failed: RefreshAll);

    /// <summary>Shows the current data after a failed request.</summary>
    void RefreshAll()
    {
        if (LobbyController.Current?.GetPage<BattleRoyaleSelectUI>(LobbyPage.BattleRoyaleSelect) is { } page)
        {
            page.OnPlayerDataChanged();
            return;
        }
        var index = Tables.BaseballStadiumTable.GetStadiumIndex(StadiumType.BattleRoyale, stadiumId);
        Setting(User.BattleRoyaleInfos[index], stadiumId);
    }

    IEnumerator<Wait> Hop()
    {
        while (true)
        {
            Picture.Pop(1.18f, 0.3f);
            yield return Wait.Seconds(HopPeriod);
        }
    }
}

public static class BattleRoyaleBoxExtensions
{
    extension(SceneObject parent)
    {
        /// <param name="open">The button that opens the box, or <c>null</c> to add a small button next to the box's name.</param>
        public BattleRoyaleBox RoyaleBox(string name, float x, float y, float width, float height, Button? open = null)
        {
            var tile = parent.Frame(name, x, y, width, height, "white", hasSeam: false);
            var isLarge = height > 120;
            var size = isLarge ? 132 : height * 0.94f;
            var edge = (isLarge ? 14 : 8) - width / 2;
            var left = edge + size + 12;
            var room = width / 2 - left - 22;
            var middle = left + room / 2;
            var (upper, lower) = isLarge ? (42, -66) : (23, -21);
            const float button = 128, besideButton = 16;
            var nameRoom = open is null ? room - button - besideButton : room;
            var (starX, starSize) = isLarge ? (48 - (width / 2), 56) : (left + 20, 44);
            var (barX, barWidth) = isLarge ? (14, width - 76) : (middle + 10, room - 20);
            if (isLarge)
                tile.AddChild(new StitchedBorder(Palette.ClayLight, 9, 16));
            var info = tile.ClickArea("Info", 0, 0, width, height);
            var picture = tile.Sprite("Picture", "", edge + size / 2, isLarge ? 32 : 2, size, size);
            picture.SetPicture("Texture/Box/Thu_Box_BattleStar");
            var gauge = tile.Gauge("Stars", barX, lower, barWidth, isLarge ? "XL" : "L", "sun");
            if (isLarge)
                // Moves the numbers to the right. In the middle, they would be hard to read on a half-full bar.
                gauge.AmountLabel!.LocalPosition = new((barWidth / 2) - 54, 0, 0);
            var wait = tile.Group("Wait", middle, isLarge ? 0 : lower, room, 36);
            wait.Attach(new HorizontalStack { Align = TextAlign.Left });
            return tile.Attach(new BattleRoyaleBox
            {
                Picture = picture,
                BoxName = tile.Label(
                    "Name", left, upper, nameRoom, Style.Bold(isLarge ? 26 : 22, Palette.Ink) with { MinScale = 0.6f }, "",
                    TextAlign.Left),
                Gauge = gauge,
                Star = tile.Sprite("Star", BattleRoyaleBox.StarSprite, starX, lower + 1, starSize, starSize),
                Ready = tile.Label(
                    "Ready", left, upper - 34, nameRoom, Style.Bold(24, Palette.WallGreen), SysMessageType.Box_Ready,
                    TextAlign.Left),
                KeepsStars = open is not null,
                OpenButton = open ?? tile.Button(
                    "Open", (width - button) / 2 - besideButton, 0, ButtonLook.Confirm, SysMessageType.Common_Open, ButtonSize.S,
                    button),
                RefreshTime = wait.Timer("Refresh", 0, 0, maxWidth: room),
                Tooltip = info.Tooltip(0, height / 2 + 6, SysMessageType.BattleRoyale_StarBox),
            });
        }
    }
}
