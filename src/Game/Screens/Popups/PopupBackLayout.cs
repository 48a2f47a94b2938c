using Engine;

/// <summary>What lies under a popup: it darkens the screen and takes the touches that miss the popup.</summary>
static class PopupBackLayout
{
    const float FadeTime = 0.12f, Darkness = 0.62f, DarknessOnPopup = 0.30f;

    /// <summary>Enough for any window.</summary>
    const float Width = 4000, Height = 2000;

    [Template("UI/Prefabs/PopupBack")]
    static SceneObject Build() => Cover(isSeen: true);

    /// <summary>Keeps touches off without being seen.</summary>
    [Template("UI/Prefabs/TouchCover")]
    static SceneObject BuildTouchCover()
    {
        var panel = new Panel("TouchCover", depth: 18000);
        panel.AddChild(Cover(isSeen: false));
        return panel;
    }

    static Image Cover(bool isSeen)
    {
        var cover = new Image(
            "PopupBack", "white", 0, 0, Width, Height)
        { Color = Palette.Ink, Depth = -1000, Alpha = isSeen ? 1 : 0.01f };
        cover.Attach(new Touchable());
        if (isSeen)
            cover.Attach(new FadeIn());
        return cover;
    }

    sealed class FadeIn : Component
    {
        protected override void OnShown()
        {
            var cover = (Image)Owner;
            var darkness = UIManager.Instance.GetPopupCount() > 1 ? DarknessOnPopup : Darkness;
            cover.Alpha = 0.01f;
            cover.Animate(FadeTime, share => cover.Alpha = MathF.Max(0.01f, darkness * share)).RealTime();
        }
    }
}
