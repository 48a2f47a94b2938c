using Engine;

/// <summary>
/// Builds the screen for opening a box. The box is in the middle at first. Then it moves aside for its contents, which are
/// shown above a plate with details.
/// </summary>
static class BoxOpenEffectLayout
{
    const float CardX = 0, CardY = 158, PlateY = -182;

    [Template(BoxOpenEffectUI.Path)]
    static SceneObject Build()
    {
        var screen = new Panel("BoxOpenEffectUI", depth: 10);
        var cover = screen.TouchBlocker();
        var ground = RewardBackground.Build(screen);
        var boxLight = screen.Sprite("BoxLight", "glow", BoxOpenEffectUI.MovedBoxX, -130, 900, 860);
        var stage = BoxLandingEffect.Build(screen, BoxOpenEffectUI.BoxY);
        var box = RewardBoxModelView.Build(screen, "Box");
        var cheer = screen.RevealEffects(CardX, CardY);
        var strip = RevealedItemStrip.Build(screen);
        var cardLight = screen.Sprite("CardLight", "glow", CardX, CardY, 700, 800);
        boxLight.Alpha = cardLight.Alpha = 0;
        var plates = screen.Group("Plates", CardX, PlateY);
        var holder = screen.Group("Card", CardX, CardY);
        var face = holder.Group("Face");
        var card = face.UserCardBig("Big", 0, 0);
        var back = CardBack.Build(holder);
        var newItem = face.Tag("New", 158, 150, 200, SysMessageType.Common_New, tilt: -8);
        var count = screen.Sprite("Count", "round_coral", 268, 122, 92, 92);
        var prompt = screen.Button("TabLabel", 0, -376, ButtonLook.Main, SysMessageType.Box_TapToOpen, ButtonSize.L, 500);
        prompt.Face.Sound = "";
        var motion = holder.Parent!.Group("Motion");
        var ui = screen.Attach(new BoxOpenEffectUI
        {
            Background = ground,
            Stage = stage,
            Box = box,
            BoxName = screen.Label("BoxName", 0, 346, 1100, Style.Celebration),
            TabLabel = prompt,
            ClickHintLabel = screen.Label("GoOn", 0, -372, 700, Style.Outlined(24), SysMessageType.CardManage_ClickToGoOn),
            CardTotalCount = count.Label("Number", 0, 2, 70, Style.Outlined(50)),
            Motion = motion.Attach(new RevealAnimation
            {
                Anim = motion.Attach(new Animator()),
                CardHolder = holder,
                Face = face,
                Back = back.Widget,
                Dark = ground.DarkOverlay,
                BoxLight = boxLight,
                CardLight = cardLight,
                CardPosition = new(CardX, CardY),
            }),
            CardUI = card,
            CardBack = back,
            NewItem = (Widget)newItem.Parent!,
            CardInfo = CardPlate(plates),
            GoldInfo = MoneyPlate(plates, "Gold", "ico_gold"),
            CashInfo = MoneyPlate(plates, "Cash", "ico_dia", isSum: true),
            BallInfo = BallPlate(plates),
            BonusNum = face.Tag("Bonus", -146, 160, 200, color: "mint", tilt: 6),
            GetCards = strip,
            Effects = cheer,
            RewardSummary = RewardSummaryLayout.Build(screen),
        });
        cover.Clicked = ui.OnTabToOpen;
        strip.List.Get<Touchable>()!.Clicked = () =>
        {
            if (!strip.List.Get<IScrollHandler>()!.IsDragging)
                ui.OnTabToOpen();
        };
        return screen;
    }

    /// <summary>Y position of gold and gems, below the ribbon with their name.</summary>
    const float MoneyY = -12;

    static Widget Plate(Widget parent, string name) => parent.Frame(name, 0, 0, 620, 196, "night", hasSeam: false);

    static RevealedCardPanel CardPlate(Widget plates)
    {
        var plate = Plate(plates, "CardInfo");
        var gold = plate.Group("MaxGold", 0, -50);
        gold.Sprite("Coin", "ico_gold", -196, 0, 64, 64);
        return plate.Attach(new RevealedCardPanel
        {
            CardGrade = plate.Label("Grade", -268, 28, 180, Style.Bold(27, Palette.Sun), "", TextAlign.Left),
            CardType = plate.Label("Type", 26, 28, 206, Style.Bold(20, Palette.Stone) with { MinScale = 0.7f }),
            CardLevel = plate.Label("Level", 268, 28, 130, Style.Bold(27, Color.White), "", TextAlign.Right),
            Gauge = plate.Gauge("Gauge", 0, -48, 540, "XL"),
            LevelMaxObject = plate.Label("LevelMax", 0, -50, 500, Style.Outlined(34) with { LowerColor = Palette.Sun }),
            MaxGoldObject = gold,
            MaxTotalGold = gold.Label("Total", -150, 0, 220, Style.Outlined(40) with { MinScale = 0.6f }, "", TextAlign.Left),
            MaxGetGold = gold.Label(
                "Gain", 240, 0, 190, Style.Outlined(34) with { Color = Palette.MintLight }, "", TextAlign.Right),
        });
    }

    /// <param name="isSum">Whether to show the old balance and the gain, such as "500 + 20", instead of the new total.</param>
    static RevealedCurrencyPanel MoneyPlate(Widget plates, string name, string icon, bool isSum = false)
    {
        var plate = Plate(plates, name + "Info");
        var row = plate.Group("Row", 0, MoneyY, 540, 104);
        row.Attach(new HorizontalStack { Gap = 18 });
        row.Sprite("Icon", icon, 0, 0, 104, 104);
        var balance = isSum ? row.Label("Purse", 0, 0, 0, Style.Outlined(64)) : null;
        var gain = Style.Outlined(64) with { Color = Palette.MintLight };
        if (isSum)
            row.Label("Plus", 0, 0, 0, gain, "+");
        return plate.Attach(
            new RevealedCurrencyPanel
            {
                BalanceLabel = balance,
                Total = row.Label("Total", 0, 0, 0, isSum ? gain : Style.Outlined(64)),
            });
    }

    static OwnedBallCountAnimation BallPlate(Widget plates)
    {
        var plate = Plate(plates, "BallInfo");
        return plate.Attach(new OwnedBallCountAnimation { Count = OwnedBallCountPanel.Build(plate, 0, 16, isOnNight: true) });
    }
}
