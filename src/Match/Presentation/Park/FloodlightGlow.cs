using System.Numerics;
using Engine;

sealed class FloodlightGlow : Visual
{
    /// <summary>
    /// Sizes of the glow and its core, and their distance in front of the lamps, in metres. At this distance, the lamps don't cut
    /// through the glow.
    /// </summary>
    const float Size = 17, CoreSize = 9, Before = 3.5f;

    protected override void DrawInto(View view, Camera camera)
    {
        var place = Owner.Position + (Vector3.Normalize(camera.Owner.Position - Owner.Position) * Before);
        EffectSpriteRenderer.Draw(view, camera, "glow", place, Size, Palette.Sun.Fade(0.55f));
        EffectSpriteRenderer.Draw(view, camera, "glow", place, CoreSize, Palette.Cream.Fade(0.7f));
    }
}
