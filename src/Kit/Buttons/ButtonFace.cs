using System.Numerics;
using Engine;

public enum ButtonLook
{
    /// <summary>The one thing to do on a screen.</summary>
    Main,

    /// <summary>Taking, paying, agreeing.</summary>
    Confirm,

    /// <summary>Everything else, and leaving.</summary>
    Plain,
}

public enum ButtonSize { L, M, S }

/// <summary>
/// How every button answers: pressed, its face sinks onto its lip; pointed at, it grows lighter; a click is heard;
/// and one that cannot be used now shakes its head.
/// </summary>
public sealed class ButtonFace : Component
{
    const float HoverLight = 0.22f;
    static readonly Color Pressed = Color.Hex("E4DCF2");
    string up = "";
    string? down;

    public required Button Button { get; init; }
    public required Image Picture { get; init; }

    /// <summary>Lies on the face while the mouse points at it.</summary>
    public required Image Light { get; init; }

    /// <summary>Stands on the face and sinks with it.</summary>
    public required Widget Content { get; init; }

    /// <summary>How far the face sinks.</summary>
    public required float Depth { get; init; }

    /// <summary>Heard at a click; empty for buttons whose screens play their own.</summary>
    public string Sound { get; set; } = MenuSounds.Click;

    /// <summary>Names the face's sprite. The pressed one ends in "_down"; a face without one sinks as a whole.</summary>
    public string Sprite
    {
        get => up;
        set
        {
            (up, down) = (value, null);
            Picture.SpriteName = up;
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
        down ??= App.Assets.FindSprite(up + "_down") is null ? "" : up + "_down";
        if (down.Length > 0)
        {
            Picture.SpriteName = press > 0.5f ? down : up;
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
