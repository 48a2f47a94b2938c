using Engine;
using G.Util;
using Swingvale;

/// <summary>
/// The way into a match server: connects, logs in again and again until the server answers, and watches the connection for
/// as long as the player waits there. Each mode tells what a login says, and what its answer leads to.
/// </summary>
public sealed class MatchEntry<TProtocol> : Component where TProtocol : class, IMessage
{
    const int Attempts = 10;

    Routine? login;
    bool isWaiting;

    public required MatchClient<TProtocol> Client { get; init; }

    public required Func<TProtocol> Login { get; init; }

    /// <summary>Seconds until the login is sent again.</summary>
    public required float LoginPeriod { get; init; }

    /// <summary>Gets what the server says until the match begins.</summary>
    public required Action<TProtocol> Heard { get; init; }

    /// <summary>The server can't be reached, says nothing, or the connection was lost.</summary>
    public required Action NoConnection { get; init; }

    /// <summary>The server doesn't let the player in.</summary>
    public required Action<Result> Refused { get; init; }

    /// <summary>For screens that don't show by themselves that the player is on their way.</summary>
    public bool HasWaitSign { get; init; }

    /// <param name="key">For the login, as the lobby gave it.</param>
    public void Begin(string? host, int port, string? key)
    {
        End();
        Client.Disconnect();
        if (host is null || !Client.KeyChain.Set(KeyIndex.Common, key))
        {
            NoConnection();
            return;
        }
        Client.Processing += Hear;
        Client.ConnectCallback = () => login = StartRoutine(LogIn());
        isWaiting = true;
        if (HasWaitSign)
            UIManager.Instance.WaitSign.Begin(this);
        Client.Connect(host, port, Login());
    }

    /// <summary>The server has answered the login with the player's own key.</summary>
    /// <returns>
    /// False for a key that is none: the login is sent again; and for a second answer, since the player has come in already.
    /// </returns>
    public bool Arrive(string? remoteKey)
    {
        if (login is null || !Client.KeyChain.Set(KeyIndex.Remote, remoteKey))
            return false;
        StopLogin();
        return true;
    }

    /// <summary>The match begins, or the player leaves: nobody waits here any more.</summary>
    public void End()
    {
        isWaiting = false;
        if (!Global.IsValidInstance())
            return;
        StopLogin();
        Client.Processing -= Hear;
        Client.ConnectCallback = null;
    }

    protected override void OnFrame()
    {
        if (isWaiting && Client.GetDisconnect())
            Fail(NoConnection);
        if (!Client.GetDisconnect())
            App.Input.StayAwake(); // until the match has been loaded, or the player leaves
    }

    /// <summary>A screen that goes while it waits leaves nobody who would hear of the match.</summary>
    protected override void OnHidden()
    {
        if (isWaiting)
        {
            Client.Disconnect();
            if (Global.IsValidInstance())
                Global.Instance.AwaitBooking(); // the match may have begun in this very moment: then its fee comes back later
        }
        End();
    }

    void Hear(TProtocol message)
    {
        if (!isWaiting)
            return;
        if (message is IError error)
            Fail(() => Refused(error.Result));
        else
            Heard(message);
    }

    void Fail(Action tell)
    {
        End();
        Client.Disconnect();
        tell();
    }

    void StopLogin()
    {
        login?.Stop();
        login = null;
        UIManager.Instance.Disconnect(false);
        UIManager.Instance.WaitSign.End(this);
    }

    IEnumerator<Wait> LogIn()
    {
        for (var attempt = 1; attempt <= Attempts; attempt++)
        {
            yield return Wait.Seconds(LoginPeriod); // the first one went out with the connection
            UIManager.Instance.Disconnect(true);
            if (attempt < Attempts)
                Client.Send(Login());
        }
        Fail(NoConnection);
    }
}
