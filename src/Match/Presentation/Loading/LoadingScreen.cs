using System.Numerics;
using Engine;

/// <summary>What is seen while a scene loads.</summary>
public sealed class LoadingScreen : Component
{
    const float DotTime = 0.5f;
    const int MostDots = 3;

    float percent;

    public required ProgressBar Gauge { get; init; }
    public required Label PercentLabel { get; init; }
    public required Label TipLabel { get; init; }
    public required Label PointLabel { get; init; }

    public required Widget Wheel { get; init; }
    public required LoadingMatch Match { get; init; }

    public float Percent
    {
        get => percent;
        set
        {
            percent = value;
            Gauge.Value = value;
            PercentLabel.Text = $"{(int)(value * 100)}%";
        }
    }

    public void ShowTip(SysMessageType tip)
    {
        TipLabel.Show(tip);
        PointLabel.Hide();
    }

    /// <summary>
    /// A match is being loaded: its park fills the screen, and its players take the middle. The wheel turns before the gauge,
    /// as wide as the figures behind it.
    /// </summary>
    public void ShowMatch()
    {
        const float small = 0.3f, besideGauge = 66;
        Match.Show();
        Wheel.LocalScale = new(small);
        Wheel.LocalPosition = Gauge.Owner.LocalPosition - new Vector3(Gauge.FullWidth / 2 + besideGauge, 0, 0);
    }

    public void ShowWaiting()
    {
        TipLabel.Show(SysMessageType.Loading_end);
        PointLabel.Show();
        StartRoutine(CountDots());
    }

    protected override void OnShown() => Fit();

    protected override void OnFrame() => App.Input.StayAwake();

    protected override void OnLateFrame() => Fit();

    /// <summary>Small where the window is narrow, as the layers of all other screens are.</summary>
    void Fit() => Owner.LocalScale = new(UIManager.Instance.Scale);

    IEnumerator<Wait> CountDots()
    {
        for (var dots = 0; ; dots = (dots + 1) % (MostDots + 1))
        {
            PointLabel.Text = new string('.', dots);
            yield return Wait.Seconds(DotTime);
        }
    }
}
