using System.Numerics;
using Engine;

public enum ButtonLook
{
    /// <summary>The look for the most important action on a screen.</summary>
    Main,

    /// <summary>The look for buttons that collect a reward, pay a price or confirm something.</summary>
    Confirm,

    /// <summary>The look for less important buttons, such as those that close a popup.</summary>
    Plain,
}

public enum ButtonSize { L, M, S }

/// <summary>Animates a button and plays its sounds. Disabled buttons shake when they are clicked.</summary>
public sealed class ButtonFeedback : Component
{
    const float HoverLight = 0.22f;
    static readonly Color Pressed = Color.Hex("E4DCF2");
    string normalSprite = "";
    string? pressedSprite;

    public required Button Button { get; init; }
    public required Image Picture { get; init; }

    /// <summary>The image that brightens the button while the mouse pointer is over it.</summary>
    public required Image Light { get; init; }

    /// <summary>The parent of the caption and icons, which move down when the button is pressed.</summary>
    public required Widget Content { get; init; }

    /// <summary>The distance by which the contents of the button move down when it is pressed.</summary>
    public required float Depth { get; init; }

    /// <summary>The sound of a click. Empty if the screen plays a sound of its own.</summary>
    public string Sound { get; set; } = MenuSounds.Click;

    /// <summary>
    /// The name of the button's sprite. A pressed button shows the sprite with the suffix "_down". If there is no such sprite,
    /// the normal one is moved down and darkened.
    /// </summary>
    public string Sprite
    {
        get => normalSprite;
        set
        {
            (normalSprite, pressedSprite) = (value, null);
            Picture.SpriteName = normalSprite;
        }
    }

    protected override void OnCreated()
    {
        Button.LookChanged = Show;
        Button.Accepted = () => Play();
        Button.Refused = Refuse;
        Show(0, 0);
    }

    void Show(float press, float hover)
    {
        Content.LocalPosition = Light.LocalPosition = new Vector3(0, -Depth * press, 0);
        pressedSprite ??= App.Assets.FindSprite(normalSprite + "_down") is null ? "" : normalSprite + "_down";
        if (pressedSprite.Length > 0)
        {
            Picture.SpriteName = press > 0.5f ? pressedSprite : normalSprite;
        }
        else
        {
            Picture.LocalPosition = Content.LocalPosition;
            Picture.Color = Color.Lerp(Color.White, Pressed, press);
        }
        Light.Alpha = hover * HoverLight;
    }

    void Refuse()
    {
        Play(0.5f);
        Picture.LocalPosition = Vector3.Zero;
        Picture.Shake(new Vector3(6, 0, 0), 0.2f);
    }

    void Play(float volume = 1)
    {
        if (Sound.Length > 0)
            AudioManager.Instance.PlaySFX(Sound, volume);
    }
}
