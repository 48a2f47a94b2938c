/// <summary>
/// A page or popup of the lobby, or a part of one, that shows the player's data. The data can be reloaded at any time, for
/// example after a lost response or when the result of a match arrives late.
/// </summary>
public interface IPlayerDataListener
{
    /// <summary>Updates the displayed data. The lobby only calls this method while the component is visible.</summary>
    void OnPlayerDataChanged();
}
