using System.Numerics;

namespace Engine;

/// <summary>An object on the screen plane, with a size, a colour and a depth within its panel.</summary>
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

    /// <summary>The point that is placed at the widget's position, from (0, 0) at the lower left to (1, 1).</summary>
    public Vector2 Pivot { get; set; } = new(0.5f);

    /// <summary>Drawing order within the panel or, for a panel, among all panels. Higher values are in front.</summary>
    public int Depth { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Opacity of the widget and its children, from 0 to 1.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Multiplied by the colours of the widget and its children.</summary>
    public Color TreeTint { get; set; } = Color.White;

    /// <summary>Whether pictures in this widget and its children are shown in grey. Texts keep their colour.</summary>
    public bool IsGrey { get; set; }

    /// <summary>Position in the drawing order of the last frame, or -1 if not drawn. Higher values are in front.</summary>
    public int PaintOrder { get; internal set; } = -1;

    /// <summary>Left, bottom, right and top edge, relative to the widget's position.</summary>
    public Vector4 Box
    {
        get
        {
            var corner = -Pivot * Size;
            return new Vector4(corner, corner.X + Size.X, corner.Y + Size.Y);
        }
    }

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

    protected internal virtual void Paint(in WidgetCanvas canvas) { }

    public bool Covers(Vector2 point, float margin = 0)
    {
        var local = ToLocal(new Vector3(point * ScreenSpace.WorldScale, Position.Z));
        var box = Box;
        return local.X >= box.X - margin && local.X <= box.Z + margin && local.Y >= box.Y - margin && local.Y <= box.W + margin;
    }

    public Vector2 ScreenPosition => ScreenSpace.FromWorld(Position);
}
