using System.Numerics;
using Engine;

/// <summary>Figures without bodies: they play the states that a match asks for, with the events of the real clips.</summary>
public static class BareFigures
{
    static readonly AnimatorController batterStates = new("Batter",
    [
        new("Stand_01", 1.6f, loops: true),
        new("Swing_Ready", 1, loops: true),
        new("No_Swing_Return", 0.5f, false, StandAt(0.45f)),
        .. Swings("Swing", 0.7f),
        .. Swings("Swing_Miss", 0.9f),
    ]);

    static readonly AnimatorController pitcherStates = new("Pitcher",
        new AnimationState("Stand", 1.6f, loops: true),
        new AnimationState("Pitching", 1.4f, false, new ClipEvent(0.9f, "OnEventThrowBall")));

    public static PlayerSide Create(App app) => new(
        Enter(app, Batter()), Enter(app, Pitcher()), Enter(app, InGamePlayLayout.PitchingBall()));

    static T Enter<T>(App app, T component) where T : Component
    {
        app.Scenes.Enter(component.Owner);
        return component;
    }

    static PitchingBallControl Enter(App app, SceneObject ball) => app.Scenes.Enter(ball).Get<PitchingBallControl>()!;

    static Hitter Batter()
    {
        var figure = new SceneObject("Batter");
        return figure.Attach(new Hitter { Anim = figure.Attach(new Animator { Controller = batterStates }) });
    }

    static Pitcher Pitcher()
    {
        var figure = new SceneObject("Pitcher");
        return figure.Attach(new Pitcher
        {
            Anim = figure.Attach(new Animator { Controller = pitcherStates }),
            HandDummy = figure.AddChild(new SceneObject("Hand")),
            ThrowDummy = figure.AddChild(new SceneObject("Release") { LocalPosition = new Vector3(0.85f, 1.68f, 1.54f) }),
        });
    }

    static IEnumerable<AnimationState> Swings(string kind, float length) =>
        from column in new[] { "In", "Center", "Out" }
        from row in new[] { "Hi", "Mid", "Low" }
        select new AnimationState($"{kind}_{column}_{row}", length, false, StandAt(length - 0.05f));

    static ClipEvent StandAt(float time) => new(time, "OnEventChangeStand");
}
