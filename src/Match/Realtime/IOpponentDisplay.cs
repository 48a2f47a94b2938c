using Swingvale;

/// <summary>
/// Shows what other players do. The HUD does this during a match, and some screens of the lobby do it before and after a match.
/// They register themselves in <see cref="IMultiplayerClient.OpponentDisplay"/>.
/// </summary>
public interface IOpponentDisplay
{
    /// <summary>Called when the server has reported which players are connected.</summary>
    void SetNetwork() { }

    void PlayEnemyScreen(long playerId, EnemyScreenType result) { }

    void PlayEnemyScreen(long playerId, HitSpot spot) { }

    /// <summary>Shows the parts of the field to which a player has hit home runs. An empty list clears them.</summary>
    void CyclingDirectionUISet(long playerId, IReadOnlyList<bool> directions) { }

    void PlayEmoticon(long playerId, int emoticonId) { }

    /// <summary>Animates the points that another player has won.</summary>
    void FlyScore(long playerId, Action arrived) => arrived();

    /// <summary>Animates a skill that flies from one player to another.</summary>
    void FlySkill(int skillId, long fromId, long toId) { }

    /// <summary>Shows that a player has lost fewer points because of a skill.</summary>
    void ShowPointArmorUI(long playerId, int skillId) { }

    void ShowPointShieldUI(long playerId, int skillId) { }

    /// <summary>Called when the server has reported that a player has left the match.</summary>
    void Leave(long playerId) => SetNetwork();
}

public sealed class NullOpponentDisplay : IOpponentDisplay;
