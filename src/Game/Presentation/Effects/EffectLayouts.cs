using System.Numerics;
using Engine;
using Swingvale;

/// <summary>Builds the effects of a match from their recipes.</summary>
static class EffectLayouts
{
    public static string NameOf(StageEffect effect) => effect switch
    {
        StageEffect.LandSmoke => "Eff_land_smoke",
        StageEffect.PoleHit => "Eff_Pole_Hit",
        StageEffect.EventHit => "Eff_Event_Hit",
        StageEffect.DisplayHit => "Eff_Display_Hit",
        StageEffect.DisplayText => "Eff_Display_Text",
        StageEffect.MissionHit => "Eff_Mission_hit",
        StageEffect.SingleBoxHit => "Eff_Single_BoxHit",
        _ => $"Eff_{effect}",
    };

    /// <summary>What flies out of a struck object of the challenge.</summary>
    public static string NameOf(RewardType reward) => reward switch
    {
        RewardType.Time => "Eff_Single_Time",
        RewardType.Jewel => "Eff_Single_Jam",
        _ => "Eff_Single_Gold",
    };

    public static string NameOfSkill(int graphicEffectId) => ((SkillGraphicEffect)graphicEffectId).ToString();

    [Template("Effect/Eff_HitBad")]
    static SceneObject HitBad() => BehindBat(Build(0.7f, Flash("hit_bad", 0.5f), Sparks(8, 2.5f, Palette.Stone)));

    [Template("Effect/Eff_HitGood")]
    static SceneObject HitGood() =>
        BehindBat(Build(0.8f, Flash("hit_good", 0.75f), Ring(1.1f), Sparks(14, 4, Palette.Sky)));

    [Template("Effect/Eff_HitGreat")]
    static SceneObject HitGreat() =>
        BehindBat(Build(1, Flash("hit_great", 0.8f), Sparks(20, 6, Palette.Sun) with { Lead = 0.1f }, Flying(9, 0.1f, 0.17f)));

    /// <summary>
    /// For films, whose cameras stand near and see every frame: one clear burst behind bat and ball, and little else, all of it
    /// outside the burst from the beginning.
    /// </summary>
    [Template("Effect/Eff_HitNear")]
    static SceneObject HitNear() => Build(1,
        Flash("hit_critical", 0.95f),
        Sparks(18, 6, Palette.Sun) with { Size = new(0.05f, 0.1f), Stretch = 0.05f, Lead = 0.12f },
        Flying(8, 0.09f, 0.14f));

    /// <summary>Lines that point at a great moment of a film.</summary>
    [Template("Effect/Eff_Focus")]
    static SceneObject Focus() => Build(1).Attach(new FocusLines()).Owner;

    /// <summary>Confetti about the winner's pose.</summary>
    [Template("Effect/Eff_Pose")]
    static SceneObject Pose() => Build(1.6f,
        Confetti(110, 5) with
        {
            Room = new(2.4f, 0.3f, 0.5f),
            Spread = 40,
            Size = new(0.07f, 0.14f),
            Gravity = 3,
            Life = new(1.1f, 1.6f),
        },
        Stars(14, 3) with { Size = new(0.12f, 0.2f), Life = new(0.6f, 1) });

    [Template("Effect/Eff_land_smoke")]
    static SceneObject LandSmoke() => Build(1.1f, Smoke(7, 1.7f, 1.1f));

    /// <summary>Five puffs of light clay beside a foot.</summary>
    [Template("Effect/Eff_Dust")]
    static SceneObject Dust() => Build(0.7f, Smoke(5, 0.6f, 0.3f) with
    {
        Most = 5,
        Life = new(0.35f, 0.55f),
        Room = new(0.16f, 0.03f, 0.08f),
        Size = new(0.16f, 0.3f),
        EndSize = 2,
        Gravity = -0.8f,
        Colors = [Color.Hex("F4D6B0"), Color.Hex("FFEBD2")],
    });

    [Template("Effect/Eff_Pole_Hit")]
    static SceneObject PoleHit() =>
        Build(1.3f, FarFlash("hit_critical", 8), Ring(16), Sparks(30, 20, Palette.Sun) with { Size = new(0.8f, 1.6f) });

    [Template("Effect/Eff_Event_Hit")]
    static SceneObject EventHit() => Build(
        2.2f, FarFlash("hit_critical", 14), Ring(26), Confetti(70, 24) with { Size = new(0.8f, 1.6f) }, Smoke(14, 12, 7));

    [Template("Effect/Eff_Display_Hit")]
    static SceneObject DisplayHit() =>
        Build(1.4f, FarFlash("hit_great", 8), Sparks(26, 16, Palette.Mint) with { Size = new(0.6f, 1.4f) });

    [Template("Effect/Eff_Display_Text")]
    static SceneObject DisplayText() => Build(1.4f, Stars(18, 9) with { Size = new(0.5f, 1) });

    [Template("Effect/Eff_Mission_hit")]
    [Template("Effect/Eff_Single_BoxHit")]
    static SceneObject MissionHit() =>
        Build(1.2f, Flash("hit_great", 1.5f), Confetti(18, 7) with { Size = new(0.12f, 0.3f) }, Stars(8, 6));

    [Template("Effect/Eff_Firecracker")]
    static SceneObject Firecracker() => Build(
        3, Flash("hit_critical", 9), Ring(18), Confetti(110, 22),
        Sparks(50, 20, Palette.Sun) with { Size = new(0.4f, 1), Gravity = 4 });

    [Template("Effect/Eff_Single_Gold")]
    static SceneObject SingleGold() => Build(
        1.6f, Treasure("coin_spin0", "coin_spin1", "coin_spin2", "coin_spin3"),
        Sparks(16, 9, Palette.Sun) with { Size = new(0.3f, 0.7f) });

    [Template("Effect/Eff_Single_Jam")]
    static SceneObject SingleJewel() =>
        Build(1.6f, Treasure("gem_piece"), Sparks(16, 9, Palette.Sky) with { Size = new(0.3f, 0.7f) });

    [Template("Effect/Eff_Single_Time")]
    static SceneObject SingleTime() =>
        Build(1.6f, Flash("sign_clock", 4) with { Life = new(1.2f, 1.2f), Speed = new(2.5f, 2.5f), Spread = 0 }, Ring(9));

    /// <summary>People to both sides of the ball's way throw up what they have, and streamers: it stays in sight.</summary>
    [Template("Effect/Eff_Homerun")]
    static SceneObject Homerun()
    {
        const float aside = 10;
        var paper = Confetti(95, 18) with
        {
            Room = new(3.5f, 1, 2.5f),
            Spread = 22,
            Size = new(0.26f, 0.48f),
            Life = new(1.8f, 3.1f),
            Gravity = 7,
        };
        var streamers = paper with
        {
            Sprites = ["confetti_curl"],
            Flutter = 0,
            Colors = [Palette.Sun, Palette.Coral, Palette.Cream, Palette.MintLight],
            Most = 14,
            Burst = 14,
            Size = new(0.5f, 0.9f),
            Spin = new(-200, 200),
        };
        var root = Build(3.2f, paper, streamers, paper, streamers);
        for (var i = 0; i < root.Children.Count; i++)
            root.Children[i].LocalPosition = new Vector3(i < 2 ? -aside : aside, 0, 0);
        return root;
    }

    /// <summary>
    /// A home run comes down behind the people: a flash and dust that their heads half hide, rays and stars that shoot up and
    /// come down among them, and the ball that jumps up once more. It is made for a picture one metre high; its user makes it as
    /// large as the picture is there.
    /// </summary>
    [Template("Effect/Eff_Landing")]
    static SceneObject Landing()
    {
        var flash = Flash("hit_critical", 0.42f) with { Life = new(0.34f, 0.34f) };
        var rays = Sparks(18, 1.5f, Palette.Sun) with
        {
            Size = new(0.012f, 0.03f),
            Spread = 80,
            Lead = 0.12f,
            Gravity = 0.5f,
            Stretch = 0.06f,
        };
        var dust = Smoke(20, 0.42f, 0.17f) with
        {
            Spread = 85,
            Room = new(0.06f, 0.01f, 0.03f),
            Life = new(0.9f, 1.5f),
            Drag = 3,
            Colors = [Color.White, Palette.Cream],
        };
        var stars = Stars(16, 1) with
        {
            Size = new(0.04f, 0.075f),
            Speed = new(0.6f, 1.1f),
            Lead = 0.2f,
            Spread = 62,
            Life = new(1, 1.6f),
            Gravity = 1.1f,
            Drag = 0.9f,
        };
        var ball = stars with
        {
            Sprites = ["ball_point_info"],
            Most = 1,
            Burst = 1,
            Size = new(0.05f, 0.05f),
            Speed = new(0.95f, 0.95f),
            Spread = 12,
            Lead = 0,
            Life = new(1.5f, 1.5f),
        };
        return Build(2, dust, flash, rays, stars, ball);
    }

    [Template("Effect/Eff_Firework1")]
    static SceneObject Firework1() => Firework(Palette.Coral, Palette.Cream);

    [Template("Effect/Eff_Firework2")]
    static SceneObject Firework2() => Firework(Palette.Sun, Palette.Tangerine);

    [Template("Effect/Eff_Firework3")]
    static SceneObject Firework3() => Firework(Palette.Rival, Palette.Sky);

    /// <summary>Its measures are those of landings.</summary>
    static SceneObject Firework(Color outer, Color inner) =>
        Build(1.9f, Flash("flare", 0.21f)).Attach(new FireworkBloom { Outer = outer, Inner = inner }).Owner;

    /// <summary>Cameras flash among the people.</summary>
    [Template("Effect/Eff_Photos")]
    static SceneObject Photos() => Build(0.9f, new ParticleSettings
    {
        Sprites = ["flare"],
        Most = 40,
        Burst = 8,
        PerSecond = 45,
        Duration = 0.6f,
        Life = new(0.12f, 0.26f),
        Speed = Vector2.Zero,
        Room = new(16, 4.5f, 1),
        Size = new(2.6f, 5),
        EndSize = 0.3f,
    });

    /// <summary>The prize over the wall where the next home run has to go, until the player has tried.</summary>
    [Template("Effect/Eff_PredictedHomerun")]
    static SceneObject PredictedHomerun()
    {
        var root = Build(0);
        root.Attach(new FenceLight());
        root.Attach(new PrizeSign());
        return root;
    }

    // What flies with special pitches.

    /// <summary>A small cloud in which the ball comes, and which hangs in the air behind it.</summary>
    [Template("Effect/Eff_Ball_Fog")]
    static SceneObject BallFog() => Build(0, Smoke(0, 0.3f, 0.6f) with
    {
        PerSecond = 90,
        Life = new(0.5f, 0.9f),
        Room = new(0.12f, 0.12f, 0.1f),
        Colors = [Color.White, Color.Hex("CBD6FF"), Color.Hex("E4EAFF")],
    });

    [Template("Effect/Eff_Ball_Smoke")]
    static SceneObject BallSmoke() => Build(0, Smoke(0, 0.3f, 0.5f) with { PerSecond = 40, Life = new(0.3f, 0.6f), Burst = 0 });

    [Template("Effect/Eff_Ball_Glow")]
    static SceneObject BallGlow() => Build(0, Trailing("glow", Palette.Sun));

    [Template("Effect/Eff_Ball_Spark")]
    static SceneObject BallSpark() => Build(0, Trailing("spark", Palette.Sky));

    /// <summary>Hides the strike zone, except for the mark of the ball.</summary>
    [Template("Effect/Eff_Ink")]
    static SceneObject Ink()
    {
        var area = StrikeZoneArea.Standard;
        var drops = Dripping("ink_drop", Color.White) with { Room = new(area.Width * 0.36f, 0.02f, 0) };
        var root = Move(new Vector3(0, area.Height * -0.3f, 0), Build(0, drops)); // below the splash, or they speckle it
        root.Attach(new SkillScenery
        {
            Pieces =
            [
                new("ink_splat", new(area.Width * 0.03f, area.Height * -0.04f, 0), 0.92f) { IsPicture = true },
                new("ink_blot", new(area.Width * -0.4f, area.Height * -0.42f, -0.02f), 0.3f, Delay: 0.14f) { IsPicture = true },
                new("ink_blot", new(area.Width * 0.46f, area.Height * 0.36f, -0.02f), 0.2f, Delay: 0.22f) { IsPicture = true },
            ],
        });
        return root;
    }

    /// <summary>The batter sees stars and whirls of wind, which go round and round their head.</summary>
    [Template("Effect/Eff_Chaos")]
    static SceneObject Chaos() => GoingRound(Bursting("gust_piece", Color.White),
    [
        .. Round(5, new("Model/Field/DizzyStar", default, 0.22f)),
        .. Round(5, new("gust_piece", default, 0.12f) { IsPicture = true, Turn = 0.5f / 5 }),
        .. Round(10, new("dot", default, 0.035f) { IsPicture = true, Turn = 0.5f / 10 }),
    ]);

    /// <summary>Only stars, as after a blow.</summary>
    [Template("Effect/Eff_Stun")]
    static SceneObject Stun() => GoingRound(Bursting("star_piece", Palette.Sun),
    [
        .. Round(7, new("Model/Field/DizzyStar", default, 0.2f)),
        .. Round(7, new("dot", default, 0.045f) { IsPicture = true, Turn = 0.5f / 7 }),
    ]);

    static SceneObject GoingRound(ParticleSettings beginning, SceneryPiece[] pieces)
    {
        var root = Build(0, beginning);
        root.Attach(new SkillScenery { Pieces = pieces });
        return root;
    }

    /// <summary>So many of a kind at equal distances about the batter's cap.</summary>
    static IEnumerable<SceneryPiece> Round(int count, SceneryPiece piece) => Enumerable.Range(0, count).Select(
        i => piece with { Place = new(0.1f, 1.56f, 0), Round = 0.45f, Turn = piece.Turn + (i / (float)count) });

    /// <summary>A storm of their own follows the batter: nobody reaches the fence in such weather.</summary>
    [Template("Effect/Eff_CurseHomerun")]
    static SceneObject Curse()
    {
        var cloud = new Vector3(0.42f, 1.6f, -0.8f); // over the cap and nearer than it: no hat hides it
        var root = Build(0, Bursting("tear_drop", Color.White));
        root.Attach(new SkillScenery
        {
            Pieces =
            [
                new("Model/Field/StormCloud", cloud, 0.44f) { Sway = 0.02f, Line = 3.4f },
                .. Rain(0.04f, fall: 0.4f, i => cloud + new Vector3((i - 3.5f) * 0.07f, -0.1f, 0.05f)),
            ],
        });
        return root;
    }

    /// <summary>Nobody can take points from the batter: an umbrella keeps the rain off their head.</summary>
    [Template("Effect/Eff_PointShield")]
    static SceneObject Umbrella()
    {
        var overHead = new Vector3(0.04f, 0.3f, 0.3f);
        var root = Build(0, Bursting("feather", Palette.Sky));
        root.Attach(new SkillScenery
        {
            Pieces =
            [
                new("Model/Field/Umbrella", overHead, 1.06f) { Lean = -28, LeanAhead = 6, Spin = 20 },
                .. Rain(0.07f, fall: 0.56f, i => overHead + new Vector3((i - 3.5f) * 0.2f, 0.36f, 0.3f)),
            ],
        });
        return root;
    }

    /// <summary>Drops that set off one after another.</summary>
    static IEnumerable<SceneryPiece> Rain(float size, float fall, Func<int, Vector3> from) => Enumerable.Range(0, 8).Select(
        i => new SceneryPiece("tear_drop", from(i), size, Delay: 0.4f + (i * 3 % 8 * 0.069f)) { IsPicture = true, Fall = fall });

    /// <summary>The people in the stands have a word for the batter.</summary>
    [Template("Effect/Eff_SbatterDe")]
    static SceneObject Boos() => Build(0, Surrounding("boo_piece", Color.White) with { Size = new(0.3f, 0.46f), Spread = 10 });

    /// <summary>A skill has made the hit stronger.</summary>
    [Template("Effect/Eff_PullingHit")]
    static SceneObject StrongHit() => BehindBat(Build(0.9f, Sparks(30, 9, Palette.Tangerine) with { Lead = 0.08f }, Ring(1.6f)));

    /// <summary>What runs down over the strike zone as long as a prank works.</summary>
    static ParticleSettings Dripping(string sprite, Color color) => new()
    {
        Sprites = [sprite],
        Most = 24,
        PerSecond = 12,
        Life = new(0.9f, 1.5f),
        Speed = new(0, 0.05f),
        Room = new(StrikeZoneArea.Standard.Width * 0.5f, StrikeZoneArea.Standard.Height * 0.4f, 0),
        Size = new(0.05f, 0.1f),
        Gravity = 0.25f,
        Colors = [color],
        Shrinks = true,
    };

    /// <summary>What a prank hangs over the strike zone, and what has fallen below it: the ball comes between.</summary>
    internal static SkillScenery Hanging(string picture) => new()
    {
        Pieces = [new(picture, Vector3.Zero, StrikeZoneArea.Standard.Width * 1.16f) { IsPicture = true }],
    };

    /// <summary>Round the pitcher, who stands far away.</summary>
    [Template("Effect/Eff_FriendlyPitcher")]
    static SceneObject FriendlyPitcher()
    {
        var (piece, color) = SkillLooks.Of(SkillGraphicEffect.Eff_FriendlyPitcher);
        return Build(0,
            Bursting(piece, color) with { Size = new(0.35f, 0.6f) },
            Rising(piece, color) with { Size = new(0.25f, 0.4f), PerSecond = 3 });
    }

    [Template("Effect/Eff_Sign")]
    static SceneObject Sign() => Build(0).Attach(new SkillSign()).Owner;

    /// <summary>Skills surround the batter in their colour, with pieces that tell them apart.</summary>
    [Template("Effect/{skill}")]
    static SceneObject Skill(string skill)
    {
        var effect = Enum.Parse<SkillGraphicEffect>(skill, ignoreCase: true);
        var (piece, color) = SkillLooks.Of(effect);
        return Announce(effect, Build(0, Bursting(piece, color)));
    }

    /// <summary>A skill without a sign lets its badge pop up in front of the batter's cap: now everybody knows of it.</summary>
    static SceneObject Announce(SkillGraphicEffect effect, SceneObject root)
    {
        if (SignPlace.Of(effect) is null && SkillLooks.Badge(effect) is { } badge)
        {
            root.AddChild(new SceneObject(badge) { LocalPosition = new Vector3(0.7f, 1.44f, 0) }).Attach(
                new ParticleVisual { Settings = Popping(badge) });
        }
        return root;
    }

    static SceneObject Build(float playTime, params ReadOnlySpan<ParticleSettings> parts)
    {
        var root = new SceneObject("Effect");
        root.Attach(new VFXObject { PlayTime = playTime });
        foreach (var part in parts)
            root.AddChild(new SceneObject(part.Sprites[0])).Attach(new ParticleVisual { Settings = part });
        return root;
    }

    /// <summary>From the plate, the bat stays in sight before what flies off it.</summary>
    static SceneObject BehindBat(SceneObject root) => Move(new Vector3(0, 0, 0.3f), root);

    static SceneObject Move(Vector3 place, SceneObject root)
    {
        foreach (var part in root.Children)
            part.LocalPosition = place;
        return root;
    }

    static ParticleSettings Treasure(params string[] sprites) => new()
    {
        Sprites = sprites,
        Most = 18,
        Burst = 18,
        Life = new(0.9f, 1.5f),
        Speed = new(5, 13),
        Spread = 45,
        Size = new(0.7f, 1.2f),
        Spin = new(-200, 200),
        Gravity = 16,
        Drag = 0.6f,
        FadeShare = 0.2f,
    };

    static ParticleSettings Flash(string sprite, float size) => new()
    {
        Sprites = [sprite],
        Most = 1,
        Burst = 1,
        Life = new(0.22f, 0.22f),
        Speed = Vector2.Zero,
        Size = new(size, size),
        EndSize = 1.35f,
        FadeShare = 0.5f,
        Shrinks = true,
    };

    /// <summary>Where a ball strikes something a hundred metres away, the eye takes longer to find it.</summary>
    static ParticleSettings FarFlash(string sprite, float size) => Flash(sprite, size) with { Life = new(0.4f, 0.4f) };

    static ParticleSettings Ring(float size) => new()
    {
        Sprites = ["ring"],
        Most = 1,
        Burst = 1,
        Life = new(0.35f, 0.35f),
        Speed = Vector2.Zero,
        Size = new(size * 0.3f, size * 0.3f),
        EndSize = 3.3f,
        FadeShare = 0.8f,
    };

    static ParticleSettings Sparks(int count, float speed, Color color) => new()
    {
        Sprites = ["spark"],
        Most = count,
        Burst = count,
        Life = new(0.25f, 0.55f),
        Speed = new(speed * 0.4f, speed),
        Lead = 0.05f,
        Size = new(0.05f, 0.13f),
        EndSize = 0.2f,
        Gravity = 5,
        Drag = 2,
        Stretch = 0.02f,
        Colors = [color, Color.White],
    };

    static ParticleSettings Stars(int count, float speed) => new()
    {
        Sprites = ["star_sun", "star_coral", "star_mint", "star_sky"],
        Most = count,
        Burst = count,
        Life = new(0.4f, 0.8f),
        Speed = new(speed * 0.5f, speed),
        Lead = 0.08f,
        Size = new(0.1f, 0.2f),
        Spin = new(-300, 300),
        Gravity = 6,
        Drag = 1.5f,
        Shrinks = true,
    };

    /// <summary>Stars that are outside a flash of the bat from the beginning: ball and bat stay in sight.</summary>
    static ParticleSettings Flying(int count, float least, float most) => Stars(count, 3.2f) with
    {
        Speed = new(2.6f, 3.4f),
        Size = new(least, most),
        Lead = 0.17f,
    };

    static ParticleSettings Smoke(int count, float spread, float size) => new()
    {
        Sprites = ["smoke1", "smoke2", "smoke3"],
        Most = Math.Max(count, 40),
        Burst = count,
        Life = new(0.5f, 0.9f),
        Speed = new(spread * 0.3f, spread),
        Spread = 80,
        Size = new(size * 0.4f, size),
        EndSize = 1.7f,
        Spin = new(-60, 60),
        Drag = 2.5f,
        FadeShare = 0.7f,
        Shrinks = true,
    };

    static ParticleSettings Confetti(int count, float speed) => new()
    {
        Sprites = ["confetti_coral", "confetti_sun", "confetti_mint", "confetti_sky", "confetti_tangerine", "confetti_violet"],
        Most = count,
        Burst = count,
        Life = new(1.2f, 2.1f),
        Speed = new(speed * 0.35f, speed),
        Flutter = 1.1f,
        Spread = 70,
        Size = new(0.25f, 0.6f),
        Spin = new(-500, 500),
        Gravity = 6,
        Drag = 1.6f,
        FadeShare = 0.2f,
    };

    static ParticleSettings Trailing(string sprite, Color color) => new()
    {
        Sprites = [sprite],
        Most = 60,
        PerSecond = 70,
        Life = new(0.2f, 0.4f),
        Speed = new(0, 0.4f),
        Size = new(0.12f, 0.3f),
        EndSize = 0.1f,
        Colors = [color, Color.White],
        Adds = true,
    };

    /// <summary>A skill begins to work: its pieces fly up around the batter, where nobody can miss them.</summary>
    static ParticleSettings Bursting(string sprite, Color color) => new()
    {
        Sprites = [sprite],
        Most = 16,
        Burst = 16,
        Duration = 0.05f,
        Life = new(0.7f, 1.1f),
        Speed = new(1.6f, 3.2f),
        Spread = 24,
        Room = new(0.4f, 0.3f, 0.4f),
        Size = new(0.09f, 0.17f),
        EndSize = 0.5f,
        Spin = new(-160, 160),
        Gravity = 1.5f,
        Shrinks = true,
        Colors = [color, color, Color.White],
    };

    /// <summary>A badge stays long enough to be read, and is gone before the ball comes.</summary>
    static ParticleSettings Popping(string sprite) => Flash(sprite, 0.25f) with
    {
        Duration = 0.05f,
        Life = new(1.1f, 1.1f),
        Speed = new(0.08f, 0.08f),
        Spread = 0,
        EndSize = 1.12f,
        FadeShare = 0.25f,
    };

    /// <summary>A prank is all about the batter, and beside the strike zone.</summary>
    static ParticleSettings Surrounding(string sprite, Color color) => Rising(sprite, color) with
    {
        Most = 28,
        PerSecond = 16,
        Spread = 180,
        Room = new(0.55f, 0.9f, 0.6f),
        Size = new(0.12f, 0.24f),
        Spin = Vector2.Zero,
    };

    static ParticleSettings Rising(string sprite, Color color) => new()
    {
        Sprites = [sprite],
        Most = 20,
        PerSecond = 6, // they last as long as the skill, and must not hide the ball
        Life = new(0.8f, 1.4f),
        Speed = new(0.5f, 1.1f),
        Spread = 15,
        Room = new(0.45f, 0.1f, 0.45f),
        Size = new(0.09f, 0.2f),
        EndSize = 0.4f,
        Spin = new(-90, 90),
        Shrinks = true,
        Colors = [color, color, Color.White],
    };
}
