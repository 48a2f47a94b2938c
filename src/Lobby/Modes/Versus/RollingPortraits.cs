using System.Numerics;
using Engine;

/// <summary>A row of portraits that rolls while the game looks for an opponent, and stops at the opponent's portrait.</summary>
public sealed class RollingPortraits : Component
{
    public const int Faces = 7;
    public const float Distance = 112;

    public required RouletteComponent Roulette { get; init; }
    public required PhotoUI[] Tiles { get; init; }

    /// <param name="urls">The profile pictures to show. If the list is empty, the row shows the game's batters.</param>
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
        Tiles[farthest].SetFace(face);
        Roulette.StopAt(farthest, _ => arrived());
    }

    /// <summary>Shows the portraits larger the closer they are to the middle, and fades them out towards the sides.</summary>
    protected override void OnLateFrame()
    {
        foreach (var tile in Tiles)
        {
            var box = tile.Widget;
            var distance = MathF.Abs(box.LocalPosition.X) / Distance;
            box.LocalScale = new Vector3(Math.Clamp(1.04f - 0.28f * distance, 0.3f, 1));
            box.Alpha = Math.Clamp(2.4f - distance, 0, 1);
        }
    }
}
