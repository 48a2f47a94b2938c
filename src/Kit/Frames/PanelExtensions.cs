using Engine;

/// <summary>Creates panels, ribbons, tags and badges. Words such as "cream" select their colours.</summary>
public static class PanelExtensions
{
    extension(SceneObject parent)
    {
        /// <summary>Adds an invisible area that blocks touches on everything behind it.</summary>
        public Touchable TouchBlocker() =>
            parent.Group("Cover", 0, 0, UIManager.CoverSize, UIManager.CoverSize).Attach(new Touchable());

        /// <summary>Blocks touches behind a screen that fills the window, and stops drawing the 3D world.</summary>
        public void CoverWorld()
        {
            parent.Attach(new BackgroundCameraDisabler());
            parent.TouchBlocker();
        }

        /// <param name="color">"cream", "night" or "white".</param>
        /// <param name="hasSeam">Whether to draw stitches along the inner edge.</param>
        public Image Frame(string name, float x, float y, float width, float height, string color = "cream", bool hasSeam = true)
        {
            var frame = parent.Sprite(name, "panel_" + color, x, y, width, height);
            if (hasSeam)
                frame.AddChild(new StitchedBorder(color == "night" ? Palette.Opponent : Palette.ClayLight));
            return frame;
        }

        /// <summary>Adds a small panel, for example for an item in a list.</summary>
        public Image SmallPanel(string name, float x, float y, float width, float height, string color = "cream") =>
            parent.Sprite(name, "tile_" + color, x, y, width, height);

        /// <summary>Adds the background of a list row. It is flat, so that it doesn't look like a button.</summary>
        public Image RowBackground(string name, float x, float y, float width, float height)
        {
            const float edge = 2;
            var strip = parent.Sprite(name, "box_small_white", x, y, width, height);
            strip.Color = Palette.ClayLight.WithAlpha(0.55f);
            strip.Sprite("Face", "box_small_white", 0, 0, width - 2 * edge, height - 2 * edge);
            return strip;
        }

        /// <summary>Adds a ribbon with a title, usually for the upper edge of a panel.</summary>
        public Label Ribbon(
            string name, float x, float y, float maxWidth, SysMessageType title = SysMessageType.None, string color = "coral") =>
            parent.FramedLabel(name, x, y, 0, 62, "ribbon_" + color, maxWidth - 84, 84, Style.Head, title);

        /// <summary>Adds a small, usually tilted label for words such as "new", "sale" or "free".</summary>
        public Label Tag(
            string name, float x, float y, float maxWidth, SysMessageType word = SysMessageType.None,
            string color = "coral", float tilt = 8)
        {
            var label = parent.FramedLabel(name, x, y, 0, 31, "tag_" + color, maxWidth - 28, 28, Style.Outlined(19), word);
            label.Parent!.LocalEuler = new(0, 0, tilt);
            return label;
        }

        /// <summary>Adds a badge for the corner of a button or tab, such as the number of new items.</summary>
        public Label Badge(string name, float x, float y, string color = "coral") => parent.FramedLabel(
            name, x, y, 30, 30, "badge_" + color, 54, 14, Style.Bold(16, color == "sun" ? Palette.Ink : Color.White));

        /// <summary>Adds a label with a frame that fits the text. The frame is the parent of the label.</summary>
        /// <param name="verticalPadding">The total padding above and below the text. If it is 0, the height is fixed.</param>
        public Label FramedLabel(
            string name, float x, float y, float minWidth, float height, string sprite, float textWidth, float padding,
            TextStyle style, SysMessageType text = SysMessageType.None, float verticalPadding = 0)
        {
            var frame = parent.Sprite(name, sprite, x, y, textWidth + padding, height);
            var label = frame.Label("Label", 0, 0, textWidth, style, text);
            frame.Attach(new FitFrameToText
            {
                Label = label,
                Frame = frame,
                Padding = padding,
                VerticalPadding = verticalPadding,
                MinWidth = minWidth,
            });
            return label;
        }
    }
}
