using System.Numerics;

namespace Engine;

/// <summary>
/// Shows the world from where its object stands, looking along the object's z axis. While off it shows nothing.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>Degrees from top to bottom, in a picture that is at least as wide as <see cref="LeastAspect"/> asks.</summary>
    public float FieldOfView { get; set; } = 28;

    /// <summary>A picture of a narrower shape still shows the whole width of this one, and more above and below.</summary>
    public float LeastAspect { get; set; }

    /// <summary>Degrees from top to bottom of what is really seen.</summary>
    public float SeenAngle => LeastAspect <= Aspect
        ? FieldOfView
        : 2 * Angles.ToDegrees * MathF.Atan(MathF.Tan(FieldOfView * Angles.ToRadians / 2) * LeastAspect / Aspect);

    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 600;

    /// <summary>Height in world units of a view without perspective; 0 sees in perspective.</summary>
    public float ParallelHeight { get; set; }

    /// <summary>Bit n shows layer n.</summary>
    public uint LayerMask { get; set; } = uint.MaxValue;

    public Picture? Target { get; set; }

    /// <summary>A small window beside the play: where the processor draws, it is redrawn in every other frame only.</summary>
    public bool IsAside { get; set; }

    internal bool WasPainted { get; set; }
    public Backdrop? Backdrop { get; set; }
    public Light Light { get; set; } = Light.Day;
    public View View { get; } = new();

    public void ShowLayer(int layer, bool shown) =>
        LayerMask = shown ? LayerMask | (1u << layer) : LayerMask & ~(1u << layer);

    public bool Sees(int layer) => (LayerMask & (1u << layer)) != 0;

    /// <summary>Width by height of the picture it draws into.</summary>
    public float Aspect
    {
        get
        {
            var size = Target?.Size ?? App.Screen.Size;
            return size.X / MathF.Max(1, size.Y);
        }
    }

    /// <summary>
    /// Where a point of the world appears: x and y as shares of the picture from its lower left, z the distance ahead.
    /// </summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var local = Vector3.Transform(world - Owner.Position, Quaternion.Inverse(Owner.Rotation));
        var height = HeightAt(local.Z);
        if (height == 0)
            return new Vector3(0.5f, 0.5f, local.Z);
        return new Vector3(0.5f + local.X / (height * Aspect), 0.5f + local.Y / height, local.Z);
    }

    /// <summary>How much of the world fits into the picture from top to bottom, so far ahead.</summary>
    public float HeightAt(float distance) => HeightAt(distance, SeenAngle);

    /// <summary>The same from side to side.</summary>
    public float WidthAt(float distance) => HeightAt(distance) * Aspect;

    /// <summary>
    /// The height of the picture's middle, which windows of every shape show. What takes a share of the picture goes by it: the
    /// world is no larger in an upright window, either.
    /// </summary>
    public float MiddleHeightAt(float distance) => HeightAt(distance, FieldOfView);

    float HeightAt(float distance, float angle) =>
        ParallelHeight > 0 ? ParallelHeight : 2 * MathF.Tan(angle * Angles.ToRadians / 2) * distance;

    protected override void OnShown() => App.Cameras.Add(this);
    protected override void OnHidden() => App.Cameras.Remove(this);
}

/// <summary>The cameras that are shown, in the order in which they came: so they are drawn.</summary>
public sealed class CameraSet
{
    readonly List<Camera> cameras = [];

    public ReadList<Camera> All => new(cameras);

    /// <summary>The one that shows the world in the window.</summary>
    public Camera? Main
    {
        get
        {
            foreach (var camera in cameras)
            {
                if (camera.Target is null)
                    return camera;
            }

            return null;
        }
    }

    internal void Add(Camera camera) => cameras.Add(camera);
    internal void Remove(Camera camera) => cameras.Remove(camera);
}
