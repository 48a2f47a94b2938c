using System.Globalization;
using System.Numerics;
using Engine;

/// <summary>Texts on screens. Each has a width that it never leaves.</summary>
public static class KitTexts
{
    extension(SceneObject parent)
    {
        /// <summary>A text in the player's language. Left and right aligned ones begin and end at x.</summary>
        /// <param name="text">None for a text that code sets later.</param>
        public Label Label(
            string name, float x, float y, float width, TextStyle style, SysMessageType text,
            TextAlign align = TextAlign.Centre, int lines = 1)
        {
            var label = parent.Label(name, x, y, width, style, "", align, lines);
            if (text != SysMessageType.None)
                label.Attach(new LocalizedUIText { Text = label, SysMessageType = text });
            return label;
        }

        /// <summary>A text that code sets.</summary>
        public Label Label(
            string name, float x, float y, float width, TextStyle style, string text = "",
            TextAlign align = TextAlign.Centre, int lines = 1) =>
            parent.AddChild(new Label(name, style, text, x, y, width)
            {
                Align = align,
                Lines = lines,
                Pivot = new Vector2(align switch { TextAlign.Left => 0, TextAlign.Right => 1, _ => 0.5f }, 0.5f),
            });
    }

    extension(Label label)
    {
        /// <summary>Shows another text of the game; it stays in the player's language.</summary>
        public void Show(SysMessageType text, params object[] values)
        {
            var localized = label.Get<LocalizedUIText>() ?? label.Attach(new LocalizedUIText { Text = label });
            localized.SysMessageType = text;
            localized.SetParams(values);
        }

        /// <summary>Writes a text of another kind; it stays, whatever the language becomes.</summary>
        public void Write(string text)
        {
            label.Get<LocalizedUIText>()?.Destroy();
            label.Text = text;
        }

        /// <summary>Shows a whole number with separators, without leaving anything to clear up.</summary>
        public void Show(long number, string format = "n0")
        {
            label.Get<LocalizedUIText>()?.Destroy();
            Span<char> digits = stackalloc char[32];
            if (number.TryFormat(digits, out var length, format, CultureInfo.CurrentCulture))
                label.SetText(digits[..length]);
        }
    }
}
