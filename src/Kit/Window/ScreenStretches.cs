using System.Numerics;
using Engine;

/// <summary>
/// Stretches widgets in windows that are wider than 16:9. In narrower windows, whole screens are scaled down, so single widgets
/// don't need to shrink.
/// </summary>
public static class ScreenStretches
{
    extension(Widget widget)
    {
        /// <summary>Widens the widget without scaling it. A panel shows more of its contents.</summary>
        public void StretchWidth()
        {
            var built = widget.Width;
            widget.Attach(new ScreenStretch(rate => widget.Width = (int)(built * rate)));
        }

        /// <summary>Stretches the widget and its contents horizontally. The game doesn't use this yet.</summary>
        public void StretchScale()
        {
            var built = widget.LocalScale;
            widget.Attach(new ScreenStretch(rate => widget.LocalScale = built * new Vector3(rate, 1, 1)));
        }
    }

    extension(Grid grid)
    {
        /// <summary>Widens the columns of the grid. The game doesn't use this yet.</summary>
        public void StretchCells()
        {
            var built = grid.CellWidth;
            grid.Owner.Attach(new ScreenStretch(rate =>
            {
                grid.CellWidth = (int)(built * rate);
                grid.Lay();
            }));
        }
    }

    /// <param name="apply">
    /// Called with the aspect ratio of the window relative to 16:9, such as 1.25. It is never less than 1.
    /// </param>
    sealed class ScreenStretch(Action<float> apply) : ResponsiveComponent
    {
        protected override void Setting() => apply(MathF.Max(1, UIManager.Instance.CUSTOM_RATE));
    }
}
