using System.Globalization;

// Usage: Listen FOLDER [SCENE...]. Recordings are saved in the folder. Without scenes, it analyses the sound of whole games. With
// scenes, it plays them through a real sound server and counts the dropouts.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var unknown = args[1..].Except(SceneSoundRecorder.Scenes).ToArray();
if (unknown.Length > 0)
{
    Console.Error.WriteLine(
        $"Unknown scene: {string.Join(" or ", unknown)}. Available: {string.Join(" ", SceneSoundRecorder.Scenes)}");
    return 2;
}
var folder = Directory.CreateDirectory(args[0]).FullName;
if (args.Length == 1)
    new LoudnessReport(GameSoundRecorder.RecordAll(folder)).Print();
foreach (var scene in args[1..])
{
    var (game, tone) = SceneSoundRecorder.Play(scene, folder);
    var said = game.Loudness > LoudnessMeter.Silence ? $"{game.Loudness:F1} LUFS, {game.DropoutCount} gaps" : "silence";
    Console.WriteLine($"{scene}: {game.Seconds:F0} s, {said}; {tone.DropoutCount} gaps in a tone that another program plays");
}
return 0;
