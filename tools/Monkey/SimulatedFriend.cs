using System.Numerics;
using Engine;
using Swingvale;

/// <summary>A second game on the same servers, in which a friend clicks at random and bats.</summary>
sealed class SimulatedFriend : IDisposable
{
    /// <summary>Number of frames between the start and the end of a press.</summary>
    const int Press = 4;

    /// <summary>Maximum pause after a press, in frames.</summary>
    const int LongestRest = 90;

    readonly OnlinePlayer player;
    TouchBattingBot? batter;
    InGameController? play;
    Vector2? pressed;
    int rest;

    public SimulatedFriend(MonkeySession host)
    {
        player = new(new() { Group = host.Player.Group, Seed = host.Random.Next() });
        Session = new(player, host.Monkey);
        player.App.Scenes.Load("Title");
        host.Player.App.Activate();
    }

    public MonkeySession Session { get; }

    public bool HasClosed => ((HeadlessPlatform)player.App.Platform).IsClosed;

    /// <summary>A link that invites others to become friends with this player.</summary>
    public string Link => In(static () => FriendInviteLink.Create(User.Suid));

    public bool IsFreeAtHome => In(static () => CurrentScreen.IsFreeAtHome);

    public void StartMatchmaking() => In(static () =>
    {
        DuelWithFriendAction.StartMatchmaking();
        return true;
    });

    /// <summary>Chooses the friend's next input. Called after each frame of the player's game.</summary>
    public void Act() => In(() =>
    {
        // An open dialog can stop the match, so the friend only bats without one. Random clicks can close the dialog.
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
        Session.Dispose();
        player.Errors.Clear();
        player.Dispose();
    }

    void Move()
    {
        var input = player.App.Input;
        if (pressed is { } place)
        {
            input.Report(1, TouchPhase.Ended, place);
            (pressed, rest) = (null, Session.Random.Next(LongestRest));
        }
        else if (NewPlayerSetup.PressExpectedButton(player.App, $"Ben{Session.Random.Next(1000)}"))
        {
            Session.Clicks.CountAsInput();
            rest = LongestRest;
        }
        else if (Session.InputSimulator.Choose() is { } thing)
        {
            input.Report(1, TouchPhase.Began, thing.ScreenPosition);
            (pressed, rest) = (thing.ScreenPosition, Press);
        }
    }

    /// <summary>Makes the friend's game the current one while a function runs. Both games share the same thread.</summary>
    T In<T>(Func<T> ask)
    {
        var other = App.Current;
        player.App.Activate();
        var answer = ask();
        other.Activate();
        return answer;
    }
}
