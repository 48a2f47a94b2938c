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
    public required SceneObject TipIcon { get; init; }
    public required Label PointLabel { get; init; }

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

    public void ShowWaiting()
    {
        TipIcon.Hide();
        TipLabel.Show(SysMessageType.Loading_end);
        PointLabel.Show();
        StartRoutine(CountDots());
    }

    IEnumerator<Wait> CountDots()
    {
        for (var dots = 0; ; dots = (dots + 1) % (MostDots + 1))
        {
            PointLabel.Text = new string('.', dots);
            yield return Wait.Seconds(DotTime);
        }
    }
}
