using System.Security.Cryptography;

public class RenderedModelPictureTests
{
    /// <summary>For each picture, shown.txt lists its models and their hash. Another hash means an outdated picture.</summary>
    [Fact]
    public void ModelPictures_AreRenderedFromCurrentModelFiles()
    {
        var art = Path.Combine(InvalidContentFixture.Sources(), "art");
        var outdated = File.ReadLines(Path.Combine(art, "Texture", "shown.txt"))
            .Select(line => line.Split(' '))
            .Where(entry => GetHash(entry[2..].Select(model => Path.Combine(art, "Model", model))) != entry[1])
            .Select(entry => entry[0]);
        Assert.True(!outdated.Any(), $"Run art/models/make to update these pictures: {string.Join(", ", outdated)}");
    }

    static string GetHash(IEnumerable<string> files) => Convert.ToHexStringLower(
        SHA256.HashData([.. files.Where(File.Exists).SelectMany(File.ReadAllBytes)]))[..8];
}
