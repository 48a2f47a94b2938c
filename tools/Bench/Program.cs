using System.Globalization;
using System.Reflection;
using System.Text;

// Prints all benchmark figures, or only those named in the arguments, as tab-separated names, values and units.
Console.OutputEncoding = Encoding.UTF8;

var figures = typeof(BenchmarkAttribute).Assembly.GetTypes()
    .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
    .Where(method => method.IsDefined(typeof(BenchmarkAttribute)))
    .ToDictionary(method => method.GetCustomAttribute<BenchmarkAttribute>()!.Name);

var unknown = args.Except(figures.Keys).ToArray();
if (unknown.Length > 0)
{
    Console.Error.WriteLine($"There is no figure named {string.Join(" or ", unknown)}.");
    Console.Error.WriteLine($"Available figures: {string.Join(" ", figures.Keys.Order())}");
    return 1;
}
foreach (var name in args.Length > 0 ? args : [.. figures.Keys.Order()])
{
    var value = figures[name].CreateDelegate<Func<double>>()();
    var unit = figures[name].GetCustomAttribute<BenchmarkAttribute>()!.Unit;
    Console.WriteLine($"{name}\t{value.ToString("G4", CultureInfo.InvariantCulture)}\t{unit}");
}
return 0;
