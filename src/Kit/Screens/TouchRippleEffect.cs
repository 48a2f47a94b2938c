using System.Numerics;
using Engine;

/// <summary>Shows a small ring where the player touches the screen, except while a match is being played.</summary>
public sealed class TouchRippleEffect : Component
{
    const int Rings = 40;
    const float Time = 0.3f;
    readonly Image[] rings = new Image[Rings];
    int next;

    protected override void OnCreated()
    {
        for (var i = 0; i < Rings; i++)
        {
            rings[i] = Owner.Sprite($"{i}", "press_ring", 0, 0, 84, 84);
            rings[i].Depth = 1000;
            rings[i].Hide();
        }
    }

    protected override void OnFrame()
    {
        foreach (var touch in App.Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began && !IsBatting)
                MakeEffect(touch.Position);
        }
    }

    bool IsBatting => ControllerManager.Instance.Controller is { IsBatting: true };

    void MakeEffect(Vector2 position)
    {
        var ring = rings[next++ % Rings];
        App.Tweens.StopAllOf(ring);
        ring.Show();
        ring.Position = new Vector3(position * ScreenSpace.WorldScale, 0);
        ring.Animate(Time, share =>
        {
            ring.LocalScale = new Vector3(0.3f + 0.8f * Ease.QuadOut(share));
            ring.Alpha = 1 - share;
        }).RealTime().OnDone(ring.Hide);
    }
}
