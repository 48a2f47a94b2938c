using Engine;
using Tamrik;

/// <summary>
/// A player comes to a station of the game, something happens there that has nothing to do with it, and they go on. What is
/// wrong afterwards is told. Stations and happenings are open lists: whoever adds one tries it against all of the others.
/// </summary>
public sealed partial class Meanwhile : Visitor
{
    /// <summary>Seconds: a whole cup.</summary>
    const float LongestWay = 1500;

    /// <summary>Seconds after which the lobby's own music is back.</summary>
    const int LongestJingle = 20;

    static readonly BattingHand hand = new(0.06f, 0.06f);

    readonly Home home;
    readonly List<(string What, Func<Meanwhile, bool> IsSo)> expectations = [];

    Meanwhile(Home home, OnlinePlayer player) : base(player)
    {
        this.home = home;
        Hand = hand;
    }

    public static IReadOnlyList<Occasion> Stations { get; } = Occasion.All<StationAttribute>();

    public static IReadOnlyList<Occasion> Happenings { get; } = Occasion.All<HappeningAttribute>();

    App App => Player.App;

    /// <summary>Stays the same, or a finger that is down when something happens would never be lifted.</summary>
    Pupil Pupil => field ??= new(App);

    bool IsClosed => ((HeadlessPlatform)App.Platform).IsClosed;

    /// <param name="happenings">One after the other; only the last may close the game.</param>
    /// <returns>What is wrong; null when this can't happen there.</returns>
    public static IReadOnlyList<string>? Try(Occasion station, params IEnumerable<Occasion> happenings)
    {
        using var home = new Home(NoonBefore(happenings.SelectMany(static one => one.Values).OfType<End>().FirstOrDefault()));
        var faults = new List<string>();
        try
        {
            List<(string What, Func<Meanwhile, bool> IsSo)> expected;
            using (var player = home.StartGame(seed: 1, HasLessons(station)))
            {
                var visit = new Meanwhile(home, player);
                if (!station.Do(visit) || !happenings.All(happening => !visit.IsClosed && happening.Do(visit)))
                    return null;
                if (!visit.IsClosed)
                {
                    visit.GoOn();
                    return visit.FindFaults();
                }
                expected = visit.expectations;
            }
            using var again = home.StartGame(seed: 2, HasLessons(station));
            var next = new Meanwhile(home, again);
            next.expectations.AddRange(expected);
            again.App.Scenes.Load("Title");
            next.GoOn();
            faults.AddRange(next.FindFaults());
        }
        catch (Exception error) when (error is InvalidOperationException or TimeoutException or NullReferenceException)
        {
            faults.Add(error.ToString());
        }
        return faults;
    }

    /// <summary>
    /// The same happens at one station after another, in a single visit: quicker, where players can go on from it.
    /// </summary>
    /// <returns>What is wrong.</returns>
    public static IReadOnlyList<string> TryInARow(IEnumerable<Occasion> stations, Occasion happening)
    {
        using var home = new Home(NoonBefore(default));
        using var player = home.StartGame(seed: 1, hasLessons: false);
        var visit = new Meanwhile(home, player);
        foreach (var station in stations)
        {
            if (station.Do(visit))
                happening.Do(visit);
        }
        return visit.FindFaults();
    }

    /// <summary>Brings a player to a station, and lets them act there.</summary>
    /// <returns>False where they can't come.</returns>
    public static bool Visit(Occasion station, Action<OnlinePlayer> act)
    {
        using var home = new Home(lastEvening.AddHours(-12)); // the servers live through each minute until then
        using var player = home.StartGame(seed: 1, HasLessons(station));
        if (!station.Do(new Meanwhile(home, player)))
            return false;
        act(player);
        return true;
    }

    static bool HasLessons(Occasion station) =>
        station.Method.GetCustomAttributes(false).OfType<StationAttribute>().Single().HasLessons;

    /// <summary>When all is over, this must be so. The game may have been started again by then.</summary>
    /// <param name="fault">What to say if it isn't.</param>
    void Expect(string fault, Func<Meanwhile, bool> isSo) => expectations.Add((fault, isSo));

    void Blame(string fault) => Expect(fault, static _ => false);

    /// <summary>Plays what there is to play, and goes home.</summary>
    void GoOn()
    {
        MouseBatter? batter = null;
        do
        {
            Player.Play(static () => IsFree, LongestWay, Act);
            batter?.LetGo();
            Player.Run(Moment); // what a match has brought opens its own window
            if (!IsFree)
                continue;
            ComeHome("back in the lobby");
            if (!IsQuiet)
                continue; // the page of rankings tells one season's end after the other
            GoTo(LobbyPage.Home);
            ComeHome("home");
        }
        while (!IsQuiet); // a link may have waited until nothing was lost by it

        void Act()
        {
            if (Newcomer.Act(App))
                return;
            if ((TutorialManager.IsRunning && Lobby is not null) || Get<PlayLessons>() is not null)
                Pupil.Act();
            else if (Get<InGameController>() is { Playing: true })
                batter = MouseBatter.BatOn(App, hand, batter);
            else if (WayOut is { } exit)
                exit.Touch.Clicked!();
            else if (Popup<MaintenancePopupUI>() is { BtnOK: { ActiveInTree: true } again })
                again.Touch.Clicked!();
            else
                Popup<DefaultPopupUI>()?.ClickOK();
        }
    }

    /// <summary>In the lobby, whatever may lie over it.</summary>
    static bool IsFree => Lobby is not null && ScreenFadeManager.Instance.IsFadeEnd && !TutorialManager.IsRunning
        && !Global.Instance.IsInMatch && !Global.Instance.IsLoginProcess && !IsOnTheWay && WayOut is null;

    static bool IsQuiet => IsFree && Newcomer.IsFree;

    /// <summary>A match begins, even when its line has just been lost: play finds back.</summary>
    static bool IsOnTheWay => Popup<DefaultPopupUI>() is null
        && (Screens.GetPopupComponent<IMatchRoom>() is not null || Popup<TournamentMatchingPopupUI>() is not null);

    /// <summary>From a result that has been told.</summary>
    static Button? WayOut => Array.Find(
        [
            Popup<LobbyBattlePopupUI>()?.Result.BtnExit, Popup<BattleRoyaleResultPopupUI>()?.BtnExit,
            Popup<TournamentMatchingPopupUI>()?.Result.BtnExit, Get<UIInGame>()?.ChallengeResult?.LeaveBtn,
            Get<UIPracticeResult>()?.BtnLeave, Get<LeagueAssignPopupUI>()?.BtnConfirm, Popup<ChallengePopupUI>()?.BackBtn,
        ],
        static button => button is { ActiveInTree: true });

    List<string> FindFaults()
    {
        Player.Run(3);
        List<string> faults = [.. expectations.Where(expected => !expected.IsSo(this)).Select(static expected => expected.What)];
        Player.Servers.Store.Change(User.Suid, account =>
        {
            if (account.Entrances.Count > 0)
                faults.Add("a fee was paid for a match that is neither booked nor called off");
            return false;
        });
        if (home.Reminders.All.Count > 0)
            faults.Add($"a player who is there will be reminded of {home.Reminders.All.Count} things");
        App.Pause(true);
        if (home.Reminders.All.Count > 0 != SaveData.Instance.Push)
            faults.Add($"a player who leaves will be reminded of {home.Reminders.All.Count} things");
        App.Pause(false);
        faults.AddRange(App.Scenes.ScreenRoot.AllBelow<Label>()
            .Where(static label => label.ActiveInTree && ForeignWords.Has(label.Text))
            .Select(static label => $"\"{label.Text}\" stands there in another language"));
        var music = SaveData.Instance.BGMVolume > 0 ? LobbyPageInfo.Of(Lobby!.CurrentPage).Music + " 1.0" : "";
        for (var time = 0; time < LongestJingle && MusicHeard != music; time++)
            Player.Run(1);
        if (MusicHeard != music)
            faults.Add($"not \"{music}\" is heard, but \"{MusicHeard}\"");
        return faults;
    }

    /// <summary>All that repeats, and how loud.</summary>
    string MusicHeard => string.Join(" and ", App.Sound.Voices
        .Where(static voice => voice is { IsPlaying: true, IsPaused: false, Volume: > 0, Clip.Seconds: > 5 })
        .Select(static voice => $"{voice.Clip!.Name[(voice.Clip.Name.LastIndexOf('/') + 1)..]} {voice.Volume:F1}"));
}
