using Desktop;

/// <summary>Receives the game's links. The link that has started the game is kept until the game can open it.</summary>
sealed class LinkReceiver
{
    string waiting;
    Action<string>? follow;

    /// <param name="first">The link that has started the game, or an empty string.</param>
    public LinkReceiver(string first)
    {
        waiting = first;
        if (OperatingSystem.IsMacOS())
            MacLinks.Listen(Come); // macOS sends the link while the window opens
    }

    public void Open(Action<string> follow)
    {
        this.follow = follow;
        if (waiting.Length > 0)
            follow(waiting);
    }

    void Come(string address)
    {
        if (follow is null)
            waiting = address;
        else
            follow(address);
    }
}
