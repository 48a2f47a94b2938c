/*
 * Measures how the game copes with damaged save files. Run plays one first session to get an
 * intact folder, then gives each trial its own copy, damages one file in it and starts the game
 * there. ComeBack turns every start into a short text, and Run sorts these texts per file into the
 * counts of a FileDamageReport. Start and Book must agree on the file names, because the first
 * session writes the files that the later starts read.
 */
using System.Collections.Concurrent;
using Engine;

/// <summary>Damages a player's files one by one. The game must load the same player or explain what to do.</summary>
public static class FileDamageTest
{
    const string Accounts = "accounts.db", Settings = "settings.txt", Players = "players.txt", Small = "files";

    public static IReadOnlyList<FileDamageReport> Run(int number, int atOnce)
    {
        var folder = Directory.CreateTempSubdirectory("damages").FullName;
        var sound = Path.Combine(folder, "sound");
        var suid = PlayFirstSession(sound);
        // The list is made only after the first session's player is disposed, and its paths are
        // relative so that they fit into each copy. Sorting keeps the order of the trials the same
        // between runs.
        string[] files = [.. Directory.GetFiles(sound, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(sound, file)).Order()];
        // Each file gets the seeds 1 to number. With 8 files and a number of 20, that makes 160
        // starts, and the seed fixes the random choices of a trial.
        var trials = files.SelectMany(file => Enumerable.Range(1, number).Select(seed => (File: file, Seed: seed)));
        var ends = new ConcurrentBag<(string File, string End, string Story)>();
        ParallelGameRunner.Play(trials, atOnce, trial =>
        {
            var copy = Path.Combine(folder, Guid.NewGuid().ToString("N"));
            Copy(sound, copy);
            // The returned description goes into the story of the trial, so a bad end can be
            // traced to its damage.
            var deed = FileDamageSimulator.Apply(Path.Combine(copy, trial.File), new Random(trial.Seed));
            ends.Add((trial.File, ComeBack(copy, suid), $"{trial.File}, {deed}"));
            Directory.Delete(copy, recursive: true);
        });
        Directory.Delete(folder, recursive: true);
        return [.. ends.GroupBy(static end => end.File).OrderBy(static file => file.Key)
            .Select(static file => new FileDamageReport(
            file.Key, file.Count(static end => end.End == Same), file.Count(static end => end.End.StartsWith(Told)),
            [.. file.Where(static end => end.End != Same).Select(static end => $"{end.Story}: {end.End}")]))];
    }

    /// <summary>
    /// Run recognises the first text by equality and the second by its prefix. Any other text from
    /// ComeBack counts as neither, so changing these texts changes the statistics.
    /// </summary>
    const string Same = "the same player", Told = "told: ";

    /// <summary>Plays a first session, which creates the files to damage. Returns the player's ID.</summary>
    static long PlayFirstSession(string folder)
    {
        using var player = Start(folder);
        player.EnterLobby("Zoe");
        Book(folder).Add("Zoe");
        player.WinDuel();
        player.Open<LobbyRankingUI>(LobbyPage.Ranking);
        player.Open<LobbyCardUI>(LobbyPage.Card);
        player.Open<LobbyShopUI>(LobbyPage.Shop);
        player.App.Options.Preferences.Flush();
        return User.Suid;
    }

    static string ComeBack(string folder, long suid)
    {
        try
        {
            using var player = Start(folder);
            player.OpenTitleScreen();
            // Stops at the first of three signs: a message, a loaded nickname, or the prompt for a
            // new nickname. The checks below then tell these apart, with the message first because
            // the player's data may not be loaded behind it.
            player.Play(
                () => UIManager.Instance.GetPopupComponent<DefaultPopupUI>() is not null || User.NickName.Length > 0
                    || player.App.Scenes.Get<NicknamePopupUI>() is not null,
                atMost: 60, () => NewPlayerSetup.PressExpectedButton(player.App, "Stranger"));
            if (UIManager.Instance.GetPopupComponent<DefaultPopupUI>() is { } message)
                return Told + message.Explain.Text;
            if (User.Suid != suid || User.NickName != "Zoe")
                return $"player {User.Suid} \"{User.NickName}\"";
            // Book reads the file again, so this checks what is on disk and not the list that the
            // running game holds.
            if (Book(folder).Players is not [{ Name: "Zoe" }])
                return "the book of players is empty";
            NewPlayerSetup.EnterLobby(player, "Stranger", atMost: 90);
            return Same;
        }
        catch (Exception error)
        {
            // Exceptions count as an end of the trial and don't stop the others. Only the first
            // line is kept, which keeps the report compact.
            return error.Message.Split('\n')[0];
        }
    }

    static OnlinePlayer Start(string folder)
    {
        Directory.CreateDirectory(folder);
        return new(new()
        {
            Preferences = new FilePreferences(Path.Combine(folder, Settings)),
            AccountsFile = Path.Combine(folder, Accounts),
            FilesFolder = Path.Combine(folder, Small),
            LocalPlayers = Book(folder),
        });
    }

    static LocalProfileList Book(string folder)
    {
        var file = new MirroredFile(Path.Combine(folder, Players));
        return new(file.Read(out _), file.Write);
    }

    static void Copy(string from, string to)
    {
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            var place = Path.Combine(to, Path.GetRelativePath(from, file));
            // File.Copy doesn't create folders, and files in subfolders need theirs first.
            // Creating a folder that exists does nothing.
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            File.Copy(file, place);
        }
    }
}

/// <summary>The results of starting the game many times, each time with different damage to the same file.</summary>
/// <param name="Same">How often the game still loaded the right player.</param>
/// <param name="Explained">How often the game showed a message instead.</param>
/// <param name="Others">Describes each start without the right player: the damage, and the message or error.</param>
public sealed record FileDamageReport(string File, int Same, int Explained, IReadOnlyList<string> Others)
{
    /// <summary>
    /// Others includes the starts with a message, so these are subtracted. With 20 starts, 15 the
    /// same and 3 told, Others has 5 entries and 2 are neither.
    /// </summary>
    public override string ToString() =>
        $"{File,-34} {Same,4} the same player, {Explained,3} told, {Others.Count - Explained,3} neither"
            + string.Concat(Others.Distinct().Take(5).Select(static other => $"\n    {other}"));
}
