using G.Util;
using Swingvale;

namespace SwingvaleBattle;

/// <summary>The client for the duel server, which runs matches between two players outside of tournaments.</summary>
public sealed class BattleClient : MultiplayerClient<Protocol>
{
    public event Action<GameResultA>? Finished;

    public override void SendGameRetryQ() => Send(new GameRetryQ());

    public override void SendGameOutQ() => Send(new GameOutQ());

    protected override KeyIndex GetKey(int id) => (ProtocolId)id switch
    {
        ProtocolId.AliveQ or ProtocolId.AliveA => KeyIndex.None,
        >= ProtocolId.AuthQ and <= ProtocolId.TryLeaveQ => KeyIndex.Common,
        _ => KeyIndex.Remote,
    };

    protected override bool Handle(Protocol message)
    {
        if (message is not GameResultA result)
            return base.Handle(message);
        if (result.PlayerId == MyId)
            TakeResult(() => Finished?.Invoke(result));
        else if (result.PlayerId == Match.OpponentInfo.PlayerId)
            Match.OpponentInfo.UserSlimData?.Trophy = result.Stadiums?.Sum(static park => park.Trophy) ?? 0;
        return true;
    }
}
