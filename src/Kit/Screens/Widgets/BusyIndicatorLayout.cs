using System.Numerics;
using Engine;

static class BusyIndicatorLayout
{
    [Template("UI/Prefabs/Indicator")]
    static SceneObject BuildIndicator()
    {
        var panel = new Panel("Indicator", depth: 19000);
        panel.TouchBlocker();
        panel.SpinnerOnDisc("Wheel", 0, 0);
        return panel;
    }

    [Template("UI/Prefabs/TouchCover")]
    static SceneObject BuildTouchCover()
    {
        var panel = new Panel("TouchCover", depth: 18000);
        panel.TouchBlocker();
        return panel;
    }

    [Template("UI/Prefabs/LobbyUI/MyLobbyNetwork")]
    static SceneObject BuildDisconnect()
    {
        var panel = new Panel("MyLobbyNetwork", depth: 18900);
        var chip = panel.Sprite("Chip", "chip_night", 0, 380, 500, 44);
        chip.Attach(new BusySpinner { Wheel = chip.Sprite("Wheel", "pinwheel_S", -222, 0, 32, 32) });
        chip.Label("Words", 18, 0, 430, Style.SmallLight, SysMessageType.Network_Reconnecting);
        return panel;
    }
}

public static class BusySpinnerExtensions
{
    extension(SceneObject parent)
    {
        /// <summary>Adds a dark disc with a turning loading icon.</summary>
        public Image SpinnerOnDisc(string name, float x, float y, float size = 104)
        {
            var disc = parent.Sprite(name, "round_night", x, y, size, size);
            var blades = MathF.Round(size * 0.69f);
            disc.Attach(new BusySpinner { Wheel = disc.Sprite("Blades", "waiting", 0, MathF.Floor(size / 26), blades, blades) });
            return disc;
        }

        /// <summary>Adds a turning loading icon without a disc.</summary>
        public Image Spinner(string name, float x, float y, float size)
        {
            var blades = parent.Sprite(name, "waiting", x, y, size, size);
            blades.Attach(new BusySpinner { Wheel = blades });
            return blades;
        }
    }
}

/// <summary>Turns the loading icon while the game is waiting. The icon appears after 0.3 seconds.</summary>
public sealed class BusySpinner : Component
{
    const float InvisibleTime = 0.3f, RoundTime = 0.9f;
    float shown;

    public required Widget Wheel { get; init; }

    protected override void OnShown()
    {
        shown = 0;
        Widget.Alpha = 0;
    }

    protected override void OnFrame()
    {
        shown += App.Time.RealDelta;
        Wheel.LocalEuler = new Vector3(0, 0, -360 * (shown / RoundTime % 1));
        if (shown >= InvisibleTime)
            Widget.Alpha = 1;
    }
}
