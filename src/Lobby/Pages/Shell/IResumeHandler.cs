/// <summary>A part of a page that updates its timers after the game had been paused.</summary>
public interface IResumeHandler
{
    void OnApplicationResume();
}
