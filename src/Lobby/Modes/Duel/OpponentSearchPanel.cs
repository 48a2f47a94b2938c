using Engine;

/// <summary>The panel shown while the game looks for an opponent, with rolling portraits, a status text and a tip.</summary>
public sealed class OpponentSearchPanel : Component
{
    const float DotTime = 0.2f;
    static readonly string[] dots = ["", ".", "..", "..."];

    public required Widget Light { get; init; }

    public required RollingPortraits Portraits { get; init; }
    public required Label MatchingText { get; init; }

    /// <summary>The animated dots after the status text.</summary>
    public required Label MatchingTextPoint { get; init; }

    public required TipBanner Tip { get; init; }

    public void Begin()
    {
        Owner.Show();
        Light.Show();
        MatchingText.Show(SysMessageType.Match_Matching);
        Portraits.Play([]);
        Tip.ShowTip();
        StartCoroutine(CountDots());
    }

    public void ShowFound()
    {
        StopAllCoroutines();
        MatchingTextPoint.Text = "";
        MatchingText.Show(SysMessageType.Match_Complete);
        Tip.HideTip();
    }

    public void End()
    {
        StopAllCoroutines();
        Owner.Hide();
        Light.Hide();
    }

    IEnumerator<Wait> CountDots()
    {
        for (var count = 0; ; count = (count + 1) % dots.Length)
        {
            MatchingTextPoint.Text = dots[count];
            yield return Wait.Seconds(DotTime);
        }
    }
}
