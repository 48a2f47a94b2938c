using System.Numerics;
using Engine;
using Native;

/// <summary>Shaders with the game's lighting, kept as short as possible.</summary>
sealed unsafe class RawOpenGlShader
{
    readonly ShaderProgram program;
    readonly int toClip, place, pose;

    public RawOpenGlShader(params ReadOnlySpan<string> defines)
    {
        program = new(typeof(RawOpenGlShader).Assembly, "direct", defines);
        (toClip, place, pose) = (program.Find("toClip"), program.Find("place"), program.Find("pose"));
    }

    public void Use(in Matrix4x4 toClip)
    {
        program.Use();
        ShaderProgram.Set(this.toClip, toClip);
    }

    public void Move(in MeshDrawCall thing)
    {
        ShaderProgram.Set(place, thing.WorldMatrix);
        fixed (Matrix4x4* first = thing.Pose)
        {
            if (first is not null)
                OpenGl.UniformMatrix(pose, thing.Pose!.Length, 0, (float*)first);
        }
    }
}
