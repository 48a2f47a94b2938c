using System.Numerics;
using Engine;

/// <summary>A scroll bar with a ball that can be dragged. It is invisible if the whole list fits into view.</summary>
public sealed class ScrollBar : Component
{
    public required ScrollList List { get; init; }
    public required Widget Bar { get; init; }
    public required Image Ball { get; init; }

    float Length => Bar.Width;

    protected override void OnCreated() => Owner.Get<Touchable>()!.Dragged = Drag;

    protected override void OnLateFrame()
    {
        var maxOffset = List.MaxOffset;
        Widget.Alpha = maxOffset > 0 ? 1 : 0;
        var share = maxOffset > 0 ? Math.Clamp(List.Offset / maxOffset, 0, 1) : 0;
        Ball.LocalPosition = new Vector3(0, (0.5f - share) * Length, 0);
    }

    void Drag(Touch touch) =>
        List.Offset = Math.Clamp(List.Offset - (touch.Moved.Y / Length * List.MaxOffset), 0, List.MaxOffset);
}
