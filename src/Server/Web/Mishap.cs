using Swingvale;

namespace Server;

/// <summary>What goes wrong with one request, on purpose: to see how the game copes with it.</summary>
public abstract record Mishap
{
    /// <summary>The answer is this refusal, and nothing is done.</summary>
    public sealed record Refused(Result Reason) : Mishap;

    /// <summary>The request never arrives.</summary>
    public sealed record Lost : Mishap;

    /// <summary>All is done, but the answer gets lost: whoever asks again is answered a second time.</summary>
    public sealed record AnswerLost : Mishap;

    /// <summary>How long the answer is on its way, by the servers' clock.</summary>
    public sealed record Late(TimeSpan Delay) : Mishap;
}
