using System.Numerics;

namespace Engine;

/// <summary>A camera that looks along the z axis of its object. It draws nothing while it is disabled.</summary>
public sealed class Camera : Component
{
    /// <summary>The vertical field of view in degrees. Narrow pictures use a larger one, see <see cref="MinAspect"/>.</summary>
    public float FieldOfView { get; set; } = 28;

    /// <summary>Below this aspect ratio (width / height), the field of view grows, so that the sides stay visible.</summary>
    public float MinAspect { get; set; }

    /// <summary>The vertical field of view in degrees that is used for the current aspect ratio.</summary>
    public float ActualFieldOfView => MinAspect <= Aspect
        ? FieldOfView
        : 2 * AngleMath.ToDegrees * MathF.Atan(MathF.Tan(FieldOfView * AngleMath.ToRadians / 2) * MinAspect / Aspect);

    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 600;

    /// <summary>The height of the visible area in world units for an orthographic view, or 0 for a perspective view.</summary>
    public float OrthographicHeight { get; set; }

    /// <summary>The layers that the camera shows. Bit n stands for layer n.</summary>
    public uint LayerMask { get; set; } = uint.MaxValue;

    public Picture? Target { get; set; }

    /// <summary>Whether a camera with a <see cref="Target"/> skips every other frame if there is no graphics card.</summary>
    public bool IsSecondary { get; set; }

    internal bool WasPainted { get; set; }
    public SkyGradient? SkyGradient { get; set; }
    public Light Light { get; set; } = Light.Day;
    public View View { get; } = new();

    public void ShowLayer(int layer, bool shown) =>
        LayerMask = shown ? LayerMask | (1u << layer) : LayerMask & ~(1u << layer);

    public bool CanSee(int layer) => (LayerMask & (1u << layer)) != 0;

    /// <summary>The aspect ratio (width / height) of the picture that the camera draws.</summary>
    public float Aspect
    {
        get
        {
            var size = Target?.Size ?? App.Screen.Size;
            return size.X / MathF.Max(1, size.Y);
        }
    }

    /// <summary>
    /// Converts a point in the world to a position in the picture. X and y go from 0 at the lower left to 1 at the upper right,
    /// and z is the distance in front of the camera.
    /// </summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var local = Vector3.Transform(world - Owner.Position, Quaternion.Inverse(Owner.Rotation));
        var height = GetHeightAt(local.Z);
        if (height == 0)
            return new Vector3(0.5f, 0.5f, local.Z);
        return new Vector3(0.5f + local.X / (height * Aspect), 0.5f + local.Y / height, local.Z);
    }

    /// <summary>Returns the height of the visible area at a distance from the camera, in world units.</summary>
    public float GetHeightAt(float distance) => GetHeightAt(distance, ActualFieldOfView);

    public float GetWidthAt(float distance) => GetHeightAt(distance) * Aspect;

    /// <summary>
    /// Returns the height, in world units, that <see cref="FieldOfView"/> covers at the given distance. If the picture is
    /// narrower than <see cref="MinAspect"/>, more than this height is visible.
    /// </summary>
    public float GetMiddleHeightAt(float distance) => GetHeightAt(distance, FieldOfView);

    float GetHeightAt(float distance, float angle) =>
        OrthographicHeight > 0 ? OrthographicHeight : 2 * MathF.Tan(angle * AngleMath.ToRadians / 2) * distance;

    protected override void OnShown() => App.Cameras.Add(this);
    protected override void OnHidden() => App.Cameras.Remove(this);
}

/// <summary>All cameras in the scene, except those of hidden objects. They are in the order in which they were shown.</summary>
public sealed class CameraSet
{
    readonly List<Camera> cameras = [];

    public ReadOnlyListView<Camera> All => new(cameras);

    /// <summary>The first camera that draws to the window instead of a picture, or null.</summary>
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
