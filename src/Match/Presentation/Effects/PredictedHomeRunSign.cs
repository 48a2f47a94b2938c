using System.Numerics;
using Engine;

/// <summary>
/// The sign that shows where the next home run should go. It stands on a mast in front of the wall and sways in the wind. While
/// the camera is behind the plate, a smaller and lower sign replaces it. If the batter would hide the low sign, it stands closer
/// to the plate, where it is visible beside the batter.
/// </summary>
public sealed class PredictedHomeRunSign : Visual
{
    /// <summary>Size of the sign on the mast, per metre of the sign's distance from the plate.</summary>
    const float SizePerMetre = 0.035f;

    /// <summary>Size of the low sign for the camera behind the plate, per metre of the sign's distance from the plate.</summary>
    const float LeaningSizePerMetre = 0.028f;

    const float Raised = -0.4f;
    const float Sway = 0.2f, SwaysPerSecond = 0.25f;

    /// <summary>Distance from the wall to the sign, in metres.</summary>
    const float Before = 4;

    /// <summary>Additional distance from the sign to the nearest stars on the wall, in metres.</summary>
    const float MastRoom = 2;

    /// <summary>
    /// While the camera is behind the plate, a sign at the wall of left or right field is this far from centre field, in degrees.
    /// </summary>
    const float FromEnd = 6.5f;

    /// <summary>Height of the low sign's centre above the ground when the sign stands in front of the wall, in metres.</summary>
    const float Leaning = 3.6f;

    /// <summary>Width of the low sign's shadow, relative to half the width of the sign.</summary>
    const float ShadowSize = 1.6f;

    /// <summary>Time in which the low sign grows to its full size when the camera returns to the plate, in seconds.</summary>
    const float PopTime = 0.35f;

    /// <summary>Maximum distance of the camera from its place behind the plate while the low sign is shown, in metres.</summary>
    const float AtPlate = 0.3f;

    /// <summary>Position of the low sign beside a left-handed batter. It is mirrored for right-handed batters.</summary>
    static readonly Vector3 besideBatter = new(16.3f, 1.3f, 36);

    readonly FieldObjectScaler scale = new();
    Vector3 place, leaningPlace;
    float grown;
    bool isShown;

    /// <summary>Returns whether the sign is so close to a point on the wall that it could cover the point.</summary>
    public bool Covers(Vector3 onWall) =>
        isShown && Common.DistanceXZ(IsLeaning ? leaningPlace : place, onWall) < Before + MastRoom;

    bool IsLeaning => grown > 0;

    /// <param name="isNeeded">Whether to show the sign. In the challenge, players would mistake it for a target to hit.</param>
    public void PlaceBeforeFence(BallPark park, PredictedHomerunArea area, bool isNeeded)
    {
        isShown = isNeeded;
        scale.Reset();
        var at = Owner.Position;
        var direction = Common.Angle(at.X, at.Z);
        place = BeforeWall(direction, at.Y + Raised);
        var isLeft = area == PredictedHomerunArea.Left;
        var (from, to) = FieldAreaFinder.GetDirections(area);
        leaningPlace = area == PredictedHomerunArea.Center ? BeforeWall(direction, Leaning)
            : isLeft == Match.MyInfo.IsRightSideFree ? besideBatter with { X = isLeft ? -besideBatter.X : besideBatter.X }
            : BeforeWall(isLeft ? to + FromEnd : from - FromEnd, Leaning);

        Vector3 BeforeWall(float direction, float height)
        {
            var wall = park.GetFenceTop(direction);
            return (wall - (SpectatorSeating.GetDirectionIntoRows(wall, park) * Before)) with { Y = height };
        }
    }

    protected override void OnFrame()
    {
        var isSeenFromPlate = App.Cameras.Main is { } camera
            && Vector3.Distance(camera.Owner.Position, BattingCamera.CameraPosition) < AtPlate;
        grown = isSeenFromPlate ? MathF.Min(1, grown + (App.Time.Delta / PopTime)) : 0;
        scale.Update(place, App.Scenes.Get<InGameController>()?.BattedBall);
    }

    protected override void DrawInto(View view, Camera camera)
    {
        if (!isShown)
            return;
        var sway = Sway * MathF.Sin((float)(App.Time.Now % 1000) * SwaysPerSecond * MathF.Tau);
        if (IsLeaning)
        {
            var size = LeaningSizePerMetre * Common.DistanceXZ(leaningPlace, default);
            var ground = leaningPlace with { Y = EffectSpriteRenderer.ShadowHeight };
            EffectSpriteRenderer.DrawShadow(view, ground, size * ShadowSize * grown, strength: 1);
            Draw(size * Ease.BackOut(grown), leaningPlace);
        }
        else
        {
            Draw(SizePerMetre * Common.DistanceXZ(place, default) * scale.Value, place);
        }

        void Draw(float size, Vector3 at) => EffectModelRenderer.Draw(
            view, "Model/Field/PrizeTarget", Matrix4x4.CreateRotationY(sway), size, at, line: 0);
    }
}
