// Increases and decreases the numbers in content/tables by a third, and prints which build errors and failing tests this causes.
// Each error should name the number and explain what the game needs. Testing one table takes minutes, and all tables take hours.
// This command tests a whole table and a single column: dotnet run --project tools/Numbers -- ShopBasic LobbyRules.StartGold

using System.Collections.Concurrent;

var program = new DirectoryInfo(AppContext.BaseDirectory);
var root = Path.GetFullPath(Path.Combine(ContentFolder.Find(), "../.."));
var columns = Directory.GetFiles(Path.Combine(root, "content/tables")).Order().SelectMany(TableColumn.In)
    .Where(column => args.Length == 0 || args.Contains(column.Table) || args.Contains($"{column}")).ToList();
if (columns.Count == 0)
{
    Console.Error.WriteLine($"There is no table or column named {string.Join(" or ", args)} in content/tables.");
    return 2;
}
var reported = new ConcurrentDictionary<ColumnValueScaling, bool>();
Parallel.ForEach([true, false], isUp =>
{
    using var sandbox = new DataTableSandbox(root, program.Name, isUp ? "up" : "down");
    new TestFailureCauseFinder(sandbox, columns, isUp, reported).Run();
});
return 0;
