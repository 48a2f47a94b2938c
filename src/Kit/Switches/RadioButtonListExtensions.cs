using System.Numerics;
using Engine;

/// <summary>Creates lists in which players select one of several options.</summary>
public static class RadioButtonListExtensions
{
    extension(SceneObject parent)
    {
        /// <summary>Adds a list of options. x and y are its centre.</summary>
        /// <param name="fill">Adds the contents of an option to its row.</param>
        public RadioButtonGroup OptionList(
            string name, float x, float y, float width, float rowHeight, int count, Action<Widget, int> fill)
        {
            var list = parent.Group(name, x, y, width, rowHeight * count);
            var rows = new Button[count];
            var (rings, holes, marks) = (new Image[count], new Image[count], new Image[count]);
            for (var i = 0; i < count; i++)
            {
                rows[i] = list.TileButton($"{i}", 0, ((count - 1) / 2f - i) * rowHeight, width, rowHeight - 28, "tile_cream");
                rings[i] = rows[i].Content.Sprite("Ring", "circle_white", 46 - width / 2, 0, 36, 36);
                holes[i] = rings[i].Sprite("Hole", "circle_white", 0, 0, 28, 28);
                marks[i] = rings[i].Sprite("Mark", "sign_tick", 0, 0, 26, 26);
                fill(rows[i].Content, i);
            }
            return list.Attach(new RadioButtonGroup { Buttons = rows, Highlight = Show });

            void Show(int chosen, bool atOnce)
            {
                for (var i = 0; i < marks.Length; i++)
                {
                    marks[i].SetActive(i == chosen);
                    holes[i].SetActive(i != chosen);
                    rings[i].Color = i == chosen ? Palette.Mint : Palette.StoneShade;
                }
            }
        }
    }
}
