using System.Globalization;
using System.Reflection;
using System.Text;

// Prints the figures that we hold ourselves to, or only those that are named: name, value and unit, with tabs between.
Console.OutputEncoding = Encoding.UTF8;

var figures = typeof(FigureAttribute).Assembly.GetTypes()
    .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
    .Select(method => (Figure: method.GetCustomAttribute<FigureAttribute>(), Method: method))
    .Where(entry => entry.Figure is not null)
    .ToDictionary(entry => entry.Figure!.Name, entry => (entry.Figure!.Unit, Measure: entry.Method.CreateDelegate<Func<double>>()));

var unknown = args.Except(figures.Keys).ToArray();
if (unknown.Length > 0)
{
    Console.Error.WriteLine($"No figure is called {string.Join(" or ", unknown)}. There are: {string.Join(" ", figures.Keys.Order())}");
    return 1;
}
foreach (var name in args.Length > 0 ? args : [.. figures.Keys.Order()])
{
    var (unit, measure) = figures[name];
    Console.WriteLine($"{name}\t{measure().ToString("G4", CultureInfo.InvariantCulture)}\t{unit}");
}
return 0;
