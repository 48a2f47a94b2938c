using System.Globalization;

// What the scenes sounded like: the first argument is the folder for their recordings, the others name scenes.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var folder = Directory.CreateDirectory(args[0]).FullName;
var scenes = args.Length > 1 ? args[1..] : ["duel"];
var heard = new HashSet<string>();
foreach (var name in scenes)
{
    if (name == "evening")
    {
        heard.UnionWith(Evenings.Listen());
        continue;
    }
    var log = new SoundLog();
    var file = Path.Combine(folder, name + ".f32");
    Stage.Play(name, log, file);
    heard.UnionWith(log.Names);
    Report.Print(name, log, Recording.Read(file));
}

var all = ContentSounds.All();
var unheard = all.Except(heard).Order().ToList();
Console.WriteLine($"{all.Count - unheard.Count} of {all.Count} sounds were heard. Not heard:");
foreach (var name in unheard)
    Console.WriteLine($"  {name}");
