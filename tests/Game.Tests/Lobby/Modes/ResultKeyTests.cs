/*
 * Shows sample result screens and checks which button Enter and Escape trigger on each, and that a
 * message in front keeps Enter away from the screen behind it.
 */
using Engine;

public class ResultKeyTests
{
    [Theory]
    [InlineData("Duel/won", "Rematch", null)]
    [InlineData("Duel/tied, rival gone", "NextRival", null)]
    [InlineData("Royale/third", "Exit", "Exit")]
    [InlineData("Cup/through", "Next", null)]
    [InlineData("Cup/out", "Exit", null)]
    [InlineData("Match/challenge's end", "Leave", "Leave")]
    [InlineData("Match/challenge's weaker end", "Again", "Leave")]
    [InlineData("Match/practice's end", "Again", "Leave")]
    public void Result_CanBeLeftWithKeyboard(string result, string onEnter, string? onEscape)
    {
        using var game = new ScreenTestGame();
        SampleScreens.Show(result);
        var clicked = "";
        // The handlers are replaced, so a key press only records the button's name and doesn't
        // leave the screen.
        foreach (var button in game.App.Scenes.ScreenRoot.GetAllInChildren<Button>().ToArray())
            button.Clicked = () => clicked = button.Name;
        Assert.Equal((onEnter, onEscape ?? ""), (Press(Key.Enter), Press(Key.Escape)));

        UIManager.Instance.ShowMessage("In front");
        game.Run(seconds: 0.1f);
        Assert.Equal("", Press(Key.Enter));

        string Press(Key key)
        {
            clicked = "";
            // Presses once a second, up to 12 times, because a screen may not react at once. An
            // empty result means that no button reacted.
            for (var time = 0; time < 12 && clicked == ""; time++)
            {
                game.PressKey(key);
                game.Run(seconds: 1);
            }
            return clicked;
        }
    }
}
