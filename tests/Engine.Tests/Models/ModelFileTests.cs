using Engine;

public sealed class ModelFileTests
{
    [Fact]
    public void ModelWithIncompleteSkeleton_IsRejected()
    {
        var skeleton = new Skeleton { Names = ["Hip"], Parents = [-1], Rest = [BoneTransform.Rest], InverseRest = [] };
        var file = ModelFile.Write(new Model("Batter") { Meshes = [], Skeleton = skeleton });

        Assert.Throws<InvalidDataException>(() => ModelFile.Read("Batter", file, _ => []));
    }
}
