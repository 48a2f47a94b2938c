/*
 * Plays the game at random for a fixed span of game time and collects what goes wrong as findings.
 * Play prepares the player, then calls PlayUntilClosed until the time is used up; there, Do picks
 * a deed, the game runs on, and the checks follow. The starts share one folder, clock and player
 * book, so saved data and dates carry over from one to the next. Random choices derive from the
 * seed, so their order matters. Play deletes the folder at the end, so an instance can play only
 * once.
 */
using Engine;
using Microsoft.Extensions.Time.Testing;
using Server;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>One player's game from the title on, with all that a seed has in store for them.</summary>
sealed class Game(int seed, TextWriter? diary = null)
{
    /// <summary>Seconds of game time.</summary>
    public const float Length = 20 * 60;

    /// <summary>Longer than anything in the game takes without a sign of life.</summary>
    const float LongestStandstill = 150;

    /// <summary>
    /// The source of the random choices here. An added, removed or moved draw changes what a given
    /// seed does from there on.
    /// </summary>
    readonly Random chance = new(seed);
    readonly FakeTimeProvider clock = new(new DateTimeOffset(2030, 5, 1, 12, 0, 0, TimeSpan.Zero));
    readonly PlayerBook book = new();
    readonly string folder = Directory.CreateTempSubdirectory("monkey").FullName;
    readonly List<Finding> findings = [];
    readonly Queue<string> deeds = [];
    /// <summary>
    /// Handed to the Hands of each start, so the counts outlive a restart.
    /// </summary>
    readonly Dictionary<string, int> pressed = [];

    /// <summary>
    /// Grows only in the loop of PlayUntilClosed, by the time that a deed and the run after it
    /// take. The preparation in GetFar doesn't count.
    /// </summary>
    float time;

    /// <summary>Paths of all screens that were there.</summary>
    public HashSet<string> Seen { get; } = [];

    /// <summary>Some newcomers take the lessons.</summary>
    bool hasLessons;

    /// <summary>The way to play that they like best.</summary>
    ModeKind favourite = ModeKind.All[0];

    public IReadOnlyList<Finding> Play()
    {
        // Comes from the seed itself and not from a draw, so consecutive seeds go through the
        // modes in turn: with 3 modes, seeds 6, 7 and 8 get 0, 1 and 2.
        favourite = ModeKind.All[seed % ModeKind.All.Count];
        // Two in three players get far. Of the others, half take the lessons, which is one in six
        // overall. This must be settled before the first Start, which passes hasLessons on.
        if (chance.Next(3) > 0)
            GetFar();
        else
            hasLessons = chance.Next(2) == 0;
        while (time < Length)
            PlayUntilClosed();
        Directory.Delete(folder, recursive: true);
        return findings;
    }

    /// <summary>Newcomers see little: most players here have played and saved for a while, and some have every park.</summary>
    void GetFar()
    {
        // Disposed at the end of this method, before PlayUntilClosed starts the next game on the
        // same folder and finds the account there.
        using var game = Start();
        game.ComeIn();
        var isOldHand = chance.Next(2) == 0;
        game.Servers.Store.Change(User.Suid, account =>
        {
            account.Wallet.Earn(Reason.Start, gold: chance.Next(100_000), cash: chance.Next(3_000));
            if (isOldHand)
                GiveAlmostAll(account);
            return true;
        });
        for (var duels = isOldHand ? 10 : chance.Next(40); duels > 0; duels--)
            game.Servers.WinDuel();
    }

    void GiveAlmostAll(Server.Account account)
    {
        var tables = Tables;
        account.Wallet.Earn(Reason.Start, gold: chance.Next(1_000_000));
        foreach (var park in tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp))
            account.Parks.Trophies[park.StadiumId] = park.MaxTrophy;
        Give(CardType.Batter, tables.BatterBasicTable.Container);
        Give(CardType.Equipment, tables.EquipmentBasicTable.Container);
        Give(CardType.Skill, tables.SkillBasicTable.Container);
        foreach (var ball in tables.ConsumableBallBasicTable.Container.Keys)
            account.Collection.Balls[ball] = chance.Next(30);

        // Adds about nine in ten of the cards that the account lacks. The Find keeps cards it
        // already has from being added twice.
        void Give<T>(CardType type, IReadOnlyDictionary<int, T> rows)
        {
            foreach (var id in rows.Keys.Where(id => account.Collection.Find(type, id) is null && chance.Next(10) > 0))
                account.Collection.Cards.Add(new() { Type = type, Id = id, Level = 1, Count = chance.Next(1, 20) });
        }
    }

    OnlinePlayer Start() => new(new()
    {
        Preferences = new FilePreferences(Path.Combine(folder, "settings.txt")),
        Accounts = Path.Combine(folder, "accounts.db"),
        Files = Path.Combine(folder, "files"),
        Seed = chance.Next(),
        Clock = clock,
        HasLessons = hasLessons,
        Book = book,
    });

    /// <summary>Until the player closes the game, or it gets stuck: then they start it again.</summary>
    void PlayUntilClosed()
    {
        // Damage needs a file to choose, so it waits until an earlier start has used up some time.
        if (time > 0 && chance.Next(3) == 0)
            Damage();
        Note("start the game");
        var game = Start();
        try
        {
            // The line gets a Random of its own, so the number of times it is asked doesn't shift
            // the draws of chance.
            game.Servers.Mishaps = new BadLine(new Random(chance.Next()), clock).Choose;
            game.App.Scenes.Load("Title");
            var (hands, watch) = (new Hands(game, chance, pressed), new Watch(game));
            var (state, since) = ("", time);
            while (time < Length && !((HeadlessPlatform)game.App.Platform).IsClosed)
            {
                // Before the clock is read below, so the hours away don't count towards Length or
                // LongestStandstill.
                if (Watch.IsFreeAtHome && chance.Next(40) == 0)
                    LeaveOpen(game);
                // Measured around both calls, because Do runs frames itself while batting.
                var start = game.App.Time.RealNow;
                Note(Do(game, hands));
                game.Run(chance.NextSingle() * 1.5f);
                time += (float)(game.App.Time.RealNow - start);
                TakeErrors(game);
                if (watch.ComparePurse() is { } fault)
                    Find("The purse differs from the books", fault);
                if (SecondLook.IsPossible && chance.Next(10) == 0)
                    LookTwice(game);
                Seen.UnionWith(watch.Screens);
                // A changed description restarts the wait. If it last changed at 200 s, the
                // finding comes once time reaches 350 s, and the break leads to a new start.
                if (watch.Describe() is var now && now != state)
                    (state, since) = (now, time);
                if (time - since < LongestStandstill)
                    continue;
                Find($"No way on from {watch.Place}", state);
                break;
            }
        }
        catch (Exception error)
        {
            // An exception ends only this start. The title holds just its type and first line, and
            // the details hold the full text.
            Find($"{error.GetType().Name}: {FirstLine(error.Message)}", error.ToString());
        }
        End(game);
    }

    string Do(OnlinePlayer game, Hands hands)
    {
        // Even during play, one deed in 20 comes from this list instead of the bat.
        if (game.App.Scenes.Get<InGameController>() is not { Playing: true } play || chance.Next(20) == 0)
        {
            // The order of the cases matters. A roll of 25 means waiting if others are awaited,
            // else the favourite mode if the player is free at home and it is unlocked, else a
            // random press. While waiting, rolls from 380 still press something.
            return chance.Next(400) switch
            {
                0 => Sleep(game),
                1 or 2 => Disturb(game),
                < 380 when Watch.WaitsForOthers => "wait for the others",
                < 40 when Watch.IsFreeAtHome && !favourite.IsLock() => ChooseFavourite(),
                _ => hands.DoSomething(),
            };
        }
        if (chance.Next(60) == 0 && Global.Instance.BattleClient.Connection is { Closed: false } connection)
        {
            connection.Close();
            return "lose the connection";
        }
        // Noted here, because Do returns only the deed that follows it.
        if (chance.Next(60) == 0)
            Note(Disturb(game));
        var batter = new ScriptedBatter(play, new(chance.NextSingle() * 0.2f - 0.1f, chance.NextSingle() * 0.2f - 0.1f));
        // Bats for 4 s, and up to 2 s longer if the batter is still holding then. It stops at once
        // when the match is gone.
        for (var left = 4f; (left > 0 || (batter.IsHolding && left > -2)) && play.Alive(); left -= TestGame.Frame)
        {
            batter.Act();
            game.Run(TestGame.Frame);
        }
        batter.LetGo(); // the hand is needed for other things
        return batter.Swings > 0 ? "bat" : hands.DoSomething(); // play may wait for a word to be closed
    }

    string ChooseFavourite()
    {
        favourite.Enter();
        return $"choose {favourite.Name}";
    }

    /// <summary>What happens around the game, and must not harm a match.</summary>
    string Disturb(OnlinePlayer game)
    {
        switch (chance.Next(3))
        {
            case 0:
                // From 15 hours behind to 14 ahead, as the upper bound is exclusive.
                game.DateError = TimeSpan.FromHours(chance.Next(-15, 15));
                return "set the date wrong";
            case 1:
                game.DateError = TimeSpan.Zero;
                return "set the date right";
            default:
                URLScheme.Instance().NativeOpenURL(BuildSettings.UrlScheme + "invite?invite_token=monkey");
                return "open a link";
        }
    }

    /// <summary>The computer sleeps for a few hours, and now and then through the end of a season.</summary>
    string Sleep(OnlinePlayer game)
    {
        const int day = 24;
        // One in four sleeps lasts 5 to 9 days, one in four 25 to 40 days, and the rest 1 to 29
        // hours.
        var hours = chance.Next(4) switch
        {
            0 => chance.Next(5 * day, 9 * day),
            1 => chance.Next(25 * day, 40 * day),
            _ => chance.Next(1, 30),
        };
        game.App.Pause(true);
        // Moved while the game is paused, so that it meets the whole gap at once when it resumes.
        clock.Advance(TimeSpan.FromHours(hours));
        game.App.Pause(false);
        return $"sleep for {hours} hours";
    }

    /// <summary>
    /// The player starts a box and goes away, and the game stays open on the home page. It counts for nothing in its time.
    /// </summary>
    void LeaveOpen(OnlinePlayer game)
    {
        var hours = chance.Next(1, 36);
        // Unlocks a box only if none is opening yet; without a locked box, the time just passes.
        if (!OwnBoxes.IsOneOpening && User.RewardBoxes.Find(static box => box.IsLock) is { } box)
            OwnBoxes.Unlock(box, static () => { });
        Note($"leave the game open for {hours} hours");
        game.Pass(TimeSpan.FromHours(hours));
        UIManager.Instance.GetPopupComponent<AttendancePopup>()?.Owner.Destroy(); // the new day's gift can wait
        LookTwice(game);
    }

    void LookTwice(OnlinePlayer game)
    {
        var differences = SecondLook.Take(game);
        // The title takes the text before the first colon, so "Gold: 5" would give "Gold" and
        // differing values still share a title. The details list all differences.
        if (differences.Count > 0)
            Find($"A new start would bring something else: {differences[0].Split(':')[0]}", string.Join('\n', differences));
    }

    /// <summary>The disk has spoilt a piece of one of the player's files.</summary>
    void Damage()
    {
        var files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories);
        var file = files[chance.Next(files.Length)];
        FileDamage.Do(file, chance);
        Note($"damage {Path.GetFileName(file)}");
    }

    void TakeErrors(OnlinePlayer game)
    {
        foreach (var error in game.Errors)
            Find(FirstLine(error), error);
        // Cleared so that the next round doesn't report the same errors again.
        game.Errors.Clear();
    }

    void End(OnlinePlayer game)
    {
        try
        {
            // The check comes first, while the servers are still running. A failure becomes a
            // finding, so Play can go on.
            game.Servers.Store.Check();
            game.Dispose();
        }
        catch (Exception error)
        {
            Find($"At the end: {FirstLine(error.Message)}", error.ToString());
        }
    }

    void Find(string what, string details)
    {
        // Copies the deeds, because the queue goes on changing after the finding is made.
        var finding = new Finding(seed, time, what, details, [.. deeds]);
        findings.Add(finding);
        diary?.WriteLine(finding);
    }

    void Note(string deed)
    {
        deeds.Enqueue(deed);
        // Keeps the last 12 deeds, which is what a finding shows as its history.
        if (deeds.Count > 12)
            deeds.Dequeue();
        // For a deed from Do, this is the time before it, since time is only raised after the run
        // that follows.
        diary?.WriteLine($"{time,7:0.0}  {deed}");
    }

    /// <summary>
    /// Trim also removes the carriage return that a Windows line break leaves behind.
    /// </summary>
    static string FirstLine(string text) => text.Split('\n')[0].Trim();
}
