using System.Numerics;
using Engine;

/// <summary>Stretches widgets in windows wider than 16:9. In narrower windows, whole screens are scaled down.</summary>
public static class WidgetStretchExtensions
{
    extension(Widget widget)
    {
        /// <summary>Widens the widget in windows wider than 16:9, without scaling its contents.</summary>
        public void StretchWidth()
        {
            var original = widget.Width;
            widget.Attach(new ScreenStretch(rate => widget.Width = (int)(original * rate)));
        }

        /// <summary>Stretches the widget and its contents horizontally in windows wider than 16:9.</summary>
        public void StretchScale()
        {
            var original = widget.LocalScale;
            widget.Attach(new ScreenStretch(rate => widget.LocalScale = original * new Vector3(rate, 1, 1)));
        }
    }

    extension(Grid grid)
    {
        public void StretchCells()
        {
            var original = grid.CellWidth;
            grid.Owner.Attach(new ScreenStretch(rate =>
            {
                grid.CellWidth = (int)(original * rate);
                grid.Arrange();
            }));
        }
    }

    /// <param name="apply">Called with the window's aspect ratio relative to 16:9, or with 1 if the window is narrower.</param>
    sealed class ScreenStretch(Action<float> apply) : ResponsiveComponent
    {
        protected override void Setting() => apply(MathF.Max(1, UIManager.Instance.CUSTOM_RATE));
    }
}
