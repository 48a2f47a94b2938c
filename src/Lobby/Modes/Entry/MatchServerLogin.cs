using Engine;
using G.Util;
using Swingvale;

/// <summary>The connection to a match server until the match starts. Repeats an unanswered login a few times.</summary>
public sealed class MatchServerLogin<TProtocol> : Component where TProtocol : class, IMessage
{
    const int Attempts = 10;

    Coroutine? login;
    bool isWaiting;

    public required MatchClient<TProtocol> Client { get; init; }

    public required Func<TProtocol> Login { get; init; }

    /// <summary>Time between two login attempts, in seconds.</summary>
    public required float LoginPeriod { get; init; }

    /// <summary>Called with each message from the server, except errors, until the match starts.</summary>
    public required Action<TProtocol> MessageReceived { get; init; }

    /// <summary>Called when the server can't be reached or doesn't answer, or when the connection is lost.</summary>
    public required Action NoConnection { get; init; }

    public required Action<Result> Refused { get; init; }

    /// <summary>Whether to show the loading indicator, for screens that have no animation of their own.</summary>
    public bool HasBusyIndicator { get; init; }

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

    /// <summary>Stops repeating the login after the server's answer.</summary>
    /// <returns><c>false</c> if the key is invalid or the login was already confirmed.</returns>
    public bool ConfirmLogin(string? remoteKey)
    {
        if (login is null || !Client.KeyChain.Set(KeyIndex.Remote, remoteKey))
            return false;
        StopLogin();
        return true;
    }

    /// <summary>Stops waiting, because the match starts or the player leaves.</summary>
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
            App.Input.ResetIdleTime(); // prevents power saving while the player waits for the match
    }

    /// <summary>Disconnects if the screen closes while the player is waiting for the match.</summary>
    protected override void OnHidden()
    {
        if (isWaiting)
        {
            Client.Disconnect();
            if (Global.IsValidInstance())
                Global.Instance.ReloadAfterMatch(); // the server refunds the fee if the match had already started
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
            yield return Wait.Seconds(LoginPeriod); // the first login request was sent when the connection opened
            UIManager.Instance.Disconnect(true);
            if (attempt < Attempts)
                Client.Send(Login());
        }
        Fail(NoConnection);
    }
}
