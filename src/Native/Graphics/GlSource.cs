namespace Native;

/// <summary>Where OpenGL's functions lie in memory. Only who opened the window's OpenGL knows that.</summary>
static class GlSource
{
    /// <summary>Gives the address of a function such as "glClear", or 0.</summary>
    public static Func<string, nint> Find { get; set; } = static _ => 0;
}
