using System.Globalization;
using System.Numerics;
using Engine;

/// <summary>Creates labels and sets their texts. Long texts shrink to some extent, unless the label's width is 0.</summary>
public static class LabelExtensions
{
    extension(SceneObject parent)
    {
        /// <summary>Adds a label in the player's language.</summary>
        /// <param name="x">The left end, centre or right end of the label, depending on the alignment.</param>
        /// <param name="text">The text, or None if code sets it later.</param>
        public Label Label(
            string name, float x, float y, float width, TextStyle style, SysMessageType text,
            TextAlign align = TextAlign.Centre, int lines = 1)
        {
            var label = parent.Label(name, x, y, width, style, "", align, lines);
            if (text != SysMessageType.None)
                label.Attach(new LocalizedUIText { Text = label, SysMessageType = text });
            return label;
        }

        /// <summary>Adds a label with a text that isn't translated, or that code sets later.</summary>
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
        /// <summary>Shows a text in the player's language.</summary>
        public void Show(SysMessageType text, params object[] values)
        {
            var localized = label.Get<LocalizedUIText>() ?? label.Attach(new LocalizedUIText { Text = label });
            localized.SysMessageType = text;
            localized.SetParams(values);
        }

        /// <summary>Shows a text that doesn't depend on the language, such as a player's name.</summary>
        public void Write(string text)
        {
            label.Get<LocalizedUIText>()?.Destroy();
            label.Text = text;
        }

        /// <summary>Shows a number with thousands separators. This allocates no memory.</summary>
        public void Show(long number, string format = "n0")
        {
            label.Get<LocalizedUIText>()?.Destroy();
            Span<char> digits = stackalloc char[32];
            if (number.TryFormat(digits, out var length, format, CultureInfo.CurrentCulture))
                label.SetText(digits[..length]);
        }
    }
}
