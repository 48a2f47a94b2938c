/// <summary>
/// A page or a window of the lobby, or a part of one, that shows what the player has. All of that may come anew at any moment:
/// when a match is booked late, after a refusal, or after a lost answer.
/// </summary>
public interface IShowsPlayer
{
    /// <summary>Shows it as it is now. Runs only while the player sees it: whatever opens shows the latest anyway.</summary>
    void ShowAnew();
}
