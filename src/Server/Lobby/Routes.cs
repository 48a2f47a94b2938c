using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Maps the requests to the lobby to their handlers. Each feature registers its own.</summary>
sealed class Routes
{
    readonly Dictionary<Type, Func<RequestContext, Protocol, ProtocolRes>> answers = [];

    public void On<TRequest>(Func<RequestContext, TRequest, ProtocolRes> answer) where TRequest : Protocol =>
        answers.Add(typeof(TRequest), (visit, request) => answer(visit, (TRequest)request));

    public ProtocolRes Answer(RequestContext visit, Protocol request) => answers.TryGetValue(request.GetType(), out var answer)
        ? answer(visit, request)
        : Refuse(Result.NotImplemented);

    /// <summary>
    /// Returns the response to a refused request. All changes that the request has made to the account are discarded.
    /// </summary>
    public static ErrorRes Refuse(Result reason) => new() { Result = reason };
}
