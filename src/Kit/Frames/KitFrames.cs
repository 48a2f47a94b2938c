using Engine;

/// <summary>Panels, ribbons, tags and bubbles. Colours are those of the sprites: cream, night, coral, mint...</summary>
public static class KitFrames
{
    extension(SceneObject parent)
    {
        /// <summary>Takes all touches: nothing behind it can be pressed.</summary>
        public Touchable Cover() =>
            parent.Group("Cover", 0, 0, UIManager.BeyondAnyWindow, UIManager.BeyondAnyWindow).Attach(new Touchable());

        /// <summary>The same for a screen that fills the window.</summary>
        public void CoverWorld()
        {
            parent.Attach(new WorldCover());
            parent.Cover();
        }

        /// <param name="color">"cream", "night" or "white".</param>
        public Image Frame(string name, float x, float y, float width, float height, string color = "cream", bool hasSeam = true)
        {
            var frame = parent.Sprite(name, "panel_" + color, x, y, width, height);
            if (hasSeam)
                frame.AddChild(new Seam(color == "night" ? Palette.Rival : Palette.ClayLight));
            return frame;
        }

        /// <summary>A smaller frame for one thing of many.</summary>
        public Image Tile(string name, float x, float y, float width, float height, string color = "cream") =>
            parent.Sprite(name, "tile_" + color, x, y, width, height);

        /// <summary>A line of a list. Its fine edge holds it together, and it lies flat: nobody takes it for a button.</summary>
        public Image Strip(string name, float x, float y, float width, float height)
        {
            const float edge = 2;
            var strip = parent.Sprite(name, "box_small_white", x, y, width, height);
            strip.Color = Palette.ClayLight.WithAlpha(0.55f);
            strip.Sprite("Face", "box_small_white", 0, 0, width - 2 * edge, height - 2 * edge);
            return strip;
        }

        /// <summary>The title's band on a panel's upper edge.</summary>
        public Label Ribbon(
            string name, float x, float y, float mostWidth, SysMessageType title = SysMessageType.None, string color = "coral") =>
            parent.Framed(name, x, y, 0, 62, "ribbon_" + color, mostWidth - 84, 84, Style.Head, title);

        /// <summary>A small slanted word: new, sale, free.</summary>
        public Label Tag(
            string name, float x, float y, float mostWidth, SysMessageType word = SysMessageType.None,
            string color = "coral", float tilt = 8)
        {
            var label = parent.Framed(name, x, y, 0, 31, "tag_" + color, mostWidth - 28, 28, Style.Lined(19), word);
            label.Parent!.LocalEuler = new(0, 0, tilt);
            return label;
        }

        /// <summary>
        /// A number of new things at the corner of a button or tab; an exclamation mark when only one thing matters.
        /// </summary>
        public Label Badge(string name, float x, float y, string color = "coral") => parent.Framed(
            name, x, y, 30, 30, "badge_" + color, 54, 14, Style.Heavy(16, color == "sun" ? Palette.Ink : Color.White));

        /// <summary>A text on a frame that is as wide as the text. The frame is the label's parent.</summary>
        /// <param name="paddingHigh">Above 0 the frame is as high as the text, too, with this much room.</param>
        public Label Framed(
            string name, float x, float y, float leastWidth, float height, string sprite, float textWidth, float padding,
            TextStyle style, SysMessageType text = SysMessageType.None, float paddingHigh = 0)
        {
            var frame = parent.Sprite(name, sprite, x, y, textWidth + padding, height);
            var label = frame.Label("Label", 0, 0, textWidth, style, text);
            frame.Attach(new Snug
            {
                Label = label,
                Frame = frame,
                Padding = padding,
                PaddingHigh = paddingHigh,
                LeastWidth = leastWidth,
            });
            return label;
        }
    }
}
