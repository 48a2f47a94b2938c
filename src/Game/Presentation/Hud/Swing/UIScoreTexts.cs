using System.Numerics;
using Engine;

/// <summary>
/// Lines that tell where a ball's points come from. Each has a plate, for behind them lies now grass, now a fence or a board. A
/// line comes each second and pushes the older ones up; those for which there is no room any more are left out.
/// </summary>
public sealed class UIScoreTexts : Component
{
    const float Pause = 1, StayTime = 0.5f, FadeTime = 3, Step = 46, SlideTime = 0.2f, Smallest = 0.8f;

    readonly Queue<(SysMessageType Message, object[] Values)> waiting = new();
    readonly List<Label> shown = [];
    float wait;

    /// <summary>As many as can wait or be seen at a time.</summary>
    public required List<Label> PoolTexts { get; init; }

    public void SetScoreText(SysMessageType message, ReadOnlySpan<int> values)
    {
        if (waiting.Count >= PoolTexts.Count)
            return;
        var boxed = new object[values.Length];
        for (var i = 0; i < values.Length; i++)
            boxed[i] = values[i];
        waiting.Enqueue((message, boxed));
    }

    public void Clear()
    {
        waiting.Clear();
        while (shown.Count > 0)
            End(shown[0]);
        wait = 0;
    }

    protected override void OnFrame()
    {
        wait -= App.Time.Delta;
        if (wait > 0 || PoolTexts.Count == 0 || !waiting.TryDequeue(out var next))
            return;
        wait = Pause;
        foreach (var older in shown)
        {
            var plate = PlateOf(older);
            plate.MoveTo(0, plate.LocalPosition.Y + Step, SlideTime).With(Ease.QuadOut);
        }
        var line = PoolTexts[^1];
        PoolTexts.RemoveAt(PoolTexts.Count - 1);
        shown.Add(line);
        Play(line, next.Message, next.Values);
    }

    void Play(Label line, SysMessageType message, object[] values)
    {
        line.Show(message, values);
        var plate = PlateOf(line);
        plate.Show();
        plate.Alpha = 0;
        plate.LocalPosition = Vector3.Zero;
        plate.Animate(SlideTime, share => // it comes into the room that the older ones make
        {
            plate.Alpha = share;
            plate.LocalScale = new Vector3(float.Lerp(Smallest, 1, share));
        }).With(Ease.QuadOut);
        plate.Animate(FadeTime, share => plate.Alpha = 1 - share * share).AfterDelay(StayTime).OnDone(() => End(line));
    }

    void End(Label line)
    {
        if (!shown.Remove(line))
            return;
        App.Tweens.StopAllOf(PlateOf(line));
        PlateOf(line).Hide();
        PoolTexts.Add(line);
    }

    static Widget PlateOf(Label line) => (Widget)line.Parent!;
}
