/*
 * Builds a scene object for each named effect by combining particle settings from
 * ParticleEffectFactory, with a few effects drawn by attached visuals instead. GetName, Of and
 * GetSkillEffectName turn game values into effect names; the names from the first two match the
 * Template paths without their "Effect/" prefix. The factory methods are private, and their
 * Template strings are what ties them to those names, so a string and its counterpart in GetName
 * or Of must change together. Effects at the bat use sizes well below one, while those out in the
 * ballpark override the sizes to be seen from afar.
 */
using System.Numerics;
using Engine;
using Swingvale;
using static ParticleEffectFactory;

/// <summary>Builds the effects for the bat, the ball and the ballpark.</summary>
static class MatchEffectFactory
{
    /// <summary>The colours of the dust under a landing ball. Each ballpark adds its own tint.</summary>
    static readonly Color[] Dusty = [Color.White, Color.Hex("EDE8EC")];

    /// <summary>
    /// The listed names don't follow from the enum's spelling, such as the small h in
    /// "Eff_Mission_hit". Any other value becomes "Eff_" plus its member name, so a new member
    /// needs a template of exactly that name or its own case here.
    /// </summary>
    public static string GetName(BallparkEffect effect) => effect switch
    {
        BallparkEffect.LandSmoke => "Eff_land_smoke",
        BallparkEffect.PoleHit => "Eff_Pole_Hit",
        BallparkEffect.EventHit => "Eff_Event_Hit",
        BallparkEffect.DisplayHit => "Eff_Display_Hit",
        BallparkEffect.DisplayText => "Eff_Display_Text",
        BallparkEffect.MissionHit => "Eff_Mission_hit",
        BallparkEffect.MissionDissolve => "Eff_Mission_Dissolve",
        BallparkEffect.SingleBoxHit => "Eff_Single_BoxHit",
        _ => $"Eff_{effect}",
    };

    /// <summary>
    /// Returns the effect and the sound that are played when the player wins a reward by hitting an object, or null for other
    /// rewards. The sound is null if the effect has none.
    /// </summary>
    public static (string Name, SoundType? Sound)? Of(RewardType reward) => reward switch
    {
        RewardType.Time => ("Eff_Single_Time", null),
        RewardType.Jewel => ("Eff_Single_Jam", SoundType.Effect_ChallengeInGame_Jewel),
        RewardType.Gold => ("Eff_Single_Gold", SoundType.Effect_ChallengeInGame_Gold),
        _ => null,
    };

    /// <summary>
    /// The name is the enum member's own, so renaming a member changes which effect is requested. A
    /// number without a member doesn't throw: ToString then returns its digits.
    /// </summary>
    public static string GetSkillEffectName(int graphicEffectId) => ((SkillGraphicEffect)graphicEffectId).ToString();

    /// <summary>
    /// The weakest hit: stone-coloured sparks at speeds 1 to 2.5, and no ring or stars.
    /// </summary>
    [Template("Effect/Eff_HitBad")]
    static SceneObject HitBad() => BehindBat(Build(0.7f, Flash("hit_bad", 0.5f), Sparks(8, 2.5f, Palette.Stone)));

    /// <summary>
    /// Adds a ring to the flash. It starts at 0.33 and grows to about 1.1, beyond the flash's
    /// initial 0.75.
    /// </summary>
    [Template("Effect/Eff_HitGood")]
    static SceneObject HitGood() =>
        BehindBat(Build(0.8f, Flash("hit_good", 0.75f), Ring(1.1f), Sparks(14, 4, Palette.Sky)));

    /// <summary>
    /// Only the stars are wrapped in AwayFromPlate; the sparks keep their own direction but start
    /// twice as far out as usual, 0.1 instead of 0.05.
    /// </summary>
    [Template("Effect/Eff_HitGreat")]
    static SceneObject HitGreat() => BehindBat(Build(
        1, Flash("hit_great", 0.7f), Sparks(20, 6, Palette.Sun) with { HeadStart = 0.1f },
        AwayFromPlate(OuterStars(9, 0.1f, 0.17f))));

    /// <summary>The effect of a hit in cutscenes, which show the hit from close up and in slow motion.</summary>
    [Template("Effect/Eff_HitNear")]
    static SceneObject HitNear() => Build(1,
        Flash("hit_critical", 0.95f),
        Sparks(18, 6, Palette.Sun) with { Size = new(0.05f, 0.1f), Stretch = 0.05f, HeadStart = 0.12f },
        OuterStars(8, 0.09f, 0.14f));

    /// <summary>Comic-style lines that draw attention to the batter in a cutscene.</summary>
    [Template("Effect/Eff_Focus")]
    static SceneObject Focus() => Build(1).Attach(new ComicFocusLines()).Owner;

    /// <summary>
    /// The longest confetti life equals the play time of 1.6, so a longer life needs a longer play
    /// time too.
    /// </summary>
    [Template("Effect/Eff_Pose")]
    static SceneObject Pose() => Build(1.6f,
        Confetti(110, 5) with
        {
            SpawnExtent = new(2.4f, 0.3f, 0.5f),
            Spread = 40,
            Size = new(0.07f, 0.14f),
            Gravity = 3,
            Life = new(1.1f, 1.6f),
        },
        Stars(14, 3) with { Size = new(0.12f, 0.2f), Life = new(0.6f, 1) });

    /// <summary>Dust around a landing ball. It is large enough to be visible from afar.</summary>
    [Template("Effect/Eff_land_smoke")]
    static SceneObject LandSmoke()
    {
        // Sideways offset of the two outer clouds from the landing point; the third cloud stays in
        // the middle.
        const float distance = 1.4f;
        // Smoke reserves room for at least 40 particles, so the limit is lowered here to the five
        // that burst out.
        var puffs = Smoke(5, 1.6f, 1.6f) with
        {
            MaxParticles = 5,
            IsBottomAnchored = true,
            SpawnExtent = new(0.5f, 0, 0.4f),
            HeadStart = 0.1f,
            Colors = Dusty
        };
        // Copies everything from the side clouds, including anchoring and dust colours. Limit and
        // burst are raised together, because a burst of 8 would not fit the inherited limit of 5.
        var below = puffs with { MaxParticles = 8, Burst = 8, Size = new(0.6f, 0.85f), SpawnExtent = new(1.3f, 0, 0.4f) };
        // The order matters: the next line moves children 0 and 1 to the sides by index, and the
        // middle cloud must come last to stay in place.
        var root = Build(1.1f, puffs, puffs, below);
        (root.Children[0].LocalPosition, root.Children[1].LocalPosition) = (new(-distance, 0, 0), new(distance, 0, 0));
        return root;
    }

    /// <summary>
    /// Gravity is negative, unlike that of falling sparks and paper, so the dust drifts upwards.
    /// </summary>
    [Template("Effect/Eff_Dust")]
    static SceneObject Dust() => Build(0.7f, Smoke(5, 0.6f, 0.3f) with
    {
        MaxParticles = 5,
        Life = new(0.35f, 0.55f),
        SpawnExtent = new(0.16f, 0, 0.08f),
        IsBottomAnchored = true,
        Size = new(0.16f, 0.3f),
        EndSize = 2,
        Gravity = -0.8f,
        Colors = [Color.Hex("F4D6B0"), Color.Hex("FFEBD2")],
    });

    /// <summary>
    /// Sparks are made more than ten times larger than their default of 0.05 to 0.13, which suits
    /// hits at the bat.
    /// </summary>
    [Template("Effect/Eff_Pole_Hit")]
    static SceneObject PoleHit() =>
        Build(1.3f, FarFlash("hit_critical", 8), Ring(16), Sparks(30, 20, Palette.Sun) with { Size = new(0.8f, 1.6f) });

    /// <summary>
    /// The play time of 2.2 just covers the confetti, whose default life reaches 2.1.
    /// </summary>
    [Template("Effect/Eff_Event_Hit")]
    static SceneObject EventHit() => Build(
        2.2f, FarFlash("hit_critical", 14), Ring(26), Confetti(70, 24) with { Size = new(0.8f, 1.6f) }, Smoke(14, 12, 7));

    [Template("Effect/Eff_Display_Hit")]
    static SceneObject DisplayHit() =>
        Build(1.4f, FarFlash("hit_great", 8), Sparks(26, 16, Palette.Mint) with { Size = new(0.6f, 1.4f) });

    [Template("Effect/Eff_Display_Text")]
    static SceneObject DisplayText() => Build(1.4f, Stars(18, 9) with { Size = new(0.5f, 1) });

    /// <summary>
    /// Two templates share this method, so a change affects both mission hits and single box hits.
    /// </summary>
    [Template("Effect/Eff_Mission_hit")]
    [Template("Effect/Eff_Single_BoxHit")]
    static SceneObject MissionHit() =>
        Build(1.2f, Flash("hit_great", 1.5f), Confetti(18, 7) with { Size = new(0.12f, 0.3f) }, Stars(8, 6));

    /// <summary>
    /// A count of 0 means no initial burst, but Smoke still leaves room for 40 particles, which the
    /// spawn rate fills. Spawning stops after 80% of the collider's disappearing time, and both
    /// times follow that constant.
    /// </summary>
    [Template("Effect/Eff_Mission_Dissolve")]
    static SceneObject MissionDissolve() => Build(HittingCollider.DisappearTime, Smoke(0, 1.2f, 0.8f) with
    {
        SpawnRate = 12,
        Duration = HittingCollider.DisappearTime * 0.8f,
        Colors = [Palette.Cream, Color.White],
    });

    /// <summary>
    /// Gravity is 4 instead of the sparks' usual 5, so they fall a little more slowly.
    /// </summary>
    [Template("Effect/Eff_Firecracker")]
    static SceneObject Firecracker() => Build(
        3, Flash("hit_critical", 9), Ring(18), Confetti(110, 22),
        Sparks(50, 20, Palette.Sun) with { Size = new(0.4f, 1), Gravity = 4 });

    /// <summary>
    /// Of returns this name for a gold reward. The coins live at most 1.5, within the play time of
    /// 1.6.
    /// </summary>
    [Template("Effect/Eff_Single_Gold")]
    static SceneObject SingleGold() => Build(
        1.6f, Treasure("coin_spin0", "coin_spin1", "coin_spin2", "coin_spin3"),
        Sparks(16, 9, Palette.Sun) with { Size = new(0.3f, 0.7f) });

    /// <summary>
    /// The template says "Jam", not "Jewel", and Of returns the same spelling for a jewel reward.
    /// </summary>
    [Template("Effect/Eff_Single_Jam")]
    static SceneObject SingleJewel() =>
        Build(1.6f, Treasure("gem_piece"), Sparks(16, 9, Palette.Sky) with { Size = new(0.3f, 0.7f) });

    /// <summary>
    /// Turns a flash, which normally stands still, into one clock that moves: equal minimum and
    /// maximum speeds and no spread leave its path without variation.
    /// </summary>
    [Template("Effect/Eff_Single_Time")]
    static SceneObject SingleTime() =>
        Build(1.6f, Flash("sign_clock", 4) with { Life = new(1.2f, 1.2f), Speed = new(2.5f, 2.5f), Spread = 0 }, Ring(9));

    /// <summary>Confetti and streamers that spectators throw on both sides of the ball's path.</summary>
    [Template("Effect/Eff_Homerun")]
    static SceneObject Homerun()
    {
        // Distance of each group from the middle, so the two groups are 20 apart.
        const float distance = 10;
        var paper = Confetti(95, 18) with
        {
            SpawnExtent = new(3.5f, 1, 2.5f),
            Spread = 22,
            Size = new(0.26f, 0.48f),
            Life = new(1.8f, 3.1f),
            Gravity = 7,
        };
        // Starts from the paper, so streamers share its speed, life, gravity and spawn area. Limit
        // and burst must both be replaced, or the 95 of the paper would remain.
        var streamers = paper with
        {
            Sprites = ["confetti_curl"],
            Flutter = 0,
            Colors = [Palette.Sun, Palette.Coral, Palette.Cream, Palette.MintLight],
            MaxParticles = 14,
            Burst = 14,
            Size = new(0.5f, 0.9f),
            Spin = new(-200, 200),
        };
        // Paper and streamers alternate so that each side gets one pair; the loop below relies on
        // this order.
        var root = Build(3.2f, paper, streamers, paper, streamers);
        // Children 0 and 1 go to -10, children 2 and 3 to 10. Adding a part to the left pair means
        // changing the limit of 2.
        for (var i = 0; i < root.Children.Count; i++)
            root.Children[i].LocalPosition = new Vector3(i < 2 ? -distance : distance, 0, 0);
        return root;
    }

    /// <summary>The burst for a landing home run. The caller must set the size.</summary>
    [Template("Effect/Eff_Landing")]
    static SceneObject Landing() => Build(2).Attach(new HomeRunLandingEffect()).Owner;

    /// <summary>
    /// All three fireworks share one builder and differ only in outer and inner colour, so a change
    /// to its timing or flash affects them all.
    /// </summary>
    [Template("Effect/Eff_Firework1")]
    static SceneObject Firework1() => Firework(Palette.Coral, Palette.Cream);

    [Template("Effect/Eff_Firework2")]
    static SceneObject Firework2() => Firework(Palette.Sun, Palette.Tangerine);

    [Template("Effect/Eff_Firework3")]
    static SceneObject Firework3() => Firework(Palette.Opponent, Palette.Sun);

    /// <summary>Builds a firework. The caller must set the size.</summary>
    static SceneObject Firework(Color outer, Color inner) =>
        Build(1.9f, Flash("flare", 0.21f)).Attach(new FireworkExplosion { Outer = outer, Inner = inner }).Owner;

    /// <summary>Camera flashes among the spectators.</summary>
    [Template("Effect/Eff_Photos")]
    static SceneObject Photos() => Build(0.9f, new ParticleSettings
    {
        Sprites = ["flare"],
        MaxParticles = 40,
        Burst = 8,
        SpawnRate = 45,
        Duration = 0.6f,
        Life = new(0.12f, 0.26f),
        Speed = Vector2.Zero,
        SpawnExtent = new(16, 4.5f, 1),
        Size = new(2.6f, 5),
        EndSize = 0.3f,
    });

    /// <summary>The sign and the marked part of the wall that show where the next home run should go.</summary>
    [Template("Effect/Eff_PredictedHomerun")]
    static SceneObject PredictedHomerun()
    {
        // Without parts this is a bare root. Marker and sign are attached to the same object, and
        // the sign reads that object's position when it is placed, so the root must be positioned
        // first.
        var root = Build(0);
        root.Attach(new HomeRunZoneMarker());
        root.Attach(new PredictedHomeRunSign());
        return root;
    }

    /// <summary>Small clouds behind a special ball. They disappear before they can hide the pitcher.</summary>
    [Template("Effect/Eff_Ball_Fog")]
    static SceneObject BallFog() => Build(0, Smoke(0, 0.15f, 0.26f) with
    {
        SpawnRate = 60,
        Life = new(0.12f, 0.22f),
        EndSize = 1,
        Colors = [Color.White, Color.Hex("CBD6FF"), Color.Hex("E4EAFF")],
    });

    /// <summary>
    /// At 40 per second and a life of at most 0.6, about 24 clouds exist at once, below the limit
    /// of 40.
    /// </summary>
    [Template("Effect/Eff_Ball_Smoke")]
    static SceneObject BallSmoke() => Build(0, Smoke(0, 0.3f, 0.5f) with { SpawnRate = 40, Life = new(0.3f, 0.6f), Burst = 0 });

    /// <summary>
    /// Larger than the default trail, whose sizes are 0.12 to 0.3, so the glow is wider than the
    /// sparks of BallSpark.
    /// </summary>
    [Template("Effect/Eff_Ball_Glow")]
    static SceneObject BallGlow() => Build(0, Trailing("glow", Palette.Sun) with { Size = new(0.2f, 0.38f) });

    [Template("Effect/Eff_Ball_Spark")]
    static SceneObject BallSpark() => Build(0, Trailing("spark", Palette.Sky));
}
