using System.Numerics;
using Engine;

/// <summary>An invisible widget that follows an object of the ballpark on the screen.</summary>
sealed class HittableObjectFollower : Component
{
    public required HittableObject Target { get; init; }

    public required Vector2 Metres { get; init; }

    protected override void OnCreated() => Follow();

    protected override void OnFrame() => Follow();

    void Follow()
    {
        if (!Target.Alive())
            return;
        var (middle, half) = (Target.Owner.Position, new Vector3(Metres / 2, 0));
        var low = Widget.ToLocal(UIManager.WorldToUIPos(middle - half));
        var high = Widget.ToLocal(UIManager.WorldToUIPos(middle + half));
        Widget.Size = new(high.X - low.X, high.Y - low.Y);
        Widget.Position = UIManager.WorldToUIPos(middle);
    }
}
