using System.Numerics;
using Engine;

/// <summary>The stars that were earned in a match, up to three. They appear one after another.</summary>
public sealed class ResultStars : Component
{
    const float FirstStar = 0.66f, Interval = 0.33f, FallTime = 0.22f;

    /// <summary>The sprite of a star that wasn't earned. It is tinted grey to be visible on a dark background.</summary>
    const string Missing = "star_white_L";
    static readonly Color missingColor = Palette.StoneShade;

    public required Image[] Stars { get; init; }

    public required string LitSprite { get; init; }

    public void MoveTo(Vector2 position, float size) =>
        (Owner.LocalPosition, Owner.LocalScale) = (new Vector3(position, 0), new Vector3(size));

    public void Play(int count)
    {
        Owner.Show();
        for (var i = 0; i < Stars.Length; i++)
        {
            (Stars[i].SpriteName, Stars[i].Color) = (Missing, missingColor);
            if (i < count)
                LandAfter(i, Stars[i]);
        }
    }

    void LandAfter(int index, Image star) => After(FirstStar + index * Interval, () => Land(star));

    void Land(Image star)
    {
        (star.SpriteName, star.Color) = (LitSprite, Color.White);
        star.Show();
        star.LocalScale = new Vector3(2.2f);
        star.ScaleTo(1, FallTime).With(Ease.QuadIn).Then().ScaleTo(1.14f, 0.06f).Then().ScaleTo(1, 0.09f);
        AudioManager.Instance.PlaySFX("Sound/FX/Effect_WinStarMatch");
    }
}
