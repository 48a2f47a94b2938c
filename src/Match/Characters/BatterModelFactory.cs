using System.Numerics;
using Engine;

/// <summary>Builds the batters, their equipment and their animations.</summary>
static class BatterModelFactory
{
    const float ShadowHeight = 0.02f;

    // Start and end of the bat's thick part, measured along the bat in metres.
    const float BarrelStart = 0.42f;
    const float BarrelEnd = 0.74f;

    /// <summary>Rotates the bat's model, which lies along the y axis, into the hands.</summary>
    static readonly Vector3 batTurn = new(90, 0, 0);

    [Template("Character/Hitter/{batter}")]
    static SceneObject Build(string batter)
    {
        var root = new SceneObject(batter);
        var figure = root.Attach(
            new ModelRenderer { Model = CharacterModelLoader.Find($"Model/Batter/{batter}"), ShadowGround = ShadowHeight });
        var animator = root.Attach(new Animator { Controller = InGameController(batter) });
        // The dust appears beside the heel, where the shoe doesn't hide it.
        root.Attach(new FootstepEffects { ModelVisual = figure, DustDirection = new Vector3(0.75f, 0, 0.65f) });
        var grip = CharacterModelLoader.AddJoint(figure, "handBatLeftDummy");
        root.Attach(new Hitter
        {
            Anim = animator,
            HandBatLeftDummy = grip,
            HandBatRightDummy = grip, // the same joint, because left-handed batters are mirrored right-handed ones
            HatDummy = CharacterModelLoader.AddJoint(figure, "hatDummy"),
            GoggleDummy = CharacterModelLoader.AddJoint(figure, "goggleDummy"),
        });
        return root;
    }

    /// <summary>Returns a batter's animations for a match, the challenge, or the menu screens.</summary>
    public static AnimatorController Controller(string batter, string suffix) => suffix == CharacterManager.Lobby
        ? Controller(batter, suffix, first: "Lobby_Idle")
        : Controller(batter, suffix, first: "Stand_01");

    [Template("Character/Equip/HitterBat/{item}_{batter}")]
    static SceneObject Bat(string item, string batter)
    {
        var bat = new SceneObject(item);
        var shape = bat.AddChild(Gear(item, batter));
        shape.LocalEuler = batTurn;
        shape.Attach(new SwingTrail { OuterEnd = new Vector3(0, BarrelEnd, 0), InnerEnd = new Vector3(0, BarrelStart, 0) });
        return bat;
    }

    /// <summary>Returns the position on the bat where a good hit meets the ball.</summary>
    public static Vector3 GetSweetSpot(SceneObject bat) => bat.Children[0].ToWorld(new(0, (BarrelStart + BarrelEnd) / 2, 0));

    [Template("Character/Equip/HitterHat/{item}_{batter}")]
    static SceneObject Hat(string item, string batter) => Gear(item, batter);

    [Template("Character/Equip/HitterGoggle/{item}_{batter}")]
    static SceneObject Goggles(string item, string batter) => Gear(item, batter);

    /// <summary>Creates a piece of equipment. Some pieces have a model for each batter, in matching colours.</summary>
    static SceneObject Gear(string item, string batter)
    {
        var assets = App.Current.Assets;
        var model = assets.FindModel($"Model/Gear/{item}_{batter}") ?? CharacterModelLoader.Find($"Model/Gear/{item}");
        var gear = new SceneObject(item);
        gear.Attach(new ModelRenderer { Model = model, ShadowGround = ShadowHeight });
        return gear;
    }

    static AnimatorController InGameController(string batter) => Controller(batter, CharacterManager.InGame);

    static AnimatorController Controller(string batter, string suffix, string first) =>
        CharacterModelLoader.Controller(
            batter + suffix, CharacterModelLoader.Find($"Model/Batter/{batter}"), first,
            BatterPosesAndVoices.Of(batter.Replace("H_", "")).Wait);
}
