using System.Numerics;
using Engine;

public sealed class LoadingScreen : Component
{
    const float DotTime = 0.5f;
    const int MaxDots = 3;

    public required ProgressBar Gauge { get; init; }
    public required Label TipLabel { get; init; }
    public required Label PointLabel { get; init; }

    public required Widget Wheel { get; init; }
    public required LoadingScreenMatchPanel Match { get; init; }

    public void ShowTip(SysMessageType tip)
    {
        TipLabel.Show(tip);
        PointLabel.Hide();
    }

    /// <summary>Shows the match that is being loaded, with the ballpark and the players.</summary>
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
        StartCoroutine(CountDots());
    }

    protected override void OnFrame() => App.Input.ResetIdleTime();

    IEnumerator<Wait> CountDots()
    {
        for (var dots = 0; ; dots = (dots + 1) % (MaxDots + 1))
        {
            PointLabel.Text = new string('.', dots);
            yield return Wait.Seconds(DotTime);
        }
    }
}
