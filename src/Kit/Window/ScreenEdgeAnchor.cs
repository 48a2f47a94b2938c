using System.Numerics;
using Engine;

/// <summary>Keeps its object at an edge or corner of the window.</summary>
public sealed class ScreenEdgeAnchor : ResponsiveComponent
{
    /// <summary>The edge or corner. (-1, -1) is the lower left corner, and (0, 1) is the centre of the upper edge.</summary>
    public required Vector2 Edge { get; init; }

    protected override void Setting() => Owner.LocalPosition = new Vector3(
        Edge.X * UIManager.Instance.CUSTOM_WIDTH / 2, Edge.Y * UIManager.Instance.CustomHeight / 2, 0);
}

public static class ScreenEdgeAnchorExtensions
{
    extension(SceneObject screen)
    {
        /// <summary>Adds a group at an edge or corner of the window. x and y are -1, 0 or 1.</summary>
        public Widget AtEdge(string name, float x, float y)
        {
            var group = screen.Group(name, x * UIManager.RESOLUTION_WIDTH / 2, y * ScreenSpace.Height / 2);
            group.Attach(new ScreenEdgeAnchor { Edge = new Vector2(x, y) });
            if (x == 0)
                return group;
            var safe = group.Group("Safe");
            safe.Attach(new MoveSafeArea { IsRight = x > 0 });
            return safe;
        }
    }
}
