using Engine;

/// <summary>
/// The bill of a ball: lines on one paper that tell where its points come from. A line comes each second, sooner where there are
/// many, and pushes the older ones up, and the paper grows with them; those for which there is no room any more are left out. The
/// first one is seen when the points have been counted: until then, there would be two different sums. Later ones come into the
/// room that the older make. A home run's bill is written while the view is still at the landing, and comes into sight whole.
/// The sum of several lines crowns the bill when the headline that has told it is gone.
/// In the challenge, where the next ball comes at once and no headline tells the points, the lines follow each other quickly.
/// </summary>
public sealed class UIScoreTexts : InGameMember
{
    public const float Step = 46;

    /// <summary>Above and below the lines: a single one's plate is as high as the boost beside it.</summary>
    public const float Margin = 12;

    /// <summary>From the plate's upper edge to the ribbon's middle, and the room that the ribbon takes below the edge.</summary>
    const float RibbonRise = 12, RibbonRoom = 18;

    const float ComesPerSecond = 6;

    const float Pause = 1, FadeTime = 0.3f, SlideTime = 0.12f;

    /// <summary>
    /// From the first line to the last. The next pitch soon clears the bill, whose lines have to make its sum: in practice after
    /// less than two seconds.
    /// </summary>
    const float TellTime = 1.3f;

    /// <summary>
    /// After the last line, and in sight. If a film comes before the next pitch, the whole bill is still there behind it.
    /// </summary>
    const float StayTime = 4.5f;

    /// <summary>In the challenge, and where nobody sees the lines come. What brings most comes last.</summary>
    const float ShortPause = 0.14f;

    /// <summary>In the challenge. A higher paper would lie on the player's new place.</summary>
    const int MostInRun = 4;

    readonly Queue<(SysMessageType Message, int[] Values)> waiting = new();
    readonly List<BillLine> shown = [];
    float wait, told, left;

    /// <summary>As many as can wait or be seen at a time.</summary>
    public required List<BillLine> PoolTexts { get; init; }

    /// <summary>Stands on the lowest line's foot.</summary>
    public required Widget Plate { get; init; }

    /// <summary>On a ribbon over the plate's upper edge.</summary>
    public required Label Sum { get; init; }

    Widget Ribbon => (Widget)Sum.Parent!;

    static bool IsRun => Match.Rules.Counting == BallCounting.Run;

    bool IsUnseen => AwaitsView && Stage.IsAfield;

    /// <summary>It reaches up to where the skills stand.</summary>
    public bool IsTall => Ribbon.ActiveSelf || shown.Count > 2;

    /// <summary>It comes when the view is back at the plate: the landing belongs to the ball.</summary>
    public bool AwaitsView { get; set; }

    public void SetScoreText(SysMessageType message, ReadOnlySpan<int> values)
    {
        if (waiting.Count < PoolTexts.Count)
            waiting.Enqueue((message, values.ToArray()));
    }

    /// <summary>What changes the sum can't wait for its turn.</summary>
    public void ShowNow(SysMessageType message, int points)
    {
        if (PoolTexts.Count > 0)
            Begin(message, [points]);
    }

    /// <summary>A bill that nobody sees any more needs none, nor does a single line.</summary>
    public void ShowSum(int points)
    {
        if (points == 0 || shown.Count == 0 || shown.Count + waiting.Count == 1)
            return;
        Sum.Show(points, "+#,0");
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
        told += App.Time.Delta;
        if (left > 0 && !IsUnseen && (left -= App.Time.Delta) <= 0)
            Leave();
        if (wait <= 0 && PoolTexts.Count > 0 && waiting.TryDequeue(out var next))
            Begin(next.Message, next.Values);
    }

    protected override void OnLateFrame()
    {
        Widget.Alpha = IsUnseen ? 0 : MathF.Min(1, Widget.Alpha + (ComesPerSecond * App.Time.Delta));
        FitPlate();
    }

    /// <summary>The plate reaches as high as the uppermost line.</summary>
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
        Plate.Height = Step + top + (2 * Margin) + (Ribbon.ActiveSelf ? RibbonRoom : 0);
        Ribbon.LocalPosition = Ribbon.LocalPosition with { Y = Plate.LocalPosition.Y + Plate.Height + RibbonRise };
        if (strength < 1 && Ribbon.ActiveSelf)
            Ribbon.Alpha = strength;
    }

    void Begin(SysMessageType message, int[] values)
    {
        if (shown.Count == 0)
            told = 0;
        wait = IsRun || IsUnseen ? ShortPause : MathF.Min(Pause, (TellTime - told) / Math.Max(1, waiting.Count));
        if (IsRun && shown.Count == MostInRun)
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
        line.Line.FadeTo(1, SlideTime).AfterDelay(shown.Count > 1 || IsRun ? SlideTime / 2 : BallScorePanel.CountTime);
        left = StayTime;
    }

    /// <summary>All lines together: some of them alone wouldn't make the sum.</summary>
    void Leave()
    {
        foreach (var line in shown)
            line.Line.FadeTo(0, FadeTime).OnDone(() => End(line));
    }

    void End(BillLine line)
    {
        if (!shown.Remove(line))
            return;
        App.Tweens.StopAllOf(line.Line);
        line.Line.Hide();
        PoolTexts.Add(line);
    }
}

/// <summary>What brought points, and at the line's end how many.</summary>
public sealed class BillLine : Component
{
    /// <summary>The room between the words and the points.</summary>
    const float Gap = 7;

    /// <summary>One of them stands before the points, which end the text in every language.</summary>
    const string Signs = "+-";

    public required Label Words { get; init; }
    public required Label Points { get; init; }
    public required float Width { get; init; }

    public Widget Line => Widget;

    public void Write(SysMessageType message, params int[] values)
    {
        var text = TextOf(message, [.. values]);
        var sign = text.AsSpan().LastIndexOfAny(Signs);
        Points.Write(text[sign..]);
        Words.Write(text[..sign].TrimEnd());
        Words.Width = Width - Points.PrintedSize.X - Gap;
    }
}
