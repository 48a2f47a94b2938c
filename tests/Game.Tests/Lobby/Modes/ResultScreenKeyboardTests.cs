/*
 * Checks the keyboard control of result screens: Enter and Escape must reach the expected buttons,
 * and Enter must reach none of them while a message is in front.
 */
using Engine;

public class ResultScreenKeyboardTests
{
    [Theory]
    [InlineData("Duel/won", "Rematch", null)]
    [InlineData("Duel/drawn, opponent has left", "NextRival", null)]
    [InlineData("Battle royale/third place", "Exit", "Exit")]
    [InlineData("Cup/quarterfinal won", "Next", null)]
    [InlineData("Cup/semifinal lost", "Exit", null)]
    [InlineData("Match/challenge, best result", "Leave", "Leave")]
    [InlineData("Match/challenge, weaker result", "Again", "Leave")]
    [InlineData("Match/practice, result", "Again", "Leave")]
    public void ResultScreen_CanBeUsedWithKeyboard(string result, string onEnter, string? onEscape)
    {
        using var game = new LocalizedTestGame();
        SampleScreens.Show(result);
        var clicked = "";
        // Each button now reports its name instead of doing its work, so the screen stays open and
        // both keys can be tried on it.
        foreach (var button in game.App.Scenes.ScreenRoot.GetAllInChildren<Button>().ToArray())
            button.Clicked = () => clicked = button.Name;
        Assert.Equal((onEnter, onEscape ?? ""), (Press(Key.Enter), Press(Key.Escape)));

        UIManager.Instance.ShowMessage("In front");
        game.Run(seconds: 0.1f);
        Assert.Equal("", Press(Key.Enter));

        string Press(Key key)
        {
            clicked = "";
            // Stops at the first button that reacts. Otherwise it gives up after 12 presses, one
            // second apart, and returns an empty string, which stands for a missing shortcut.
            for (var time = 0; time < 12 && clicked == ""; time++)
            {
                game.PressKey(key);
                game.Run(seconds: 1);
            }
            return clicked;
        }
    }
}
