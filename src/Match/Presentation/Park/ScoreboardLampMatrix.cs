using System.Numerics;
using Engine;

/// <summary>Draws pictures of coloured lamps on the scoreboard. In a picture, each letter stands for one lamp.</summary>
static class ScoreboardLampMatrix
{
    const int Columns = 18, Rows = 8;
    const float Gap = 0.12f; // space on each side of a lamp, as a share of the lamp's cell

    /// <param name="half">Half the width and height of the area with lamps, in the local units of the board.</param>
    public static void Draw(View view, SceneObject board, Vector2 half, string[] picture, float shown)
    {
        view.Quads.Use(picture: null);
        Add(-half, half * 2, Palette.Night);
        var room = half * 2 / new Vector2(Columns, Rows);
        for (var row = 0; row < Rows; row++)
        {
            for (var column = 0; column < Columns; column++)
            {
                if (ToneOf(picture[row][column]) is not { } tone)
                    continue;
                var middle = new Vector2(column + 0.5f - Columns / 2f, Rows / 2f - row - 0.5f);
                Add((middle - new Vector2(0.5f - Gap)) * room, room * (1 - 2 * Gap), tone);
            }
        }

        void Add(Vector2 corner, Vector2 size, Color color) => view.Quads.Add(
            board.ToWorld(new Vector3(corner, 0)), board.WorldMatrix.X.AsVector3() * size.X,
            board.WorldMatrix.Y.AsVector3() * size.Y, Vector4.Zero, color.Fade(shown));
    }

    static Color? ToneOf(char lamp) => lamp switch
    {
        's' => Palette.Sun,
        'w' => Palette.Cream,
        'c' => Palette.Coral,
        'm' => Palette.MintLight,
        _ => null,
    };
}
