using G.Util;
using Swingvale;

namespace SwingvaleBattleRoyale;

public sealed class BattleRoyaleClient : MultiplayerClient<Protocol>
{
    public event Action<GameResultA>? Finished;

    public override void SendGameOutQ() => Send(new GameOutQ());

    protected override KeyIndex GetKey(int id) => (ProtocolId)id switch
    {
        ProtocolId.AliveQ or ProtocolId.AliveA => KeyIndex.None,
        ProtocolId.BattleKey => KeyIndex.Remote,
        >= ProtocolId.AuthQ and <= ProtocolId.ReconnectB => KeyIndex.Common,
        _ => KeyIndex.Remote,
    };

    protected override void Identify(IReconnectRequest login)
    {
        base.Identify(login);
        ((ReconnectQ)login).Type = Match.RoyaleType;
    }

    /// <summary>Returns the ID of a player with the most points, because the server doesn't send the winner.</summary>
    protected override long GetWinner(IGameEndNotification end) => Match.MyInfo.Rank == 1 ? MyId : Match.PriorityPlayerId;

    protected override bool Handle(Protocol message)
    {
        switch (message)
        {
            case BattleKey ticket:
                (BattleId, BattleKey) = (ticket.Id, ticket.Key);
                return true;
            case GameEndA end:
                if (end.PlayerId == MyId)
                    InGame?.OnGameEndA();
                return true;
            case SkillObjectCrashA { Passives: { } hit } crash:
                // The message can list several players who are affected by the skill, but the display shows only one: the leading
                // opponent if the local player has hit the object, and the local player otherwise.
                var watched = crash.PlayerId == MyId ? Match.PriorityPlayerId : MyId;
                if (hit.Find(passive => passive?.PlayerId == watched) is { } seen)
                    crash.Passives = [seen];
                return base.Handle(message);
            case GameResultA result:
                if (result.PlayerId == MyId)
                {
                    TakeResult(() =>
                    {
                        User.SetRoyaleResult(result);
                        Finished?.Invoke(result);
                    });
                }
                return true;
            default:
                return base.Handle(message);
        }
    }
}
