namespace Engine;

/// <summary>The game's clocks: scaled game time, real time, frames, and the calendar.</summary>
public sealed class GameTime(TimeProvider clock)
{
    /// <summary>Length of a physics step in seconds of game time.</summary>
    public const float PhysicsStep = 0.02f;

    /// <summary>Seconds. After a longer pause the game goes on from here instead of catching up.</summary>
    const float LongestFrame = 0.25f;

    /// <summary>Seconds. Nothing stands still for longer but a computer that sleeps, and then its servers do, too.</summary>
    const float LongestStandstill = 3;

    const float UsualFrame = 1f / 60;

    /// <summary>A computer may say the very last day that there is, and tomorrow would be an error.</summary>
    static readonly DateTimeOffset latest = new(9000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>Speed of game time: 1 is real time, 0 stands still while frames go on.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Game seconds since the frame before.</summary>
    public float Delta { get; private set; }

    /// <summary>
    /// How much of it has passed when the hands act: a press counts in the middle of a long frame, as late as in a usual one.
    /// </summary>
    internal float DeltaBeforeHands => MathF.Min(Delta, (Delta + (UsualFrame * Scale)) / 2);

    /// <summary>Real seconds since the frame before.</summary>
    public float RealDelta { get; private set; }

    public double Now { get; private set; }
    public double RealNow { get; private set; }

    /// <summary>
    /// Real seconds that neither of the two has counted, since the game stood still for so long. Sleep isn't among them, even
    /// where the system counts it as time.
    /// </summary>
    public double Missed { get; private set; }

    public long Frame { get; private set; }

    /// <summary>How far the drawn moment lies between the last physics step and the next, 0 to 1.</summary>
    public float StepShare { get; internal set; }

    /// <summary>
    /// Whether a usual screen would have shown so many frames since that moment of real time. What changes from frame to frame
    /// asks for it, and so is no faster on a fast screen.
    /// </summary>
    public bool HavePassed(int usualFrames, double since) => RealNow - since + (RealDelta / 2) >= usualFrames * UsualFrame;

    public DateTimeOffset UtcNow => clock.GetUtcNow() is var now && now < latest ? now : latest;
    public TimeProvider Clock => clock;

    internal void BeginFrame(float realSeconds)
    {
        RealDelta = MathF.Min(realSeconds, LongestFrame);
        Missed += MathF.Min(realSeconds, LongestStandstill) - RealDelta;
        Delta = RealDelta * Scale;
        Now += Delta;
        RealNow += RealDelta;
        Frame++;
    }
}
