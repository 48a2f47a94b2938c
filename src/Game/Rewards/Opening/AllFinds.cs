using System.Numerics;
using Engine;
using Swingvale;

/// <summary>
/// The closing picture of an opening: everything that came out at a glance, the best card large, and a green mark at each card
/// that can be raised now.
/// </summary>
public sealed class AllFinds : Component
{
    const float FlyTime = 0.25f, BetweenFinds = 0.03f, FadeTime = 0.2f, FromBelow = 500;

    /// <summary>Of a find in the strip, which is the size that these grow from.</summary>
    const float FindStep = 132, FindRise = 142, MostSize = 1.48f;

    public required RewardGround Ground { get; init; }
    public required Image Panel { get; init; }
    public required Widget Finds { get; init; }
    public required UserCardItemBigUI Best { get; init; }
    public required Widget BestIsNew { get; init; }
    public required Widget BestCanRise { get; init; }

    /// <summary>Tells how many cards can be raised; takes the place after the last find.</summary>
    public required Widget Rising { get; init; }
    public required Label RisingCount { get; init; }
    public required Button BtnCollect { get; init; }

    public void Show(List<ItemData> items)
    {
        var best = items.Where(IsCard).MaxBy(item => (RewardFace.Of(item).Grade, BoxOpenEffectUI.IsNew(item)));
        Best.Owner.SetActive(best is not null);
        if (best is not null)
        {
            Best.Setting(best);
            Best.CardName.Parent!.Hide(); // it was read on the way here
            BestIsNew.SetActive(BoxOpenEffectUI.IsNew(best));
            BestCanRise.SetActive(CanRise(best));
        }
        var others = items.FindAll(item => item != best);
        var rising = items.Count(CanRise);
        Rising.SetActive(rising > 0);
        RisingCount.Show(SysMessageType.Box_CanRise, rising);
        Lay(others, others.Count + (rising > 0 ? 1 : 0), best is null ? AllFindsLayout.Margin : AllFindsLayout.RoomOfBest);

        var picture = (Widget)Owner;
        picture.Show();
        picture.Alpha = 0;
        picture.FadeTo(1, FadeTime);
        Ground.Shine(GradeLight.Of(best is null ? GradeType.Normal : RewardFace.Of(best).Grade));
    }

    protected override void OnCreated() => Owner.Hide();

    /// <summary>
    /// One row for a few things, two for many; the more there are, the smaller they get. The panel is as wide as all of it.
    /// </summary>
    /// <param name="left">Room at the panel's left end.</param>
    void Lay(List<ItemData> items, int places, float left)
    {
        var rows = places > 4 ? 2 : 1;
        var columns = Math.Max(1, (places + rows - 1) / rows);
        var size = MathF.Min(MostSize, (AllFindsLayout.MostWidth - left - AllFindsLayout.Margin) / columns / FindStep);
        var width = columns * FindStep * size;
        Panel.Size = new Vector2(
            left + width + AllFindsLayout.Margin,
            left > AllFindsLayout.Margin ? AllFindsLayout.Height : rows * FindRise * size + 2 * AllFindsLayout.Margin);
        Best.Owner.LocalPosition = new Vector3((AllFindsLayout.RoomOfBest - Panel.Width) / 2, 0, 0);
        var middle = left + ((width - Panel.Width) / 2);
        for (var i = 0; i < items.Count; i++)
        {
            var find = (Widget)App.Scenes.GetTemplate(GetCardItemUI.Path).Create(Finds);
            find.Get<GetCardItemUI>()!.Setting(items[i]);
            if (CanRise(items[i]))
                find.Sprite("CanRise", "mark_up", 46, 56, 34, 34);
            Fly(find, i);
        }
        Fly(Rising, items.Count);

        void Fly(Widget find, int place)
        {
            var to = new Vector3(
                middle + (place % columns - (columns - 1) / 2f) * FindStep * size,
                ((rows - 1) / 2f - place / columns) * FindRise * size, 0);
            find.LocalScale = new Vector3(size);
            find.LocalPosition = to - new Vector3(0, FromBelow, 0);
            find.MoveTo(to, FlyTime).With(Ease.BackOut).AfterDelay(place * BetweenFinds);
        }
    }

    static bool IsCard(ItemData item) => BoxOpenEffectUI.CardOf(item) is not null;

    static bool CanRise(ItemData item) => BoxOpenEffectUI.CardOf(item) is { CanRise: true };
}

static class AllFindsLayout
{
    public const float MostWidth = 1340, Margin = 36, RoomOfBest = 436;
    public const float Height = 476;
    const float PanelY = 20;

    extension(AllFinds)
    {
        public static AllFinds Build(SceneObject screen)
        {
            var all = screen.AddChild(new Panel("AllFinds", depth: 13));
            var ground = RewardGround.Build(all);
            all.Label("Title", 0, 348, 1300, Style.Cheer, SysMessageType.Box_AllYours);
            var panel = all.Frame("Panel", 0, PanelY, MostWidth, Height, "night");
            var finds = panel.Group("Finds");
            var rising = finds.Group("Rising");
            rising.Sprite("Mark", "mark_up", 0, 30, 44, 44);
            var best = panel.UserCardBig("Best", 0, 0);
            best.Owner.LocalEuler = new(0, 0, 3);
            best.Owner.LocalScale = new(1.08f);
            return all.Attach(new AllFinds
            {
                Ground = ground,
                Panel = panel,
                Finds = finds,
                Best = best,
                BestIsNew = (Widget)best.Owner.Tag("New", 140, 150, 200, SysMessageType.Common_New, tilt: -8).Parent!,
                BestCanRise = best.Owner.Sprite("CanRise", "mark_up", 146, 200, 52, 52),
                Rising = rising,
                RisingCount = rising.Label(
                    "Count", 0, -28, 124, Style.TextLight with { Size = 18, SmallestShare = 0.65f, LineHeight = 1.45f },
                    lines: 3),
                BtnCollect = all.Button("Collect", 0, -324, ButtonLook.Confirm, SysMessageType.Common_Collect, ButtonSize.L, 408),
            });
        }
    }
}
