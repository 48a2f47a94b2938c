using SwingvaleGame;

/// <summary>Responses to lobby requests in screen samples, which run without servers. Other requests are ignored.</summary>
public sealed class SampleLobbyResponses
{
    readonly Dictionary<Type, Func<Protocol, ProtocolRes>> responses = [];

    /// <summary>Defines the response to all requests that expect a response of this type.</summary>
    public static void Set(ProtocolRes response) => Known[response.GetType()] = _ => response;

    public static void Set<TRequest, TAnswer>(Func<TRequest, TAnswer> response)
        where TRequest : Protocol, IRequest<TAnswer> where TAnswer : ProtocolRes =>
        Known[typeof(TAnswer)] = request => response((TRequest)request);

    internal ProtocolRes? Find(Protocol request) => request.GetType().GetInterfaces()
        .Where(type => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(IRequest<>))
        .Select(type => responses.GetValueOrDefault(type.GenericTypeArguments[0]))
        .FirstOrDefault()?.Invoke(request);

    static Dictionary<Type, Func<Protocol, ProtocolRes>> Known => Engine.App.Current.Service<SampleLobbyResponses>().responses;
}
