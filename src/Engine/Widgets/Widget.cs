using System.Numerics;

namespace Engine;

/// <summary>A thing on the screen plane: it has a size, a colour and a depth within its panel.</summary>
public class Widget : SceneObject
{
    public Widget(string name, float x = 0, float y = 0, float width = 0, float height = 0) : base(name)
    {
        LocalPosition = new Vector3(x, y, 0);
        Size = new Vector2(width, height);
    }

    public Vector2 Size { get; set; }

    public float Width
    {
        get => Size.X;
        set => Size = new Vector2(value, Size.Y);
    }

    public float Height
    {
        get => Size.Y;
        set => Size = new Vector2(Size.X, value);
    }

    /// <summary>Which part of it stands at its position: (0, 0) is the lower left corner, (1, 1) the upper right.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f);

    /// <summary>Higher ones lie in front of others of the same panel; equal ones follow the tree's order.</summary>
    public int Depth { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Fades it with all below it.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Colours it with all below it.</summary>
    public Color TreeTint { get; set; } = Color.White;

    /// <summary>Draws it with all below it without colour, as things that are switched off.</summary>
    public bool IsGrey { get; set; }

    /// <summary>Its place in the last frame's drawing order: higher is nearer to the player.</summary>
    public int PaintOrder { get; internal set; } = -1;

    /// <summary>Left, bottom, right, top in its own space.</summary>
    public Vector4 Box
    {
        get
        {
            var corner = -Pivot * Size;
            return new Vector4(corner, corner.X + Size.X, corner.Y + Size.Y);
        }
    }

    /// <summary>The panel that it is drawn with.</summary>
    public Panel? PanelAbove
    {
        get
        {
            for (var above = Parent; above is not null; above = above.Parent)
            {
                if (above is Panel panel)
                    return panel;
            }

            return null;
        }
    }

    /// <summary>Adds its quads. Called each frame for what is shown.</summary>
    protected internal virtual void Paint(in Brush brush) { }

    public bool Covers(Vector2 point, float margin = 0)
    {
        var local = ToLocal(new Vector3(point * ScreenSpace.WorldScale, Position.Z));
        var box = Box;
        return local.X >= box.X - margin && local.X <= box.Z + margin && local.Y >= box.Y - margin && local.Y <= box.W + margin;
    }

    /// <summary>Its place on the screen plane.</summary>
    public Vector2 ScreenPosition => ScreenSpace.FromWorld(Position);
}
