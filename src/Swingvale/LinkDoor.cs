using Desktop;

/// <summary>Where links of ours come in. The one that has started the game waits here until the game can follow it.</summary>
sealed class LinkDoor
{
    string waiting;
    Action<string>? follow;

    /// <param name="first">What the game was started with; empty without a link.</param>
    public LinkDoor(string first)
    {
        waiting = first;
        if (OperatingSystem.IsMacOS())
            MacLinks.Listen(Come); // a Mac tells it while the window opens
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
