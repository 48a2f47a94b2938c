using System.Buffers;
using System.IO.MemoryMappedFiles;

namespace Native;

/// <summary>A memory-mapped file. Only the parts that are read take up memory.</summary>
sealed unsafe class MappedFile : MemoryManager<byte>
{
    readonly MemoryMappedFile file;
    readonly MemoryMappedViewAccessor view;
    readonly int length;
    readonly byte* first;

    MappedFile(string path)
    {
        length = (int)new FileInfo(path).Length;
        file = MemoryMappedFile.CreateFromFile(path, FileMode.Open, mapName: null, capacity: 0, MemoryMappedFileAccess.Read);
        view = file.CreateViewAccessor(0, length, MemoryMappedFileAccess.Read);
        view.SafeMemoryMappedViewHandle.AcquirePointer(ref first);
    }

    public static ReadOnlyMemory<byte> Open(string path) => new MappedFile(path).Memory;

    public override Span<byte> GetSpan() => new(first, length);

    /// <summary>Mapped memory never moves, so there is nothing to pin.</summary>
    public override MemoryHandle Pin(int elementIndex = 0) => new(first + elementIndex, pinnable: this);

    public override void Unpin()
    {
    }

    protected override void Dispose(bool disposing)
    {
        view.SafeMemoryMappedViewHandle.ReleasePointer();
        view.Dispose();
        file.Dispose();
    }
}
