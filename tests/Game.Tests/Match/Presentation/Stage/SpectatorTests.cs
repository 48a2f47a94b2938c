/*
 * Checks that spectators react to foul balls, that seats cover the cut-off ends of their bodies,
 * and that detailed groups are active only for hits that stay in the park. The two tests with a
 * ball open a duel, initialise the hitter and the ball manager, let the scene run for two seconds,
 * then hit and advance frame by frame until the first bounce. The seat test needs no match and
 * works on model triangles alone, tracing lines from a camera view through Cut and Meet.
 */
using System.Numerics;
using Engine;

public class SpectatorTests
{
    /// <summary>
    /// Straight ahead is 90 and the foul lines are at 45 and 135, so these balls go foul on
    /// opposite sides.
    /// </summary>
    [Theory]
    [InlineData("Windmill", 30, 38, 25)]
    [InlineData("Lantern", 150, 30, 27)]
    public void SpectatorsNearFoulBall_DuckOrReachForIt(string park, int direction, int elevation, int speed)
    {
        const float fewestMetres = 0.3f, leastFacing = 0.7f;
        using var game = new TestGame(
            new AppOptions { Random = new Random(3), Assets = GameFiles.Assets }, GameFiles.MatchTables);
        var scene = TestDuel.Open(game, "Pippa", park);
        scene.Controller.Mine.Hitter.Init(myHitter: true, index: 0);
        scene.Controller.HittingBallMgr.Init();
        var stands =
            ((MatchPresentation)scene.Controller.Stage).Park.StandSpectators.Where(static crowd => crowd.DuckingGroups > 0)
                .ToArray();
        game.Run(2);
        var ball = scene.Controller.HittingBallMgr.SetBall(
            new() { BMy = true, AngX = direction, AngY = elevation, V = speed, StPos = new(0, 0.8f, 0.45f) });
        scene.Controller.Stage.CameraSet(CameraAngletype.HittingBall, ball, isLiner: false);
        // Both extremes start at the resting height of 0, so a crowd that never moves fails. They
        // are gathered on each frame because a group may be back at rest when the ball lands.
        var (lowest, highest) = (0f, 0f);
        while (ball.IsBeforeBound)
        {
            game.Run(TestGame.Frame);
            foreach (var group in stands.SelectMany(static stand => stand.NearbyGroups))
                (lowest, highest) = (MathF.Min(lowest, group.LocalPosition.Y), MathF.Max(highest, group.LocalPosition.Y));
        }
        // Read after the flight, so the groups are judged from where the camera is once the ball
        // has come down.
        var camera = game.App.Cameras.Main!.Owner;
        var seen = stands.SelectMany(static stand => stand.NearbyGroups).Where(group => IsAhead(group, camera)).ToArray();

        Assert.True(lowest < -fewestMetres && highest > fewestMetres, $"The stands only reach from {lowest} to {highest}");
        Assert.True(seen.Length > 10, $"Only {seen.Length} groups are visible");
        Assert.All(seen, group => Assert.True(Facing(group, camera.Position) > leastFacing, group.Name));
    }

    /// <summary>The game only draws the upper half of each spectator. The seats in front must hide the missing half.</summary>
    [Fact]
    public void SeatsInFront_HideMissingLowerHalvesOfSpectators()
    {
        const float most = 0.05f, touching = 0.05f;
        using var game = new TestGame(new AppOptions { Assets = GameFiles.Assets }, GameFiles.MatchTables);
        var eye = MatchCameraViews.All[(int)CameraAngletype.HittingBall + 6].Position;
        var stand = TrianglesOf("Maple", "StandFirstBase");
        // Keeps only level triangles, whose corners are within 0.01 of the first corner's height.
        // Heights of 2, 2.005 and 1.995 pass, while 2, 2 and 2.4 do not.
        var floor = Array.FindAll(stand, static step => step.All(corner => MathF.Abs(corner.Y - step[0].Y) < 0.01f));
        // These are the points where a spectator's triangles pass through a level surface of the
        // stand, which is where the missing half would begin.
        var ends = TrianglesOf("MaplePeople", "CrowdFirstBase").SelectMany(person => floor.SelectMany(step => Cut(person, step)));
        // An end is hidden if a stand triangle crosses the line from the eye to it. Crossings
        // within 0.05 of the end don't count, because the end lies on a step that would otherwise
        // hide it by itself.
        var areSeen = ends.Select(end => !stand.Any(seat => Meet(seat, eye, end) is { } place
            && Vector3.Distance(place, end) > touching)).ToArray();

        // Must come before the ratio, which would be 0 / 0 without any ends.
        Assert.NotEmpty(areSeen);
        Assert.InRange(areSeen.Count(static isSeen => isSeen) / (float)areSeen.Length, 0, most);
    }

    /// <summary>Detailed spectators would cost a fifth of the frame rate during home runs.</summary>
    [Theory]
    [InlineData(3, 30, true)]
    [InlineData(11, 30, true)]
    [InlineData(13, 30, true)]
    [InlineData(6, 55, false)]
    public void DetailedSpectators_AreNotDrawnDuringHomeRuns(int view, int speed, bool areDrawn)
    {
        using var game = new TestGame(
            new AppOptions { Random = new Random(3), Assets = GameFiles.Assets }, GameFiles.MatchTables);
        var scene = TestDuel.Open(game, "Pippa", "Windmill");
        scene.Controller.Mine.Hitter.Init(myHitter: true, index: 0);
        scene.Controller.HittingBallMgr.Init();
        scene.Controller.Stage.CameraSet(CameraAngletype.Hitter);
        game.Run(2);
        var outfield = ((MatchPresentation)scene.Controller.Stage)
            .Park.StandSpectators.Where(static crowd => crowd.HoppingGroups.Length > 0).ToArray();
        Assert.All(outfield, static stand => Assert.False(stand.NearbyGroups[0].IsActiveSelf));
        var ball = scene.Controller.HittingBallMgr.SetBall(
            new() { BMy = true, AngX = 90, AngY = 35, V = speed, StPos = new(0, 0.8f, 0.45f) });
        scene.Controller.Stage.CameraSet(CameraAngletype.HittingBall + view, ball);
        // Confirms that the speed gives the kind of hit the case is meant for, so the checks below
        // compare against the right expectation.
        Assert.Equal(areDrawn, !ball.Data.IsHomeRun);
        game.Run(0.6f);
        while (ball.IsBeforeBound)
        {
            Assert.All(outfield, stand => Assert.Equal(areDrawn, stand.NearbyGroups[0].IsActiveSelf));
            game.Run(TestGame.Frame);
        }
        // Returning to the batter must switch the detailed groups off again, even after a hit that
        // showed them.
        scene.Controller.Stage.CameraSet(CameraAngletype.Hitter);
        game.Run(2);
        Assert.All(outfield, static stand => Assert.False(stand.NearbyGroups[0].IsActiveSelf));
    }

    /// <summary>
    /// A dot product above 0.8 keeps groups whose centre is within about 37 degrees of the camera's
    /// forward direction.
    /// </summary>
    static bool IsAhead(SceneObject group, SceneObject camera) => group.IsActiveInTree
        && Vector3.Dot(Vector3.Normalize(MeshOf(group).Centre - camera.Position), camera.Forward) > 0.8f;

    /// <summary>Returns 1 if the spectators face this position, and 0 if they are seen from the side.</summary>
    static float Facing(SceneObject group, Vector3 eye)
    {
        var (mesh, facing, all) = (MeshOf(group), 0f, 0f);
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            var a = mesh.Positions[mesh.Indices[i]];
            var (b, c) = (mesh.Positions[mesh.Indices[i + 1]], mesh.Positions[mesh.Indices[i + 2]]);
            // The length of the cross product is twice the triangle's area, so large triangles
            // weigh more and the factor cancels out in the final division. Swapping the operands
            // would flip the sign of the result.
            var surface = Vector3.Cross(c - a, b - a);
            // Dropping the height means that a camera high above the stand doesn't lower the
            // result.
            var towards = (eye - a) with { Y = 0 };
            facing += Vector3.Dot(surface, Vector3.Normalize(towards));
            all += surface.Length();
        }
        return facing / all;
    }

    /// <summary>
    /// Every mesh whose name starts with the given part is included. Each run of three indices
    /// becomes one array of corners, so 6 indices give 2 triangles.
    /// </summary>
    static Vector3[][] TrianglesOf(string model, string part) =>
    [
        .. CharacterModelLoader.Find("Model/Park/" + model).Meshes.Where(
            mesh => mesh.Name.StartsWith(part, StringComparison.Ordinal))
            .SelectMany(static mesh => mesh.Indices.Select(corner => mesh.Positions[corner]).Chunk(3)),
    ];

    /// <summary>Returns the points where the edges of one triangle intersect another triangle.</summary>
    static IEnumerable<Vector3> Cut(Vector3[] edges, Vector3[] through) =>
        Enumerable.Range(0, 3).Select(i => Meet(through, edges[i], edges[(i + 1) % 3])).OfType<Vector3>();

    /// <summary>
    /// Returns null unless the crossing is nearer to the start than the end point is. With points
    /// 10 apart, a crossing at 12 is dropped. Cut relies on the nulls, which OfType filters out.
    /// </summary>
    static Vector3? Meet(Vector3[] triangle, Vector3 from, Vector3 to) =>
        Common.GetIntersectionTriangle3D(triangle[0], triangle[1], triangle[2], from, to, out var place)
        && Vector3.Distance(from, place) < Vector3.Distance(from, to) ? place : null;

    static Mesh MeshOf(SceneObject group) => group.Get<MeshRenderer>()!.Mesh;
}
