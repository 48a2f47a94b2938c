using System.Numerics;
using Engine;

public static class ListWidgetExtensions
{
    /// <summary>Drawing depth of lists, between a popup's background and its tooltips.</summary>
    const int ListDepth = 12;

    extension(SceneObject parent)
    {
        /// <summary>Adds a scrolling list that creates its rows when they come into view. x and y are its centre.</summary>
        /// <param name="step">The default height of an item, including the gap to the next one.</param>
        /// <param name="margin">The space above the first row and below the last row.</param>
        public VirtualizedList<TRow> VirtualizedList<TRow>(
            string name, float x, float y, float width, float height, float step, Func<SceneObject> makeRow, int columns = 1,
            float columnWidth = 0, float margin = 8)
            where TRow : Component
        {
            var list = parent.AddChild(new ScrollList(name, x, y, width, height, depth: ListDepth));
            return list.Attach(new VirtualizedList<TRow>
            {
                List = list,
                MakeRow = makeRow,
                Step = step,
                Columns = columns,
                ColumnWidth = columnWidth,
                Margin = margin,
            });
        }

        public ScrollBar ScrollBar(string name, float x, float y, float length, ScrollList list)
        {
            const float thick = 18, ball = 42;
            var track = parent.AddChild(new Panel(name, x, y, ball, length, depth: ListDepth + 1));
            track.Attach(new Touchable());
            var bar = track.Group("Bar", 0, 0, length, thick);
            bar.LocalEuler = new Vector3(0, 0, -90);
            bar.Sprite("Back", "gauge_back_S", 0, 0, length, thick);
            return track.Attach(new ScrollBar
            {
                List = list,
                Bar = bar,
                Ball = track.Sprite("Ball", "knob_ball", 0, length / 2, ball, ball),
            });
        }
    }
}
