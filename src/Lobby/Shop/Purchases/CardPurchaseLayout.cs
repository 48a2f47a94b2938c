using System.Numerics;
using Engine;

static class CardPurchaseLayout
{
    const float RightX = 168, RightWidth = 366, TextX = RightX - RightWidth / 2, CardX = -236, PriceY = -146, LevelWidth = 150;

    static readonly ParticleSettings stars = new()
    {
        Sprites = ["star_sun", "star_mint"],
        MaxParticles = 24,
        Burst = 24,
        Duration = 0.1f,
        Life = new(0.5f, 0.9f),
        Speed = new(260, 460),
        Drag = 0.8f,
        Gravity = 260,
        Size = new(18, 34),
        Spin = new(-180, 180),
        EndSize = 0.3f,
    };

    [Template(CardPurchasePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("CardPurchasePopupUI", 842, 556);
        var box = frame.Box;
        var grade = box.GradeTag(TextX, 200);
        var progress = box.RowBackground("Progress", RightX, -2, RightWidth + 28, 126);
        var gauge = progress.Gauge("Gauge", 0, -26, RightWidth, "XL");
        var card = box.LargeCard("Card", CardX, 0);
        card.Owner.LocalScale = new Vector3(0.92f);
        card.Owner.LocalEuler = new Vector3(0, 0, 2.5f);
        frame.Root.Attach(new CardPurchasePopupUI
        {
            Title = frame.Title,
            Card = card,
            EndAni = box.AddChild(new ParticleWidget("End", stars, CardX, 0)),
            GradeName = grade,
            Info = box.Label(
                "Info", TextX, 122, RightWidth, Style.Text with { Size = 24, LineHeight = 1.3f }, "", TextAlign.Left, lines: 3),
            RemainingPurchasesLabel = box.Label("Left", RightX, PriceY - 80, RightWidth, Style.Note),
            Level = progress.Label("Level", -RightWidth / 2, 30, LevelWidth, Style.HeadDark, "", TextAlign.Left),
            Gauge = gauge,
            NextProgress = AddNextProgress((Widget)gauge.Owner),
            LevelHintLabel = progress.Label(
                "Promise", RightWidth / 2, 30, RightWidth - LevelWidth - 8, Style.Note with { Color = Palette.WallGreen }, "",
                TextAlign.Right, lines: 2),
            Price = box.OfferPriceButton("Price", RightX, PriceY, RightWidth, ButtonSize.L),
            SoldOutLabel = box.Label(
                "Complete", RightX, PriceY, RightWidth, Style.Bold(34, Palette.StoneShade), SysMessageType.Shop_SoldOut),
            Copies = [.. Enumerable.Range(0, 3).Select(i => box.LargeCard($"Copy{i}", CardX, 0))],
        });
        return frame.Root;
    }

    /// <summary>Adds a second bar that shows the progress after the next purchase.</summary>
    static ProgressBar AddNextProgress(Widget gauge)
    {
        var bar = gauge.Sprite("Coming", "gauge_sun_XL", -gauge.Width / 2, 0, gauge.Width, gauge.Height);
        bar.Pivot = new Vector2(0, 0.5f);
        bar.MoveToBack();
        gauge.Find("Back")!.MoveToBack();
        return bar.Attach(new ProgressBar { Fill = bar, FullWidth = gauge.Width, MinWidth = gauge.Height });
    }
}
