using Engine;

namespace Tamrik;

/// <summary>Creates rows for popups that show an icon, a name and a value.</summary>
static class IconValueRowExtensions
{
    const float Height = 54, Edge = 40;

    extension(SceneObject parent)
    {
        /// <summary>Adds a row with an icon, a name and a value. Returns the label for the value.</summary>
        public Label IconValueRow(string name, float x, float y, float width, string sign, SysMessageType word)
        {
            var row = parent.ClickArea(name, x, y, width, Height);
            row.Sprite("Back", "field", 0, 0, width, Height);
            row.Sprite("Sign", sign, Edge - width / 2, 0, 26, 26).Color = Palette.OpponentShade;
            row.Label("Word", Edge + 24 - width / 2, 0, width * 0.42f, Style.Note, word, TextAlign.Left);
            return row.Label("Value", width / 2 - 20, 0, width * 0.5f, Style.Bold(21, Palette.Ink), "", TextAlign.Right);
        }
    }
}
