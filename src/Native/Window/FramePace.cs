using static SDL.SDL3;

namespace Native;

/// <summary>Lets frames follow each other evenly, and the computer rest in between.</summary>
sealed unsafe class FramePace
{
    const ulong Second = 1_000_000_000, Millisecond = 1_000_000;

    ulong next;

    /// <summary>Waits until it is time for another frame.</summary>
    /// <param name="limit">Frames a second; 0 sets none.</param>
    /// <param name="isResting">Whatever the player does comes before the time.</param>
    public void Wait(int limit, bool isResting)
    {
        if (limit == 0)
            return;
        var now = SDL_GetTicksNS();
        next = Math.Clamp(next + Second / (ulong)limit, now, now + Second / (ulong)limit);
        if (isResting && SoundTurn.TryBeginEvents())
        {
            SDL_WaitEventTimeout(null, (int)((next - now) / Millisecond));
            SoundTurn.EndEvents();
            return;
        }
        SDL_DelayPrecise(next - now);
    }
}
