using Server;
using Swingvale;

/// <summary>Times that end, and a line that breaks, while the player looks on; then they press what they were about to.</summary>
public sealed partial class Meanwhile
{
    public enum End { Midnight, DayOfGifts }

    /// <summary>What gets lost for longer than a request is sent again.</summary>
    public enum Loss { Requests, Answers }

    /// <returns>False where nobody stays for so long: a match ends.</returns>
    [Happening]
    bool StayOpenOver(End end)
    {
        if (Lobby is null || Global.Instance.IsInMatch)
            return false;
        var now = Player.Clock.GetUtcNow();
        var next = end == End.Midnight ? new(now.UtcDateTime.Date.AddDays(1)) : GiftDays.BeginOf(GiftDays.Of(now).AddDays(1));
        Player.Pass(next - now + TimeSpan.FromMinutes(1));
        PressOn();
        return true;
    }

    [Happening]
    bool Lose(Loss loss)
    {
        if (Lobby is null || Global.Instance.IsInMatch)
            return false;
        Player.Servers.Mishaps = _ => loss == Loss.Answers ? new Mishap.AnswerLost() : new Mishap.Lost();
        PressOn();
        Player.Run(30);
        Player.Servers.Mishaps = null;
        Player.Run(40); // until the next sign of life
        PressOn();
        return true;
    }

    [Happening]
    bool PressTwice() => PressOn() && PressOn();

    /// <returns>False when they can't, or want nothing.</returns>
    bool PressOn()
    {
        if (Lobby is null || wish() is not { ActiveInTree: true } button || App.Pointers.Under(button.ScreenPosition) != button)
            return false;
        Player.Click(button);
        Player.Run(0.1f);
        return true;
    }
}
