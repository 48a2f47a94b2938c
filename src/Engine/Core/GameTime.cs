namespace Engine;

/// <summary>The game's clocks: scaled game time, real time, the number of the frame, and the date.</summary>
public sealed class GameTime(TimeProvider clock)
{
    /// <summary>Length of a physics step in seconds of game time.</summary>
    public const float PhysicsStep = 0.02f;

    /// <summary>Maximum length of a frame in seconds. If a frame takes longer, the clocks skip the rest.</summary>
    const float MaxFrameTime = 0.25f;

    /// <summary>
    /// After this many seconds of a frame, <see cref="SkippedTime"/> stops counting, because the computer is probably asleep.
    /// </summary>
    const float MaxCountedPause = 3;

    const float UsualFrame = 1f / 60;

    /// <summary>The latest date that the clock shows. Adding a day to the maximum date of .NET throws an exception.</summary>
    static readonly DateTimeOffset latestDate = new(9000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>Speed of game time. 1 is real time. At 0, game time stands still while frames continue.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Game time since the previous frame, in seconds.</summary>
    public float Delta { get; private set; }

    /// <summary>
    /// Game time in seconds for which physics steps run before the input. In a frame longer than 1/60 s, some steps run after the
    /// input instead, because keys can be pressed at any time during the frame.
    /// </summary>
    internal float DeltaBeforeInput => MathF.Min(Delta, (Delta + (UsualFrame * Scale)) / 2);

    /// <summary>Real time since the previous frame, in seconds, but at most 0.25 s.</summary>
    public float RealDelta { get; private set; }

    public double Now { get; private set; }
    public double RealNow { get; private set; }

    /// <summary>Total real time in seconds that the clocks have skipped in long frames, up to 2.75 s per frame.</summary>
    public double SkippedTime { get; private set; }

    public long Frame { get; private set; }

    /// <summary>Position of the current frame between the last physics step and the next, from 0 to 1.</summary>
    public float StepFraction { get; internal set; }

    /// <summary>Returns whether enough real time for this many frames, at 60 per second, has passed since a moment.</summary>
    public bool HaveFramesPassed(int usualFrames, double since) => RealNow - since + (RealDelta / 2) >= usualFrames * UsualFrame;

    public DateTimeOffset UtcNow => clock.GetUtcNow() is var now && now < latestDate ? now : latestDate;
    public TimeProvider Clock => clock;

    internal void BeginFrame(float realSeconds)
    {
        RealDelta = MathF.Min(realSeconds, MaxFrameTime);
        SkippedTime += MathF.Min(realSeconds, MaxCountedPause) - RealDelta;
        Delta = RealDelta * Scale;
        Now += Delta;
        RealNow += RealDelta;
        Frame++;
    }
}
