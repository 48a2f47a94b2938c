namespace Native;

/// <summary>Looks up OpenGL functions, once the window's OpenGL context has been created.</summary>
static class OpenGlLoader
{
    /// <summary>Returns the address of a function such as "glClear", or 0 if it doesn't exist.</summary>
    public static Func<string, nint> Find { get; set; } = static _ => 0;
}
