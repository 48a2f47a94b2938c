using System.Numerics;
using Engine;

/// <summary>A skill's badge, which stands where the skill works for as long as it does, and sways a little.</summary>
public sealed class SkillSign : Visual
{
    const float Sway = 0.06f, SwaysPerSecond = 0.5f;

    public string Badge { get; set; } = "";

    /// <summary>In metres.</summary>
    public float Size { get; set; } = 1;

    protected override void DrawInto(View view, Camera camera)
    {
        if (App.Assets.FindSprite(Badge) is not { } sprite)
            return;
        var size = Size * (1 + Sway * MathF.Sin((float)(App.Time.Now % 1000) * SwaysPerSecond * MathF.Tau));
        var (right, up) = (camera.Owner.Right * size, camera.Owner.Up * size);
        view.Quads.Use(sprite.Picture);
        view.Quads.Add(Owner.Position - (right + up) / 2, right, up, sprite.Uv, Color.White);
    }
}

/// <summary>Where the signs of quiet skills stand: at the pitcher, the strike zone or the fence, whichever they change.</summary>
static class SkillSignPlaces
{
    static readonly (Vector3 Place, float Size) pitcher = (new(1, 1.85f, BallPark.MoundDistance), 0.62f);
    static readonly (Vector3 Place, float Size) zone = (new(StrikeZoneArea.Standard.Width / 2 + 0.14f, 1.12f, 0), 0.17f);
    static readonly (Vector3 Place, float Size) fence = (new(13.2f, 10.4f, 113), 3.4f);

    /// <summary>For a batter who stands on the left; none for skills that nobody can miss.</summary>
    public static (Vector3 Place, float Size)? Of(SkillGraphicEffect effect) => effect switch
    {
        SkillGraphicEffect.Eff_FriendlyPitcher => pitcher,
        >= SkillGraphicEffect.Eff_ChangeupKiller and <= SkillGraphicEffect.Eff_DoubleBallKiller => pitcher,
        SkillGraphicEffect.Eff_HotZone or SkillGraphicEffect.Eff_HitMark => zone,
        SkillGraphicEffect.Eff_Prophecy or SkillGraphicEffect.Eff_PredictedHRPointUP => fence,
        SkillGraphicEffect.Eff_CurseHomerun => fence,
        _ => null,
    };
}
