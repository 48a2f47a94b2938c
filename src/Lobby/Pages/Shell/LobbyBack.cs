using Engine;

/// <summary>The lobby's background, a picture of a ballpark. A new picture fades in over the previous one.</summary>
public sealed class LobbyBack : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyBackUI";
    const float FadeTime = 0.35f;

    string shownPark = "";

    public required Image BackImg { get; init; }

    /// <summary>The previous picture. It is hidden when the new picture has faded in.</summary>
    public required Image PreviousImg { get; init; }

    public void SetPark(string stadiumResource)
    {
        if (stadiumResource == shownPark)
            return;
        var isFirst = shownPark.Length == 0;
        shownPark = stadiumResource;
        PreviousImg.Picture = BackImg.Picture;
        PreviousImg.SetActive(!isFirst);
        BackImg.SetPicture(PicturePathExtensions.GetBackdrop(stadiumResource));
        App.Tweens.StopAllOf(BackImg);
        if (isFirst)
            return;
        BackImg.Alpha = 0;
        BackImg.FadeTo(1, FadeTime).RealTime().OnDone(PreviousImg.Hide);
    }

    protected override void OnCreated() => SetPark(User.BackgroundPark);
}

static class LobbyBackgroundLayout
{
    [Template(LobbyBack.Path)]
    static SceneObject Build()
    {
        var panel = new Panel("LobbyBackUI", depth: -100);
        return panel.Attach(
            new LobbyBack { PreviousImg = AddPicture(panel, "Before"), BackImg = AddPicture(panel, "Back") }).Owner;
    }

    static Image AddPicture(Panel panel, string name)
    {
        var picture = panel.Sprite(name, "", 0, 0, UIManager.RESOLUTION_WIDTH, UIManager.RESOLUTION_HEIGHT);
        picture.Attach(new FullWindowPicture());
        return picture;
    }
}
