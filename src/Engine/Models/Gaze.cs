using System.Numerics;

namespace Engine;

/// <summary>A head that turns to something, as far as a neck allows.</summary>
sealed class Gaze(SceneObject owner, SceneObject target, int bone)
{
    const float Farthest = 40 * MathF.PI / 180;

    /// <summary>How much of the way that is left a head turns: even in a pose it is held a little aslant.</summary>
    const float Share = 0.85f;

    /// <summary>Eyes above the joint on which a head turns.</summary>
    static readonly Vector3 eyes = new(0, 0.25f, 0);

    public int Bone => bone;

    /// <param name="place">Of the bone in the figure's space, as the clip has it.</param>
    public Matrix4x4 Turned(Matrix4x4 place)
    {
        if (!Matrix4x4.Invert(owner.WorldMatrix, out var toFigure))
            return place;
        var joint = place.Translation;
        var front = Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitZ, place));
        var way = Vector3.Normalize(Vector3.Transform(target.Position, toFigure) - joint - eyes);
        var axis = Vector3.Cross(front, way);
        if (axis.LengthSquared() < 1e-6f || Vector3.Dot(front, way) < 0)
            return place; // it is there already, or behind the back
        var angle = MathF.Min(Farthest, Share * MathF.Acos(Math.Clamp(Vector3.Dot(front, way), -1, 1)));
        return place with { Translation = default }
            * Matrix4x4.CreateFromAxisAngle(Vector3.Normalize(axis), angle) * Matrix4x4.CreateTranslation(joint);
    }
}
