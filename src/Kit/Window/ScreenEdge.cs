using System.Numerics;
using Engine;

/// <summary>Keeps its owner at an edge or corner of the window, whatever the window's shape.</summary>
public sealed class ScreenEdge : FollowsWindow
{
    /// <summary>(-1, -1) is the lower left corner, (0, 1) the middle of the upper edge.</summary>
    public required Vector2 Edge { get; init; }

    protected override void Setting() => Owner.LocalPosition = new Vector3(
        Edge.X * UIManager.Instance.CUSTOM_WIDTH / 2, Edge.Y * UIManager.Instance.CustomHeight / 2, 0);
}

public static class ScreenEdges
{
    extension(SceneObject screen)
    {
        /// <summary>Holds others at an edge of the window: x and y are -1, 0 or 1.</summary>
        public Widget AtEdge(string name, float x, float y)
        {
            var place = screen.Group(name, x * UIManager.RESOLUTION_WIDTH / 2, y * ScreenSpace.Height / 2);
            place.Attach(new ScreenEdge { Edge = new Vector2(x, y) });
            if (x == 0)
                return place;
            var safe = place.Group("Safe");
            safe.Attach(new MoveSafeArea { IsRight = x > 0 });
            return safe;
        }
    }
}
