// Increases and decreases the numbers in content/tables by a third, and prints which build errors and failing tests this causes.
// Their messages should name the number and what the game needs. A table takes minutes, all tables take hours:
//   dotnet run --project tools/Numbers -- ShopBasic LobbyRules.StartGold

using System.Collections.Concurrent;

var program = new DirectoryInfo(AppContext.BaseDirectory);
var top = Path.GetFullPath(Path.Combine(ContentFolder.Find(), "../.."));
var columns = Directory.GetFiles(Path.Combine(top, "content/tables")).Order().SelectMany(Column.In)
    .Where(column => args.Length == 0 || args.Contains(column.Table) || args.Contains($"{column}")).ToList();
if (columns.Count == 0)
{
    Console.Error.WriteLine($"There is no table or column named {string.Join(" or ", args)} in content/tables.");
    return 2;
}
var told = new ConcurrentDictionary<NumberChange, bool>();
Parallel.ForEach([true, false], isUp =>
{
    using var ground = new TestSandbox(top, program.Name, isUp ? "up" : "down");
    new Search(ground, columns, isUp, told).Run();
});
return 0;
