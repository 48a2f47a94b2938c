using System.Numerics;
using Engine;

/// <summary>A gauge that fills with each swing. A full gauge gives the player a chance to win extra points.</summary>
public sealed class BoosterGaugeUI : Component
{
    const float MoveTime = 0.6f, EmptyTime = 0.4f, Full = 100;
    float shown;
    bool isFull;

    public required ProgressBar Bar { get; init; }
    public required Image Bolt { get; init; }
    public required Label Percent { get; init; }

    public required Image Glow { get; init; }

    public void Clear() => Set(0);

    /// <summary>Animates the gauge from one percentage to another.</summary>
    /// <param name="withBonus">Whether a skill makes the gauge fill faster.</param>
    public void Move(float from, float to, bool withBonus)
    {
        App.Tweens.StopAllOf(Bar.Owner);
        Bar.Owner.Animate(MoveTime, share => Set(float.Lerp(from, to, share))).With(Ease.QuadOut);
        if (to > from)
            Bolt.Pop(withBonus ? 1.6f : 1.3f, 0.3f);
    }

    public void Empty(float left)
    {
        App.Tweens.StopAllOf(Bar.Owner);
        var from = shown;
        Bar.Owner.Animate(EmptyTime, share => Set(from * (1 - share))).Then().Animate(MoveTime, share => Set(left * share));
    }

    protected override void OnFrame()
    {
        if (isFull)
            Glow.Alpha = 0.35f + 0.3f * (float)Math.Sin(App.Time.RealNow * 6);
    }

    void Set(float percent)
    {
        shown = percent;
        Bar.Value = percent / Full;
        Span<char> text = stackalloc char[8];
        if (text.TryWrite($"{(int)percent}%", out var length))
            Percent.SetText(text[..length]);
        var fills = percent >= Full;
        if (fills != isFull)
            Glow.SetActive(isFull = fills);
    }
}
