using System.Numerics;
using Engine;
using static ParticleEffectFactory;
using static SkillGraphicEffect;

static class SkillEffectLayout
{
    /// <summary>Ink that covers the strike zone and parts of the screen. One drop runs down the screen.</summary>
    [Template("Effect/Eff_Ink")]
    static SceneObject Ink()
    {
        var area = StrikeZoneArea.Standard;
        var root = Build(0);
        root.Attach(new SkillEffectRenderer
        {
            Pieces =
            [
                new("ink_splat", new(area.Width * 0.03f, area.Height * -0.04f, 0), 0.92f) { IsPicture = true },
                OnLens("ink_drop", 0.93f, 0.3f, 0.04f, 0.3f) with { RunDistance = 0.3f },
                OnLens("ink_splat", 0.95f, 0.42f, 0.5f, 0.1f) with { Tilt = 35 },
                OnLens("ink_drop", -0.93f, -0.1f, 0.11f, 0.16f) with { Tilt = -14 },
                OnLens("ink_drop", -0.86f, -0.34f, 0.07f, 0.2f) with { Tilt = 10 },
                OnLens("ink_blot", 0.52f, -0.9f, 0.3f, 0.2f) with { Tilt = -70 },
                OnLens("ink_drop", 0.68f, -0.68f, 0.05f, 0.24f) with { Tilt = 40 },
            ],
        });
        return root;

        static SkillEffectProp OnLens(string sprite, float x, float y, float width, float delay) =>
            new(sprite, new(x, y, 0), width, delay) { IsOnScreen = true };
    }

    [Template("Effect/Eff_Chaos")]
    static SceneObject Chaos() => CirclingStars(Eff_Chaos);

    [Template("Effect/Eff_Stun")]
    static SceneObject Stun() => CirclingStars(Eff_Stun);

    /// <summary>Builds stars that circle around the batter's head, and a burst of the effect's own particles.</summary>
    static SceneObject CirclingStars(SkillGraphicEffect effect)
    {
        const int Stars = 5;
        var overCap = new Vector3(0.03f, 0.43f, 0); // position relative to the batter's cap, in metres
        var root = Build(0, Bursting(SkillEffectStyles.Of(effect)));
        root.Attach(new SkillEffectRenderer
        {
            Pieces =
            [
                .. Enumerable.Range(0, Stars).Select(i => new SkillEffectProp("Model/Field/DizzyStar", overCap, 0.19f)
                {
                    OutlineWidth = 0,
                    CircleRadius = 0.5f,
                    StartTurn = i / (float)Stars,
                    TrailLength = 1f / Stars,
                }),
            ],
        });
        return root;
    }

    /// <summary>A storm cloud above the batter. The rain falls behind the batter, so that face and bat stay visible.</summary>
    [Template("Effect/Eff_CurseHomerun")]
    static SceneObject Curse()
    {
        const int Drops = 8;
        var rain = new Vector3(-0.6f, 1.74f, 0.45f);
        var cloud = new Vector3(0.42f, 1.67f, -0.8f); // closer to the camera than the batter's cap, which would hide the cloud
        var root = Build(0, Bursting(SkillEffectStyles.Of(Eff_CurseHomerun)));
        root.Attach(new SkillEffectRenderer
        {
            Pieces =
            [
                new("Model/Field/StormCloud", cloud, 0.46f) { Sway = new(0.02f, 0), OutlineWidth = 3.4f },
                .. Enumerable.Range(0, Drops).Select(i =>
                    new SkillEffectProp("tear_drop", rain + (Vector3.UnitX * i * 0.17f), 0.05f)
                    {
                        Delay = 0.4f + (i * 3 % Drops * 0.069f),
                        IsPicture = true,
                        FallDistance = 0.8f,
                        Tilt = -SkillEffectRenderer.FallAngle,
                    }),
            ],
        });
        return root;
    }

    /// <summary>An umbrella on the batter's cap, which shows that the batter's points are protected.</summary>
    [Template("Effect/Eff_PointShield")]
    static SceneObject Umbrella()
    {
        var root = Build(0, Bursting(SkillEffectStyles.Of(Eff_PointShield)));
        root.Attach(new SkillEffectRenderer
        {
            Pieces = [new("Model/Field/Umbrella", new(0, 0.26f, 0), 0.84f) { IsWorn = true }],
        });
        return root;
    }

    /// <summary>Speech bubbles with boos from the spectators, all around the batter.</summary>
    [Template("Effect/Eff_SbatterDe")]
    static SceneObject Boos() =>
        Build(0, Surrounding(SkillEffectStyles.Of(Eff_SbatterDe)) with { Size = new(0.3f, 0.46f), Spread = 10 });

    [Template("Effect/Eff_PullingHit")]
    static SceneObject StrongHit() =>
        BehindBat(Build(0.9f, Sparks(30, 9, Palette.Tangerine) with { HeadStart = 0.08f }, Ring(1.6f)));

    /// <summary>Creates a picture in front of the strike zone, for skills that hinder the batter.</summary>
    internal static SkillEffectRenderer CreateZonePicture(string picture) => new()
    {
        Pieces = [new(picture, Vector3.Zero, StrikeZoneArea.Standard.Width * 1.16f) { IsPicture = true }],
    };

    /// <summary>Hearts around the pitcher. They are large, because the pitcher is far away.</summary>
    [Template("Effect/Eff_FriendlyPitcher")]
    static SceneObject FriendlyPitcher()
    {
        var appearance = SkillEffectStyles.Of(Eff_FriendlyPitcher);
        return Build(0,
            Bursting(appearance) with { Size = new(0.35f, 0.6f) },
            Rising(appearance) with { Size = new(0.25f, 0.4f), SpawnRate = 3 });
    }

    [Template("Effect/Eff_Sign")]
    static SceneObject Sign() => Build(0).Attach(new SkillBadge()).Owner;

    /// <summary>The default effect of a skill, with a burst of coloured particles.</summary>
    [Template("Effect/{skill}")]
    static SceneObject Skill(string skill)
    {
        var effect = Enum.Parse<SkillGraphicEffect>(skill, ignoreCase: true);
        var appearance = SkillEffectStyles.Of(effect);
        var root = Build(0, Bursting(appearance));
        if (appearance.IsAnnounced && SkillEffectStyles.GetBadge(effect) is { } badge)
        {
            root.AddChild(new SceneObject(badge) { LocalPosition = new Vector3(0.7f, 1.44f, 0) }).Attach(
                new ParticleRenderer { Settings = Popping(badge) });
        }
        return root;
    }

    /// <summary>Particles that fly up when a skill becomes active.</summary>
    static ParticleSettings Bursting(SkillEffectStyle appearance) => new()
    {
        Sprites = [appearance.ParticleSprite],
        MaxParticles = 16,
        Burst = 16,
        Duration = 0.05f,
        Life = new(0.7f, 1.1f),
        Speed = new(1.6f, 3.2f),
        Spread = 24,
        SpawnExtent = new(0.4f, 0.3f, 0.4f),
        Size = new(0.09f, 0.17f),
        EndSize = 0.5f,
        Spin = new(-160, 160),
        Gravity = 1.5f,
        IsShrinking = true,
        Colors = [appearance.Color, appearance.Color, Color.White],
    };

    /// <summary>A badge that is visible for about a second.</summary>
    static ParticleSettings Popping(string sprite) => Flash(sprite, 0.25f) with
    {
        Duration = 0.05f,
        Life = new(1.1f, 1.1f),
        Speed = new(0.08f, 0.08f),
        Spread = 0,
        EndSize = 1.12f,
        FadeOutFraction = 0.25f,
    };

    /// <summary>Particles all around the batter and beside the strike zone, for skills that hinder the batter.</summary>
    static ParticleSettings Surrounding(SkillEffectStyle appearance) => Rising(appearance) with
    {
        MaxParticles = 28,
        SpawnRate = 16,
        Spread = 180,
        SpawnExtent = new(0.55f, 0.9f, 0.6f),
        Size = new(0.12f, 0.24f),
        Spin = Vector2.Zero,
    };

    static ParticleSettings Rising(SkillEffectStyle appearance) => new()
    {
        Sprites = [appearance.ParticleSprite],
        MaxParticles = 20,
        SpawnRate = 6, // few, because the particles stay as long as the skill and must not hide the ball
        Life = new(0.8f, 1.4f),
        Speed = new(0.5f, 1.1f),
        Spread = 15,
        SpawnExtent = new(0.45f, 0.1f, 0.45f),
        Size = new(0.09f, 0.2f),
        EndSize = 0.4f,
        Spin = new(-90, 90),
        IsShrinking = true,
        Colors = [appearance.Color, appearance.Color, Color.White],
    };
}
