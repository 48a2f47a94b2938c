using System.Numerics;
using Engine;

/// <summary>Creates invisible characters that move like the real ones, so that their actions take the usual time.</summary>
public static class HeadlessCharacterFactory
{
    static AnimatorController? batterStates, pitcherStates;

    public static PlayerSceneObjects Create(App app) => new(
        Enter(app, Batter()), Enter(app, Pitcher()), Enter(app, MatchLogicFactory.PitchingBall()));

    static T Enter<T>(App app, T component) where T : Component
    {
        app.Scenes.Enter(component.Owner);
        return component;
    }

    static PitchingBallControl Enter(App app, SceneObject ball) => app.Scenes.Enter(ball).Get<PitchingBallControl>()!;

    static Hitter Batter()
    {
        var figure = new SceneObject("Batter");
        var hitter = figure.Attach(new Hitter { Anim = figure.Attach(new Animator { Controller = batterStates }) });
        if (batterStates is null)
            CharacterManager.SetAnimator(hitter, HeadlessMatch.Batter("Pippa").Card, CharacterManager.InGame);
        batterStates = hitter.Anim.Controller;
        return hitter;
    }

    static Pitcher Pitcher()
    {
        pitcherStates ??= ReadPitcherStates();
        var figure = new SceneObject("Pitcher");
        return figure.Attach(new Pitcher
        {
            Anim = figure.Attach(new Animator { Controller = pitcherStates }),
            HandDummy = figure.AddChild(new SceneObject("Hand")),
            ThrowDummy = figure.AddChild(new SceneObject("Release") { LocalPosition = new Vector3(0.85f, 1.68f, 1.54f) }),
        });
    }

    static AnimatorController ReadPitcherStates()
    {
        var pitcher = CharacterLoader.LoadPitcher(GameFiles.Tables.PitcherBasicTable.Container.Values.First()!)!;
        pitcher.Owner.Destroy();
        return pitcher.Anim.Controller!;
    }
}
