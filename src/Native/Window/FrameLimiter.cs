using static SDL.SDL3;

namespace Native;

/// <summary>Keeps the frame rate steady, and lets the CPU sleep between frames.</summary>
sealed unsafe class FrameLimiter
{
    const ulong Second = 1_000_000_000, Millisecond = 1_000_000;

    ulong next;

    /// <param name="limit">Maximum number of frames per second, or 0 for no limit.</param>
    /// <param name="isResting">Whether any input ends the wait early.</param>
    public void Wait(int limit, bool isResting)
    {
        if (limit == 0)
            return;
        var now = SDL_GetTicksNS();
        next = Math.Clamp(next + Second / (ulong)limit, now, now + Second / (ulong)limit);
        if (isResting && SoundDeviceLock.TryBeginEvents())
        {
            SDL_WaitEventTimeout(null, (int)((next - now) / Millisecond));
            SoundDeviceLock.EndEvents();
            return;
        }
        SDL_DelayPrecise(next - now);
    }
}
