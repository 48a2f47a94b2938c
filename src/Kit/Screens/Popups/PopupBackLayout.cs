using Engine;

/// <summary>What lies under a popup: it darkens the screen and takes the touches that miss the popup.</summary>
static class PopupBackLayout
{
    const float FadeTime = 0.12f, Darkness = 0.62f, DarknessOnPopup = 0.30f;

    /// <summary>What can't be seen at all takes no touches.</summary>
    const float Unseen = 0.01f;

    [Template(CommonString.PopupBack)]
    static SceneObject Build()
    {
        var cover = new Image("PopupBack", "white", 0, 0, UIManager.BeyondAnyWindow, UIManager.BeyondAnyWindow)
        {
            Color = Palette.Ink,
            Depth = -1000,
            Alpha = Unseen,
        };
        cover.Attach(new Touchable { IsCostly = true }); // quick clicks would close the window that they have just opened
        cover.Attach(new Dimming());
        return cover;
    }

    /// <summary>Above another popup it darkens less: there the screen is dark already.</summary>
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
