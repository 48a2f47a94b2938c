using System.Numerics;
using Engine;

/// <summary>A ballpark with a batter and a pitcher, to check models, animations and lighting.</summary>
static class BattingPreviewScene
{
    [Scene("Browser/Park/{park}")]
    static SceneObject Build(string park)
    {
        var root = EmptyParkScene.Build(park);
        AddFigures(root);
        return root;
    }

    /// <summary>Adds a ballpark behind a match display that was opened without a match.</summary>
    public static void AddParkBehindHud(string park)
    {
        App.Current.Scenes.Get<LobbyBack>()?.Owner.Hide();
        var root = new SceneObject("View");
        EmptyParkScene.AddPark(root, park);
        if (App.Current.Scenes.Get<UIInGame>()!.TopGauge.Owner.IsActiveSelf)
            AddFigures(root);
        else
            AddLonePlayer(root);
        App.Current.Scenes.Enter(root);
    }

    static void AddFigures(SceneObject root)
    {
        AddBatter(root, "Stand_01", new Vector3(-1.1f, 0, 0));
        var pitcher = AddFigure(root, "Model/Pitcher/P_Hopper", "Pitching", new Vector3(0, 0.15f, 18.44f));
        pitcher.LocalScale = new Vector3(1.15f);
        pitcher.LocalEuler = new Vector3(0, 180, 0);
    }

    /// <summary>Adds a batter beside the result of a single-player match. The batter cheers if there are any points.</summary>
    static void AddLonePlayer(SceneObject root) =>
        AddBatter(root, Match.MyInfo.Score > 0 ? "Lobby_Victory" : "Lobby_Idle", new Vector3(-1.1f, 0, 0.9f))
            .LookAt(new Vector3(1, 0, -10));

    static SceneObject AddBatter(SceneObject root, string clip, Vector3 place)
    {
        var batter = AddFigure(root, "Model/Batter/H_Pippa", clip, place);
        Hang(batter, "Model/Gear/Bat_Sunny", "bat", AngleMath.FromEuler(new Vector3(90, 0, 0)));
        Hang(batter, "Model/Gear/Cap_Sunny", "hatDummy");
        Hang(batter, "Model/Gear/Gog_Sunny", "goggleDummy");
        return batter;
    }

    internal static SceneObject AddFigure(SceneObject root, string path, string clip, Vector3 place)
    {
        var model = Find(path);
        var thing = root.AddChild(new SceneObject(path) { LocalPosition = place });
        thing.Attach(new ModelRenderer { Model = model, ShadowGround = place.Y + 0.004f });
        var states = model.Clips.OrderBy(each => each.Name != clip).Select(each => new AnimationState(each));
        thing.Attach(new Animator { Controller = new AnimatorController(path, states) });
        return thing;
    }

    static void Hang(SceneObject figure, string path, string bone, Quaternion? turn = null)
    {
        var thing = new SceneObject(path);
        thing.Attach(new ModelRenderer { Model = Find(path), ShadowGround = 0.004f });
        figure.Get<ModelRenderer>()!.AttachToBone(thing, bone, default, turn);
    }

    internal static Model Find(string path) =>
        App.Current.Assets.FindModel(path) ?? throw new KeyNotFoundException($"There is no model \"{path}\".");
}
