using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;

public class BallparkAnimationTests
{
    [Theory]
    [InlineData("Windmill", "Sheep")]
    [InlineData("Harbor", "Sail1")]
    [InlineData("Maple", "RedEngine")]
    [InlineData("Snowcap", "Cabin1")]
    [InlineData("Lantern", "SkyLantern")]
    public void MovingObjectsInBallpark_SlowDownDuringPitch(string name, string objectName)
    {
        using var game = new HeadlessMatch(GameMode.Single);
        var park = game.App.Scenes.Load("Park/" + name, added: true).Get<Park>()!;
        var sceneObject = park.Owner.Find(objectName)!;
        game.Run(1);
        var distance = DistanceIn(2);
        park.Clock.IsSlow = true;
        game.Run(1);
        var calmDistance = DistanceIn(2);

        Assert.True(distance > 0.2f, $"{distance}");
        Assert.True(calmDistance < distance / 2, $"Moved {calmDistance} when calm, {distance} otherwise");

        float DistanceIn(float seconds)
        {
            var sum = 0f;
            for (var left = seconds; left > 0; left -= TestGame.Frame)
            {
                var before = sceneObject.LocalPosition;
                game.Run(TestGame.Frame);
                sum += Vector3.Distance(before, sceneObject.LocalPosition);
            }
            return sum;
        }
    }

    [Fact]
    public void VisibleShips_StayOnWater()
    {
        using var game = new HeadlessMatch(GameMode.Single);
        foreach (var ship in ParkData.Load(game.App.Assets, "Harbor").Travellers.Where(static one => one.Turns))
        {
            var path = ship.Path.Select(ParkData.ToVector).ToArray();
            for (var i = 0; i < path.Length; i++)
            {
                var (before, at, after) = (path[(i + path.Length - 1) % path.Length], path[i], path[(i + 1) % path.Length]);
                if (at.Z > -20 - 0.6f * MathF.Abs(at.X))
                    Assert.True(before.Y == at.Y && at.Y == after.Y, $"{ship.Mesh} isn't on the water near {at}");
            }
        }
    }

    /// <summary>A friend's servers can send ballparks of an older version, which have no colour for dust.</summary>
    [Fact]
    public void MissingDustColor_DefaultsToWhite() =>
        Assert.Equal(
            Color.White, ParkData.Load(new(new ParksWithoutDustColor(), static _ => { }), "Lantern").Light.DustTint);

    sealed class ParksWithoutDustColor : IAssetSource
    {
        public IEnumerable<string> Names => [];

        public bool Has(string path) => true;

        public byte[]? Read(string path)
        {
            var park = JsonNode.Parse(GameFiles.Assets.Read(path))!;
            Assert.True(park["light"]!.AsObject().Remove("dust"));
            return JsonSerializer.SerializeToUtf8Bytes(park);
        }
    }
}
