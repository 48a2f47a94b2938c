using System.Numerics;

namespace Engine;

public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;
    public float Age;
    public float Life;
    public float Size;
    public float Angle;
    public float Spin;
    public byte Sprite;
    public Color Color;
}

/// <summary>The particles of an effect, which its owner draws in the world or on a screen.</summary>
public sealed class ParticleSystem(ParticleSettings settings, Random random)
{
    /// <summary>Smallest height at which a fluttering particle is drawn, as a fraction of its full height.</summary>
    const float MinFlutterHeight = 0.14f;

    /// <summary>Rotation around the main direction from one particle to the next, as a fraction of a full turn.</summary>
    const float TurnStep = 0.7548777f;

    /// <summary>
    /// How much the angle between the path and the main direction changes from one particle to the next. 1 is the whole range of
    /// angles. Together with <see cref="TurnStep"/>, this distributes the particles evenly.
    /// </summary>
    const float SpreadStep = 0.5698403f;

    readonly Particle[] particles = new Particle[settings.MaxParticles];
    float turn, spread;
    SpriteImage?[]? sprites;
    float pending;
    float emittingTime;
    bool isEmitting;

    public int Count { get; private set; }
    public bool IsOver => !isEmitting && Count == 0;

    /// <summary>Scale of the whole effect, including its sizes, speeds and distances.</summary>
    public float Scale { get; set; } = 1;
    public Color Tint { get; set; } = Color.White;

    /// <summary>The point to which all particles are pulled, or null.</summary>
    public ParticleAttractor? Attractor { get; set; }

    public void Start(Vector3 at)
    {
        (isEmitting, emittingTime, pending) = (true, 0, 0);
        (turn, spread) = (random.NextSingle(), random.NextSingle());
        Emit(settings.Burst, at);
        if (settings.SpawnRate <= 0)
            isEmitting = false;
    }

    public void Stop() => isEmitting = false;

    public void Clear()
    {
        isEmitting = false;
        Count = 0;
    }

    public void Emit(int count, Vector3 at)
    {
        for (; count > 0 && Count < particles.Length; count--)
            particles[Count++] = CreateParticle(at);
    }

    /// <summary>Changes the scale. Visible particles are scaled around the centre of the screen.</summary>
    public void Rescale(float scale)
    {
        if (scale == Scale)
            return;
        var change = scale / Scale;
        Scale = scale;
        foreach (ref var particle in particles.AsSpan(0, Count))
        {
            particle.Position *= change;
            particle.Velocity *= change;
            particle.Size *= change;
        }
        // Only move the target of a running effect. The target of a new effect has been set for the current window size.
        if (Attractor is not null && !IsOver)
            Attractor.Target *= change;
    }

    public void Update(float seconds, Vector3 at)
    {
        if (isEmitting)
        {
            emittingTime += seconds;
            pending += settings.SpawnRate * seconds;
            Emit((int)pending, at);
            pending -= (int)pending;
            if (settings.Duration > 0 && emittingTime >= settings.Duration)
                isEmitting = false;
        }
        var keep = MathF.Max(0, 1 - settings.Drag * seconds);
        for (var i = 0; i < Count; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life || Attractor?.Pull(ref particle, Scale, seconds) == true)
            {
                particles[i--] = particles[--Count];
                continue;
            }
            particle.Velocity.Y -= settings.Gravity * Scale * seconds;
            particle.Velocity *= keep;
            particle.Position += particle.Velocity * seconds;
            particle.Angle += particle.Spin * seconds;
        }
    }

    /// <summary>Adds a quad for each particle, aligned with the given right and up vectors.</summary>
    public void Draw(QuadBatch quads, Vector3 right, Vector3 up, Vector4? clip = null)
    {
        sprites ??= Array.ConvertAll(settings.Sprites, name => App.Current.Assets.FindSprite(name));
        for (var sprite = 0; sprite < sprites.Length; sprite++)
        {
            if (sprites[sprite] is not { } image)
                continue;
            quads.Use(image.Picture, adds: settings.IsAdditive, clip: clip);
            for (var i = 0; i < Count; i++)
            {
                if (particles[i].Sprite == sprite)
                    DrawOne(quads, particles[i], image, right, up);
            }
        }
    }

    void DrawOne(QuadBatch quads, in Particle particle, SpriteImage image, Vector3 right, Vector3 up)
    {
        var age = particle.Age / particle.Life;
        var left = Math.Clamp((1 - age) / MathF.Max(0.01f, settings.FadeOutFraction), 0, 1);
        var size = particle.Size * float.Lerp(1, settings.EndSize, age) * (settings.IsShrinking ? left : 1);
        var place = settings.IsBottomAnchored ? particle.Position + (Vector3.UnitY * (size / 2)) : particle.Position;
        if (particle.Angle != 0)
        {
            var (sin, cos) = MathF.SinCos(particle.Angle);
            (right, up) = (right * cos + up * sin, up * cos - right * sin);
        }
        var (across, upward) = (right * size, up * size);
        if (settings.Flutter > 0)
        {
            var turn = (particle.Age + particle.Life) * settings.Flutter * MathF.Tau;
            upward *= float.Lerp(MinFlutterHeight, 1, MathF.Abs(MathF.Cos(turn)));
        }

        if (settings.Stretch > 0)
            upward += particle.Velocity * settings.Stretch * 2;
        var color = settings.IsShrinking ? particle.Color : particle.Color.Fade(left);
        quads.Add(place - (across + upward) / 2, across, upward, image.Uv, color * Tint);
    }

    Particle CreateParticle(Vector3 at)
    {
        var place = at + new Vector3(Random(-1, 1), Random(-1, 1), Random(-1, 1)) * settings.SpawnExtent * Scale;
        var velocity = NextDirection() * Random(settings.Speed.X, settings.Speed.Y) * Scale;
        return new()
        {
            Position = place + velocity * settings.HeadStart,
            Velocity = velocity,
            Life = Random(settings.Life.X, settings.Life.Y),
            Size = Random(settings.Size.X, settings.Size.Y) * Scale,
            Angle = settings.Spin == Vector2.Zero ? 0 : Random(0, MathF.Tau),
            Spin = Random(settings.Spin.X, settings.Spin.Y) * AngleMath.ToRadians,
            Sprite = (byte)random.Next(settings.Sprites.Length),
            Color = settings.Colors[random.Next(settings.Colors.Length)],
        };
    }

    Vector3 NextDirection()
    {
        (turn, spread) = ((turn + TurnStep) % 1, (spread + SpreadStep) % 1);
        var around = turn * MathF.Tau;
        var height = float.Lerp(1, MathF.Cos(settings.Spread * AngleMath.ToRadians), spread);
        var width = MathF.Sqrt(MathF.Max(0, 1 - height * height));
        var direction = Vector3.Normalize(settings.Direction);
        var side = Vector3.Normalize(Vector3.Cross(direction, MathF.Abs(direction.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        return direction * height + (side * MathF.Cos(around) + Vector3.Cross(direction, side) * MathF.Sin(around)) * width;
    }

    float Random(float least, float most) => least + (most - least) * random.NextSingle();
}

/// <summary>A point that attracts particles. Each particle disappears when it reaches the point.</summary>
public sealed class ParticleAttractor
{
    public Vector3 Target { get; set; }

    /// <summary>Acceleration of the particles, in units per second squared.</summary>
    public float Strength { get; set; } = 30;

    /// <summary>Time in seconds before a new particle starts to move towards the target.</summary>
    public float Delay { get; set; }

    /// <summary>Called once, when the first particle reaches the target.</summary>
    public Action? FirstArrived { get; set; }

    internal bool Pull(ref Particle particle, float scale, float seconds)
    {
        if (particle.Age < Delay)
            return false;
        var toTarget = Target - particle.Position;
        var speed = (particle.Age - Delay) * Strength * scale;
        if (toTarget.Length() <= speed * seconds + 1e-4f)
        {
            FirstArrived?.Invoke();
            FirstArrived = null;
            return true;
        }
        particle.Velocity = Vector3.Normalize(toTarget) * speed;
        return false;
    }
}
