using Engine;

/// <summary>The background of a popup. It darkens the screen and receives the touches outside of the popup.</summary>
static class PopupBackLayout
{
    const float FadeTime = 0.12f, Darkness = 0.62f, DarknessOnPopup = 0.30f;

    /// <summary>Initial opacity. It must be above 0, because invisible widgets receive no touches.</summary>
    const float Unseen = 0.01f;

    [Template(CommonString.PopupBack)]
    static SceneObject Build()
    {
        var cover = new Image("PopupBack", "white", 0, 0, UIManager.CoverSize, UIManager.CoverSize)
        {
            Color = Palette.Ink,
            Depth = -1000,
            Alpha = Unseen,
        };
        cover.Attach(new Touchable { IsCostly = true }); // a double click shouldn't close the popup that it has just opened
        cover.Attach(new Dimming());
        return cover;
    }

    /// <summary>
    /// Fades in the background. If there is another popup below, it is less dark, because the screen is already darkened.
    /// </summary>
    sealed class Dimming : Component
    {
        protected override void OnShown() => ((Image)Owner).Alpha = Unseen;

        protected override void OnFrame()
        {
            var cover = (Image)Owner;
            var darkness = UIManager.Instance.IsDimmedBelow(Owner.Parent) ? DarknessOnPopup : Darkness;
            var step = darkness / FadeTime * App.Time.RealDelta;
            cover.Alpha = Math.Clamp(darkness, cover.Alpha - step, cover.Alpha + step);
        }
    }
}
