/*
 * Checks the cutscene scripts as data and in playback. CutSceneScripts.Write builds a script for a
 * type, a batting hand and the small park defined at the end of the class. Two tests inspect the
 * events, camera shots and movements of the script directly. The last one plays it on a Timeline
 * with a loaded batter and measures in each frame how far the face is turned from the camera.
 */
using System.Numerics;
using System.Text.Json;
using Engine;

public class CutSceneTests
{
    const float LongestHit = 2.3f;
    const float LongestEntrance = 4;

    public static TheoryData<CutSceneType> Films => [.. Enum.GetValues<CutSceneType>()];

    [Theory]
    [MemberData(nameof(Films))]
    public void CutScenes_EndOnTimeAtCameraPositionForBatting(CutSceneType type)
    {
        foreach (var isRightHanded in (ReadOnlySpan<bool>)[true, false])
        {
            var script = CutSceneScripts.Write(type, isRightHanded, park);
            var end = Assert.Single(script.Events, played => played.Call == CutScenePlayer.Finish).Time;
            // The order of the enum matters here: types after PredictedRight are films of a hit
            // and have the shorter limit. A new type must be inserted on the correct side of it.
            Assert.InRange(end, 1, MathF.Min(script.Length, type > CutSceneType.PredictedRight ? LongestHit : LongestEntrance));
            Assert.All(script.Events, played => Assert.InRange(played.Time, 0, end));
            Assert.True(script.Camera.Length > 1);
            Assert.Equal(script.Camera.OrderBy(shot => shot.Start), script.Camera);
            if (type > CutSceneType.PredictedRight)
            {
                Assert.Contains(script.Moving, cue => cue.Actor == CutScenePlayer.Ball && cue.From != cue.To);
                // Films of a hit must move the ball, but they needn't end at the batting camera,
                // so the checks below don't apply to them.
                continue;
            }
            var last = script.Camera[^1];
            // Play continues from the batting camera, so any difference in position, target or
            // angle would show as a jump when the film ends.
            Assert.Equal(
                (BattingCamera.CameraPosition, BattingCamera.Target, BattingCamera.FieldOfView),
                (last.To, last.LookAtEnd, last.FieldOfViewEnd));
            // Not every script moves the pitcher. If one does, the last movement must bring him
            // back to the mound.
            if (script.Moving.LastOrDefault(static cue => cue.Actor == CutScenePlayer.Pitcher) is { } back)
                Assert.Equal(Pitcher.MoundPosition, back.To);
        }
    }

    /// <summary>Cutscenes are mirrored for left-handed batters, but the ballpark isn't.</summary>
    [Theory]
    [InlineData(CutSceneType.Enter, "Landmark")]
    [InlineData(CutSceneType.PredictedLeft, "AreaLeft")]
    [InlineData(CutSceneType.PredictedRight, "AreaRight")]
    public void CutSceneCamera_ShowsSamePlaceForLeftHandedBatters(CutSceneType type, string name)
    {
        var place = park.GetPosition(name);
        foreach (var isRightHanded in (ReadOnlySpan<bool>)[true, false])
        {
            var script = CutSceneScripts.Write(type, isRightHanded, park);
            Assert.Contains(script.Camera, shot => Shows(shot, place));
        }

        static bool Shows(CutSceneCameraCue shot, Vector3 place)
        {
            // A shot without an end position, target or angle keeps its starting value, so a still
            // camera is checked twice with the same numbers.
            var end = shot.To ?? shot.From;
            return AngleBetween(shot.LookAt - shot.From, place - shot.From) < shot.FieldOfView / 2
                || AngleBetween((shot.LookAtEnd ?? shot.LookAt) - end, place - end)
                    < (shot.FieldOfViewEnd ?? shot.FieldOfView) / 2;
        }
    }

    static float AngleBetween(Vector3 one, Vector3 other) =>
        MathF.Acos(Vector3.Dot(Vector3.Normalize(one), Vector3.Normalize(other))) * AngleMath.ToDegrees;

    [Theory]
    [InlineData(CutSceneType.Enter)]
    [InlineData(CutSceneType.Return)]
    [InlineData(CutSceneType.PredictedLeft)]
    [InlineData(CutSceneType.PredictedCenter)]
    [InlineData(CutSceneType.PredictedRight)]
    [InlineData(CutSceneType.Press1)]
    [InlineData(CutSceneType.Press2)]
    public void PosingBatter_FacesCamera(CutSceneType type)
    {
        const float farthest = 35, near = 6;
        using var game = new TestGame(new AppOptions { Assets = GameFiles.Assets }, GameFiles.MatchTables);
        foreach (var isRightHanded in (ReadOnlySpan<bool>)[true, false])
        {
            var stage = game.App.Scenes.Enter(new SceneObject("Stage"));
            var camera = stage.AddChild(new SceneObject("Camera")).Attach(new Camera());
            var timeline = stage.Attach(
                new Timeline { Script = CutSceneScripts.Write(type, isRightHanded, park), Camera = camera });
            var hitter = CharacterLoader.LoadHitter(TestDuel.CardOf("Suki"), [])!;
            hitter.InitHand(isRightHanded);
            var batter = game.App.Scenes.Enter(hitter.Owner);
            var (figure, animator) = (batter.Get<ModelRenderer>()!, batter.Get<Animator>()!);
            timeline.Bind(CutScenePlayer.Batter, batter);
            timeline.Play();
            var seen = 0;
            while (timeline.IsPlaying)
            {
                game.App.Step(TestGame.Frame);
                // The bone matrix is relative to the model. Multiplying it by the batter's world
                // matrix gives the position and direction of the head in the world.
                var head = figure.GetBoneMatrix("head") * batter.WorldMatrix;
                var offset = camera.Owner.Position - head.Translation;
                var isFromBehind = Vector3.Dot(batter.Forward, offset) < 0;
                var looksAway = isFromBehind || AngleBetween(camera.Owner.Forward, -offset) > camera.FieldOfView;
                // Only frames count in which the batter poses in a lobby clip, is filmed from the
                // front, and has his head near the camera and its line of sight. In other frames
                // he may look anywhere.
                if (!animator.Current!.Name.StartsWith("Lobby_", StringComparison.Ordinal) || looksAway || offset.Length() > near)
                    continue;
                seen++;
                var front = Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitZ, head));
                var angle = AngleBetween(front, offset);
                Assert.True(angle < farthest, $"The batter looks {angle} degrees away after {timeline.Time} s");
            }
            // Ensures that enough frames passed the filter above. Otherwise, a film that doesn't
            // show the face at all would pass.
            Assert.True(seen > 10, $"{seen}");
            batter.Destroy();
            stage.Destroy();
        }
    }

    /// <summary>
    /// Has only the anchors that the scripts aim at. The side areas lie at -46 and 46, so a camera
    /// that is wrongly mirrored would show the opposite one.
    /// </summary>
    static readonly ParkData park = new()
    {
        Landmark = new("", []),
        Light = new ParkLighting([0, 1, 0], [1, 1, 1], [1, 1, 1], [], "FFFFFF", 0, "FFFFFF"),
        Anchors = new()
        {
            ["Landmark"] = Place(-20, 12, 180),
            ["AreaLeft"] = Place(-46, 8, 98),
            ["AreaCenter"] = Place(0, 8, 117),
            ["AreaRight"] = Place(46, 8, 98),
        },
    };

    static JsonElement Place(float x, float y, float z) => JsonSerializer.SerializeToElement<float[]>([x, y, z]);
}
