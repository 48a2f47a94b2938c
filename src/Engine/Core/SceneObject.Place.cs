using System.Numerics;

namespace Engine;

/// <summary>The position, rotation and scale of an object. World values are calculated when needed.</summary>
public partial class SceneObject
{
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Matrix4x4 worldMatrix = Matrix4x4.Identity;
    bool isMatrixStale = true;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            InvalidateMatrix();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value;
            InvalidateMatrix();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            InvalidateMatrix();
        }
    }

    /// <summary>The local rotation about x, y and z in degrees, applied in the order z, x, y.</summary>
    public Vector3 LocalEuler
    {
        get => AngleMath.ToEuler(localRotation);
        set => LocalRotation = AngleMath.FromEuler(value);
    }

    public Matrix4x4 WorldMatrix
    {
        get
        {
            if (!isMatrixStale)
                return worldMatrix;
            worldMatrix = AngleMath.CreateMatrix(localPosition, localRotation, localScale);
            if (Parent is not null)
                worldMatrix *= Parent.WorldMatrix;
            isMatrixStale = false;
            return worldMatrix;
        }
    }

    public Vector3 Position
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get => Parent is null ? localRotation : Quaternion.Normalize(Parent.Rotation * localRotation);
        set => LocalRotation = Parent is null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    public Vector3 Euler
    {
        get => AngleMath.ToEuler(Rotation);
        set => Rotation = AngleMath.FromEuler(value);
    }

    public Vector3 Scale => Parent is null ? localScale : Parent.Scale * localScale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, WorldMatrix);

    public Vector3 ToLocal(Vector3 world) =>
        Matrix4x4.Invert(WorldMatrix, out var inverse) ? Vector3.Transform(world, inverse) : Vector3.Zero;

    public void LookAt(Vector3 target) => Rotation = AngleMath.LookAlong(target - Position, Vector3.UnitY);

    /// <summary>Rotates the object about its own axes, by angles in degrees.</summary>
    public void Turn(Vector3 degrees) => LocalRotation = Quaternion.Normalize(localRotation * AngleMath.FromEuler(degrees));

    (Vector3 Position, Quaternion Rotation, Vector3 Scale) World
    {
        get => (Position, Rotation, Scale);
        set
        {
            Position = value.Position;
            Rotation = value.Rotation;
            LocalScale = Parent is null ? value.Scale : AngleMath.Divide(value.Scale, Parent.Scale);
        }
    }

    void InvalidateMatrix()
    {
        if (isMatrixStale && children.Count == 0)
            return;
        isMatrixStale = true;
        foreach (var child in children)
            child.InvalidateMatrix();
    }
}
