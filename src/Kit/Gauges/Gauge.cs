using System.Numerics;
using Engine;

/// <summary>A progress bar, usually with a label such as "3/10". Changes can be animated, which takes one second.</summary>
public sealed class Gauge : Component
{
    const float FillTime = 1;
    Tween? filling;

    public required ProgressBar Bar { get; init; }
    public required Widget Back { get; init; }
    public required Image Front { get; init; }

    /// <summary>The suffix of the bar's sprites: "S", "M", "L" or "XL".</summary>
    public required string Size { get; init; }

    public Label? AmountLabel { get; init; }

    /// <summary>The colour of the bar, or null for the default colours.</summary>
    public string? Color { get; set; }

    public void Set(long have, long need, bool animated = false)
    {
        if (AmountLabel is not null)
            AmountLabel.Text = $"{have:n0}/{need:n0}";
        Front.SpriteName = $"gauge_{Color ?? (have >= need ? "mint" : "sky")}_{Size}";
        Fill(need <= 0 ? 1 : have / (float)need, animated);
    }

    /// <summary>Fits the bar between two x positions. Call <see cref="Set"/> afterwards to redraw it.</summary>
    public void Stretch(float left, float right)
    {
        var width = right - left;
        Widget.LocalPosition = Widget.LocalPosition with { X = (left + right) / 2 };
        AmountLabel?.Width += width - Widget.Width;
        Widget.Width = Back.Width = Bar.FullWidth = width;
        Front.LocalPosition = new Vector3(-width / 2, 0, 0);
    }

    public void Fill(float share, bool animated = true)
    {
        filling?.Stop();
        var from = Bar.Value;
        if (animated)
            filling = Front.Animate(FillTime, passed => Bar.Value = float.Lerp(from, share, passed)).With(Ease.QuadOut);
        else
            Bar.Value = share;
    }
}
