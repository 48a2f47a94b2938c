using Engine;

/// <summary>Tells the screen around a box or a card pack when its movements have ended.</summary>
public sealed class BoxAniCon : Component, IClipEvents
{
    public required Animator Anim { get; init; }

    /// <summary>Called with 0 when it has appeared, 1 when it is open.</summary>
    public Action<int>? Callback { get; set; }

    public void AppearanceAniEnd() => Callback?.Invoke(0);

    public void OpenAniEnd() => Callback?.Invoke(1);

    public void OnClipEvent(ClipEvent clipEvent)
    {
        if (clipEvent.Call == nameof(AppearanceAniEnd))
            AppearanceAniEnd();
        else if (clipEvent.Call == nameof(OpenAniEnd))
            OpenAniEnd();
    }
}

static class BoxLayout
{
    const string Models = "Model/Box/";

    /// <summary>Shown for a box of a later version, whose model this game doesn't have.</summary>
    const string PlainBox = "Box_Daily";

    [Template("Outgame/Box/{box}")]
    static SceneObject Build(string box)
    {
        var model = App.Current.Assets.FindModel(Models + box) ?? FigureModels.Find(Models + PlainBox);
        var root = new SceneObject(box);
        root.Attach(new Figure { Model = model });
        var animator = root.Attach(new Animator { Controller = FigureModels.Controller(box, model, first: "Appearance") });
        root.Attach(new BoxAniCon { Anim = animator });
        return root;
    }
}
