using System.Numerics;
using Engine;
using Swingvale;

/// <summary>
/// The summary after a box has been opened. It shows all items at once, with the best card enlarged and marks on the
/// cards that have enough copies for their next level.
/// </summary>
public sealed class RewardSummary : Component
{
    const float FlyTime = 0.25f, ItemDelay = 0.03f, FadeTime = 0.2f, FlyDistance = 500;

    /// <summary>Time for which clicks are ignored, in seconds, so that players don't skip the summary by accident.</summary>
    const float IgnoreTime = 0.4f;

    /// <summary>Distances between the centres of neighbouring items at their normal size.</summary>
    const float ItemStepX = 126, ItemStepY = 142;

    /// <summary>Maximum scale of the items, which are enlarged if there is enough space.</summary>
    const float MaxScale = 2.6f;

    /// <summary>Angle between neighbouring items, in degrees, if a few items are fanned out like a hand of cards.</summary>
    const float FanAngle = 4;

    public required RewardBackground Background { get; init; }
    public required Image Panel { get; init; }
    public required Widget Items { get; init; }
    public required UserCardItemBigUI Best { get; init; }
    public required Widget BestIsNew { get; init; }
    public required Widget BestCanLevelUp { get; init; }

    public required Widget LevelUpHint { get; init; }
    public required Label LevelUpCountLabel { get; init; }
    public required Button CollectButton { get; init; }

    double shownAt;

    public bool CanClose => Owner.IsActiveSelf && App.Time.RealNow - shownAt >= IgnoreTime;

    public void Show(List<ItemData> items, bool isFirstLook = false)
    {
        var best = items.Where(IsCard).MaxBy(item => (
            isFirstLook && item.ItemType == ItemKind.Batter,
            RewardDisplayData.Of(item).Grade, BoxOpenEffectUI.IsNew(item)));
        Best.Owner.SetActive(best is not null);
        if (best is not null)
        {
            Best.Setting(best);
            Best.CardName.Parent!.SetActive(isFirstLook);
            BestIsNew.SetActive(BoxOpenEffectUI.IsNew(best));
            BestCanLevelUp.SetActive(CanLevelUp(best));
        }
        var others = items.FindAll(item => item != best);
        var levelUpCount = items.Count(CanLevelUp);
        LevelUpHint.SetActive(levelUpCount > 0);
        LevelUpCountLabel.Show(SysMessageType.Box_CanRise, levelUpCount);
        Arrange(
            others, best is null ? RewardSummaryLayout.Margin : RewardSummaryLayout.BestWidth,
            levelUpCount > 0 ? RewardSummaryLayout.LevelUpHeight : 0);

        shownAt = App.Time.RealNow;
        Widget.Show();
        Widget.Alpha = 0;
        Widget.FadeTo(1, FadeTime);
        Background.ChangeColors(CardGlowColors.Of(best is null ? GradeType.Allstar : RewardDisplayData.Of(best).Grade));
    }

    protected override void OnCreated() => Owner.Hide();

    /// <summary>Arranges the items in one or two rows, and adjusts their size and the panel's size.</summary>
    void Arrange(List<ItemData> items, float left, float below)
    {
        var rows = items.Count > 4 ? 2 : 1;
        var columns = Math.Max(1, (items.Count + rows - 1) / rows);
        var availableWidth = RewardSummaryLayout.MaxWidth - left - RewardSummaryLayout.Margin;
        const float availableHeight = RewardSummaryLayout.Height - 2 * RewardSummaryLayout.Margin;
        var isBeside = left > RewardSummaryLayout.Margin;
        var size = MathF.Min(MaxScale, MathF.Min(availableWidth / columns / ItemStepX, availableHeight / rows / ItemStepY));
        var width = columns * ItemStepX * size;
        Panel.Size = new Vector2(
            left + width + RewardSummaryLayout.Margin,
            below + (isBeside ? RewardSummaryLayout.Height : rows * ItemStepY * size + 2 * RewardSummaryLayout.Margin));
        Best.Owner.LocalPosition = new Vector3((RewardSummaryLayout.BestWidth - Panel.Width) / 2, below / 2, 0);
        LevelUpHint.LocalPosition = new Vector3(0, below - 10 - Panel.Height / 2, 0);
        var middle = left + ((width - Panel.Width) / 2);
        for (var i = 0; i < items.Count; i++)
        {
            var card = (Widget)App.Scenes.GetTemplate(GetCardItemUI.Path).Create(Items);
            var item = card.Get<GetCardItemUI>()!;
            item.Setting(items[i]);
            item.Enlarge(size);
            if (CanLevelUp(items[i]))
                card.Sprite("CanRise", "mark_up", 46 * size, 56 * size, 34 * size, 34 * size);
            Fly(card, i);
        }

        void Fly(Widget card, int index)
        {
            var inRow = Math.Min(columns, items.Count - index / columns * columns);
            var to = new Vector3(
                middle + (index % columns - (inRow - 1) / 2f) * ItemStepX * size,
                ((rows - 1) / 2f - index / columns) * ItemStepY * size + below / 2, 0);
            if (rows == 1 && !isBeside)
                card.LocalEuler = new Vector3(0, 0, ((inRow - 1) / 2f - index) * FanAngle);
            card.LocalPosition = to - new Vector3(0, FlyDistance, 0);
            card.MoveTo(to, FlyTime).With(Ease.BackOut).AfterDelay(index * ItemDelay);
        }
    }

    static bool IsCard(ItemData item) => BoxOpenEffectUI.FindCard(item) is not null;

    static bool CanLevelUp(ItemData item) => BoxOpenEffectUI.FindCard(item) is { CanLevelUp: true };
}

static class RewardSummaryLayout
{
    public const float MaxWidth = 1340, Margin = 36, BestWidth = 392;
    public const float Height = 440, LevelUpHeight = 60;
    const float PanelY = 20;

    public static RewardSummary Build(SceneObject screen)
    {
        var all = screen.AddChild(new Panel("AllFinds", depth: 13));
        var ground = RewardBackground.Build(all);
        all.Label("Title", 0, 348, 1300, Style.Celebration, SysMessageType.Box_AllYours);
        var panel = all.Frame("Panel", 0, PanelY, MaxWidth, Height, "night");
        var finds = panel.Group("Finds");
        var rising = panel.Group("Rising", 0, 0, 600, LevelUpHeight);
        rising.Attach(new HorizontalStack { Gap = 12 });
        rising.Sprite("Mark", "mark_up", 0, 0, 42, 42);
        var best = panel.UserCardBig("Best", 0, 0);
        best.Owner.LocalEuler = new(0, 0, 3);
        best.Owner.LocalScale = new(0.9f);
        return all.Attach(new RewardSummary
        {
            Background = ground,
            Panel = panel,
            Items = finds,
            Best = best,
            BestIsNew = (Widget)best.Owner.Tag("New", 140, 150, 200, SysMessageType.Common_New, tilt: -8).Parent!,
            BestCanLevelUp = best.Owner.Sprite("CanRise", "mark_up", 146, 200, 52, 52),
            LevelUpHint = rising,
            LevelUpCountLabel = rising.Label("Count", 0, 0, 0, Style.TextLight with { Size = 24 }),
            CollectButton = all.Button(
                "Collect", 0, -324, ButtonLook.Confirm, SysMessageType.Common_Collect, ButtonSize.L, 408),
        });
    }
}
