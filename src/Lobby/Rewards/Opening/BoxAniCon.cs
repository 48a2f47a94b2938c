using Engine;

/// <summary>Reports when an animation of a box or card pack has ended.</summary>
public sealed class BoxAniCon : Component, IAnimationEventHandler
{
    public required Animator Anim { get; init; }

    /// <summary>Called with 0 when the box has appeared, and with 1 when it has been opened.</summary>
    public Action<int>? Callback { get; set; }

    public void AppearanceAniEnd() => Callback?.Invoke(0);

    public void OpenAniEnd() => Callback?.Invoke(1);

    public void OnClipEvent(AnimationEvent clipEvent)
    {
        if (clipEvent.Call == nameof(AppearanceAniEnd))
            AppearanceAniEnd();
        else if (clipEvent.Call == nameof(OpenAniEnd))
            OpenAniEnd();
    }
}

static class BoxAnimationLayout
{
    const string Models = "Model/Box/";

    /// <summary>The model for boxes that have no model of their own.</summary>
    const string PlainBox = "Box_Daily";

    [Template("Outgame/Box/{box}")]
    static SceneObject Build(string box)
    {
        var model = App.Current.Assets.FindModel(Models + box) ?? CharacterModelLoader.Find(Models + PlainBox);
        var root = new SceneObject(box);
        root.Attach(new ModelRenderer { Model = model });
        var animator = root.Attach(
            new Animator { Controller = CharacterModelLoader.Controller(box, model, first: "Appearance") });
        root.Attach(new BoxAniCon { Anim = animator });
        return root;
    }
}
