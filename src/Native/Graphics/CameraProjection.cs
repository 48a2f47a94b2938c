using System.Numerics;
using Engine;

namespace Native;

/// <summary>The projection from the 3D world to a camera's picture. The y axis points down, as in loaded pictures.</summary>
/// <param name="ToClip">The matrix from world space to clip space.</param>
readonly record struct CameraProjection(Matrix4x4 ToClip, Vector3 Eye, float Aspect)
{
    public static CameraProjection Of(View view, float aspect)
    {
        var place = view.CameraMatrix;
        Matrix4x4.Decompose(place, out _, out var rotation, out var eye);
        var toCamera = Matrix4x4.CreateTranslation(-eye) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(rotation));
        return new CameraProjection(toCamera * Projection(view, aspect), eye, aspect);
    }

    /// <summary>The point from which the world is seen. Without perspective, it is far behind the camera.</summary>
    public Vector3 Viewpoint => ToClip is { M14: 0, M24: 0, M34: 0 }
        ? Eye - 1000 * Vector3.Normalize(new Vector3(ToClip.M13, ToClip.M23, ToClip.M33))
        : Eye;

    public bool CanSee(Vector3 centre, float radius)
    {
        var m = ToClip;
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var z = new Vector4(m.M13, m.M23, m.M33, m.M43);
        var point = new Vector4(centre, 1);
        return Inside(w + x) && Inside(w - x) && Inside(w + y) && Inside(w - y) && Inside(w + z) && Inside(w - z);

        bool Inside(Vector4 plane) =>
            Vector4.Dot(plane, point) >= -radius * new Vector3(plane.X, plane.Y, plane.Z).Length();
    }

    static Matrix4x4 Projection(View view, float aspect)
    {
        var (near, far) = (view.Near, view.Far);
        if (view.OrthographicHeight > 0)
        {
            var across = 2 / view.OrthographicHeight;
            return new Matrix4x4(
                across / aspect, 0, 0, 0,
                0, -across, 0, 0,
                0, 0, 2 / (far - near), 0,
                0, 0, -(far + near) / (far - near), 1);
        }
        var zoom = 1 / MathF.Tan(view.FieldOfView * AngleMath.ToRadians / 2);
        return new Matrix4x4(
            zoom / aspect, 0, 0, 0,
            0, -zoom, 0, 0,
            0, 0, (far + near) / (far - near), 1,
            0, 0, -2 * far * near / (far - near), 0);
    }
}
