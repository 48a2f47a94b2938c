using System.Globalization;
using System.Reflection;
using System.Text;

// Prints all benchmark figures, or only those named in the arguments, as tab-separated names, values and units.
Console.OutputEncoding = Encoding.UTF8;

var figures = typeof(FigureAttribute).Assembly.GetTypes()
    .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
    .Where(method => method.IsDefined(typeof(FigureAttribute)))
    .ToDictionary(method => method.GetCustomAttribute<FigureAttribute>()!.Name);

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
    var unit = figures[name].GetCustomAttribute<FigureAttribute>()!.Unit;
    Console.WriteLine($"{name}\t{value.ToString("G4", CultureInfo.InvariantCulture)}\t{unit}");
}
return 0;
