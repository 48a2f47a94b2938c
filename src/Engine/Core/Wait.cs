namespace Engine;

/// <summary>What a coroutine waits for before it continues.</summary>
public readonly record struct Wait
{
    internal enum Kind { Frame, Seconds, RealSeconds, PhysicsStep, EndOfFrame, Until, Routine }

    internal Kind Type { get; private init; }
    internal float Length { get; private init; }
    internal Func<bool>? Condition { get; private init; }
    internal Coroutine? Other { get; private init; }

    public static Wait Frame => default;
    public static Wait PhysicsStep => new() { Type = Kind.PhysicsStep };
    public static Wait EndOfFrame => new() { Type = Kind.EndOfFrame };
    public static Wait Seconds(float gameSeconds) => new() { Type = Kind.Seconds, Length = gameSeconds };
    public static Wait RealSeconds(float seconds) => new() { Type = Kind.RealSeconds, Length = seconds };

    /// <summary>Waits until a condition holds. Reuse the delegate, because each new one allocates memory.</summary>
    public static Wait Until(Func<bool> condition) => new() { Type = Kind.Until, Condition = condition };

    public static Wait For(Coroutine routine) => new() { Type = Kind.Routine, Other = routine };
}
