using System.Numerics;
using Engine;

/// <summary>Tells how much wider than usual the window is, at once and whenever that changes.</summary>
public sealed class ScreenStretch : Component
{
    float width;

    /// <summary>Takes 1.25 in a window that is wider by a quarter. Narrow ones show everything smaller: they give 1.</summary>
    public required Action<float> Apply { get; init; }

    protected override void OnShown() => Stretch();

    protected override void OnLateFrame()
    {
        if (App.Screen.Width != width)
            Stretch();
    }

    void Stretch()
    {
        width = App.Screen.Width;
        Apply(MathF.Max(1, UIManager.Instance.CUSTOM_RATE));
    }
}

/// <summary>What is built for the usual window reaches as far in a wider one.</summary>
public static class ScreenStretches
{
    extension(Widget widget)
    {
        /// <summary>A panel shows more of what it clips.</summary>
        public void StretchWidth()
        {
            var usual = widget.Width;
            widget.Attach(new ScreenStretch { Apply = rate => widget.Width = (int)(usual * rate) });
        }

        public void StretchScale()
        {
            var usual = widget.LocalScale;
            widget.Attach(new ScreenStretch { Apply = rate => widget.LocalScale = usual * new Vector3(rate, 1, 1) });
        }
    }

    extension(Grid grid)
    {
        /// <summary>Its columns move apart.</summary>
        public void StretchCells()
        {
            var usual = grid.CellWidth;
            grid.Owner.Attach(new ScreenStretch
            {
                Apply = rate =>
                {
                    grid.CellWidth = (int)(usual * rate);
                    grid.Lay();
                },
            });
        }
    }
}
