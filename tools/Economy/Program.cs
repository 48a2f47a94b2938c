// Simulates how players progress over a year, and prints the results. With a file name as an argument, it writes the results to
// this file, with lists of ballparks, cards and prices. For example: dotnet run --project tools/Economy content/balance.md

using System.Globalization;

if (args.Length > 1 || args is [['-', ..]])
{
    Console.Error.WriteLine("Usage: Economy [FILE], for example: Economy content/balance.md");
    return 2;
}
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

var folder = ContentFolder.Find();
var tables = new TableManager();
var source = TableFileReader.FromFolder(folder, BuildSettings.Read(Path.Combine(folder, BuildSettings.FileName)).Keys.Tables);
tables.Load(source);
var server = new ServerOnlyTables();
server.Load(source);

var habits = SimulatedPlayerHabits.Read(Path.Combine(folder, "../../content/economy.json"));
var curves = new PitchCurves(tables.PitchingBallTable, path => File.ReadAllBytes(Path.Combine(folder, path)));
var figures = new FirstYearProgressPage(tables, server.Rules, habits).Write()
    + await SimulatedProgressPage.Write(tables)
    + await ToyMoneyComparisonPage.Write()
    + new BattingStatisticsPage(tables, curves).Write()
    + new ChallengeStatisticsPage(tables, server.Rules, curves).Write();
if (args is [var file])
{
    File.WriteAllText(file, GameBalanceReport.Write(tables, figures));
}
else
{
    Console.Write(figures);
}
return 0;
