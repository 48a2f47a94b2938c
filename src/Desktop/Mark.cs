namespace Desktop;

/// <summary>A file that only one program holds at a time. The system takes it away with the program, however that ends.</summary>
static class Mark
{
    /// <returns>None while another one holds it.</returns>
    /// <exception cref="IOException">Nobody does, but nothing can be written there.</exception>
    public static FileStream? Take(string file) => Open(file, FileAccess.ReadWrite, FileShare.None);

    /// <summary>Any number of programs may look at the same time.</summary>
    public static bool IsTaken(string file)
    {
        using var look = Open(file, FileAccess.Read, FileShare.Read);
        return look is null;
    }

    static FileStream? Open(string file, FileAccess access, FileShare share)
    {
        try
        {
            return new(file, FileMode.OpenOrCreate, access, share);
        }
        catch (IOException error) when (!NoRoomException.IsBehind(error))
        {
            return null;
        }
    }
}
