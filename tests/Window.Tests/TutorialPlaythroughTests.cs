using Engine;
using Native;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>Plays the tutorial with and without common mistakes, and saves a picture of each instruction.</summary>
public sealed class TutorialPlaythroughTests
{
    const float Frame = 0.1f, PitchFrame = 1f / 60, SettleTime = 0.4f;

    [Theory]
    [InlineData(Language.English, 1280, 720, false)]
    [InlineData(Language.Spanish, 1024, 768, true)]
    public void Tutorial_CanBeCompletedByFollowingItsInstructions(Language language, int width, int height, bool makesMistakes)
    {
        using var game = new WindowedTestGame(new("Swingvale") { Width = width, Height = height }, hasLessons: true);
        LanguageSettings.Current = language;
        TextManager.SetLanguageSetting(language.ToString());
        var pictureFolder = Path.Combine(ScreenshotSeries.Folder, "lessons", language.ToString());
        Directory.CreateDirectory(pictureFolder);
        var player = new TutorialPlayer(game.App) { Mistakes = makesMistakes ? TutorialPlayer.CommonMistakes : [] };
        var seen = 0;
        TutorialInstruction? lesson = null;
        var since = 0f;
        for (var left = 400f; game.App.Scenes.Get<LeagueAssignPopupUI>() is null;)
        {
            var screen = game.App.Scenes.Get<TutorialScreen>();
            var isSeen = screen is null or { Instruction: null } or { IsReady: true };
            since = isSeen && ReferenceEquals(screen?.Instruction, lesson) ? since : 0;
            lesson = screen?.Instruction;
            if (LobbyController.Current is null && game.App.Scenes.Get<InGameController>() is null)
                NewPlayerSetup.PressExpectedButton(game.App);
            else if (screen is not { IsReady: true } || since > SettleTime || player.IsHolding)
                player.Act();
            var isPitch = game.App.Scenes.Get<InGameController>() is { Playing: true, Mine.PitchingBall.IsFlying: true };
            var passed = game.Step(isPitch ? PitchFrame : Frame);
            if (lesson is not null && since <= SettleTime && since + passed > SettleTime)
                game.Window.SavePicture(Path.Combine(pictureFolder, $"{++seen:00} {lesson.Text}.png"));
            since += passed;
            left -= passed;
            Assert.True(left > 0, $"Timeout in lesson {lesson?.Text}, top popup: {UIManager.Instance.GetCurrentPopup()?.Name}.");
        }
        for (var i = 0; i < 10; i++)
            game.Step(Frame);
        game.Window.SavePicture(Path.Combine(pictureFolder, $"{++seen:00} league.png"));
        Assert.Equal(TutorialStepServer.AssignRookieEnd, TutorialManager.TutorialStepServer);
        Assert.Empty(player.Mistakes);
    }
}
