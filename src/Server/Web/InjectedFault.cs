using Swingvale;

namespace Server;

/// <summary>A fault that tests inject into a single request.</summary>
public abstract record InjectedFault
{
    /// <summary>The request is refused with this result and has no effect.</summary>
    public sealed record Refused(Result Reason) : InjectedFault;

    /// <summary>The request is lost before it reaches the server.</summary>
    public sealed record RequestLost : InjectedFault;

    /// <summary>The request is carried out, but its response is lost. The client has to send the request again.</summary>
    public sealed record ResponseLost : InjectedFault;

    /// <summary>The response is delayed by this time on the servers' clock. Above five seconds, it becomes an error.</summary>
    public sealed record Delayed(TimeSpan Delay) : InjectedFault;
}
