/// <summary>
/// A part of a page that shows timers. It is notified when the timers were updated after the game had been paused.
/// </summary>
public interface IResumeHandler
{
    void OnApplicationResume();
}
