/*
 * Presses and releases one touch three times at the same place, running the game after each
 * report, for 0.75 seconds in total.
 */
using System.Numerics;
using Engine;

/// <summary>Many click again and again until something happens.</summary>
static class ImpatientHands
{
    public static void ClickThrice(this TestGame game, Vector2 place)
    {
        for (var click = 0; click < 3; click++)
        {
            game.App.Input.Report(1, TouchPhase.Began, place);
            game.Run(0.05f);
            game.App.Input.Report(1, TouchPhase.Ended, place);
            game.Run(0.2f);
        }
    }
}
