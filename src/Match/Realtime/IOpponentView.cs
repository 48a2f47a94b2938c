using Swingvale;

/// <summary>
/// Shows what other players do. The in-game display stands in for it during a match, the screens before and after it
/// around it; whoever is in front puts itself here.
/// </summary>
public interface IOpponentView
{
    /// <summary>Whether somebody's connection stands has changed.</summary>
    void SetNetwork() { }

    void PlayEnemyScreen(long playerId, EnemyScreenType result) { }

    void PlayEnemyScreen(long playerId, HitSpot spot) { }

    /// <summary>The thirds of the field that a player has had; none clears the marks.</summary>
    void CyclingDirectionUISet(long playerId, IReadOnlyList<bool> directions) { }

    void PlayEmoticon(long playerId, int emoticonId) { }

    /// <summary>The points of another player fly to the player's own gauge.</summary>
    void FlyScore(long playerId, Action arrived) => arrived();

    /// <summary>A skill flies from the player who set it free to the one whom it hits, and shows there.</summary>
    void FlySkill(int skillId, long fromId, long toId) { }

    /// <summary>A player's skill has kept some of the points that a ball would have taken from them.</summary>
    void ShowPointArmorUI(long playerId, int skillId) { }

    /// <inheritdoc cref="ShowPointArmorUI"/>
    void ShowPointShieldUI(long playerId, int skillId) { }

    /// <summary>A player has gone for good.</summary>
    void Leave(long playerId) => SetNetwork();
}

public sealed class NoOpponentView : IOpponentView;
