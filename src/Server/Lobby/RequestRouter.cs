using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Maps the requests of logged-in players to their handlers. Each feature registers its own handlers.</summary>
sealed class RequestRouter
{
    readonly Dictionary<Type, Func<RequestContext, Protocol, ProtocolRes>> handlers = [];

    public void On<TRequest>(Func<RequestContext, TRequest, ProtocolRes> handler) where TRequest : Protocol =>
        handlers.Add(typeof(TRequest), (context, request) => handler(context, (TRequest)request));

    public ProtocolRes Answer(RequestContext context, Protocol request) =>
        handlers.TryGetValue(request.GetType(), out var handler) ? handler(context, request) : Refuse(Result.NotImplemented);

    /// <summary>Creates the response to a refused request. The request's changes to accounts are discarded.</summary>
    public static ErrorRes Refuse(Result reason) => new() { Result = reason };
}
