using Engine;

/// <summary>The background of a popup. It darkens the screen and receives the touches outside of the popup.</summary>
static class PopupBackgroundLayout
{
    const float FadeTime = 0.12f, Darkness = 0.62f, DarknessOnPopup = 0.30f;

    /// <summary>Initial opacity. It must be above 0, because invisible widgets receive no touches.</summary>
    const float InitialAlpha = 0.01f;

    [Template(CommonString.PopupBack)]
    static SceneObject Build()
    {
        var cover = new Image("PopupBack", "white", 0, 0, UIManager.CoverSize, UIManager.CoverSize)
        {
            Color = Palette.Ink,
            Depth = -1000,
            Alpha = InitialAlpha,
        };
        // With IsCostly, the background ignores quick repeated clicks. Otherwise, a double click could open and close the popup.
        cover.Attach(new Touchable { IsCostly = true });
        cover.Attach(new DimAnimation());
        return cover;
    }

    /// <summary>Fades in the background, which is less dark above another popup.</summary>
    sealed class DimAnimation : Component
    {
        protected override void OnShown() => ((Image)Owner).Alpha = InitialAlpha;

        protected override void OnFrame()
        {
            var cover = (Image)Owner;
            var darkness = UIManager.Instance.IsDimmedBelow(Owner.Parent) ? DarknessOnPopup : Darkness;
            var step = darkness / FadeTime * App.Time.RealDelta;
            cover.Alpha = Math.Clamp(darkness, cover.Alpha - step, cover.Alpha + step);
        }
    }
}
