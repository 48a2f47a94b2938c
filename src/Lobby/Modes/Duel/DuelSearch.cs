using Engine;

/// <summary>On the other side while nobody stands there: a panel with faces that roll past, a word and a tip.</summary>
public sealed class DuelSearch : Component
{
    const float DotTime = 0.2f;
    static readonly string[] dots = ["", ".", "..", "..."];

    /// <summary>Behind the shape of whoever may come.</summary>
    public required Widget Light { get; init; }

    public required FaceRoll Faces { get; init; }
    public required Label MatchingText { get; init; }

    /// <summary>Dots that count the time.</summary>
    public required Label MatchingTextPoint { get; init; }

    public required TipStrip Tip { get; init; }

    public void Begin()
    {
        Owner.Show();
        Light.Show();
        MatchingText.Show(SysMessageType.Match_Matching);
        Faces.Play([]);
        Tip.ShowTip();
        StartRoutine(CountDots());
    }

    /// <summary>Somebody was found.</summary>
    public void ShowFound()
    {
        StopAllRoutines();
        MatchingTextPoint.Text = "";
        MatchingText.Show(SysMessageType.Match_Complete);
        Tip.HideTip();
    }

    public void End()
    {
        StopAllRoutines();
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
