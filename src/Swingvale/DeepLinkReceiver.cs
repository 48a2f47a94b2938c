using Desktop;

/// <summary>
/// Keeps the link that has started the game until the game can open it. On macOS, this class also receives links from the system.
/// </summary>
sealed class DeepLinkReceiver
{
    string pendingLink;
    Action<string>? openLink;

    /// <param name="startLink">The link that has started the game, or an empty string.</param>
    public DeepLinkReceiver(string startLink)
    {
        pendingLink = startLink;
        if (OperatingSystem.IsMacOS())
            MacDeepLinkReceiver.Listen(OnLink); // macOS sends the link while the window opens
    }

    public void Open(Action<string> openLink)
    {
        this.openLink = openLink;
        if (pendingLink.Length > 0)
            openLink(pendingLink);
    }

    void OnLink(string link)
    {
        if (openLink is null)
            pendingLink = link;
        else
            openLink(link);
    }
}
