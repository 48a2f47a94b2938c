using System.Numerics;
using Engine;

/// <summary>The light about the lamps of a mast, in parks where they shine.</summary>
sealed class Floodlight : Visual
{
    /// <summary>In metres: the lamps' board is 6 wide, and the light so far before it that neither cuts the other.</summary>
    const float Size = 17, CoreSize = 9, Before = 3.5f;

    protected override void DrawInto(View view, Camera camera)
    {
        var place = Owner.Position + (Vector3.Normalize(camera.Owner.Position - Owner.Position) * Before);
        FieldPictures.Draw(view, camera, "glow", place, Size, Palette.Sun.Fade(0.55f));
        FieldPictures.Draw(view, camera, "glow", place, CoreSize, Palette.Cream.Fade(0.7f));
    }
}
