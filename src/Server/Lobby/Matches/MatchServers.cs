using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>The servers to which the lobby sends players for their matches.</summary>
sealed class MatchServers(DuelServer duels)
{
    public void Register(Routes routes)
    {
        routes.On<BattleConnectReq>((visit, _) => duels.Invite(visit.Account.Suid));
        routes.On<TournamentConnectReq>((_, _) => Routes.Refuse(Result.TournamentConnectFailed));
        routes.On<BattleRoyaleConnectReq>((_, _) => Routes.Refuse(Result.BattleRoyaleConnectFailed));
        routes.On<ChallengeConnectReq>((_, _) => new ChallengeConnectRes { Result = Result.ChallengeConnectFailed });
    }
}
