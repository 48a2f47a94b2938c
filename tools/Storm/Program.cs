// Tests the servers under load and with faults.

switch (args)
{
    case ["crowd", .. var rest]:
        Console.WriteLine(await Crowd.Gather(Number(rest, 0, 200), TimeSpan.FromSeconds(Number(rest, 1, 10))));
        return 0;
    case ["old-town", .. var rest]:
        Console.WriteLine(await Crowd.Gather(Number(rest, 0, 200), TimeSpan.FromSeconds(Number(rest, 1, 10)), isOldTown: true));
        return 0;
    case ["matches", .. var rest]:
        Console.WriteLine(await MatchCrowd.Gather(Number(rest, 0, 200), TimeSpan.FromSeconds(Number(rest, 1, 30))));
        return 0;
    case ["company", var word, var seed, .. var fates] when Enum.TryParse(word, out GameMode mode):
        return CodeOf(Companies.Play(mode, Number([seed], 0, 1), fates));
    case ["companies", .. var rest]:
        return CodeOf(Companies.PlayAll(Number(rest, 0, 1), Number(rest, 1, 2), rest.ElementAtOrDefault(2) ?? ""));
    case ["two-games"]:
        return CodeOf(TwoGames.Play());
    case [TwoGames.Command, var gate, var start]:
        TwoGames.BeGuest(gate, start);
        return 0;
    case ["kills", .. var rest]:
        Console.WriteLine(await Kills.Commit(Number(rest, 0, 200)));
        return 0;
    case ["power-cuts", .. var rest]:
        Console.WriteLine(PowerCuts.Commit(Number(rest, 0, 10_000)));
        return 0;
    case ["changes", .. var rest]:
        var differences = Changes.TryAll(Console.WriteLine, Number(rest, 0, 3));
        Console.WriteLine($"{differences.Count} differences\n{string.Join('\n', differences)}");
        return CodeOf(differences.Count);
    case ["damages", .. var rest]:
        var reports = Damages.Do(Number(rest, 0, 200), Number(rest, 1, 3));
        Console.WriteLine(string.Join('\n', reports));
        return CodeOf(reports.Count(static report => report.Others.Count > report.Told));
    case ["hours", .. var rest]:
        Console.WriteLine(Siege.Bear(TimeSpan.FromMinutes(Number(rest, 0, 60))));
        return 0;
    case [Attacker.Command, var gate, .. var ports]:
        await Attacker.Live(gate, Array.ConvertAll(ports, int.Parse));
        return 0;
    case ["patches", .. var rest]:
        Console.WriteLine(PatchCuts.Commit(Number(rest, 0, 200)));
        return 0;
    case [PatchCuts.Command, var patches, var installed]:
        PatchCuts.Live(patches, installed);
        return 0;
    case [Victim.Command, var accounts, var mark]:
        Victim.Live(accounts, mark);
        return 0;
    default:
        Console.Error.WriteLine("""
            Usage: Storm crowd [CLIENTS, 200] [SECONDS, 10]
                             many players who each ask once a second
                   Storm old-town [CLIENTS, 200] [SECONDS, 10]
                             the same with a year behind them, among 10,000 accounts
                   Storm matches [NUMBER, 200] [SECONDS, 30]
                             duels and battle royales, all at once
                   Storm two-games
                             meet in one battle royale, in two processes
                   Storm companies [SEED, 1] [AT ONCE, 2] [WORD]
                             real people play together: every fate at every moment of every mode
                   Storm company MODE SEED FATE MOMENT ...
                             one of these again, with all that happened: a fate for each who plays
                   Storm kills [NUMBER, 200]
                             ends the servers at random moments while players shop
                   Storm power-cuts [NUMBER, 10000]
                             cuts and damages the accounts' file and its journal at random bytes
                   Storm hours [MINUTES, 60]
                             plays matches while another program attacks the servers
                   Storm damages [NUMBER, 200] [AT ONCE, 3]
                             spoils each file in a player's folder, and starts the game on it
                   Storm changes [AT ONCE, 3]
                             refuses, loses and doubles each request that changes something
                   Storm patches [NUMBER, 200]
                             ends games at random moments while they patch themselves
            """);
        return 2;
}

static int Number(string[] words, int place, int usual)
{
    if (place >= words.Length)
        return usual;
    if (int.TryParse(words[place], out var number) && number > 0)
        return number;
    Console.Error.WriteLine($"\"{words[place]}\" should be a number above 0.");
    Environment.Exit(2);
    return 0;
}

// Exit codes have eight bits, so 256 faults would look like success.
static int CodeOf(int faults) => faults > 0 ? 1 : 0;
