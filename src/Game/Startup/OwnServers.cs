/// <summary>Servers that run beside the game. Without any, the settings name those that it talks to.</summary>
public sealed class OwnServers
{
    /// <summary>Waits until they listen, and tells where their gate is. May be asked again after it has failed.</summary>
    public Func<string>? Open { get; set; }
}
