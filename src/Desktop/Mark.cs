namespace Desktop;

/// <summary>A file that only one program holds at a time. The system takes it away with the program, however that ends.</summary>
static class Mark
{
    /// <returns>None while another one holds it.</returns>
    public static FileStream? Take(string file)
    {
        try
        {
            return new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            return null;
        }
    }
}
