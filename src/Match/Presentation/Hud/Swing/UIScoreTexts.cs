using Engine;

/// <summary>A list that shows how the points for a ball are made up. New lines appear at the bottom.</summary>
public sealed class UIScoreTexts : InGameMember
{
    public const float Step = 46;

    /// <summary>Space above and below the lines, inside the panel.</summary>
    public const float Margin = 12;

    /// <summary>Distance from the panel's upper edge up to the centre of the ribbon that shows the total.</summary>
    const float RibbonRise = 12;

    /// <summary>Additional height of the panel while it has a ribbon, so that the ribbon doesn't cover the top line.</summary>
    const float RibbonRoom = 18;

    const float FadesPerSecond = 6;

    const float Pause = 1, FadeTime = 0.3f, SlideTime = 0.12f;

    /// <summary>Time in which all lines usually appear, in seconds. The more lines, the faster they follow each other.</summary>
    const float ListTime = 1.3f;

    /// <summary>Time that the list stays visible after its last line has appeared, in seconds.</summary>
    const float StayTime = 4.5f;

    /// <summary>Time between two new lines if the list is hidden or the game mode is the challenge, in seconds.</summary>
    const float ShortPause = 0.14f;

    /// <summary>Maximum number of visible lines in the challenge. A new line then replaces the oldest one.</summary>
    const int MaxLinesInRun = 4;

    readonly Queue<(SysMessageType Message, int[] Values)> waiting = new();
    readonly List<ScoreBreakdownLine> shown = [];
    float wait, elapsed, left;

    /// <summary>The lines that aren't used at the moment.</summary>
    public required List<ScoreBreakdownLine> PoolTexts { get; init; }

    /// <summary>The panel behind the lines, which grows upwards.</summary>
    public required Widget Plate { get; init; }

    /// <summary>The sum of all points, on a ribbon at the upper edge of the panel.</summary>
    public required Label TotalLabel { get; init; }

    Widget Ribbon => (Widget)TotalLabel.Parent!;

    static bool IsChallenge => Match.Rules.ScoringMode == ScoringMethod.Challenge;

    bool IsHidden => IsHiddenDuringFlight && Stage.IsFollowingBall;

    public bool ReachesSkillIcons => Ribbon.IsActiveSelf || shown.Count > 2;

    /// <summary>Whether the list stays hidden while the camera follows the ball.</summary>
    public bool IsHiddenDuringFlight { get; set; }

    public void SetScoreText(SysMessageType message, ReadOnlySpan<int> values)
    {
        if (waiting.Count < PoolTexts.Count)
            waiting.Enqueue((message, values.ToArray()));
    }

    /// <summary>Adds a line without waiting for the lines in the queue. Used when the total on the banner changes.</summary>
    public void ShowNow(SysMessageType message, int points)
    {
        if (PoolTexts.Count > 0)
            Begin(message, [points]);
    }

    /// <summary>Shows the sum of all points above the list, if the list has several lines.</summary>
    public void ShowSum(int points)
    {
        if (points == 0 || shown.Count == 0 || shown.Count + waiting.Count == 1)
            return;
        TotalLabel.Show(points, "+#,0");
        Ribbon.Appear();
    }

    public void Clear()
    {
        waiting.Clear();
        while (shown.Count > 0)
            End(shown[0]);
        wait = 0;
        Plate.Hide();
        Ribbon.Hide();
    }

    protected override void OnFrame()
    {
        wait -= App.Time.Delta;
        elapsed += App.Time.Delta;
        if (left > 0 && !IsHidden && (left -= App.Time.Delta) <= 0)
            FadeOutLines();
        if (wait <= 0 && PoolTexts.Count > 0 && waiting.TryDequeue(out var next))
            Begin(next.Message, next.Values);
    }

    protected override void OnLateFrame()
    {
        Widget.Alpha = IsHidden ? 0 : MathF.Min(1, Widget.Alpha + (FadesPerSecond * App.Time.Delta));
        FitPlate();
    }

    void FitPlate()
    {
        var (strength, top) = (0f, 0f);
        foreach (var line in shown)
        {
            strength = MathF.Max(strength, line.Line.Alpha);
            top = MathF.Max(top, line.Line.LocalPosition.Y);
        }
        Plate.SetActive(strength > 0);
        Plate.Alpha = strength;
        Plate.Height = Step + top + (2 * Margin) + (Ribbon.IsActiveSelf ? RibbonRoom : 0);
        Ribbon.LocalPosition = Ribbon.LocalPosition with { Y = Plate.LocalPosition.Y + Plate.Height + RibbonRise };
        if (strength < 1 && Ribbon.IsActiveSelf)
            Ribbon.Alpha = strength;
    }

    void Begin(SysMessageType message, int[] values)
    {
        if (shown.Count == 0)
            elapsed = 0;
        wait = IsChallenge || IsHidden ? ShortPause : MathF.Min(Pause, (ListTime - elapsed) / Math.Max(1, waiting.Count));
        if (IsChallenge && shown.Count == MaxLinesInRun)
            End(shown[0]);
        foreach (var older in shown)
            older.Line.MoveTo(older.Line.LocalPosition.X, older.Line.LocalPosition.Y + Step, SlideTime).With(Ease.QuadOut);
        var line = PoolTexts[^1];
        PoolTexts.RemoveAt(PoolTexts.Count - 1);
        shown.Add(line);
        line.Write(message, values);
        line.Line.Show();
        line.Line.LocalPosition = line.Line.LocalPosition with { Y = 0 };
        line.Line.Alpha = 0;
        // Outside the challenge, the first line appears when the banner has finished counting up the points. Before that, the
        // banner and the list would show different numbers.
        line.Line.FadeTo(1, SlideTime).AfterDelay(shown.Count > 1 || IsChallenge ? SlideTime / 2 : BallScorePanel.CountTime);
        left = StayTime;
    }

    /// <summary>Fades out all lines together. If only some were left, they wouldn't add up to the total.</summary>
    void FadeOutLines()
    {
        foreach (var line in shown)
            line.Line.FadeTo(0, FadeTime).OnDone(() => End(line));
    }

    void End(ScoreBreakdownLine line)
    {
        if (!shown.Remove(line))
            return;
        App.Tweens.StopAllOf(line.Line);
        line.Line.Hide();
        PoolTexts.Add(line);
    }
}

/// <summary>A line in the list of points, with a text on the left and the points on the right.</summary>
public sealed class ScoreBreakdownLine : Component
{
    const float Gap = 7;

    /// <summary>The signs in front of the points.</summary>
    const string Signs = "+-";

    public required Label TextLabel { get; init; }
    public required Label Points { get; init; }
    public required float Width { get; init; }

    public Widget Line => Widget;

    public void Write(SysMessageType message, params int[] values)
    {
        var text = TextOf(message, [.. values]);
        var sign = text.AsSpan().LastIndexOfAny(Signs);
        Points.Write(text[sign..]);
        TextLabel.Write(text[..sign].TrimEnd());
        TextLabel.Width = Width - Points.PrintedSize.X - Gap;
    }
}
