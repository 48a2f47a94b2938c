using System.Numerics;
using System.Reflection;
using System.Runtime.InteropServices;
using System.Text;

namespace Native;

/// <summary>
/// A vertex and a fragment shader, with common code in an optional third file. Preprocessor symbols select a variant.
/// </summary>
sealed unsafe class ShaderProgram
{
    readonly uint id = OpenGl.CreateProgram();

    public ShaderProgram(string name, params ReadOnlySpan<string> defines)
        : this(typeof(ShaderProgram).Assembly, name, defines)
    {
    }

    /// <param name="files">The assembly that contains the shaders as embedded resources.</param>
    public ShaderProgram(Assembly files, string name, params ReadOnlySpan<string> defines)
    {
        var source = new StringBuilder("#version 330 core\n");
        foreach (var symbol in defines)
            source.Append($"#define {symbol}\n");
        source.Append(ReadFile(files, name + ".glsl"));
        var vertex = Compile(OpenGl.VertexShader, source + ReadFile(files, name + ".vert"));
        var fragment = Compile(OpenGl.FragmentShader, source + ReadFile(files, name + ".frag"));
        OpenGl.AttachShader(id, vertex);
        OpenGl.AttachShader(id, fragment);
        OpenGl.LinkProgram(id);
        int isLinked;
        OpenGl.ProgramState(id, OpenGl.LinkState, &isLinked);
        if (isLinked == 0)
        {
            throw new UnsupportedSystemException(
                MissingSystemRequirement.Graphics,
                $"the driver refuses the shader \"{name}\" with {string.Join(", ", defines!)}: "
                    + Read(vertex, OpenGl.ShaderReport) + Read(fragment, OpenGl.ShaderReport) + Read(id, OpenGl.ProgramReport));
        }
        OpenGl.DeleteShader(vertex);
        OpenGl.DeleteShader(fragment);
    }

    public void Use() => OpenGl.UseProgram(id);

    public int Find(string uniform)
    {
        fixed (byte* text = Encoding.ASCII.GetBytes(uniform + '\0'))
            return OpenGl.UniformLocation(id, text);
    }

    public void Bind(string block, uint place)
    {
        uint index;
        fixed (byte* text = Encoding.ASCII.GetBytes(block + '\0'))
            index = OpenGl.UniformBlockIndex(id, text);
        if (index != uint.MaxValue)
            OpenGl.UniformBlockBinding(id, index, place);
    }

    public static void Set(int uniform, in Matrix4x4 matrix)
    {
        fixed (Matrix4x4* first = &matrix)
            OpenGl.UniformMatrix(uniform, 1, 0, (float*)first);
    }

    static uint Compile(uint kind, string text)
    {
        var shader = OpenGl.CreateShader(kind);
        fixed (byte* first = Encoding.ASCII.GetBytes(text + '\0'))
            OpenGl.ShaderSource(shader, 1, &first, null);
        OpenGl.CompileShader(shader);
        return shader;
    }

    static string Read(uint handle, delegate* unmanaged<uint, int, int*, byte*, void> report)
    {
        const int most = 1000;
        var text = stackalloc byte[most];
        report(handle, most, null, text);
        return Marshal.PtrToStringUTF8((nint)text) ?? "";
    }

    static string ReadFile(Assembly files, string name)
    {
        using var stream = files.GetManifestResourceStream(name);
        return stream is null ? "" : new StreamReader(stream).ReadToEnd();
    }
}
