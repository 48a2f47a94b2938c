using Engine;

namespace Tamrik;

/// <summary>The logo of the game's maker, shown at startup while the game is loading in the background.</summary>
public sealed class TamrikSplash : Component
{
    public const string Path = "Splash/TamrikSplash";

    /// <summary>Duration of the splash screen, in seconds.</summary>
    public const float Duration = 1.8f;

    const float FadeTime = 0.3f;

    double end;

    public required Widget Sign { get; init; }

    /// <summary>Returns whether the logo disappears within the given time, so that the next scene can start to fade in.</summary>
    public bool IsNearlyOver(float seconds) => App.Time.RealNow >= end - seconds;

    public void Setting(Action closed)
    {
        end = App.Time.RealNow + Duration;
        Sign.Alpha = 0;
        Sign.FadeTo(1, FadeTime).RealTime();
        Widget.FadeTo(0, FadeTime).AfterDelay(Duration - FadeTime).RealTime().OnDone(() =>
        {
            Owner.Destroy();
            closed();
        });
    }
}

static class SplashScreenLayout
{
    [Template(TamrikSplash.Path)]
    static SceneObject Build()
    {
        var panel = new Panel("TamrikSplash", depth: 18500);
        var ground = panel.Sprite("Ground", "white", 0, 0, 1600, 900);
        ground.Color = Palette.Cream;
        ground.Attach(new FullWindowPicture());
        ground.Attach(new Touchable());
        var sign = panel.Sprite("Sign", "", 0, 0, 560, 210);
        sign.SetPicture("Texture/Title/Tamrik");
        return panel.Attach(new TamrikSplash { Sign = sign }).Owner;
    }
}
