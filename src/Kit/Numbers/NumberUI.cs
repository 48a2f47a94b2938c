using System.Numerics;
using Engine;

/// <summary>A short text of digits and signs in pictures, if wanted through a format: "12.5%", "x3".</summary>
public sealed class NumberUI(string name, float x = 0, float y = 0) : SpriteText(name, x, y)
{
    const float GrowTime = 5 / 60f;
    int value;
    string format = "";

    /// <summary>Such as "{0:n0}"; empty for plain digits.</summary>
    public string Format
    {
        get => format;
        set
        {
            format = value;
            SetView(this.value);
        }
    }

    public int Value
    {
        get => value;
        set => SetView(value);
    }

    public void SetView(int number)
    {
        value = number;
        SetView(format.Length == 0 ? $"{number}" : StringUTIL.Format(format, number));
    }

    public void SetView(string text)
    {
        Show();
        Write(text);
    }

    /// <summary>Draws a number that grows out of nothing and settles. Nothing in the game needs it yet.</summary>
    /// <param name="size">How much it grows beyond its size in each of five steps.</param>
    public void SetAni(int number, float size = 0.15f)
    {
        SetView(number);
        App.Current.Tweens.StopAllOf(this);
        this.Animate(GrowTime, share =>
        {
            Alpha = share;
            LocalScale = new Vector3(1 + share * size * 5, 1 + share * size * 5, 1);
        }).Then().ScaleTo(1, GrowTime);
    }
}
