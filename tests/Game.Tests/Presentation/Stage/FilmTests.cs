/*
 * Checks the cut scenes that CutScenes.Write produces for a small park, for right-handed and
 * left-handed batters. One test covers timing, camera order and the final view of each film, the
 * other whether the camera looks at the place concerned.
 */
using System.Text.Json;
using Engine;

public class FilmTests
{
    const float LongestHit = 2.3f;
    const float LongestEntrance = 4;

    /// <summary>
    /// New values of the enum are tested automatically. Their position decides the rules: those
    /// after PredictedRight count as hits, the others as entrances.
    /// </summary>
    public static TheoryData<CutSceneType> Films => [.. Enum.GetValues<CutSceneType>()];

    [Theory]
    [MemberData(nameof(Films))]
    public void EveryFilmEndsInTimeAndLeavesNoJumpBehind(CutSceneType type)
    {
        foreach (var isRightHanded in (ReadOnlySpan<bool>)[true, false])
        {
            var film = CutScenes.Write(type, isRightHanded, park);
            var end = Assert.Single(film.Events, played => played.Call == CutScenePlayer.Finish).Time;
            // The film must finish by its own length or the limit for its kind, whichever is
            // shorter.
            Assert.InRange(end, 1, MathF.Min(film.Length, type > CutSceneType.PredictedRight ? LongestHit : LongestEntrance));
            Assert.All(film.Events, played => Assert.InRange(played.Time, 0, end));
            Assert.True(film.Camera.Length > 1);
            // The sort keeps shots with equal starts in place, so only a shot that starts before
            // its predecessor fails.
            Assert.Equal(film.Camera.OrderBy(shot => shot.Start), film.Camera);
            if (type > CutSceneType.PredictedRight)
            {
                Assert.Contains(film.Moving, cue => cue.Actor == CutScenePlayer.Ball && cue.From != cue.To);
                continue;
            }
            // An entrance has to end exactly on the batting view, or the picture would jump when
            // play begins.
            var last = film.Camera[^1];
            Assert.Equal(
                (BattingView.Eye, BattingView.Target, BattingView.FieldOfView),
                (last.To, last.LookAtEnd, last.FieldOfViewEnd));
        }
    }

    /// <summary>Films are mirrored for left-handers; the park isn't.</summary>
    [Theory]
    [InlineData(CutSceneType.Enter, "Landmark")]
    [InlineData(CutSceneType.PredictedLeft, "AreaLeft")]
    [InlineData(CutSceneType.PredictedRight, "AreaRight")]
    public void EveryBatterSeesThePlaceThatAFilmIsAbout(CutSceneType type, string name)
    {
        var place = park.Place(name);
        foreach (var isRightHanded in (ReadOnlySpan<bool>)[true, false])
        {
            var film = CutScenes.Write(type, isRightHanded, park);
            // The place is the same for both hands, so mirroring it would fail here.
            Assert.Contains(film.Camera, shot => shot.LookAt == place || shot.LookAtEnd == place);
        }
    }

    static readonly ParkDescription park = new()
    {
        Landmark = new("", []),
        Light = new ParkLight([0, 1, 0], [1, 1, 1], [1, 1, 1], [], "FFFFFF", 0),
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
