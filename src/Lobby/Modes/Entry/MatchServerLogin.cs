using Engine;
using G.Util;
using Swingvale;

/// <summary>Logs in to a match server and forwards its first messages. Repeats the login if there is no answer.</summary>
public sealed class MatchServerLogin<TProtocol> : Component where TProtocol : class, IMessage
{
    const int Attempts = 10;

    Coroutine? login;
    bool isWaiting;

    public required MatchClient<TProtocol> Client { get; init; }

    public required Func<TProtocol> Login { get; init; }

    /// <summary>Time between two login attempts, in seconds.</summary>
    public required float LoginPeriod { get; init; }

    /// <summary>Called with the server's messages about the login and the search for players, but not with errors.</summary>
    public required Action<TProtocol> MessageReceived { get; init; }

    /// <summary>Called when the server can't be reached or doesn't answer, or when the connection is lost.</summary>
    public required Action NoConnection { get; init; }

    public required Action<Result> Refused { get; init; }

    /// <summary>Whether to show the loading indicator, for screens that have no animation of their own.</summary>
    public bool HasBusyIndicator { get; init; }

    /// <summary>Connects to a match server and logs in.</summary>
    /// <param name="key">The encryption key for the login, as received from the lobby server.</param>
    public void Begin(string? host, int port, string? key)
    {
        End();
        Client.Disconnect();
        if (host is null || !Client.KeyChain.Set(KeyIndex.Common, key))
        {
            NoConnection();
            return;
        }
        Client.Processing += OnMessage;
        Client.ConnectCallback = () => login = StartCoroutine(LogIn());
        isWaiting = true;
        if (HasBusyIndicator)
            UIManager.Instance.BusyIndicator.Begin(this);
        Client.Connect(host, port, Login());
    }

    /// <summary>Stores the encryption key from the server's answer to the login, and stops repeating the login.</summary>
    /// <returns>True if successful, or false if the key is invalid or the login was already confirmed.</returns>
    public bool ConfirmLogin(string? remoteKey)
    {
        if (login is null || !Client.KeyChain.Set(KeyIndex.Remote, remoteKey))
            return false;
        StopLogin();
        return true;
    }

    /// <summary>Stops the login and no longer forwards messages. The connection to the server stays open.</summary>
    public void End()
    {
        isWaiting = false;
        if (!Global.IsValidInstance())
            return;
        StopLogin();
        Client.Processing -= OnMessage;
        Client.ConnectCallback = null;
    }

    protected override void OnFrame()
    {
        if (isWaiting && Client.GetDisconnect())
            Fail(NoConnection);
        if (!Client.GetDisconnect())
            App.Input.ResetIdleTime(); // keeps the full frame rate while the player waits without any input
    }

    /// <summary>Disconnects if the screen closes while the player is waiting for the match.</summary>
    protected override void OnHidden()
    {
        if (isWaiting)
        {
            Client.Disconnect();
            if (Global.IsValidInstance())
                Global.Instance.ReloadAfterMatch(); // updates the player's gold, because the server may refund the entry fee
        }
        End();
    }

    void OnMessage(TProtocol message)
    {
        if (!isWaiting)
            return;
        if (message is IError error)
            Fail(() => Refused(error.Result));
        else
            MessageReceived(message);
    }

    void Fail(Action callback)
    {
        End();
        Client.Disconnect();
        callback();
    }

    void StopLogin()
    {
        login?.Stop();
        login = null;
        UIManager.Instance.Disconnect(false);
        UIManager.Instance.BusyIndicator.End(this);
    }

    IEnumerator<Wait> LogIn()
    {
        for (var attempt = 1; attempt <= Attempts; attempt++)
        {
            yield return Wait.Seconds(LoginPeriod); // gives the server time to answer the previous login request
            UIManager.Instance.Disconnect(true);
            if (attempt < Attempts)
                Client.Send(Login());
        }
        Fail(NoConnection);
    }
}
