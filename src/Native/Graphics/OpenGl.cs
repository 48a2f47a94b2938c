using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// The OpenGL functions that the game uses. <see cref="OpenGlLoader.Find"/> must be set before this class is first used.
/// </summary>
static unsafe class OpenGl
{
    public const uint Triangles =
        4, UnsignedShort = 0x1403, UnsignedInt = 0x1405, Byte = 0x1400, UnsignedByte = 0x1401, Float = 0x1406;
    public const uint DepthTest =
        0x0B71, StencilTest = 0x0B90, CullFace = 0x0B44, Blend = 0x0BE2, ScissorTest = 0x0C11, PolygonOffsetFill = 0x8037;
    public const uint ColourBit = 0x4000, DepthBit = 0x100, StencilBit = 0x400;
    public const uint Zero =
        0, One = 1, OneMinusSourceAlpha = 0x0303, LessOrEqual = 0x0203, Equal = 0x0202, Keep = 0x1E00, Increase = 0x1E02;
    public const uint Front = 0x0404, Back = 0x0405, Clockwise = 0x0900, CounterClockwise = 0x0901;
    public const uint ArrayBuffer =
        0x8892, ElementBuffer = 0x8893, UniformBuffer = 0x8A11, StaticDraw = 0x88E4, StreamDraw = 0x88E0;
    public const uint VertexShader = 0x8B31, FragmentShader = 0x8B30, LinkState = 0x8B82;
    public const uint Texture2D =
        0x0DE1, Rgba = 0x1908, Rgba8 = 0x8058, Bgra = 0x80E1, Red = 0x1903, Red8 = 0x8229, Depth24Stencil8 = 0x88F0;
    public const uint MinFilter = 0x2801, MagFilter = 0x2800, WrapS = 0x2802, WrapT = 0x2803, MaxLevel = 0x813D;
    public const uint SwizzleRed = 0x8E42, UnpackAlignment = 0x0CF5;
    public const int Nearest =
        0x2600, Linear = 0x2601, ClampToEdge = 0x812F;
    public const uint Framebuffer = 0x8D40, ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9, Renderbuffer = 0x8D41;
    public const uint ColourAttachment = 0x8CE0, DepthStencilAttachment = 0x821A, FramebufferComplete = 0x8CD5;

    public static readonly delegate* unmanaged<uint, void> Enable = (delegate* unmanaged<uint, void>)Address("Enable");
    public static readonly delegate* unmanaged<uint, void> Disable = (delegate* unmanaged<uint, void>)Address("Disable");
    public static readonly delegate* unmanaged<uint, byte*> GetText = (delegate* unmanaged<uint, byte*>)Address("GetString");
    public static readonly delegate* unmanaged<uint, int*, void> GetNumber =
        (delegate* unmanaged<uint, int*, void>)Address("GetIntegerv");
    public static readonly delegate* unmanaged<uint, void> Clear = (delegate* unmanaged<uint, void>)Address("Clear");
    public static readonly delegate* unmanaged<float, float, float, float, void> ClearColour =
        (delegate* unmanaged<float, float, float, float, void>)Address("ClearColor");
    public static readonly delegate* unmanaged<int, int, int, int, void> Viewport =
        (delegate* unmanaged<int, int, int, int, void>)Address("Viewport");
    public static readonly delegate* unmanaged<int, int, int, int, void> Scissor =
        (delegate* unmanaged<int, int, int, int, void>)Address("Scissor");
    public static readonly delegate* unmanaged<uint, uint, void> BlendFunction =
        (delegate* unmanaged<uint, uint, void>)Address("BlendFunc");
    public static readonly delegate* unmanaged<uint, uint, uint, uint, void> BlendFunctions =
        (delegate* unmanaged<uint, uint, uint, uint, void>)Address("BlendFuncSeparate");
    public static readonly delegate* unmanaged<uint, void> DepthFunction = (delegate* unmanaged<uint, void>)Address("DepthFunc");
    public static readonly delegate* unmanaged<byte, void> DepthMask = (delegate* unmanaged<byte, void>)Address("DepthMask");
    public static readonly delegate* unmanaged<uint, void> CullSide = (delegate* unmanaged<uint, void>)Address("CullFace");
    public static readonly delegate* unmanaged<uint, void> FrontFace = (delegate* unmanaged<uint, void>)Address("FrontFace");
    public static readonly delegate* unmanaged<float, float, void> PolygonOffset =
        (delegate* unmanaged<float, float, void>)Address("PolygonOffset");
    public static readonly delegate* unmanaged<uint, int, uint, void> StencilFunction =
        (delegate* unmanaged<uint, int, uint, void>)Address("StencilFunc");
    public static readonly delegate* unmanaged<uint, uint, uint, void> StencilOperation =
        (delegate* unmanaged<uint, uint, uint, void>)Address("StencilOp");

    public static readonly delegate* unmanaged<int, uint*, void> GenBuffers =
        (delegate* unmanaged<int, uint*, void>)Address("GenBuffers");
    public static readonly delegate* unmanaged<int, uint*, void> DeleteBuffers =
        (delegate* unmanaged<int, uint*, void>)Address("DeleteBuffers");
    public static readonly delegate* unmanaged<uint, uint, void> BindBuffer =
        (delegate* unmanaged<uint, uint, void>)Address("BindBuffer");
    public static readonly delegate* unmanaged<uint, nint, void*, uint, void> BufferData =
        (delegate* unmanaged<uint, nint, void*, uint, void>)Address("BufferData");
    public static readonly delegate* unmanaged<uint, uint, uint, nint, nint, void> BindBufferRange =
        (delegate* unmanaged<uint, uint, uint, nint, nint, void>)Address("BindBufferRange");
    public static readonly delegate* unmanaged<int, uint*, void> GenVertexArrays =
        (delegate* unmanaged<int, uint*, void>)Address("GenVertexArrays");
    public static readonly delegate* unmanaged<int, uint*, void> DeleteVertexArrays =
        (delegate* unmanaged<int, uint*, void>)Address("DeleteVertexArrays");
    public static readonly delegate* unmanaged<uint, void> BindVertexArray =
        (delegate* unmanaged<uint, void>)Address("BindVertexArray");
    public static readonly delegate* unmanaged<uint, void> EnableAttribute =
        (delegate* unmanaged<uint, void>)Address("EnableVertexAttribArray");
    public static readonly delegate* unmanaged<uint, int, uint, byte, int, nint, void> AttributePointer =
        (delegate* unmanaged<uint, int, uint, byte, int, nint, void>)Address("VertexAttribPointer");
    public static readonly delegate* unmanaged<uint, uint, void> AttributeDivisor =
        (delegate* unmanaged<uint, uint, void>)Address("VertexAttribDivisor");
    public static readonly delegate* unmanaged<uint, int, int, void> DrawArrays =
        (delegate* unmanaged<uint, int, int, void>)Address("DrawArrays");
    public static readonly delegate* unmanaged<uint, int, uint, nint, void> DrawElements =
        (delegate* unmanaged<uint, int, uint, nint, void>)Address("DrawElements");
    public static readonly delegate* unmanaged<uint, int, uint, nint, int, void> DrawElementsInstanced =
        (delegate* unmanaged<uint, int, uint, nint, int, void>)Address("DrawElementsInstanced");

    public static readonly delegate* unmanaged<uint, uint> CreateShader =
        (delegate* unmanaged<uint, uint>)Address("CreateShader");
    public static readonly delegate* unmanaged<uint, void> DeleteShader =
        (delegate* unmanaged<uint, void>)Address("DeleteShader");
    public static readonly delegate* unmanaged<uint, int, byte**, int*, void> ShaderSource =
        (delegate* unmanaged<uint, int, byte**, int*, void>)Address("ShaderSource");
    public static readonly delegate* unmanaged<uint, void> CompileShader =
        (delegate* unmanaged<uint, void>)Address("CompileShader");
    public static readonly delegate* unmanaged<uint> CreateProgram = (delegate* unmanaged<uint>)Address("CreateProgram");
    public static readonly delegate* unmanaged<uint, uint, void> AttachShader =
        (delegate* unmanaged<uint, uint, void>)Address("AttachShader");
    public static readonly delegate* unmanaged<uint, void> LinkProgram = (delegate* unmanaged<uint, void>)Address("LinkProgram");
    public static readonly delegate* unmanaged<uint, uint, int*, void> ProgramState =
        (delegate* unmanaged<uint, uint, int*, void>)Address("GetProgramiv");
    public static readonly delegate* unmanaged<uint, int, int*, byte*, void> ProgramReport =
        (delegate* unmanaged<uint, int, int*, byte*, void>)Address("GetProgramInfoLog");
    public static readonly delegate* unmanaged<uint, int, int*, byte*, void> ShaderReport =
        (delegate* unmanaged<uint, int, int*, byte*, void>)Address("GetShaderInfoLog");
    public static readonly delegate* unmanaged<uint, byte*, int> UniformLocation =
        (delegate* unmanaged<uint, byte*, int>)Address("GetUniformLocation");
    public static readonly delegate* unmanaged<uint, void> UseProgram = (delegate* unmanaged<uint, void>)Address("UseProgram");
    public static readonly delegate* unmanaged<int, int, byte, float*, void> UniformMatrix =
        (delegate* unmanaged<int, int, byte, float*, void>)Address("UniformMatrix4fv");
    public static readonly delegate* unmanaged<int, float, float, float, float, void> Uniform4 =
        (delegate* unmanaged<int, float, float, float, float, void>)Address("Uniform4f");
    public static readonly delegate* unmanaged<uint, byte*, uint> UniformBlockIndex =
        (delegate* unmanaged<uint, byte*, uint>)Address("GetUniformBlockIndex");
    public static readonly delegate* unmanaged<uint, uint, uint, void> UniformBlockBinding =
        (delegate* unmanaged<uint, uint, uint, void>)Address("UniformBlockBinding");

    public static readonly delegate* unmanaged<int, uint*, void> GenTextures =
        (delegate* unmanaged<int, uint*, void>)Address("GenTextures");
    public static readonly delegate* unmanaged<int, uint*, void> DeleteTextures =
        (delegate* unmanaged<int, uint*, void>)Address("DeleteTextures");
    public static readonly delegate* unmanaged<uint, uint, void> BindTexture =
        (delegate* unmanaged<uint, uint, void>)Address("BindTexture");
    public static readonly delegate* unmanaged<uint, uint, int, void> TextureParameter =
        (delegate* unmanaged<uint, uint, int, void>)Address("TexParameteri");
    public static readonly delegate* unmanaged<uint, int, void> PixelStore =
        (delegate* unmanaged<uint, int, void>)Address("PixelStorei");
    public static readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> TextureImage =
        (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Address("TexImage2D");
    public static readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> TexturePart =
        (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Address("TexSubImage2D");
    public static readonly delegate* unmanaged<uint, int, int, int, int, int, int, int, void> CopyToTexture =
        (delegate* unmanaged<uint, int, int, int, int, int, int, int, void>)Address("CopyTexSubImage2D");
    public static readonly delegate* unmanaged<int, int, int, int, uint, uint, void*, void> ReadPixels =
        (delegate* unmanaged<int, int, int, int, uint, uint, void*, void>)Address("ReadPixels");

    public static readonly delegate* unmanaged<int, uint*, void> GenFramebuffers =
        (delegate* unmanaged<int, uint*, void>)Address("GenFramebuffers");
    public static readonly delegate* unmanaged<int, uint*, void> DeleteFramebuffers =
        (delegate* unmanaged<int, uint*, void>)Address("DeleteFramebuffers");
    public static readonly delegate* unmanaged<uint, uint, void> BindFramebuffer =
        (delegate* unmanaged<uint, uint, void>)Address("BindFramebuffer");
    public static readonly delegate* unmanaged<uint, uint, uint, uint, int, void> FramebufferTexture =
        (delegate* unmanaged<uint, uint, uint, uint, int, void>)Address("FramebufferTexture2D");
    public static readonly delegate* unmanaged<uint, uint, uint, uint, void> FramebufferRenderbuffer =
        (delegate* unmanaged<uint, uint, uint, uint, void>)Address("FramebufferRenderbuffer");
    public static readonly delegate* unmanaged<uint, uint> CheckFramebuffer =
        (delegate* unmanaged<uint, uint>)Address("CheckFramebufferStatus");
    public static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void> BlitFramebuffer =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)Address("BlitFramebuffer");
    public static readonly delegate* unmanaged<int, uint*, void> GenRenderbuffers =
        (delegate* unmanaged<int, uint*, void>)Address("GenRenderbuffers");
    public static readonly delegate* unmanaged<int, uint*, void> DeleteRenderbuffers =
        (delegate* unmanaged<int, uint*, void>)Address("DeleteRenderbuffers");
    public static readonly delegate* unmanaged<uint, uint, void> BindRenderbuffer =
        (delegate* unmanaged<uint, uint, void>)Address("BindRenderbuffer");
    public static readonly delegate* unmanaged<uint, int, uint, int, int, void> RenderbufferStorage =
        (delegate* unmanaged<uint, int, uint, int, int, void>)Address("RenderbufferStorageMultisample");

    /// <summary>Whether OpenGL draws on the CPU, usually because there is no graphics card.</summary>
    public static bool IsSoftware { get; } = DrawsInSoftware();

    /// <summary>Maximum number of samples per pixel. It is at least 4, except on some virtual machines.</summary>
    public static int MaxSamples { get; } = Read(0x8D57);

    /// <summary>
    /// The texture filter for pictures that are drawn much smaller than they are. It blends two mipmap levels. In software
    /// rendering, it only uses the nearest level, because blending takes 50 % longer.
    /// </summary>
    public static int LinearMipmaps { get; } = IsSoftware ? 0x2701 : 0x2703;

    public static uint NewBuffer() => Make(GenBuffers);
    public static uint NewVertexArray() => Make(GenVertexArrays);
    public static uint NewTexture() => Make(GenTextures);
    public static uint NewFramebuffer() => Make(GenFramebuffers);
    public static uint NewRenderbuffer() => Make(GenRenderbuffers);

    /// <summary>Creates and binds an empty texture without mipmaps.</summary>
    /// <param name="isOpacity">Whether the texture only stores an opacity, and is white with premultiplied alpha.</param>
    public static uint NewTexture(int width, int height, bool isOpacity = false)
    {
        var texture = NewTexture();
        BindTexture(Texture2D, texture);
        TextureImage(
            Texture2D, 0, (int)(isOpacity ? Red8 : Rgba), width, height, 0, isOpacity ? Red : Bgra, UnsignedByte, null);
        for (uint channel = 0; isOpacity && channel < 4; channel++)
            TextureParameter(Texture2D, SwizzleRed + channel, (int)Red);
        TextureParameter(Texture2D, MinFilter, Linear);
        TextureParameter(Texture2D, MagFilter, Linear);
        TextureParameter(Texture2D, WrapS, ClampToEdge);
        TextureParameter(Texture2D, WrapT, ClampToEdge);
        return texture;
    }

    /// <summary>Replaces the contents of a buffer. The driver keeps the old contents until they have been drawn.</summary>
    public static void Fill<T>(uint kind, uint buffer, ReadOnlySpan<T> contents, uint use) where T : unmanaged
    {
        BindBuffer(kind, buffer);
        fixed (T* first = contents)
            BufferData(kind, (nint)contents.Length * sizeof(T), first, use);
    }

    static uint Make(delegate* unmanaged<int, uint*, void> generate)
    {
        uint made;
        generate(1, &made);
        return made;
    }

    static int Read(uint limit)
    {
        int number;
        GetNumber(limit, &number);
        return number;
    }

    static nint Address(string name)
    {
        var address = OpenGlLoader.Find("gl" + name);
        return address != 0 ? address : throw new NotSupportedException($"OpenGL 3.3 is required, but gl{name} is missing.");
    }

    static bool DrawsInSoftware()
    {
        var renderer = Marshal.PtrToStringUTF8((nint)GetText(0x1F01)) ?? "";
        return renderer.Contains("llvmpipe", StringComparison.Ordinal) || renderer.Contains("softpipe", StringComparison.Ordinal);
    }
}
