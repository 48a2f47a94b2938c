using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Native;

/// <summary>A shader pair from the files in Shaders, and what both share, compiled with some words defined.</summary>
sealed unsafe class ShaderProgram
{
    readonly uint id;

    public ShaderProgram(string name, params ReadOnlySpan<string> defines)
    {
        var head = new StringBuilder("#version 330 core\n");
        foreach (var word in defines)
            head.Append($"#define {word}\n");
        head.Append(ReadFile(name + ".glsl"));
        id = Compile(head + ReadFile(name + ".vert"), head + ReadFile(name + ".frag"));
        if (id == 0)
        {
            throw new NotSupportedException($"The graphics driver refuses the shader \"{name}\" with "
                + $"{string.Join(", ", defines!)}. "
                + "A driver with OpenGL 3.3 is needed.");
        }
    }

    public void Use() => Gl.UseProgram(id);

    public int Find(string uniform)
    {
        fixed (byte* text = Encoding.ASCII.GetBytes(uniform + '\0'))
            return Rlgl.GetLocationUniform(id, (sbyte*)text);
    }

    /// <summary>Reads the named block of values from a numbered place.</summary>
    public void Bind(string block, uint place)
    {
        uint index;
        fixed (byte* text = Encoding.ASCII.GetBytes(block + '\0'))
            index = Gl.UniformBlockIndex(id, text);
        if (index != uint.MaxValue)
            Gl.UniformBlockBinding(id, index, place);
    }

    public static void Set(int uniform, in Matrix4x4 matrix)
    {
        fixed (Matrix4x4* first = &matrix)
            Gl.UniformMatrix(uniform, 1, 0, (float*)first);
    }

    static uint Compile(string vertex, string fragment)
    {
        fixed (byte* vertexText = Encoding.ASCII.GetBytes(vertex + '\0'))
        fixed (byte* fragmentText = Encoding.ASCII.GetBytes(fragment + '\0'))
            return Rlgl.LoadShaderCode((sbyte*)vertexText, (sbyte*)fragmentText);
    }

    static string ReadFile(string name)
    {
        using var stream = typeof(ShaderProgram).Assembly.GetManifestResourceStream(name);
        return stream is null ? "" : new StreamReader(stream).ReadToEnd();
    }
}
