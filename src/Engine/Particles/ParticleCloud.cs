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

/// <summary>The living particles of one effect and how they move; drawn in the world or on a screen by its owner.</summary>
public sealed class ParticleCloud(ParticleSettings settings, Random random)
{
    /// <summary>Paper that is seen from its edge.</summary>
    const float Thinnest = 0.14f;

    /// <summary>
    /// Turns about the direction, and shares of the way down to the widest spread, from one particle to the next: however few
    /// there are, they go evenly to all sides and never in a heap.
    /// </summary>
    const float NextTurn = 0.7548777f, NextSpread = 0.5698403f;

    readonly Particle[] particles = new Particle[settings.Most];
    float turn, spread;
    SpriteImage?[]? sprites;
    float owed;
    float running;
    bool isGiving;

    public int Count { get; private set; }
    public bool IsOver => !isGiving && Count == 0;

    /// <summary>Makes everything larger or smaller: sizes, speeds and room.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Goes over the particles' own colours.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Pulls all particles towards a point instead of letting them fall.</summary>
    public Magnet? Magnet { get; set; }

    public void Start(Vector3 at)
    {
        (isGiving, running, owed) = (true, 0, 0);
        (turn, spread) = (random.NextSingle(), random.NextSingle());
        Emit(settings.Burst, at);
        if (settings.PerSecond <= 0)
            isGiving = false;
    }

    public void Stop() => isGiving = false;

    public void Clear()
    {
        isGiving = false;
        Count = 0;
    }

    public void Emit(int count, Vector3 at)
    {
        for (; count > 0 && Count < particles.Length; count--)
            particles[Count++] = Make(at);
    }

    /// <summary>Brings along what flies already, about the middle of the screen.</summary>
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
        if (Magnet is not null && !IsOver) // else its place was told in the present window
            Magnet.Target *= change;
    }

    public void Update(float seconds, Vector3 at)
    {
        if (isGiving)
        {
            running += seconds;
            owed += settings.PerSecond * seconds;
            Emit((int)owed, at);
            owed -= (int)owed;
            if (settings.Duration > 0 && running >= settings.Duration)
                isGiving = false;
        }
        var keep = MathF.Max(0, 1 - settings.Drag * seconds);
        for (var i = 0; i < Count; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life || Magnet?.Pull(ref particle, Scale, seconds) == true)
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

    /// <summary>Adds the particles as quads that face along the given right and up.</summary>
    public void Draw(QuadBatch quads, Vector3 right, Vector3 up, Vector4? clip = null)
    {
        sprites ??= Array.ConvertAll(settings.Sprites, name => App.Current.Assets.FindSprite(name));
        for (var sprite = 0; sprite < sprites.Length; sprite++)
        {
            if (sprites[sprite] is not { } image)
                continue;
            quads.Use(image.Picture, adds: settings.Adds, clip: clip);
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
        var left = Math.Clamp((1 - age) / MathF.Max(0.01f, settings.FadeShare), 0, 1);
        var size = particle.Size * float.Lerp(1, settings.EndSize, age) * (settings.Shrinks ? left : 1);
        var place = settings.Stands ? particle.Position + (Vector3.UnitY * (size / 2)) : particle.Position;
        if (particle.Angle != 0)
        {
            var (sin, cos) = MathF.SinCos(particle.Angle);
            (right, up) = (right * cos + up * sin, up * cos - right * sin);
        }
        var (along, over) = (right * size, up * size);
        if (settings.Flutter > 0)
        {
            var turn = (particle.Age + particle.Life) * settings.Flutter * MathF.Tau;
            over *= float.Lerp(Thinnest, 1, MathF.Abs(MathF.Cos(turn)));
        }

        if (settings.Stretch > 0)
            over += particle.Velocity * settings.Stretch * 2;
        var color = settings.Shrinks ? particle.Color : particle.Color.Fade(left);
        quads.Add(place - (along + over) / 2, along, over, image.Uv, color * Tint);
    }

    Particle Make(Vector3 at)
    {
        var place = at + new Vector3(Between(-1, 1), Between(-1, 1), Between(-1, 1)) * settings.Room * Scale;
        var velocity = Aim() * Between(settings.Speed.X, settings.Speed.Y) * Scale;
        return new()
        {
            Position = place + velocity * settings.Lead,
            Velocity = velocity,
            Life = Between(settings.Life.X, settings.Life.Y),
            Size = Between(settings.Size.X, settings.Size.Y) * Scale,
            Angle = settings.Spin == Vector2.Zero ? 0 : Between(0, MathF.Tau),
            Spin = Between(settings.Spin.X, settings.Spin.Y) * Angles.ToRadians,
            Sprite = (byte)random.Next(settings.Sprites.Length),
            Color = settings.Colors[random.Next(settings.Colors.Length)],
        };
    }

    Vector3 Aim()
    {
        (turn, spread) = ((turn + NextTurn) % 1, (spread + NextSpread) % 1);
        var around = turn * MathF.Tau;
        var height = float.Lerp(1, MathF.Cos(settings.Spread * Angles.ToRadians), spread);
        var width = MathF.Sqrt(MathF.Max(0, 1 - height * height));
        var direction = Vector3.Normalize(settings.Direction);
        var side = Vector3.Normalize(Vector3.Cross(direction, MathF.Abs(direction.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        return direction * height + (side * MathF.Cos(around) + Vector3.Cross(direction, side) * MathF.Sin(around)) * width;
    }

    float Between(float least, float most) => least + (most - least) * random.NextSingle();
}

/// <summary>Pulls particles to a point; each is gone when it arrives.</summary>
public sealed class Magnet
{
    public Vector3 Target { get; set; }

    /// <summary>Units per second that the pull adds each second.</summary>
    public float Strength { get; set; } = 30;

    /// <summary>Seconds that particles fly free first.</summary>
    public float Delay { get; set; }

    /// <summary>Called once, when the first one arrives.</summary>
    public Action? FirstArrived { get; set; }

    internal bool Pull(ref Particle particle, float scale, float seconds)
    {
        if (particle.Age < Delay)
            return false;
        var way = Target - particle.Position;
        var speed = (particle.Age - Delay) * Strength * scale;
        if (way.Length() <= speed * seconds + 1e-4f)
        {
            FirstArrived?.Invoke();
            FirstArrived = null;
            return true;
        }
        particle.Velocity = Vector3.Normalize(way) * speed;
        return false;
    }
}
