using Engine;

namespace Native;

/// <summary>Keeps meshes in the graphics card's memory while they are drawn, and for a while afterwards.</summary>
sealed class MeshCache : IDisposable
{
    const long FramesKept = 3600;

    readonly List<Mesh> loaded = [];
    int lastId;

    public long Frame { get; private set; }

    public MeshBuffer Find(Mesh mesh)
    {
        if (mesh.Native is not MeshBuffer buffer)
        {
            mesh.Native = buffer = new MeshBuffer(++lastId, mesh);
            loaded.Add(mesh);
        }
        buffer.LastDrawn = Frame;
        return buffer;
    }

    /// <summary>Counts the frames, and frees meshes that haven't been drawn for at least 3,600 frames.</summary>
    public void NextFrame()
    {
        if (++Frame % 600 != 0)
            return;
        loaded.RemoveAll(mesh =>
        {
            if (mesh.Native is not MeshBuffer buffer || Frame - buffer.LastDrawn < FramesKept)
                return false;
            Free(mesh);
            return true;
        });
    }

    public void Dispose()
    {
        foreach (var mesh in loaded)
            Free(mesh);
        loaded.Clear();
    }

    static void Free(Mesh mesh)
    {
        (mesh.Native as MeshBuffer)?.Dispose();
        mesh.Native = null;
    }
}
