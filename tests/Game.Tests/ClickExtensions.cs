using System.Numerics;

static class ClickExtensions
{
    public static void TripleClick(this TestGame game, Vector2 place)
    {
        for (var click = 0; click < 3; click++)
            game.Click(place, press: 0.05f, rest: 0.2f);
    }
}
