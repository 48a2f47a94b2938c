/// <summary>A page, or a part of one, that updates its timers after a pause of the game.</summary>
public interface IResumeHandler
{
    void OnApplicationResume();
}
