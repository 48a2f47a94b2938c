// Simulates pitches for players of three skill levels and batters of three grades, and prints the results. Then prints how many
// home runs an average player hits in each duel ballpark. Use this to tune content/tables/GameModifier.json: beginners should hit
// most balls, better cards should help without deciding a match, and no ballpark should be the best for all batters. With the
// argument "parks", it checks ball flights and camera views instead.

using System.Globalization;
using System.Numerics;
using Engine;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
if (args is ["parks"])
    return BallFlightFaultFinder.Print();
var (tables, curves) = (GameFiles.Tables, GameFiles.Curves);

// Batters from three stages of the game, each with a level and a pitcher that are typical for this stage.
(string Batter, int Level, string Pitcher)[] pairs =
[
    ("Pippa", 1, "P_Hopper"),
    ("Malia", 4, "P_Twist"),
    ("Noor", 4, "P_Comet"),
];
var players = SimulatedPlayerProfile.BattingSkills.Count * pairs.Length;
if (args.Length > 1 || !int.TryParse(args.FirstOrDefault("40000"), out var pitches) || pitches < players)
{
    Console.Error.WriteLine($"Usage: Batting [PITCHES]   (at least {players}, default: 40000), or Batting parks");
    return 2;
}
var each = pitches / players;

Console.WriteLine($"{"player",-10}{"batter",-10}{PitchStatistics.Header}");
foreach (var (name, skill) in SimulatedPlayerProfile.BattingSkills)
{
    foreach (var (batterName, level, pitcherName) in pairs)
        Print(name, skill, batterName, level, pitcherName, BallPark.StandardFence);
}

var assets = new AssetManager(GameFiles.Assets, static _ => { });
var parks = tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp);
Console.WriteLine($"\n{"home runs",-10}{"batter",-10}{string.Concat(parks.Select(park => $"{park.StadiumResource,10}"))}");
foreach (var (way, late) in (ReadOnlySpan<(string, float)>)[("pulled", -0.06f), ("straight", 0), ("pushed", 0.06f)])
{
    foreach (var (batterName, level, pitcherName) in pairs)
    {
        var shares = parks.Select(park => Bat(
            SimulatedPlayerProfile.Average with { Delay = late }, batterName, level, pitcherName,
            new BallParkLoader(assets.FindBytes).Load(park.StadiumResource).Fence).Tally.Homeruns).ToList();
        var row = shares.Select(share => $"{share,8:0.0}%{(share == shares.Max() ? "*" : " ")}");
        Console.WriteLine($"{way,-10}{batterName,-10}{string.Concat(row)}");
    }
}
return 0;

void Print(
    string name, BattingAccuracy skill, string batterName, int level, string pitcherName, IReadOnlyList<Vector3> fence)
{
    var (grade, tally) = Bat(skill, batterName, level, pitcherName, fence);
    Console.WriteLine($"{name,-10}{grade,-10}{tally}");
}

(GradeType Grade, PitchStatistics Tally) Bat(
    BattingAccuracy skill, string batterName, int level, string pitcherName, IReadOnlyList<Vector3> fence)
{
    var card = tables.BatterBasicTable.FindByName(batterName)!;
    var pitcher = tables.PitcherBasicTable.Container.Values.First(row => row.PitcherResource == pitcherName);
    var batter = MatchBatter.Of(tables, card.BatterBasicId, level, gear: [], skillCards: []);
    var simulator = new BattingSimulator(tables, curves, batter, pitcher, seed: 1) { Park = new(fence) };
    var tally = new PitchStatistics();
    for (var i = 0; i < each; i++)
    {
        if (simulator.PerformSwing(simulator.ChooseSwing(skill)))
            tally.Hit(simulator.Swing.Spot, simulator.Ball, simulator.Skills, tables.GameModifier);
        else
            tally.Miss();
    }
    return (batter.Stats.Grade, tally);
}
