/// <summary>A part of the home page, such as a reward box or the quests.</summary>
public interface IHomePageElement
{
    /// <summary>Updates the displayed data. Called whenever the data may have changed.</summary>
    void Setting();

    /// <summary>Plays the animations of new gains. Called when nothing covers the home page.</summary>
    void PlayGetAni()
    {
    }
}
