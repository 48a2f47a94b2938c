using System.Numerics;
using Engine;

/// <summary>
/// Hides toys while a film plays, and lets them pop up afterwards, the near ones first. Those that pay most sway. Seen from the
/// plate, they are faint around the pitcher.
/// </summary>
public sealed class ToyDance : Component
{
    const float PopTime = 0.35f, PerSecond = 90;
    const float Turn = 0.6f, TurnTime = 4.5f;

    /// <summary>Half the width and the height of the pitcher with what he swings, and of half a toy beside him.</summary>
    const float PitcherWidth = 1.7f, PitcherHeight = 3.4f;

    Toy[] toys = [];
    float sinceFilm;

    public required Func<bool> IsFilmPlaying { get; init; }

    protected override void OnStarted() => toys = [.. Owner.Children.Select(static thing => thing.Get<Toy>()).OfType<Toy>()];

    protected override void OnFrame()
    {
        sinceFilm = IsFilmPlaying() ? 0 : sinceFilm + App.Time.Delta;
        var eye = App.Cameras.Main?.Owner.Position ?? default;
        for (var i = 0; i < toys.Length; i++)
        {
            var toy = toys[i];
            if (!toy.Alive())
                continue;
            var place = toy.Owner.LocalPosition;
            toy.Size = Ease.BackOut(Math.Clamp((sinceFilm - (place.Z / PerSecond)) / PopTime, 0, 1));
            if (toy.Sways)
                toy.Turn = Turn * MathF.Sin(((sinceFilm / TurnTime) + (i * 0.13f)) * MathF.Tau);
            toy.IsFaint = eye.Z < 0 && IsAtPitcher(eye, place);
        }
    }

    /// <summary>Seen from there, it lies over him or shows behind him.</summary>
    static bool IsAtPitcher(Vector3 eye, Vector3 place)
    {
        var beside = eye + ((place - eye) * ((BallPark.MoundDistance - eye.Z) / (place.Z - eye.Z)));
        return MathF.Abs(beside.X) < PitcherWidth && beside.Y < PitcherHeight;
    }
}
