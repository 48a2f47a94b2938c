// Runs one of several stress tests, which put the game and its servers under load or simulate faults.

switch (args)
{
    // Each case takes the first word as the name of the test and leaves the others in rest, where
    // Number finds them by place. "lobby-load 50" gives rest = ["50"], so 50 clients for the usual
    // 10 seconds.
    case ["lobby-load", .. var rest]:
        Console.WriteLine(await LobbyLoadTest.Run(Number(rest, 0, 200), TimeSpan.FromSeconds(Number(rest, 1, 10))));
        return 0;
    case ["large-database", .. var rest]:
        Console.WriteLine(
            await LobbyLoadTest.Run(Number(rest, 0, 200), TimeSpan.FromSeconds(Number(rest, 1, 10)), isLargeDatabase: true));
        return 0;
    case ["match-load", .. var rest]:
        Console.WriteLine(await MatchLoadTest.Run(Number(rest, 0, 200), TimeSpan.FromSeconds(Number(rest, 1, 30))));
        return 0;
    // The guard sends an unknown mode to the default case, which prints the usage and returns 2.
    // Enum.TryParse distinguishes capital letters here, and also accepts a number as the mode.
    case ["multiplayer-match", var word, var seed, .. var events] when Enum.TryParse(word, out GameMode mode):
        // The seed is put in an array only so that Number can check it. The place is always
        // filled, so the usual value 1 is never used here.
        return CodeOf(MultiplayerTestRun.Play(mode, Number([seed], 0, 1), events));
    case ["multiplayer", .. var rest]:
        return CodeOf(MultiplayerTestRun.PlayAll(Number(rest, 0, 1), Number(rest, 1, 2), rest.ElementAtOrDefault(2) ?? ""));
    case ["two-games"]:
        return CodeOf(TwoProcessMatchTest.Play());
    case [TwoProcessMatchTest.Command, var gate, var start]:
        TwoProcessMatchTest.RunGuest(gate, start);
        return 0;
    case ["server-kills", .. var rest]:
        Console.WriteLine(await ServerCrashTest.Run(Number(rest, 0, 200)));
        return 0;
    case ["database-damage", .. var rest]:
        // Run throws if accounts are inconsistent. The exception then ends the process with an
        // error code, so 0 is returned only after every cut has passed.
        Console.WriteLine(PowerCutTest.Run(Number(rest, 0, 10_000)));
        return 0;
    case ["request-faults", .. var rest]:
        var differences = RequestFaultTest.TryAll(Console.WriteLine, Number(rest, 0, 3));
        Console.WriteLine($"{differences.Count} differences\n{string.Join('\n', differences)}");
        // This count includes requests that nobody tried, so a gap in the list of tests also gives
        // exit code 1.
        return CodeOf(differences.Count);
    case ["file-damage", .. var rest]:
        var reports = FileDamageTest.Run(Number(rest, 0, 200), Number(rest, 1, 3));
        Console.WriteLine(string.Join('\n', reports));
        // Only a report with more Others than Explained counts as a fault. With 3 of each it
        // passes, with 4 against 3 it doesn't.
        return CodeOf(reports.Count(static report => report.Others.Count > report.Explained));
    case ["attacks", .. var rest]:
        Console.WriteLine(ServerAttackTest.Run(TimeSpan.FromMinutes(Number(rest, 0, 60))));
        return 0;
    case [ServerAttacker.Command, var gate, .. var ports]:
        await ServerAttacker.Attack(gate, Array.ConvertAll(ports, int.Parse));
        return 0;
    case ["patch-kills", .. var rest]:
        Console.WriteLine(PatchInterruptionTest.Run(Number(rest, 0, 200)));
        return 0;
    // PatchInterruptionTest passes this command to a child process and waits for its first line of
    // output before it starts the time until the kill. Nothing may be printed before ApplyPatch
    // prints "begun", or the time would start too early.
    case [PatchInterruptionTest.Command, var patches, var installed]:
        PatchInterruptionTest.ApplyPatch(patches, installed);
        return 0;
    case [ServerProcess.Command, var accounts, var mark]:
        ServerProcess.RunServers(accounts, mark);
        return 0;
    default:
        Console.Error.WriteLine("""
            Usage: StressTests lobby-load [CLIENTS, 200] [SECONDS, 10]
                       many players, each with one request per second
                   StressTests large-database [CLIENTS, 200] [SECONDS, 10]
                       the same with accounts that are a year old, among 10,000
                   StressTests match-load [NUMBER, 200] [SECONDS, 30]
                       plays duels and battle royales, all at once
                   StressTests two-games
                       plays a battle royale between two processes
                   StressTests multiplayer [SEED, 1] [AT ONCE, 2] [WORD]
                       tests disconnections and other events at every moment of every mode
                   StressTests multiplayer-match MODE SEED EVENT MOMENT ...
                       repeats one of these matches and prints its log; needs an event for each player
                   StressTests server-kills [NUMBER, 200]
                       stops the servers at random moments while players shop
                   StressTests database-damage [NUMBER, 10000]
                       truncates and damages the account database and its journal at random bytes
                   StressTests attacks [MINUTES, 60]
                       plays matches while another program attacks the servers
                   StressTests file-damage [NUMBER, 200] [AT ONCE, 3]
                       damages each file in a player's folder, and starts the game with it
                   StressTests request-faults [AT ONCE, 3]
                       rejects, loses and duplicates each request that changes something
                   StressTests patch-kills [NUMBER, 200]
                       stops games at random moments during a patch
            """);
        // 2 means that the arguments were wrong, which keeps it apart from the 1 that CodeOf
        // returns for faults.
        return 2;
}

// Reads an optional number above 0. Only a missing argument gets the usual value: Number(["50"],
// 1, 10) returns 10, but "0", "-5" or "ten" in that place ends the program with exit code 2, so a
// mistyped number can't start a long test with other settings.
static int Number(string[] arguments, int place, int usual)
{
    if (place >= arguments.Length)
        return usual;
    if (int.TryParse(arguments[place], out var number) && number > 0)
        return number;
    Console.Error.WriteLine($"\"{arguments[place]}\" must be a number above 0.");
    Environment.Exit(2);
    // Never reached, because Exit ends the process, but the method needs a return value on this
    // path.
    return 0;
}

// Returns 1 if there are faults. Their number can't be the exit code, because 256 would look like success.
static int CodeOf(int faults) => faults > 0 ? 1 : 0;
