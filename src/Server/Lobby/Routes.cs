using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Knows which function answers which request. Each subject of the lobby enters its own.</summary>
sealed class Routes
{
    readonly Dictionary<Type, Func<Visit, Protocol, ProtocolRes>> answers = [];

    public void On<TRequest>(Func<Visit, TRequest, ProtocolRes> answer) where TRequest : Protocol =>
        answers.Add(typeof(TRequest), (visit, request) => answer(visit, (TRequest)request));

    public ProtocolRes Answer(Visit visit, Protocol request) => answers.TryGetValue(request.GetType(), out var answer)
        ? answer(visit, request)
        : Refuse(Result.NotImplemented);

    /// <summary>The answer to a request that can't be granted. Whatever was changed for it is forgotten.</summary>
    public static ErrorRes Refuse(Result reason) => new() { Result = reason };
}
