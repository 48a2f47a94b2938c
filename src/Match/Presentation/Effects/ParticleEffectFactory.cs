/*
 * Supplies particle settings for common looks and assembles them into a scene object. The settings
 * methods only return data; callers adjust it using "with" and pass it to Build, which gives each
 * part its own child and renderer. BehindBat and Move then shift the finished children. The count
 * given to a burst also sets its particle limit, so callers that override one usually need to
 * override the other.
 */
using System.Numerics;
using Engine;

/// <summary>The building blocks of effects, such as flashes, sparks, stars and smoke.</summary>
static class ParticleEffectFactory
{
    /// <summary>
    /// Children are added in the order of the parts, and callers find them by index. Without parts,
    /// only the root with its VFXObject is returned, ready for other visuals to be attached.
    /// </summary>
    public static SceneObject Build(float playTime, params ReadOnlySpan<ParticleSettings> parts)
    {
        var root = new SceneObject("Effect");
        root.Attach(new VFXObject { PlayTime = playTime });
        // The child is named after the part's first sprite, so settings with an empty sprite list
        // fail here.
        foreach (var part in parts)
            root.AddChild(new SceneObject(part.Sprites[0])).Attach(new ParticleRenderer { Settings = part });
        return root;
    }

    /// <summary>Moves an effect behind the bat, as seen by the camera at the plate.</summary>
    public static SceneObject BehindBat(SceneObject root) => Move(new Vector3(0, 0, 0.45f), root);

    /// <summary>
    /// Replaces each child's local position instead of adding to it, so offsets set earlier are
    /// lost. The root itself stays put, which leaves its position to whoever places the effect.
    /// </summary>
    public static SceneObject Move(Vector3 place, SceneObject root)
    {
        foreach (var part in root.Children)
            part.LocalPosition = place;
        return root;
    }

    /// <summary>
    /// At least one sprite is needed, since Build reads the first one.
    /// </summary>
    public static ParticleSettings Treasure(params string[] sprites) => new()
    {
        Sprites = sprites,
        MaxParticles = 18,
        Burst = 18,
        Life = new(0.9f, 1.5f),
        Speed = new(5, 13),
        Spread = 45,
        Size = new(0.7f, 1.2f),
        Spin = new(-200, 200),
        Gravity = 16,
        Drag = 0.6f,
        FadeOutFraction = 0.2f,
    };

    /// <summary>
    /// One motionless particle. Minimum and maximum are equal for life and size, so every flash of
    /// a given size looks alike.
    /// </summary>
    public static ParticleSettings Flash(string sprite, float size) => new()
    {
        Sprites = [sprite],
        MaxParticles = 1,
        Burst = 1,
        Life = new(0.22f, 0.22f),
        Speed = Vector2.Zero,
        Size = new(size, size),
        EndSize = 1.35f,
        FadeOutFraction = 0.5f,
        IsShrinking = true,
    };

    /// <summary>A longer flash for distant hits, which players need more time to notice.</summary>
    public static ParticleSettings FarFlash(string sprite, float size) => Flash(sprite, size) with { Life = new(0.4f, 0.4f) };

    /// <summary>
    /// The size given is roughly the final one: it starts at 0.3 of that and grows 3.3 times. For
    /// example, 16 starts at 4.8 and ends at 15.84.
    /// </summary>
    public static ParticleSettings Ring(float size) => new()
    {
        Sprites = ["ring"],
        MaxParticles = 1,
        Burst = 1,
        Life = new(0.35f, 0.35f),
        Speed = Vector2.Zero,
        Size = new(size * 0.3f, size * 0.3f),
        EndSize = 3.3f,
        FadeOutFraction = 0.8f,
    };

    /// <summary>
    /// The speed is the maximum, and the slowest sparks have 40% of it: 20 gives 8 to 20. Sizes are
    /// fixed for hits seen up close, so distant effects must replace them.
    /// </summary>
    public static ParticleSettings Sparks(int count, float speed, Color color) => new()
    {
        Sprites = ["spark"],
        MaxParticles = count,
        Burst = count,
        Life = new(0.25f, 0.55f),
        Speed = new(speed * 0.4f, speed),
        HeadStart = 0.05f,
        Size = new(0.05f, 0.13f),
        EndSize = 0.2f,
        Gravity = 5,
        Drag = 2,
        Stretch = 0.02f,
        Colors = [color, Color.White],
    };

    /// <summary>
    /// The sprites carry the colours, so no tint is set. Speeds range from half the given value up
    /// to all of it.
    /// </summary>
    public static ParticleSettings Stars(int count, float speed) => new()
    {
        Sprites = ["star_sun", "star_coral", "star_mint", "star_sky"],
        MaxParticles = count,
        Burst = count,
        Life = new(0.4f, 0.8f),
        Speed = new(speed * 0.5f, speed),
        HeadStart = 0.08f,
        Size = new(0.1f, 0.2f),
        Spin = new(-300, 300),
        Gravity = 6,
        Drag = 1.5f,
        IsShrinking = true,
    };

    /// <summary>Stars that start outside of the flash at the bat, so that the ball and the bat stay visible.</summary>
    public static ParticleSettings OuterStars(int count, float minSize, float maxSize) => Stars(count, 3.2f) with
    {
        Speed = new(2.6f, 3.4f),
        Size = new(minSize, maxSize),
        HeadStart = 0.17f,
    };

    /// <summary>Makes particles fly from the plate towards the field, so that they don't cover the bat.</summary>
    public static ParticleSettings AwayFromPlate(ParticleSettings settings) =>
        settings with { Direction = Vector3.UnitZ, Spread = 85 };

    /// <summary>
    /// The limit is at least 40 even for a count of 0, so that callers can use a spawn rate instead
    /// of a burst. Those who want just a few clouds must lower MaxParticles themselves.
    /// </summary>
    public static ParticleSettings Smoke(int count, float spread, float size) => new()
    {
        Sprites = ["smoke1", "smoke2", "smoke3"],
        MaxParticles = Math.Max(count, 40),
        Burst = count,
        Life = new(0.5f, 0.9f),
        Speed = new(spread * 0.3f, spread),
        Spread = 80,
        Size = new(size * 0.4f, size),
        EndSize = 1.7f,
        Spin = new(-60, 60),
        Drag = 2.5f,
        FadeOutFraction = 0.7f,
        IsShrinking = true,
    };

    /// <summary>
    /// The slowest pieces get 35% of the speed, so 22 gives 7.7 to 22, and the burst spreads out in
    /// depth.
    /// </summary>
    public static ParticleSettings Confetti(int count, float speed) => new()
    {
        Sprites = ["confetti_coral", "confetti_sun", "confetti_mint", "confetti_sky", "confetti_tangerine", "confetti_violet"],
        MaxParticles = count,
        Burst = count,
        Life = new(1.2f, 2.1f),
        Speed = new(speed * 0.35f, speed),
        Flutter = 1.1f,
        Spread = 70,
        Size = new(0.25f, 0.6f),
        Spin = new(-500, 500),
        Gravity = 6,
        Drag = 1.6f,
        FadeOutFraction = 0.2f,
    };

    /// <summary>
    /// Has a spawn rate but no burst, so particles appear one after another along the path. At 70
    /// per second and a life of at most 0.4, about 28 exist at once, well below the limit of 60.
    /// </summary>
    public static ParticleSettings Trailing(string sprite, Color color) => new()
    {
        Sprites = [sprite],
        MaxParticles = 60,
        SpawnRate = 70,
        Life = new(0.2f, 0.4f),
        Speed = new(0, 0.4f),
        Size = new(0.12f, 0.3f),
        EndSize = 0.1f,
        Colors = [color, Color.White],
        IsAdditive = true,
    };
}
