using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Maps the requests to the lobby to their handlers. Each feature registers its own.</summary>
sealed class RequestRouter
{
    readonly Dictionary<Type, Func<RequestContext, Protocol, ProtocolRes>> handlers = [];

    public void On<TRequest>(Func<RequestContext, TRequest, ProtocolRes> handler) where TRequest : Protocol =>
        handlers.Add(typeof(TRequest), (context, request) => handler(context, (TRequest)request));

    public ProtocolRes Answer(RequestContext context, Protocol request) =>
        handlers.TryGetValue(request.GetType(), out var handler) ? handler(context, request) : Refuse(Result.NotImplemented);

    /// <summary>Returns the response to a refused request. Its changes to the account are discarded.</summary>
    public static ErrorRes Refuse(Result reason) => new() { Result = reason };
}
