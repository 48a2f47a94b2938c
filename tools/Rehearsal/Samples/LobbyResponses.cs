using SwingvaleGame;

/// <summary>Responses of the lobby for samples, which have no servers. Requests without a response here are ignored.</summary>
public sealed class LobbyResponses
{
    readonly Dictionary<Type, Func<Protocol, ProtocolRes>> answers = [];

    /// <summary>Sets the response to the request that belongs to it.</summary>
    public static void Give(ProtocolRes answer) => Known[answer.GetType()] = _ => answer;

    /// <summary>Sets a response that depends on the request.</summary>
    public static void Give<TRequest, TAnswer>(Func<TRequest, TAnswer> answer)
        where TRequest : Protocol, IRequest<TAnswer> where TAnswer : ProtocolRes =>
        Known[typeof(TAnswer)] = request => answer((TRequest)request);

    internal ProtocolRes? Find(Protocol request) => request.GetType().GetInterfaces()
        .Where(type => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(IRequest<>))
        .Select(type => answers.GetValueOrDefault(type.GenericTypeArguments[0]))
        .FirstOrDefault()?.Invoke(request);

    static Dictionary<Type, Func<Protocol, ProtocolRes>> Known => Engine.App.Current.Service<LobbyResponses>().answers;
}
