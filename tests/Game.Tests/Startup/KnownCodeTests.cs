public sealed class KnownCodeTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    readonly record struct OnlyHere(int Value);

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void NotesAreWrittenOverDamagedOnesButNotOverMuchLongerOnes()
    {
        var notes = Path.Combine(folder, "known.code");
        File.WriteAllBytes(notes, [1, 2, 3]);
        Play();
        Assert.InRange(new FileInfo(notes).Length, 100, 900_000);

        var longer = new byte[2_000_000];
        File.WriteAllBytes(notes, longer);
        Play();
        Assert.Equal(longer, File.ReadAllBytes(notes));
    }

    void Play()
    {
        using var code = new KnownCode(folder);
        code.Begin();
        Assert.Single(new Dictionary<OnlyHere, OnlyHere> { [default] = default });
    }
}
