using System.Numerics;
using Engine;

/// <summary>Faces that roll past while an opponent is sought, and come to rest on the one who was found.</summary>
public sealed class FaceRoll : Component
{
    public const int Faces = 7;
    public const float Distance = 112;

    public required RouletteComponent Roulette { get; init; }
    public required PhotoUI[] Tiles { get; init; }

    /// <param name="urls">Photos of players. Without any, the game's batters roll past.</param>
    public void Play(IReadOnlyList<string> urls)
    {
        var batters = Tables.BatterBasicTable.Container;
        for (var i = 0; i < Tiles.Length; i++)
        {
            if (urls.Count > 0)
                Tiles[i].SetPhoto(null, urls[i % urls.Count]);
            else
                Tiles[i].SetFace(batters.GetAt(i * 7 % batters.Count).Value.Style);
        }
        Roulette.Run();
    }

    public void Stop(string face, Action arrived)
    {
        var farthest = Enumerable.Range(0, Tiles.Length).MaxBy(i => MathF.Abs(Tiles[i].Owner.LocalPosition.X));
        Tiles[farthest].SetFace(face); // still out of sight
        Roulette.StopAt(farthest, _ => arrived());
    }

    /// <summary>Those in the middle stand in front.</summary>
    protected override void OnLateFrame()
    {
        foreach (var tile in Tiles)
        {
            var box = (Widget)tile.Owner;
            var away = MathF.Abs(box.LocalPosition.X) / Distance;
            box.LocalScale = new Vector3(Math.Clamp(1.04f - 0.28f * away, 0.3f, 1));
            box.Alpha = Math.Clamp(2.4f - away, 0, 1);
        }
    }
}
