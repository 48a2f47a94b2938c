using System.Numerics;
using Engine;

namespace Native;

/// <summary>Meshes that are drawn together: instances of the same rigid mesh, or a single mesh that moves with bones.</summary>
struct MeshBatch
{
    public MeshBuffer Buffer;
    public int FirstInstance;
    public int InstanceCount;

    /// <summary>The position of the mesh in <see cref="MeshSkinner.Vertices"/>, or a negative number for rigid meshes.</summary>
    public int FirstSkinnedVertex;
    public VisibleFacialFeatures Half;
    public MeshShading Shading;
    public bool IsMirrored;
    public bool HasOutline;
    public bool HasShadow;
}

/// <summary>Selects which meshes of a view are drawn.</summary>
enum MeshDrawFilter { All, Static, Moving }

/// <summary>Combines the visible meshes into few draw calls. Its arrays are reused in each frame.</summary>
sealed class MeshBatcher(MeshCache meshes, MeshSkinner skinner)
{
    ulong[] keys = new ulong[256];
    MeshInstance[] instances = new MeshInstance[256];
    MeshBatch[] groups = new MeshBatch[64];
    int instanceCount;
    int groupCount;

    public OpaquePictureBounds CoveredArea { get; private set; }

    public ReadOnlySpan<MeshInstance> Instances => instances.AsSpan(0, instanceCount);

    public ReadOnlySpan<MeshBatch> Batches => groups.AsSpan(0, groupCount);

    public void Sort(View view, in CameraProjection projection, MeshDrawFilter part)
    {
        var draws = view.Meshes;
        if (keys.Length < draws.Length)
        {
            keys = new ulong[draws.Length * 2];
            instances = new MeshInstance[keys.Length];
        }
        instanceCount = groupCount = 0;
        skinner.Clear();
        CoveredArea = OpaquePictureBounds.None;
        var visibleCount = 0;
        for (var i = 0; i < draws.Length; i++)
        {
            if ((part == MeshDrawFilter.All || draws[i].IsUnchanged == (part == MeshDrawFilter.Static))
                && IsSeen(draws[i], projection))
            {
                keys[visibleCount++] = Key(draws[i], i);
            }
        }

        Array.Sort(keys, 0, visibleCount);
        for (var i = 0; i < visibleCount; i++)
        {
            ref readonly var draw = ref draws[(int)(keys[i] & 0xFFFF)];
            Add(draw, projection, i > 0 && keys[i] >> 16 == keys[i - 1] >> 16);
            if (view.Target is not null)
                AddToCovered(draw, projection, view.Light);
        }
    }

    void AddToCovered(in MeshDrawCall draw, in CameraProjection projection, Light light)
    {
        var mesh = draw.Mesh;
        var (low, high) = draw.Pose is null ? (mesh.Centre - mesh.Extent, mesh.Centre + mesh.Extent) : skinner.LastBox;
        if (mesh.Extent == Vector3.Zero)
            CoveredArea = OpaquePictureBounds.All;
        var rim = (draw.Outline + 2) / (ScreenSpace.Height * MathF.Min(1, projection.Aspect));
        CoveredArea = CoveredArea.With(low, high, draw.WorldMatrix * projection.ToClip, rim);
        if (float.IsNaN(draw.ShadowGround))
            return;
        var shadow = Matrix4x4.CreateShadow(light.Direction / light.Direction.Y, new Plane(Vector3.UnitY, -draw.ShadowGround));
        CoveredArea = CoveredArea.With(low, high, draw.WorldMatrix * shadow * projection.ToClip, rim);
    }

    static bool IsSeen(in MeshDrawCall draw, in CameraProjection projection)
    {
        var mesh = draw.Mesh;
        if (mesh.Extent == Vector3.Zero)
            return true;
        var matrix = draw.WorldMatrix;
        var size = MathF.Sqrt(MathF.Max(matrix.M11 * matrix.M11 + matrix.M12 * matrix.M12 + matrix.M13 * matrix.M13,
            matrix.M22 * matrix.M22 + matrix.M21 * matrix.M21 + matrix.M23 * matrix.M23));
        var radius = mesh.Extent.Length() * size;
        if (draw.Pose is not null)
            radius *= 1.6f; // arms and bat extend beyond the resting pose
        if (!float.IsNaN(draw.ShadowGround))
            radius *= 2;
        return projection.CanSee(Vector3.Transform(mesh.Centre, matrix), radius);
    }

    /// <summary>
    /// Returns the key by which a mesh is sorted. Characters and balls come first, because the parts of the ballpark behind them
    /// then needn't be drawn. Instances of the same mesh are next to each other.
    /// </summary>
    ulong Key(in MeshDrawCall draw, int index)
    {
        ulong flags = (draw.WorldMatrix.GetDeterminant() < 0 ? 1u : 0)
            | (draw.Outline > 0 ? 2u : 0) | (float.IsNaN(draw.ShadowGround) ? 0 : 4u);
        return (ulong)draw.Shading << 56 | flags << 48 | (ulong)(uint)meshes.Find(draw.Mesh).Id << 16 | (ushort)index;
    }

    void Add(in MeshDrawCall draw, in CameraProjection projection, bool isSameAsLast)
    {
        instances[instanceCount] = new MeshInstance(draw);
        if (isSameAsLast && draw.Pose is null)
        {
            groups[groupCount - 1].InstanceCount++;
            instanceCount++;
            return;
        }
        if (groupCount == groups.Length)
            Array.Resize(ref groups, groupCount * 2);
        ref var group = ref groups[groupCount++];
        group = new MeshBatch
        {
            Buffer = meshes.Find(draw.Mesh),
            FirstInstance = instanceCount++,
            InstanceCount = 1,
            FirstSkinnedVertex = draw.Pose is null ? -1 : skinner.Add(draw.Mesh, draw.Pose),
            Shading = draw.Shading,
            IsMirrored = draw.WorldMatrix.GetDeterminant() < 0,
            HasOutline = draw.Outline > 0,
            HasShadow = !float.IsNaN(draw.ShadowGround),
        };
        if (draw.Pose is not null && draw.Mesh.IsFace && Matrix4x4.Invert(draw.WorldMatrix, out var toFigure))
        {
            group.Half = FarEyeCulling.GetVisibleHalf(
                draw.Mesh, skinner.Last, Vector3.Transform(projection.Viewpoint, toFigure));
        }
    }
}
