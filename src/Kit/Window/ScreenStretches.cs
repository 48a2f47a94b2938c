using System.Numerics;
using Engine;

/// <summary>
/// What is built for the usual window reaches as far in a wider one. Narrower ones show whole screens smaller, so that nothing in
/// them has to shrink by itself.
/// </summary>
public static class ScreenStretches
{
    extension(Widget widget)
    {
        /// <summary>A panel shows more of what it clips.</summary>
        public void StretchWidth()
        {
            var built = widget.Width;
            widget.Attach(new ScreenStretch(rate => widget.Width = (int)(built * rate)));
        }

        /// <summary>With all that is in it. Nothing in the game needs it yet.</summary>
        public void StretchScale()
        {
            var built = widget.LocalScale;
            widget.Attach(new ScreenStretch(rate => widget.LocalScale = built * new Vector3(rate, 1, 1)));
        }
    }

    extension(Grid grid)
    {
        /// <summary>Its columns move apart. Nothing in the game needs it yet.</summary>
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

    /// <param name="apply">Takes 1.25 in a window that is wider by a quarter.</param>
    sealed class ScreenStretch(Action<float> apply) : FollowsWindow
    {
        protected override void Setting() => apply(MathF.Max(1, UIManager.Instance.CUSTOM_RATE));
    }
}
