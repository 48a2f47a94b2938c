using System.Numerics;
using Engine;

/// <summary>Tests that characters move smoothly when one animation follows another.</summary>
public class AnimationTransitionTests
{
    /// <summary>Maximum distance in metres that a joint may jump when one animation replaces another.</summary>
    const float Jump = 0.06f;

    /// <summary>Maximum number of frames that are checked for sudden movements after each change of animation.</summary>
    const int MaxCheckedFrames = 12;

    /// <summary>The position of the bat's end, relative to the hand.</summary>
    static readonly Vector3 barrel = new(0, 0, 0.7f);

    static readonly string[] swings = ["_Hi", "_Mid", "_Low"];

    readonly SortedDictionary<string, (float Metres, string Joint)> jumps = [];

    [Fact]
    public void CharacterAnimations_BlendWithoutSuddenJumps()
    {
        using var game = new TestGame(new AppOptions { Assets = GameFiles.Assets }, GameFiles.MatchTables);
        var scenes = game.App.Scenes;
        // These batters cover all body types and waiting poses.
        foreach (var name in (ReadOnlySpan<string>)["Suki", "Pippa", "Tamsin", "Rocco", "Wren"])
        {
            var batter = scenes.Enter(CharacterLoader.LoadHitter(TestDuel.CardOf(name), [])!.Owner);
            WatchAll(game, batter, name, waiting: "Swing_Ready", isWanted: static clip => !IsForScreens(clip));
            foreach (var wait in (ReadOnlySpan<float>)[0.1f, 0.4f, 0.7f, 1.1f]) // waiting times before the pitch, in seconds
            {
                Watch(game, batter, name,
                    ("Stand_01", wait), ("Swing_Ready", wait), ("Swing_Center_Mid", 2.5f), ("", wait), ("Swing_Ready", wait));
            }
            CharacterManager.SetAnimator(batter.Get<Hitter>()!, TestDuel.CardOf(name), CharacterManager.Lobby);
            WatchAll(game, batter, name, waiting: "Lobby_Idle", IsForScreens);
            batter.Destroy();
        }
        foreach (var row in GameFiles.Tables.PitcherBasicTable.Container.Values.DistinctBy(static row => row.PitcherResource))
        {
            var (name, pitcher) = (row.PitcherResource, scenes.Enter(CharacterLoader.LoadPitcher(row)!.Owner));
            WatchAll(game, pitcher, name, waiting: "Stand", static _ => true);
            Watch(game, pitcher, name, ("Stand", 0.3f), ("Pitching", 1.2f), ("Stand", 1.3f), ("Pitching", 1.2f), ("Stand", 2));
            pitcher.Destroy();
        }

        Assert.True(jumps.Count > 150, $"{jumps.Count}");
        var wide = jumps.Where(static jump => jump.Value.Metres > Jump).ToArray();
        Assert.True(wide.Length == 0, string.Join('\n', wide));
    }

    static bool IsForScreens(string clip) => clip.StartsWith("Lobby_", StringComparison.Ordinal);

    /// <summary>Plays each animation after the waiting pose, and lets the animations that follow it play, too.</summary>
    void WatchAll(TestGame game, SceneObject figure, string name, string waiting, Func<string, bool> isWanted)
    {
        var states = figure.Get<Animator>()!.Controller!.States;
        foreach (var state in states)
        {
            if (isWanted(state.Name) && (state.Name == waiting || states.All(other => other.Next != state.Name)))
                Watch(game, figure, name, (waiting, 0.6f), (state.Name, state.Length + 3));
        }
    }

    /// <param name="course">The animations and their durations. An empty name makes the batter take their stance.</param>
    void Watch(TestGame game, SceneObject figure, string figureName, params ReadOnlySpan<(string Clip, float Seconds)> course)
    {
        var (body, animator) = (figure.Get<ModelRenderer>()!, figure.Get<Animator>()!);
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
                    changes.Add((places.Count, $"{figureName}: {shown?.Name} > {animator.Current!.Name}"));
                shown = animator.Current;
                game.App.Step(TestGame.Frame);
                var bat = Vector3.Transform(barrel, body.GetBoneMatrix("bat"));
                places.Add([.. bones.Select(bone => body.GetBoneMatrix(bone).Translation), bat]);
            }
        }

        changes.Add((places.Count - 1, ""));
        for (var change = 1; change < changes.Count - 1; change++)
        {
            var (first, name) = changes[change];
            var isSwing = swings.Any(swing => name.EndsWith(swing, StringComparison.Ordinal));
            var last = Math.Min(first + (isSwing ? 1 : MaxCheckedFrames), changes[change + 1].Frame - 1);
            for (var frame = first; frame < last; frame++)
            {
                for (var joint = 0; joint <= bones.Length; joint++)
                {
                    var jump = DistanceOf(joint, frame) - MathF.Max(DistanceOf(joint, frame - 1), DistanceOf(joint, frame + 1));
                    if (jump >= jumps.GetValueOrDefault(name).Metres)
                        jumps[name] = (jump, joint < bones.Length ? bones[joint] : "barrel");
                }
            }
        }

        float DistanceOf(int joint, int frame) => Vector3.Distance(places[frame][joint], places[frame - 1][joint]);
    }
}
