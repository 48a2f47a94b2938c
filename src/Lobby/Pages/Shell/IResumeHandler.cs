/// <summary>A part of a page that updates its timers after a pause of the game.</summary>
public interface IResumeHandler
{
    void OnApplicationResume();
}
