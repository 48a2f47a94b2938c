using System.Numerics;

namespace Engine;

/// <summary>Draws a model. The animator on the same object moves its bones. Other objects can be attached to the bones.</summary>
public sealed class ModelRenderer : Visual, IAnimatedComponent
{
    readonly List<(SceneObject Object, int Bone, Matrix4x4 Offset)> attachments = [];
    Model model = null!;
    BoneTransform[] pose = [];
    BoneTransform[] previousPose = [];
    int lastStartCount;
    bool wasBlending, startsFromBlend;
    Matrix4x4[] boneMatrices = [];
    Matrix4x4[] skinning = [];
    Animator? animator;
    LookAtConstraint? lookAt;

    public required Model Model
    {
        get => model;
        set
        {
            model = value;
            var count = model.Skeleton?.Count ?? 0;
            pose = new BoneTransform[count];
            previousPose = new BoneTransform[count];
            boneMatrices = new Matrix4x4[count];
            skinning = new Matrix4x4[count];
            Array.Fill(pose, BoneTransform.Rest);
            UpdateBones();
        }
    }

    /// <summary>Offset of the skeleton from the position of the object.</summary>
    public Vector3 SkeletonOffset { get; set; }

    public MeshShading Shading { get; set; }
    public float Outline { get; set; } = 3;
    public float ShadowGround { get; set; } = float.NaN;

    public void AttachToBone(SceneObject sceneObject, string bone, Vector3 position = default, Quaternion? rotation = null)
    {
        var index = model.Skeleton?.Find(bone) ?? -1;
        if (index < 0)
            throw new ArgumentException($"{model.Name} has no bone \"{bone}\".");
        if (sceneObject.Parent != Owner)
            sceneObject.SetParent(Owner, keepWorldPlace: false);
        var offset = Matrix4x4.CreateFromQuaternion(rotation ?? Quaternion.Identity) * Matrix4x4.CreateTranslation(position);
        attachments.Add((sceneObject, index, offset));
        MoveAttachments();
    }

    /// <summary>Returns the matrix of a bone in the model's space.</summary>
    public Matrix4x4 GetBoneMatrix(string bone)
    {
        var index = model.Skeleton?.Find(bone) ?? -1;
        return index < 0 ? Matrix4x4.Identity : boneMatrices[index];
    }

    /// <summary>Turns a bone to face a target, in addition to its animation. Without a target, the bone stops turning.</summary>
    public void TurnBoneTo(SceneObject? target, string bone = "") =>
        lookAt = target is null ? null : new(Owner, target, model.Skeleton?.Find(bone) ?? -1);

    public void Animate(float seconds)
    {
        animator ??= Owner.Get<Animator>();
        if (model.Skeleton is null || animator?.Current?.Clip is not { } clip || clip.Frames.Length % pose.Length != 0)
            return;
        if (lastStartCount != animator.StartCount)
        {
            (lastStartCount, startsFromBlend) = (animator.StartCount, wasBlending);
            pose.CopyTo(previousPose, 0); // if a blend was interrupted, the next one starts from the last pose that was shown
        }
        clip.Sample(Wrap(clip, animator.Time), pose);
        wasBlending = animator.BlendWeight < 1 && animator.Previous?.Clip is not null;
        if (wasBlending)
        {
            if (!startsFromBlend)
                animator.Previous!.Clip!.Sample(Wrap(animator.Previous.Clip, animator.PreviousTime), previousPose);
            var share = Ease.SineInOut(animator.BlendWeight);
            for (var i = 0; i < pose.Length; i++)
                pose[i] = BoneTransform.Blend(previousPose[i], pose[i], share);
        }
        UpdateBones();
        MoveAttachments();
    }

    protected internal override void DrawInto(View view, Camera camera)
    {
        foreach (var mesh in model.Meshes)
        {
            ref var draw = ref view.AddMesh();
            draw = new MeshDrawCall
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

    static float Wrap(SkeletalAnimationClip clip, double time) =>
        (float)(clip.IsLooping && clip.Length > 0 ? time % clip.Length : time);

    void UpdateBones()
    {
        if (model.Skeleton is not { } skeleton)
            return;
        for (var i = 0; i < pose.Length; i++)
        {
            ref readonly var rest = ref skeleton.Rest[i];
            ref readonly var moved = ref pose[i];
            var own = AngleMath.CreateMatrix(
                rest.Position + moved.Position, rest.Rotation * moved.Rotation, rest.Scale * moved.Scale);
            boneMatrices[i] = own
                * (skeleton.Parents[i] < 0 ? Matrix4x4.CreateTranslation(SkeletonOffset) : boneMatrices[skeleton.Parents[i]]);
            if (i == lookAt?.Bone)
                boneMatrices[i] = lookAt.Apply(boneMatrices[i]);
            skinning[i] = skeleton.InverseRest[i] * boneMatrices[i];
        }
    }

    void MoveAttachments()
    {
        foreach (var (sceneObject, bone, offset) in attachments)
        {
            var matrix = offset * boneMatrices[bone];
            if (!Matrix4x4.Decompose(matrix, out var scale, out var rotation, out var position))
                continue;
            sceneObject.LocalPosition = position;
            sceneObject.LocalRotation = rotation;
            sceneObject.LocalScale = scale;
        }
    }
}
