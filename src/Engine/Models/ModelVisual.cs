using System.Numerics;

namespace Engine;

/// <summary>
/// Draws a model. If the model has bones, they are moved by the animator on the same object, and can carry other objects.
/// </summary>
public sealed class ModelVisual : Visual, IAnimated
{
    readonly List<(SceneObject Thing, int Bone, Matrix4x4 Offset)> carried = [];
    Model model = null!;
    BoneTransform[] pose = [];
    BoneTransform[] blended = [];
    int beginnings;
    bool wasBetween, comesFromBetween;
    Matrix4x4[] places = [];
    Matrix4x4[] skinning = [];
    Animator? animator;
    LookAtConstraint? gaze;

    public required Model Model
    {
        get => model;
        set
        {
            model = value;
            var count = model.Skeleton?.Count ?? 0;
            pose = new BoneTransform[count];
            blended = new BoneTransform[count];
            places = new Matrix4x4[count];
            skinning = new Matrix4x4[count];
            Array.Fill(pose, BoneTransform.Rest);
            WorkOut();
        }
    }

    /// <summary>Offset of the skeleton from the position of the object.</summary>
    public Vector3 SkeletonOffset { get; set; }

    public Shading Shading { get; set; }
    public float Outline { get; set; } = 3;
    public float ShadowGround { get; set; } = float.NaN;

    /// <summary>Attaches an object to a bone, so that it moves with the bone.</summary>
    public void AttachToBone(SceneObject thing, string bone, Vector3 position = default, Quaternion? rotation = null)
    {
        var index = model.Skeleton?.Find(bone) ?? -1;
        if (index < 0)
            throw new ArgumentException($"{model.Name} has no bone \"{bone}\".");
        if (thing.Parent != Owner)
            thing.SetParent(Owner, keepWorldPlace: false);
        var offset = Matrix4x4.CreateFromQuaternion(rotation ?? Quaternion.Identity) * Matrix4x4.CreateTranslation(position);
        carried.Add((thing, index, offset));
        Follow();
    }

    /// <summary>Returns the matrix of a bone in the model's space.</summary>
    public Matrix4x4 GetBoneMatrix(string bone)
    {
        var index = model.Skeleton?.Find(bone) ?? -1;
        return index < 0 ? Matrix4x4.Identity : places[index];
    }

    /// <summary>
    /// Turns a bone to face a target, in addition to its animation. If the target is null, the bone isn't turned any more.
    /// </summary>
    public void TurnBoneTo(SceneObject? target, string bone = "") =>
        gaze = target is null ? null : new(Owner, target, model.Skeleton?.Find(bone) ?? -1);

    public void Animate(float seconds)
    {
        animator ??= Owner.Get<Animator>();
        if (model.Skeleton is null || animator?.Current?.Clip is not { } clip || clip.Frames.Length % pose.Length != 0)
            return;
        if (beginnings != animator.StartCount)
        {
            (beginnings, comesFromBetween) = (animator.StartCount, wasBetween);
            pose.CopyTo(blended, 0); // after an interrupted blend, the next one starts from the pose that had been reached
        }
        clip.Sample(Wrap(clip, animator.Time), pose);
        wasBetween = animator.FadeShare < 1 && animator.Previous?.Clip is not null;
        if (wasBetween)
        {
            if (!comesFromBetween)
                animator.Previous!.Clip!.Sample(Wrap(animator.Previous.Clip, animator.PreviousTime), blended);
            var share = Ease.SineInOut(animator.FadeShare);
            for (var i = 0; i < pose.Length; i++)
                pose[i] = BoneTransform.Blend(blended[i], pose[i], share);
        }
        WorkOut();
        Follow();
    }

    protected internal override void DrawInto(View view, Camera camera)
    {
        foreach (var mesh in model.Meshes)
        {
            ref var draw = ref view.AddMesh();
            draw = new MeshDraw
            {
                Mesh = mesh,
                WorldMatrix = Owner.WorldMatrix,
                Pose = mesh.Bones is null ? null : skinning,
                Shading = Shading,
                Outline = mesh.IsDecal ? 0 : Outline,
                ShadowGround = mesh.IsDecal ? float.NaN : ShadowGround,
            };
        }
    }

    static float Wrap(PoseClip clip, double time) => (float)(clip.Loops && clip.Length > 0 ? time % clip.Length : time);

    void WorkOut()
    {
        if (model.Skeleton is not { } skeleton)
            return;
        for (var i = 0; i < pose.Length; i++)
        {
            ref readonly var rest = ref skeleton.Rest[i];
            ref readonly var moved = ref pose[i];
            var own = Angles.CreateMatrix(
                rest.Position + moved.Position, rest.Rotation * moved.Rotation, rest.Scale * moved.Scale);
            places[i] = own
                * (skeleton.Parents[i] < 0 ? Matrix4x4.CreateTranslation(SkeletonOffset) : places[skeleton.Parents[i]]);
            if (i == gaze?.Bone)
                places[i] = gaze.Turned(places[i]);
            skinning[i] = skeleton.InverseRest[i] * places[i];
        }
    }

    void Follow()
    {
        foreach (var (thing, bone, offset) in carried)
        {
            var place = offset * places[bone];
            if (!Matrix4x4.Decompose(place, out var scale, out var rotation, out var position))
                continue;
            thing.LocalPosition = position;
            thing.LocalRotation = rotation;
            thing.LocalScale = scale;
        }
    }
}
