using Engine;

/// <summary>The lobby's background, a picture of a ballpark. A new picture fades in over the previous one.</summary>
public sealed class LobbyBack : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyBackUI";
    const float FadeTime = 0.35f;

    string shown = "";

    public required Image BackImg { get; init; }

    /// <summary>
    /// The previous picture. It is hidden once the new one covers it, because drawing both takes twice as long.
    /// </summary>
    public required Image Before { get; init; }

    public void SetPark(string stadiumResource)
    {
        if (stadiumResource == shown)
            return;
        var isFirst = shown.Length == 0;
        shown = stadiumResource;
        Before.Picture = BackImg.Picture;
        Before.SetActive(!isFirst);
        BackImg.SetPicture(CommonPictures.BackdropOf(stadiumResource));
        App.Tweens.StopAllOf(BackImg);
        if (isFirst)
            return;
        BackImg.Alpha = 0;
        BackImg.FadeTo(1, FadeTime).RealTime().OnDone(Before.Hide);
    }

    protected override void OnCreated() => SetPark(User.HomePark);
}

static class LobbyBackLayout
{
    [Template(LobbyBack.Path)]
    static SceneObject Build()
    {
        var panel = new Panel("LobbyBackUI", depth: -100);
        return panel.Attach(new LobbyBack { Before = Ground(panel, "Before"), BackImg = Ground(panel, "Back") }).Owner;
    }

    static Image Ground(Panel panel, string name)
    {
        var ground = panel.Sprite(name, "", 0, 0, UIManager.RESOLUTION_WIDTH, UIManager.RESOLUTION_HEIGHT);
        ground.Attach(new ScreenFill());
        return ground;
    }
}
