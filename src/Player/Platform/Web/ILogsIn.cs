/// <summary>A scene in which the player logs in: it asks again what the servers haven't answered.</summary>
public interface ILogsIn
{
    void RetryLogin();
}
