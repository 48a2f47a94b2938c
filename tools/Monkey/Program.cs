// Plays the game at random on an unreliable connection and reports what players must never encounter: errors, screens without a
// way out, amounts of gold that differ from the servers', and data that changes after a restart. The same seed always plays the
// same game. Commands such as "resize" run other tests instead.

using System.Diagnostics;

using var files = new TemporaryRunFolder();

if (args is ["interruptions", .. { Length: <= 3 } options] && (options.Length < 3 || int.TryParse(options[2], out _)))
{
    var interruptions = new InterruptionTestRun(options.ElementAtOrDefault(0) ?? "", options.ElementAtOrDefault(1) ?? "");
    return interruptions.Play(players: options.Length > 2 ? int.Parse(options[2]) : 1) ? 0 : 1;
}

if (args is ["double-clicks", .. { Length: <= 2 } where] && (where.Length < 2 || int.TryParse(where[1], out _)))
{
    return new RapidInputTest(where.ElementAtOrDefault(0) ?? "")
        .Play(players: where.Length > 1 ? int.Parse(where[1]) : 1) ? 0 : 1;
}

if (args is ["resize", .. { Length: <= 1 } samples])
    return WindowResizeTest.TryAll(samples.ElementAtOrDefault(0) ?? "") ? 0 : 1;

var numbers = args is ["seeds" or "replay" or "matches", .. var rest] ? rest : args;
if (!numbers.All(static word => int.TryParse(word, out _)) || args is ["seeds" or "replay"] or ["matches", .. { Length: < 4 }])
{
    Console.Error.WriteLine("""
        Usage: Monkey [MINUTES, 1] [FIRST SEED, 1] [GAMES AT ONCE, 1]
               Monkey seeds SEED ...    plays the games with these seeds, all at once
               Monkey replay SEED ...   the same, and prints every action of the last game
               Monkey matches DUELS ROYALES CUPS RUNS [FIRST SEED, 1] [PLAYERS AT ONCE, 3]
                                        plays whole matches, and compares the game's results with the servers'
               Monkey interruptions [SITUATION] [EVENT] [PLAYERS AT ONCE, 1]
                                        tests all events in all situations, or only those with these words in their names;
                                        Day+Disk+Close tests several events in a row
               Monkey double-clicks [SITUATION] [PLAYERS AT ONCE, 1]
                                        compares single clicks with double clicks and other accidental input
               Monkey resize [SAMPLE]   resizes the window while a screen is open
        """);
    return 2;
}

if (args is ["replay", .. var before, var last])
{
    foreach (var earlier in before)
        new RandomPlaythrough(int.Parse(earlier)).Play();
    var found = new RandomPlaythrough(int.Parse(last), Console.Out).Play();
    Console.WriteLine($"{found.Count} findings");
    return found.Count > 0 ? 1 : 0;
}

if (args is ["matches", var duels, var royales, var cups, var runs, .. var how])
{
    var series = new RandomMatchSeries(int.Parse(duels), int.Parse(royales), int.Parse(cups), int.Parse(runs));
    return series.Play(firstSeed: how.Length > 0 ? int.Parse(how[0]) : 1, players: how.Length > 1 ? int.Parse(how[1]) : 3)
        ? 0
        : 1;
}

var run = new RandomTestRun();
if (args is ["seeds", .. var seeds])
{
    run.Play(seeds.Select(int.Parse), seeds.Length);
}
else
{
    var minutes = args.Length > 0 ? int.Parse(args[0]) : 1;
    var first = args.Length > 1 ? int.Parse(args[1]) : 1;
    run.Play(SeedsWithin(TimeSpan.FromMinutes(minutes), first), games: args.Length > 2 ? int.Parse(args[2]) : 1);
}
return run.Report() ? 0 : 1;

static IEnumerable<int> SeedsWithin(TimeSpan time, int first)
{
    for (var (watch, seed) = (Stopwatch.StartNew(), first); watch.Elapsed < time; seed++)
        yield return seed;
}
