using System.Security.Cryptography;

public class ModelPictureTests
{
    /// <summary>The scripts that render the pictures store a hash of the models in shown.txt.</summary>
    [Fact]
    public void ModelPictures_ShowCurrentModels()
    {
        var art = Path.Combine(BrokenContent.Sources(), "art");
        var behind = File.ReadLines(Path.Combine(art, "Texture", "shown.txt"))
            .Select(line => line.Split(' '))
            .Where(note => PrintOf(note[2..].Select(model => Path.Combine(art, "Model", model))) != note[1])
            .Select(note => note[0]);
        Assert.True(!behind.Any(), $"Run art/models/make to update these pictures: {string.Join(", ", behind)}");
    }

    static string PrintOf(IEnumerable<string> files) => Convert.ToHexStringLower(
        SHA256.HashData([.. files.Where(File.Exists).SelectMany(File.ReadAllBytes)]))[..8];
}
