/// <summary>A scene in which the player logs in. It can repeat the login if the server hasn't responded.</summary>
public interface ILoginScene
{
    void RetryLogin();
}
