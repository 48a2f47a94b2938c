using System.Numerics;
using Engine;

/// <summary>Marks of waiting. Touches are held off at once; the mark itself comes only when the wait is noticed.</summary>
static class WaitLayouts
{
    [Template("UI/Prefabs/Indicator")]
    static SceneObject BuildIndicator()
    {
        var panel = new Panel("Indicator", depth: 19000);
        panel.AddChild(new Image("Cover", "white", 0, 0, 4000, 2000) { Alpha = 0.01f }).Attach(new Touchable());
        var wheel = panel.Sprite("Wheel", "round_night", 0, 0, 104, 104);
        wheel.Attach(new WaitMark { Wheel = wheel.Sprite("Blades", "waiting", 0, 4, 72, 72) });
        return panel;
    }

    /// <summary>The connection is lost and is being sought.</summary>
    [Template("UI/Prefabs/LobbyUI/MyLobbyNetwork")]
    static SceneObject BuildDisconnect()
    {
        var panel = new Panel("MyLobbyNetwork", depth: 18900);
        var chip = panel.Sprite("Chip", "chip_night", 0, 380, 500, 44);
        chip.Attach(new WaitMark { Wheel = chip.Sprite("Wheel", "pinwheel_S", -222, 0, 32, 32) });
        chip.Label("Words", 18, 0, 430, Style.SmallLight, SysMessageType.Network_Reconnecting);
        return panel;
    }
}

/// <summary>A pinwheel that turns while something is awaited. Short waits stay unseen.</summary>
public sealed class WaitMark : Component
{
    const float UnseenTime = 0.3f, RoundTime = 0.9f;
    float shown;

    public required Widget Wheel { get; init; }

    protected override void OnShown()
    {
        shown = 0;
        ((Widget)Owner).Alpha = 0;
    }

    protected override void OnFrame()
    {
        shown += App.Time.RealDelta;
        Wheel.LocalEuler = new Vector3(0, 0, -360 * (shown / RoundTime % 1));
        if (shown >= UnseenTime)
            ((Widget)Owner).Alpha = 1;
    }
}
