using System.Numerics;
using Engine;

/// <summary>A park to bat in, with the display and nothing else around it: to try how play feels.</summary>
static class PracticeScene
{
    [Scene("Practice/{park}")]
    static SceneObject Build(string park) => Build(park, isScripted: false);

    /// <summary>The same, batted by a script.</summary>
    [Scene("Rehearsal/{park}")]
    static SceneObject BuildScripted(string park) => Build(park, isScripted: true);

    static SceneObject Build(string park, bool isScripted)
    {
        var match = Match;
        match.Begin(GameMode.Single);
        match.SelectBaseballStadium = Tables.BaseballStadiumTable.Container.Find(
            row => row.StadiumResource == park);
        match.SetSelectPitcherId();
        var batter = Tables.BatterBasicTable.Container.Values.First();
        match.MyInfo.Batter = MatchBatter.Of(Tables, batter.BatterBasicId, level: 1, gear: [], skillCards: []);

        var root = BareStage.Build(park);
        var controller = root.Get<InGameController>()!;
        controller.Mine = new(
            Batter(root, batter.BatterResource), Pitcher(root, match.SelectPitcher!.PitcherResource),
            root.AddChild(InGamePlayLayout.PitchingBall()).Get<PitchingBallControl>()!);
        var eye = root.AllBelow<Camera>().First().Owner;
        controller.Stage = root.Attach(new PracticeStage { Eye = eye, IsScripted = isScripted });
        return root;
    }

    static Hitter Batter(SceneObject root, string resource)
    {
        var (thing, figure, animator) = Figure(root, $"Model/Batter/{resource}");
        var anchor = Anchor(figure, "bat");
        var hitter = thing.Attach(new Hitter { Anim = animator, HandBatLeftDummy = anchor, HandBatRightDummy = anchor });
        var bat = new SceneObject("Bat");
        bat.AddChild(new SceneObject("Model") { LocalEuler = new Vector3(90, 0, 0) }).Attach(
            new Figure { Model = BattingScene.Find("Model/Gear/Bat_Sunny") });
        hitter.SetBatObject(bat);
        return hitter;
    }

    static Pitcher Pitcher(SceneObject root, string resource)
    {
        var (thing, figure, animator) = Figure(root, $"Model/Pitcher/{resource}");
        thing.LocalScale = new Vector3(1.15f);
        return thing.Attach(new Pitcher
        {
            Anim = animator,
            HandDummy = Anchor(figure, "handDummy"),
            ThrowDummy = Anchor(figure, "throwDummy"),
        });
    }

    static (SceneObject, Figure, Animator) Figure(SceneObject root, string path)
    {
        var model = BattingScene.Find(path);
        var thing = root.AddChild(new SceneObject(path));
        var figure = thing.Attach(new Figure { Model = model, ShadowGround = 0.004f });
        var states = model.Clips.Select(clip => new AnimationState(clip));
        return (thing, figure, thing.Attach(new Animator { Controller = new AnimatorController(path, states) }));
    }

    static SceneObject Anchor(Figure figure, string bone)
    {
        var anchor = new SceneObject(bone);
        figure.Carry(anchor, bone);
        return anchor;
    }
}
