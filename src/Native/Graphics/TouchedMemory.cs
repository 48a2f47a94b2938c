using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// Without a graphics card textures lie in plain memory, and the system takes long to hand that out at its first touch.
/// So another thread touches a piece; given back, it is the one that the next texture gets.
/// </summary>
sealed unsafe class TouchedMemory
{
    const int Page = 4096;

    readonly void* memory;
    readonly Task touching;

    /// <param name="bytes">Size of the texture that is to be made.</param>
    public TouchedMemory(nuint bytes)
    {
        var start = (byte*)NativeMemory.Alloc(bytes);
        memory = start;
        touching = Task.Run(() =>
        {
            for (nuint at = 0; at < bytes; at += Page)
                start[at] = 0;
        });
    }

    public bool IsReady => touching.IsCompleted;

    /// <summary>Right before the texture is made, on the same thread.</summary>
    public void GiveBack()
    {
        touching.Wait();
        NativeMemory.Free(memory);
    }
}
