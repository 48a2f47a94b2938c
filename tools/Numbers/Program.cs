// Turns the numbers of content/tables a third up and a third down, and tells what the build says of it, and which tests turn red.
// Those should name the number and what is good for the game. It takes hours; with names of tables or columns, less:
//   dotnet run --project tools/Numbers -- ShopBasic LobbyRules.StartGold

var program = new DirectoryInfo(AppContext.BaseDirectory);
var top = Path.GetFullPath(Path.Combine(ContentFolder.Find(), "../.."));
var columns = Directory.GetFiles(Path.Combine(top, "content/tables")).Order().SelectMany(Column.In)
    .Where(column => args.Length == 0 || args.Contains(column.Table) || args.Contains($"{column}")).ToList();
if (columns.Count == 0)
{
    Console.Error.WriteLine($"No table or column of content/tables is called {string.Join(" or ", args)}.");
    return 2;
}
Parallel.ForEach([("a third up", 4.0 / 3), ("a third down", 2.0 / 3)], way => Turn(way.Item1, way.Item2));
return 0;

void Turn(string how, double factor)
{
    using var ground = new Ground(top, program.Name, how);

    // All at once, which shows the tests that look at any number at all: only those are run for each.
    var turned = columns.Where(IsGood).ToList();
    var suspects = ground.Test();
    foreach (var table in columns.Select(static column => column.Table).Distinct())
        ground[table] = File.ReadAllText(Path.Combine(top, "content/tables", $"{table}.json"));
    ground.Build();
    var always = ground.Test(suspects);
    suspects.RemoveAll(red => always.Exists(other => other.Method == red.Method));
    foreach (var red in suspects)
        Console.WriteLine($"All {turned.Count} columns {how}: {red.Method} says {red.Words}");

    foreach (var column in turned)
    {
        var before = ground[column.Table];
        if (!IsGood(column))
            continue;
        foreach (var red in ground.Test(suspects))
            Console.WriteLine($"{column} {how}: {red.Method} says {red.Words}");
        ground[column.Table] = before;
    }

    bool IsGood(Column column)
    {
        var before = ground[column.Table];
        ground[column.Table] = column.Turn(before, factor);
        if (ground.Build() is not [var problem, ..])
            return true;
        Console.WriteLine($"{column} {how}: {problem}");
        ground[column.Table] = before;
        return false;
    }
}
