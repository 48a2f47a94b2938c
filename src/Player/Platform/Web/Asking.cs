using Engine;
using SwingvaleGame;

/// <summary>How screens ask the lobby.</summary>
public static class Asking
{
    extension(Component asker)
    {
        /// <summary>
        /// Asks the lobby. Nothing runs once the asker has gone; what the answer brings is the player's all the same.
        /// </summary>
        /// <inheritdoc cref="SwingvaleWebClient.Request{T}"/>
        public void Ask<T>(
            IAsk<T> request, Action<T> answered, Action? failed = null, bool showIndicator = true, Action? lost = null)
            where T : ProtocolRes =>
            Web.Request(request, answered, failed, showIndicator, asker, lost);
    }
}
