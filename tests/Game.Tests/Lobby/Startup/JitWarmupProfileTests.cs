public sealed class JitWarmupProfileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    string Notes => Path.Combine(folder, "known.code");

    readonly record struct UnprofiledType(int Value);

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void SavedJitProfile_IsNotOverwrittenBySmallerOne()
    {
        Assert.SkipWhen(Environment.ProcessorCount == 1, ".NET saves no startup profile on a single core.");
        File.WriteAllBytes(Notes, [1, 2, 3]);
        Play();
        Assert.InRange(new FileInfo(Notes).Length, 100, 900_000);

        var longer = new byte[2_000_000];
        File.WriteAllBytes(Notes, longer);
        Play();
        Assert.Equal(longer, File.ReadAllBytes(Notes));
    }

    void Play()
    {
        using var code = new JitWarmupProfile(Notes);
        code.Begin();
        Assert.Single(new Dictionary<UnprofiledType, UnprofiledType> { [default] = default });
    }
}
