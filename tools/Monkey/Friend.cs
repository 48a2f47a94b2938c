using System.Numerics;
using Engine;
using Swingvale;

/// <summary>A second real game on the same servers. Somebody plays there at random, too, but with one finger.</summary>
sealed class Friend : IDisposable
{
    /// <summary>Frames.</summary>
    const int Press = 4, LongestRest = 90;

    readonly OnlinePlayer player;
    ScriptedBatter? batter;
    InGameController? play;
    Vector2? pressed;
    int rest;

    public Friend(Sitting host)
    {
        player = new(new() { Company = host.Player.Company, Seed = host.Chance.Next() });
        Sitting = new(player, host.Monkey);
        player.App.Scenes.Load("Title");
        host.Player.App.Activate();
    }

    public Sitting Sitting { get; }

    public bool HasClosed => ((HeadlessPlatform)player.App.Platform).IsClosed;

    /// <summary>An invitation to play.</summary>
    public string Link => In(static () => FriendLink.From(User.Suid));

    public bool IsFreeAtHome => In(static () => Place.IsFreeAtHome);

    public void LookForRival() => In(static () =>
    {
        Appointment.LookForRival();
        return true;
    });

    /// <summary>Called after each frame of both games.</summary>
    public void Act() => In(() =>
    {
        // A question holds the ball in the air until it is answered.
        if (player.App.Scenes.Get<InGameController>() is { Playing: true } now && UIManager.Instance.GetPopupCount() == 0)
        {
            (batter, play) = now == play ? (batter, play) : (new(now), now);
            batter!.Act();
            if (batter.IsHolding || now.Mine.PitchingBall.IsFlying)
                return true;
        }
        if (rest-- <= 0)
            Move();
        return true;
    });

    public void Dispose()
    {
        Sitting.Dispose();
        player.Errors.Clear();
        player.Dispose();
    }

    void Move()
    {
        var input = player.App.Input;
        if (pressed is { } place)
        {
            input.Report(1, TouchPhase.Ended, place);
            (pressed, rest) = (null, Sitting.Chance.Next(LongestRest));
        }
        else if (Newcomer.Act(player.App, $"Ben{Sitting.Chance.Next(1000)}"))
        {
            Sitting.Eyes.TakeHelp();
            rest = LongestRest;
        }
        else if (Sitting.Hands.Choose() is { } thing)
        {
            input.Report(1, TouchPhase.Began, thing.ScreenPosition);
            (pressed, rest) = (thing.ScreenPosition, Press);
        }
    }

    /// <summary>Asks this game, while another one runs.</summary>
    T In<T>(Func<T> ask)
    {
        var other = App.Current;
        player.App.Activate();
        var answer = ask();
        other.Activate();
        return answer;
    }
}
