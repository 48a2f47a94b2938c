// Plays the game at random on an unreliable connection and reports what players must never encounter: errors, screens without a
// way out, amounts of gold that differ from the servers', and data that changes after a restart. The same seed always plays the
// same game.

using System.Diagnostics;

using var files = new RunFolder();

if (args is ["meanwhile", .. { Length: <= 3 } words] && (words.Length < 3 || int.TryParse(words[2], out _)))
{
    var interludes = new Interludes(words.ElementAtOrDefault(0) ?? "", words.ElementAtOrDefault(1) ?? "");
    return interludes.Play(players: words.Length > 2 ? int.Parse(words[2]) : 1) ? 0 : 1;
}

if (args is ["twice", .. { Length: <= 2 } where] && (where.Length < 2 || int.TryParse(where[1], out _)))
    return new QuickHands(where.ElementAtOrDefault(0) ?? "").Play(players: where.Length > 1 ? int.Parse(where[1]) : 1) ? 0 : 1;

if (args is ["windows", .. { Length: <= 1 } samples])
    return Resizes.TryAll(samples.ElementAtOrDefault(0) ?? "") ? 0 : 1;

var numbers = args is ["seeds" or "again" or "matches", .. var rest] ? rest : args;
if (!numbers.All(static word => int.TryParse(word, out _)) || args is ["seeds" or "again"] or ["matches", .. { Length: < 4 }])
{
    Console.Error.WriteLine("""
        Usage: Monkey [MINUTES, 1] [FIRST SEED, 1] [GAMES AT ONCE, 1]
               Monkey seeds SEED ...    plays just these, all at once
               Monkey again SEED ...    tells each deed of the last
               Monkey matches DUELS ROYALES CUPS RUNS [FIRST SEED, 1] [PLAYERS AT ONCE, 3]
                                        plays only these, to their ends, and compares the game with its servers
               Monkey meanwhile [STATION] [HAPPENING] [PLAYERS AT ONCE, 1]
                                        lets everything happen everywhere, or what has these words in its name;
                                        Day+Disk+Close one after the other
               Monkey twice [STATION] [PLAYERS AT ONCE, 1]
                                        clicks everything there once, and as hands do that click twice by habit
               Monkey windows [SAMPLE]  pulls the window into other shapes while a screen is open
        """);
    return 2;
}

if (args is ["again", .. var before, var again])
{
    foreach (var earlier in before)
        new Game(int.Parse(earlier)).Play();
    var found = new Game(int.Parse(again), Console.Out).Play();
    Console.WriteLine($"{found.Count} findings");
    return found.Count > 0 ? 1 : 0;
}

if (args is ["matches", var duels, var royales, var cups, var runs, .. var how])
{
    var season = new Season(int.Parse(duels), int.Parse(royales), int.Parse(cups), int.Parse(runs));
    return season.Play(firstSeed: how.Length > 0 ? int.Parse(how[0]) : 1, players: how.Length > 1 ? int.Parse(how[1]) : 3)
        ? 0
        : 1;
}

var troop = new Troop();
if (args is ["seeds", .. var seeds])
{
    troop.Play(seeds.Select(int.Parse), seeds.Length);
}
else
{
    var minutes = args.Length > 0 ? int.Parse(args[0]) : 1;
    var first = args.Length > 1 ? int.Parse(args[1]) : 1;
    troop.Play(SeedsWithin(TimeSpan.FromMinutes(minutes), first), games: args.Length > 2 ? int.Parse(args[2]) : 1);
}
return troop.Report() ? 0 : 1;

static IEnumerable<int> SeedsWithin(TimeSpan time, int first)
{
    for (var (watch, seed) = (Stopwatch.StartNew(), first); watch.Elapsed < time; seed++)
        yield return seed;
}
