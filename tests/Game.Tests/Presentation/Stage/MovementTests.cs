using System.Numerics;
using Engine;

/// <summary>Watches the joints of figures, frame by frame, where one clip follows another.</summary>
public class MovementTests
{
    /// <summary>Metres by which a joint may move farther in a frame after a change than in those beside it.</summary>
    const float Jump = 0.05f;

    /// <summary>Frames after a change in which figures may still come out of the old clip.</summary>
    const int Blend = 12;

    /// <summary>The end of the barrel, from the hand.</summary>
    static readonly Vector3 barrel = new(0, 0, 0.7f);

    readonly SortedDictionary<string, (float Metres, string Joint)> jumps = [];

    [Fact]
    public void NoJointJumpsWhereOneClipFollowsAnother()
    {
        using var game = new TestGame(new Surroundings { Assets = GameFiles.Assets }, GameFiles.Tables);
        var scenes = game.App.Scenes;
        foreach (var wait in (ReadOnlySpan<float>)[0.1f, 0.4f, 0.7f, 1.1f])
        {
            var batter = scenes.Enter(CharacterLoader.LoadHitter(StagedDuel.CardOf("Pippa"), [])!.Owner);
            foreach (var (end, time) in new[] { ("Swing_Center_Mid", 2.5f), ("Swing_Miss_In_Low", 1.3f), ("No_Swing_Return", 1) })
                Watch(game, batter, ("Stand_01", wait), ("Swing_Ready", wait), (end, time), ("", wait), ("Swing_Ready", wait));
            batter.Destroy();
        }
        foreach (var name in (ReadOnlySpan<string>)["Gus", "Hopper", "Opal", "Titus"])
        {
            var pitcher = scenes.Enter(scenes.GetTemplate(FilePathDefines.Pitcher + "P_" + name).Create());
            foreach (var wait in (ReadOnlySpan<float>)[0.3f, 1])
                Watch(game, pitcher, ("Stand", wait), ("Pitching", 1.2f), ("Stand", 1 + wait), ("Pitching", 1.2f), ("Stand", 2));
            pitcher.Destroy();
        }

        Assert.True(jumps.Count > 4);
        Assert.Empty(jumps.Where(static jump => jump.Value.Metres > Jump).Select(static jump => $"{jump.Key}: {jump.Value}"));
    }

    /// <param name="course">Clips and how long each is let alone. One without a name: the batter shall take his stance.</param>
    void Watch(TestGame game, SceneObject figure, params ReadOnlySpan<(string Clip, float Seconds)> course)
    {
        var (body, animator) = (figure.Get<Figure>()!, figure.Get<Animator>()!);
        var bones = body.Model.Skeleton!.Names.Where(static bone => !bone.StartsWith("tail", StringComparison.Ordinal)).ToArray();
        var places = new List<Vector3[]>();
        var changes = new List<(int Frame, string Name)>();
        var shown = animator.Current;
        foreach (var (clip, seconds) in course)
        {
            if (clip.Length == 0)
                figure.Get<Hitter>()!.TakeStance();
            else
                animator.Play(clip);
            for (var frame = 0; frame < seconds * 60; frame++)
            {
                if (animator.Current != shown)
                    changes.Add((places.Count, $"{shown?.Name} > {animator.Current!.Name}"));
                shown = animator.Current;
                game.App.Step(TestGame.Frame);
                var bat = Vector3.Transform(barrel, body.PlaceOf("bat"));
                places.Add([.. bones.Select(bone => body.PlaceOf(bone).Translation), bat]);
            }
        }

        changes.Add((places.Count - 1, ""));
        for (var change = 1; change < changes.Count - 1; change++)
        {
            var (first, name) = changes[change];
            var isSwing = name.EndsWith("_Mid", StringComparison.Ordinal) || name.EndsWith("_Low", StringComparison.Ordinal);
            var last = Math.Min(first + (isSwing ? 1 : Blend), changes[change + 1].Frame - 1); // a swing is as fast as a jump
            for (var frame = first; frame < last; frame++)
            {
                for (var joint = 0; joint <= bones.Length; joint++)
                {
                    var jump = Way(joint, frame) - MathF.Max(Way(joint, frame - 1), Way(joint, frame + 1));
                    if (jump >= jumps.GetValueOrDefault(name).Metres)
                        jumps[name] = (jump, joint < bones.Length ? bones[joint] : "barrel");
                }
            }
        }

        float Way(int joint, int frame) => Vector3.Distance(places[frame][joint], places[frame - 1][joint]);
    }
}
