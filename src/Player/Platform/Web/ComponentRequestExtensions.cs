using Engine;
using SwingvaleGame;

/// <summary>Lets components send requests to the lobby server.</summary>
public static class ComponentRequestExtensions
{
    extension(Component asker)
    {
        /// <summary>
        /// Sends a request to the lobby server. If the component is destroyed before the response arrives,
        /// <paramref name="answered"/> isn't called, but the player's data is still updated.
        /// <see cref="SwingvaleWebClient.Request{T}"/> describes the parameters.
        /// </summary>
        public void Ask<T>(
            IRequest<T> request, Action<T> answered, Action? failed = null, bool showIndicator = true, Action? lost = null)
            where T : ProtocolRes =>
            Web.Request(request, answered, failed, showIndicator, asker, lost);
    }
}
