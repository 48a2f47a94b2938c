using SwingvaleGame;

/// <summary>
/// What the lobby says where there is none. A question whose answer nobody has given here is lost without a word.
/// </summary>
public sealed class LobbyAnswers
{
    readonly Dictionary<Type, ProtocolRes> answers = [];

    /// <summary>From now on this is the answer to the request that asks for it.</summary>
    public static void Give(ProtocolRes answer) => Engine.App.Current.Service<LobbyAnswers>().answers[answer.GetType()] = answer;

    internal ProtocolRes? Find(Protocol request) => request.GetType().GetInterfaces()
        .Where(type => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(IAsk<>))
        .Select(type => answers.GetValueOrDefault(type.GenericTypeArguments[0]))
        .FirstOrDefault();
}
