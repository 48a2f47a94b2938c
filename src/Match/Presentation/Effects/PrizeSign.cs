using System.Numerics;
using Engine;

/// <summary>
/// The next home run's prize: a sign on a mast before the announced third, which turns a little in the wind. As long as the view
/// is at the plate, it leans on the wall, below the words that call for it. The outer thirds reach out of the picture: there it
/// leans near the end seen from the plate. If the batter hides that end, it stands on the grass, on the batter's far side.
/// </summary>
public sealed class PrizeSign : Visual
{
    /// <summary>Leaning beside the scoreboard it is smaller, and hides none of that.</summary>
    const float SizePerMetre = 0.035f, LeaningSizePerMetre = 0.028f;

    const float Raised = -0.4f;
    const float Sway = 0.2f, SwaysPerSecond = 0.25f;

    /// <summary>How far before the wall it stands: facing the plate, no edge of it may turn into the wall.</summary>
    const float Before = 4, MastRoom = 2;

    /// <summary>Degrees from an outer third's inner end, beside the scoreboard, and how high its middle is.</summary>
    const float FromEnd = 6.5f, Leaning = 3.6f;

    /// <summary>Width of its shadow, as a share of the sign's half.</summary>
    const float ShadowSize = 1.6f;

    /// <summary>Seconds in which it pops up, and metres by which a shaking view is still at the plate.</summary>
    const float PopTime = 0.35f, AtPlate = 0.3f;

    /// <summary>Where it shows beside the batter, on the right.</summary>
    static readonly Vector3 besideBatter = new(16.3f, 1.3f, 36);

    Vector3 place, nearPlace;
    float popped;
    bool isThere;

    /// <summary>Whether its mast hides what is on the wall here.</summary>
    public bool IsBefore(Vector3 onWall) =>
        isThere && Common.DistanceXZ(IsNear ? nearPlace : place, onWall) < Before + MastRoom;

    bool IsNear => popped > 0;

    /// <summary>Stands before the fence of this park, where its object is.</summary>
    /// <param name="isNeeded">Among the things that hang in a challenge it would look like one more of them.</param>
    public void Stand(BallPark park, PredictedHomerunArea area, bool isNeeded)
    {
        isThere = isNeeded;
        var at = Owner.Position;
        var direction = Common.Angle(at.X, at.Z);
        place = BeforeWall(direction, at.Y + Raised);
        var isLeft = area == PredictedHomerunArea.Left;
        var (from, to) = FieldAreas.DirectionsOf(area);
        nearPlace = area == PredictedHomerunArea.Center ? BeforeWall(direction, Leaning)
            : isLeft == Match.MyInfo.IsRightOpen ? besideBatter with { X = isLeft ? -besideBatter.X : besideBatter.X }
            : BeforeWall(isLeft ? to + FromEnd : from - FromEnd, Leaning);

        Vector3 BeforeWall(float direction, float height)
        {
            var wall = park.FenceTop(direction);
            return (wall - (Stands.WayInto(wall, park) * Before)) with { Y = height };
        }
    }

    protected override void OnFrame()
    {
        var isSeenFromPlate = App.Cameras.Main is { } camera
            && Vector3.Distance(camera.Owner.Position, BattingView.Eye) < AtPlate;
        popped = isSeenFromPlate ? MathF.Min(1, popped + (App.Time.Delta / PopTime)) : 0;
    }

    protected override void DrawInto(View view, Camera camera)
    {
        if (!isThere)
            return;
        var sway = Sway * MathF.Sin((float)(App.Time.Now % 1000) * SwaysPerSecond * MathF.Tau);
        if (IsNear)
        {
            var size = LeaningSizePerMetre * Common.DistanceXZ(nearPlace, default);
            var ground = nearPlace with { Y = FieldPictures.ShadowHeight };
            FieldPictures.DrawShadow(view, ground, size * ShadowSize * popped, strength: 1);
            Draw(size * Ease.BackOut(popped), nearPlace);
        }
        else
        {
            Draw(SizePerMetre * Common.DistanceXZ(place, default), place);
        }

        void Draw(float size, Vector3 at) => FieldModels.Draw(
            view, "Model/Field/PrizeTarget", Matrix4x4.CreateRotationY(sway), size, at, line: 0);
    }
}
