/*
 * Builds the level-up screen: the card with its level plate in the middle, the panel for improved
 * stats on the right, and the effects around them. Build only creates the parts and hands them to
 * UpgradeEffectUI, which hides many of them at first and then shows, moves and resizes them over
 * time. The stat rows are made in advance by Row and start out in the same place, until
 * UpgradeEffectAbilityUI.Place spreads them out.
 */
using Engine;

static class UpgradeEffectLayout
{
    /// <summary>
    /// Also the limit for the stats on the screen: UpgradeEffectUI takes no more stats than there
    /// are rows and drops the rest.
    /// </summary>
    const int MaxRows = 6;

    /// <summary>
    /// Created once and used for each screen that is built, so treat it as read-only. The particles
    /// start almost together and live up to 1.2 seconds, so the burst is over after about 1.25
    /// seconds.
    /// </summary>
    static readonly ParticleSettings stars = new()
    {
        Sprites = ["star_sun", "star_mint", "star_coral", "star_sky", "spark"],
        MaxParticles = 40,
        Burst = 28,
        Duration = 0.05f,
        Life = new(0.6f, 1.2f),
        Speed = new(400, 900),
        Size = new(26, 62),
        Drag = 0.8f,
        EndSize = 0.2f,
        Spin = new(-180, 180),
    };

    [Template(UpgradeEffectUI.Path)]
    static SceneObject Build()
    {
        var screen = new Panel("UpgradeEffectUI", depth: 10);
        var cover = screen.TouchBlocker();
        var ground = RewardBackground.Build(screen);
        var confetti = screen.Confetti("Confetti", 0, 480);
        var ring = screen.LightRing("Ring", 0, 96);
        var sparkle = screen.AddChild(new ParticleWidget("Stars", stars, 0, 80));

        // Holds both the card and its plate, so that they slide to the left as one. The ring and
        // the stars belong to the screen and stay in the middle.
        var hero = screen.Group("Hero");
        var plate = hero.Frame("Plate", 0, -238, 540, 190, "night", hasSeam: false);
        var card = hero.UserCardBig("Card", 0, 96);
        card.Card.Owner.LocalEuler = new(0, 0, 2);
        // Has the same place and width as the gauge, which it replaces at the highest level.
        var max = plate.Label(
            "LevelMax", 0, -40, 468, Style.Outlined(34) with { LowerColor = Palette.Sun }, SysMessageType.CardManage_MaxLevel);

        var panel = screen.Group("Panel", 330, -16);
        // The height is a placeholder for the editor of this layout at most six rows tall: 6 * 82
        // + 48 = 540. ShowRows sets it again for the actual number of stats.
        var back = panel.Frame("Back", 0, 0, 720, 540, "night");
        var rows = panel.Group("Rows");
        var title = panel.Label("Title", 0, 0, 700, Style.Celebration with { Size = 66 }, SysMessageType.CardManage_Improved);
        // Belongs to the screen and not to the panel, so the panel's scale doesn't affect it and
        // ShowRows has to include that scale when it places the text.
        var goOn = screen.Label("GoOn", 330, -318, 700, Style.Outlined(24), SysMessageType.CardManage_ClickToGoOn);
        goOn.Attach(new PulseAnimation());
        screen.Attach(new UpgradeEffectUI
        {
            Ground = ground,
            Touch = cover,
            CardGroup = hero,
            CardUI = card,
            CardLevel = plate.Label("Level", -230, 22, 300, Style.Bold(36, Color.White), "", TextAlign.Left),
            CardNum = plate.Gauge("Gauge", 0, -40, 468, "XL"),
            LevelMax = max,
            Grade = plate.FramedLabel("Grade", 168, 20, 90, 40, "c_grade_back_normal", 150, 34, Style.Outlined(21)),
            Ring = ring,
            Stars = sparkle,
            Confetti = confetti,
            Panel = panel,
            Back = back,
            Title = title,
            Rows = rows,
            Abilities = [.. Enumerable.Range(0, MaxRows).Select(i => Row(rows, i))],
            TabLabel = goOn,
        });
        return screen;
    }

    static UpgradeEffectAbilityUI Row(Widget panel, int number)
    {
        var row = panel.Group($"Ability{number}", 0, 0, 660, 80);
        // The first row has no line above it, and Place relies on null to skip it. The line spans
        // -320 to 320, from the icon's left edge to the right end of the value.
        var line = number > 0 ? row.AddChild(new StitchedDivider("Line", 0, 0, 640, Palette.Opponent)) : null;
        var arrow = row.Sprite("Arrow", "sign_next", 146, 0, 25, 25);
        arrow.Color = Palette.MintLight;
        // The icon and the zone badge share one spot; UpgradeEffectAbilityUI.Setting shows the
        // badge if the stat has hot zones and the icon otherwise.
        return row.Attach(new UpgradeEffectAbilityUI
        {
            Icon = row.Sprite("Icon", "", -292, 0, 56, 56),
            Zones = HotZoneBadge.Build(row, -292, 0, 52),
            Title = row.Label(
                "Title", -246, 0, 240, Style.Bold(24, Color.White) with { MinScale = 0.7f }, "", TextAlign.Left),
            Before = row.Label("Before", 124, 0, 122, Style.Bold(24, Palette.Stone), "", TextAlign.Right),
            Arrow = arrow,
            Ability = row.Label(
                "Ability", 320, 0, 152, Style.Bold(32, Palette.Sun) with { MinScale = 0.8f }, "", TextAlign.Right),
            Line = line,
        });
    }
}
