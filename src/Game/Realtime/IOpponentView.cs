using Swingvale;

/// <summary>
/// Shows what other players do. The in-game display stands in for it during a match, the matching and result screen
/// around it; whoever is in front puts itself here.
/// </summary>
public interface IOpponentView
{
    /// <summary>Whether the opponent's connection stands has changed.</summary>
    void SetNetwork() { }

    void PlayEnemyScreen(EnemyScreenType result) { }

    void PlayEnemyScreen(HitSpot spot) { }

    /// <summary>The thirds of the field that the opponent has had; none clears the marks.</summary>
    void CyclingDirectionUISet(IReadOnlyList<bool> directions) { }

    /// <param name="isMine">On the own side, or on the opponent's.</param>
    void PlayEmoticon(bool isMine, int emoticonId) { }

    /// <summary>The opponent's points fly to the own gauge.</summary>
    void FlyScore(Action arrived) => arrived();

    /// <summary>A skill flies from the player who set it free to the other one, and shows there.</summary>
    void FlySkill(int skillId, bool isMine) { }

    void ShowPointArmorUI() { }

    void ShowPointShieldUI() { }

    /// <summary>A player has gone for good.</summary>
    void Leave(long playerId) => SetNetwork();
}

sealed class NoOpponentView : IOpponentView;
