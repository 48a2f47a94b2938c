// Bats pitches by the rules of the game, with players of three skills and a batter of three grades each, then with a middling
// player in each park, and prints what came of them. Turn the numbers in content/tables/GameModifier.json until beginners hit
// most balls and a home run every few, good players are rewarded, and better cards matter without deciding.
// Usage: Batting [pitches, 40000 if not said]

using System.Globalization;
using System.Numerics;
using Engine;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var pitches = args.Length > 0 ? int.Parse(args[0]) : 40_000;

var (tables, curves) = (GameFiles.Tables, GameFiles.Curves);

// Cards and pitchers that meet in the parks of their time.
(string Batter, int Level, string Pitcher)[] pairs =
[
    ("H_Pippa", 1, "P_Hopper"),
    ("H_Malia", 4, "P_Twist"),
    ("H_Noor", 4, "P_Comet"),
];
(string Name, BattingHand Hand)[] players =
[
    ("good", new(0.035f, 0.05f)),
    ("middling", new(0.060f, 0.09f)),
    ("beginner", new(0.090f, 0.13f)),
];
var each = pitches / (players.Length * pairs.Length);

Console.WriteLine($"{"player",-10}{"batter",-10}{Tally.Heads}");
foreach (var (name, hand) in players)
{
    foreach (var (batterName, level, pitcherName) in pairs)
        Print(name, hand, batterName, level, pitcherName, BallPark.StandardFence);
}

// A middling player in each park
var assets = new AssetStore(GameFiles.Assets, static _ => { });
var (middling, usual) = (players[1], pairs[1]);
foreach (var park in tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp))
{
    var fence = ParkDescription.Load(assets, park.StadiumResource).FenceNodes();
    Print(park.StadiumResource, middling.Hand, usual.Batter, usual.Level, usual.Pitcher, fence);
}

void Print(string name, BattingHand hand, string batterName, int level, string pitcherName, IReadOnlyList<Vector3> fence)
{
    var card = tables.BatterBasicTable.Container.Values.First(row => row.BatterResource == batterName);
    var pitcher = tables.PitcherBasicTable.Container.Values.First(row => row.PitcherResource == pitcherName);
    var batter = MatchBatter.Of(tables, card.BatterBasicId, level, gear: [], skillCards: []);
    var cage = new BattingCage(tables, curves, batter, pitcher, seed: 1) { BallPower = batter.Stats.Power, Park = new(fence) };
    var tally = new Tally();
    for (var i = 0; i < each; i++)
    {
        if (cage.Bat(cage.Choose(hand)))
            tally.Hit(cage.Swing.Spot, cage.Ball, cage.Skills, tables.GameModifier);
        else
            tally.Miss();
    }
    Console.WriteLine($"{name,-10}{batter.Stats.Grade,-10}{tally}");
}
