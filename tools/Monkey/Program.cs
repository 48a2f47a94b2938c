// Plays the game at random, on a bad line and with much patience, and tells what a player must never meet: errors, screens
// without a way on, and purses that differ from the servers' books. The same seed plays the same game again.
// Usage: Monkey [minutes, 1] [first seed, 1]
//        Monkey again SEED ...                    tells each deed of the last

using System.Diagnostics;

if (args is ["again", .. var before, var again])
{
    foreach (var earlier in before)
        new Game(int.Parse(earlier)).Play();
    var found = new Game(int.Parse(again), Console.Out).Play();
    Console.WriteLine($"{found.Count} findings");
    return found.Count;
}

var (minutes, seed) = (args.Length > 0 ? double.Parse(args[0]) : 1, args.Length > 1 ? int.Parse(args[1]) : 1);
var all = new SortedDictionary<string, List<Finding>>();
var seen = new SortedSet<string>(StringComparer.OrdinalIgnoreCase);
var games = 0;
for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalMinutes < minutes; seed++, games++)
{
    var game = new Game(seed);
    var findings = game.Play();
    seen.UnionWith(game.Seen);
    foreach (var finding in findings)
    {
        if (all.TryGetValue(finding.What, out var known))
        {
            known.Add(finding);
            continue;
        }
        all[finding.What] = [finding];
        Console.WriteLine(finding);
    }
}

using (var catalogue = new ScreenGame())
    Console.WriteLine($"Never seen: {string.Join(' ', catalogue.Screens.Except(seen, StringComparer.OrdinalIgnoreCase))}");
Console.WriteLine($"{games} games of {Game.Length / 60:0} minutes, {all.Count} different findings");
foreach (var (what, findings) in all)
{
    Console.WriteLine(
        $"{findings.Count} x {what} (seeds {string.Join(", ", findings.Select(finding => finding.Seed).Distinct().Take(5))})");
}

return all.Count == 0 ? 0 : 1;
