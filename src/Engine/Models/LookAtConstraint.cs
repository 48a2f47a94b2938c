using System.Numerics;

namespace Engine;

/// <summary>Turns a figure's head to face a target, but no farther than a neck can turn.</summary>
sealed class LookAtConstraint(SceneObject owner, SceneObject target, int bone)
{
    const float MaxAngle = 40 * MathF.PI / 180;

    /// <summary>Fraction of the angle to the target by which the head turns.</summary>
    const float TurnFraction = 0.85f;

    /// <summary>Position of the eyes relative to the joint at which the head turns.</summary>
    static readonly Vector3 eyes = new(0, 0.25f, 0);

    public int Bone => bone;

    /// <param name="matrix">The matrix of the bone in the figure's space, as animated.</param>
    public Matrix4x4 Apply(Matrix4x4 matrix)
    {
        if (!Matrix4x4.Invert(owner.WorldMatrix, out var toFigure))
            return matrix;
        var joint = matrix.Translation;
        var front = Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitZ, matrix));
        var direction = Vector3.Normalize(Vector3.Transform(target.Position, toFigure) - joint - eyes);
        var axis = Vector3.Cross(front, direction);
        if (axis.LengthSquared() < 1e-6f || Vector3.Dot(front, direction) < 0)
            return matrix; // the head already faces the target, or the target is behind the figure
        var angle = MathF.Min(MaxAngle, TurnFraction * MathF.Acos(Math.Clamp(Vector3.Dot(front, direction), -1, 1)));
        return matrix with { Translation = default }
            * Matrix4x4.CreateFromAxisAngle(Vector3.Normalize(axis), angle) * Matrix4x4.CreateTranslation(joint);
    }
}
