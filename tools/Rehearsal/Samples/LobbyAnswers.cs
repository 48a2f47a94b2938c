using SwingvaleGame;

/// <summary>
/// What the lobby says where there is none. A question whose answer nobody has given here is lost without a word.
/// </summary>
public sealed class LobbyAnswers
{
    readonly Dictionary<Type, Func<Protocol, ProtocolRes>> answers = [];

    /// <summary>From now on this is the answer to the request that asks for it.</summary>
    public static void Give(ProtocolRes answer) => Known[answer.GetType()] = _ => answer;

    /// <summary>The same, where the answer depends on what was asked.</summary>
    public static void Give<TRequest, TAnswer>(Func<TRequest, TAnswer> answer)
        where TRequest : Protocol, IAsk<TAnswer> where TAnswer : ProtocolRes =>
        Known[typeof(TAnswer)] = request => answer((TRequest)request);

    internal ProtocolRes? Find(Protocol request) => request.GetType().GetInterfaces()
        .Where(type => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(IAsk<>))
        .Select(type => answers.GetValueOrDefault(type.GenericTypeArguments[0]))
        .FirstOrDefault()?.Invoke(request);

    static Dictionary<Type, Func<Protocol, ProtocolRes>> Known => Engine.App.Current.Service<LobbyAnswers>().answers;
}
