using System.Numerics;
using Engine;

/// <summary>A short text that is made of sprites, such as "12.5%" or "x3". Numbers can have a format.</summary>
public sealed class NumberUI(string name, float x = 0, float y = 0) : SpriteText(name, x, y)
{
    const float GrowTime = 5 / 60f;
    int value;
    string format = "";

    /// <summary>The format of numbers, such as "{0:n0}". If empty, numbers have no thousands separators.</summary>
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

    /// <summary>Shows a number that grows and then shrinks back to its normal size.</summary>
    /// <param name="size">One fifth of the growth. For example, 0.2 makes the number grow by 100 %, to twice its size.</param>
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
