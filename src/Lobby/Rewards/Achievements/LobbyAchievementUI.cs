using Engine;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>
/// The achievements page. The achievements with the most progress come first, completed ones last. The order doesn't
/// change while the page is open.
/// </summary>
public sealed class LobbyAchievementUI : LobbyBaseUI
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyAchievementUI";

    readonly List<AchievementItemUI> rows = [];

    public required BatterModelView Batter { get; init; }
    public required Label Steps { get; init; }
    public required ScrollList List { get; init; }

    /// <summary>The button that claims all available rewards, shown if there are at least two.</summary>
    public required Button BtnAll { get; init; }

    /// <summary>Shows the sum of the rewards for several achievements.</summary>
    public static void ShowRewards(IEnumerable<Achievement> claimed)
    {
        var sums = claimed.ToLookup(static row => Currency.Of((ItemKind)row.RewardType), static row => row.RewardValue);
        RewardMessage.Show(
            TextOf(SysMessageType.MainLobby_Achievements), TextOf(SysMessageType.Box_AllYours),
            Currency.All.Where(sums.Contains).Select(money => new ItemDisplayData(money.PilePicture, $"+{sums[money].Sum():n0}")),
            static () => { });
    }

    public override void OnPlayerDataChanged()
    {
        SetList();
        OnChanged();
    }

    protected override void OnCreated() => BtnAll.Clicked = () =>
    {
        BtnAll.IsEnabled = false;
        ClaimNext([]);
    };

    protected override void OnShown()
    {
        Batter.Show(User.GetCurrentBatterCard());
        User.Achievements.Sort();
        OnPlayerDataChanged();
        List.Reset();
    }

    void SetList()
    {
        for (var i = rows.Count; i < User.Achievements.Count; i++)
        {
            var row = LobbyAchievementLayout.BuildRow(List.Content, i);
            (row.Changed, row.Refreshed) = (OnChanged, OnPlayerDataChanged);
            rows.Add(row);
        }
        for (var i = 0; i < rows.Count; i++)
        {
            var achievement = User.Achievements.ElementAtOrDefault(i);
            var row = achievement is null ? null : Tables.AchievementTable.Get(achievement.Id, achievement.Level);
            rows[i].Owner.SetActive(row is not null);
            if (row is not null)
                rows[i].SettingInfo(row, achievement!.Count, achievement.IsRewarded);
        }
        List.ContentLength = LobbyAchievementLayout.GetHeight(rows.Count);
    }

    /// <summary>Claims the available rewards one after another, and then shows them together.</summary>
    void ClaimNext(List<Achievement> claimed)
    {
        if (User.Achievements.Find(static achievement => achievement.IsClaimable) is { } next
            && Tables.AchievementTable.Get(next.Id, next.Level) is { } row)
        {
            this.Ask(
                new AchievementRewardReq { AchievementId = row.AchievementId }, _ => ClaimNext([.. claimed, row]), failed: Stop);
            return;
        }
        // Loads the current progress, because some of these achievements may already have reached their next reward.
        this.Ask(
            new AchievementsGetReq(),
            _ =>
            {
                if (User.Achievements.Exists(static achievement => achievement.IsClaimable))
                    ClaimNext(claimed);
                else
                    ShowClaimed(claimed);
            },
            failed: Stop);

        void Stop()
        {
            Web.ReloadPlayerData();
            ShowClaimed(claimed);
        }
    }

    void ShowClaimed(List<Achievement> claimed)
    {
        BtnAll.IsEnabled = true;
        OnPlayerDataChanged();
        if (claimed.Count == 0)
            return;
        AudioManager.Instance.PlaySFX("Sound/FX/Effect_AchievementsStarCount");
        Currency.SetBurstForGains(CoinBurstSize.Large, BtnAll.Position);
        ShowRewards(claimed);
    }

    void OnChanged()
    {
        Steps.Text = User.AchievementSum;
        var canClaimSeveral = User.Achievements.Count(static achievement => achievement.IsClaimable) > 1;
        BtnAll.SetActive(canClaimSeveral);
        Steps.Parent!.SetActive(!canClaimSeveral);
        LobbyController.Current?.BottomUI.CheckAchievementNotice();
    }
}

static class LobbyAchievementLayout
{
    const int Columns = 2, StarCount = 5;
    const float Width = 582, Height = 168, StepX = 600, StepY = 190, Margin = 14, ListHeight = 3 * StepY + Margin - 5, ListY = 10;

    const float ListX = -20, TrackX = 606;

    [Template(LobbyAchievementUI.Path)]
    static SceneObject Build()
    {
        var screen = new Panel("LobbyAchievementUI");
        var left = screen.Group("Left", -UIManager.RESOLUTION_WIDTH / 2f); // keeps the batter next to the list in wide windows
        left.Sprite("Stage", "stage_tangerine", 154, -172, 236, 60);
        var batter = left.Batter("Batter", 640);
        batter.HasBatOnLeft = true;
        batter.MoveTo(154, -180, 0.54f);
        var plate = left.Frame("Steps", 154, -276, 244, 104, "night", hasSeam: false);
        plate.Sprite("Sign", "menu_awards", -82, 4, 76, 76);
        var frame = screen.Frame("Frame", 140, -12, 1276, 622, hasSeam: false);
        var list = frame.AddChild(new ScrollList("List", ListX, ListY, 1204, ListHeight, depth: 2));
        screen.Attach(new LobbyAchievementUI
        {
            Batter = batter,
            Steps = plate.Label("Count", 36, 2, 148, Style.Outlined(44) with { LowerColor = Palette.Sun, MinScale = 0.6f }),
            List = list,
            BtnAll = left.Button("All", 154, -276, ButtonLook.Main, SysMessageType.Mailbox_CollectAll, width: 244),
        });
        frame.ScrollBar("Track", TrackX, ListY, ListHeight - 52, list);
        return screen;
    }

    public static float GetHeight(int rows) => (rows + Columns - 1) / Columns * StepY + Margin;

    public static AchievementItemUI BuildRow(Widget content, int number)
    {
        var row = content.SmallPanel(
            $"{number}", (number % Columns - 0.5f) * StepX, -Margin - Height / 2 - number / Columns * StepY, Width, Height,
            "white");
        var stars = row.Group("Stars", -222, -56);
        var reward = row.Group("Reward", 194, 0);
        var tick = row.Sprite("Done", "round_mint", 208, 2, 84, 84);
        tick.Sprite("Tick", "sign_tick", 0, 2, 46, 46);
        var explain = row.Label(
            "Explain", -150, 32, 260, Style.Text with { Size = 21, MinScale = 0.8f, LineHeight = 1.4f }, "",
            TextAlign.Left, lines: 2);
        explain.Pivot = new(0, 1);
        return row.Attach(new AchievementItemUI
        {
            Back = row,
            Icon = row.Sprite("Icon", "", -222, 16, 88, 88),
            Title = row.Label(
                "Title", -150, 56, 264, Style.Bold(22, Palette.Ink) with { MinScale = 0.57f }, "", TextAlign.Left),
            Explain = explain,
            Progress = row.Gauge("Progress", -16, -56, 268, "L", "sun"),
            RewardObject = reward,
            RewardIcon = reward.Sprite("Icon", "ico_gold", -42, 36, 46, 46),
            RewardNum = reward.Label(
                "Amount", -12, 36, 96, Style.Bold(27, Palette.Ink) with { MinScale = 0.6f }, "", TextAlign.Left),
            BtnReward = row.Button("Collect", 196, -32, ButtonLook.Confirm, SysMessageType.Common_Collect, ButtonSize.S, 160),
            RewardComplete = tick,
            Star =
                [.. Enumerable.Range(0, StarCount).Select(i => stars.Sprite($"{i}", "star_missing_M", (i - 2) * 22, 0, 21, 21))],
        });
    }
}
