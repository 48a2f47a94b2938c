using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The lessons, taken by a newcomer who has nothing but the coach's words.</summary>
public sealed class LessonTests : IDisposable
{
    const float Patience = 3;

    readonly OnlinePlayer player = new(new() { HasLessons = true });
    readonly List<SysMessageType> heard = [];
    Pupil pupil;

    public LessonTests() => pupil = new(player.App) { Heard = Remember };

    static LessonScreen? Screen => App.Current.Scenes.Get<LessonScreen>();

    public void Dispose() => player.Dispose();

    /// <summary>From the first box to the league. Nothing goes on by itself while his hands are still.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoDoesAsHeIsToldComesIntoTheLeague(bool hasMouse)
    {
        if (hasMouse)
            pupil = new(player.App) { Heard = Remember, Mouse = (HeadlessPlatform)player.App.Platform };
        EnterLobby();
        Lesson? last = null;
        Learn(() => player.App.Scenes.Get<LeagueAssignPopupUI>() is not null, () =>
        {
            if (Screen is not { IsReady: true, Lesson: { } lesson } || ReferenceEquals(lesson, last) || pupil.IsHolding)
                return;
            last = lesson;
            player.Run(Patience);
            var isBatted = player.App.Scenes.Get<InGameController>() is { Batted: not null };
            Assert.Same(lesson, Screen?.Lesson ?? (isBatted ? lesson : null)); // the coach is silent while a ball flies
            var isAtPractice = player.App.Scenes.Get<InGameController>() is not null;
            Assert.True(!isAtPractice || InGameManager.Instance.OpponentInfo.IsOpponentExist, "The guest has left.");
        });
        Assert.Equal(Enumerable.Range((int)SysMessageType.Tutorial00_01, 21), heard.Select(static words => (int)words));

        Assert.Null(player.App.Pointers.Filter);
        player.Click(player.App.Scenes.Get<LeagueAssignPopupUI>()!.BtnConfirm);
        player.Play(() => LobbyController.Current!.Entry.IsDataCheck, atMost: 30, () => Newcomer.Act(player.App));
        var prize = UserData.Instance.RewardBoxes.Single();
        OwnBoxes.Open(prize);
        player.Play(() => player.App.Scenes.Get<BoxOpenEffectUI>() is not null);
    }

    [Fact]
    public void EachMistakeHasItsWordAndWhoFailsOftenMayGoOn()
    {
        EnterLobby();
        pupil.Mistake = Mistake.Miss;
        Learn(() => heard.Count(static words => words == SysMessageType.Tutorial00_AimAgain) == 2);
        pupil.Mistake = Mistake.None;
        Learn(() => heard.Contains(SysMessageType.Tutorial00_13));
        pupil.Mistake = Mistake.NoPatience;
        Learn(() => heard.Contains(SysMessageType.Tutorial00_TooEarly));
        pupil.Mistake = Mistake.Miss;
        Learn(() => heard.Contains(SysMessageType.Tutorial00_HitAgain));
        pupil.Mistake = Mistake.Foul;
        Learn(() => heard.Contains(SysMessageType.Tutorial00_Foul));
        pupil.Mistake = Mistake.None;
        Learn(() => heard.Contains(SysMessageType.Tutorial00_15));
        pupil.Mistake = Mistake.Miss;
        Learn(() => Screen is { IsReady: true, Speech.Skip.ActiveInTree: true });
        Assert.Contains(SysMessageType.Tutorial00_MoveHitAgain, heard);
        player.Click(Screen!.Speech.Skip);
        Learn(() => heard.Contains(SysMessageType.Tutorial00_17));
    }

    /// <summary>Whoever stops in the middle goes on at what the servers wait for.</summary>
    [Fact]
    public void EachStepCanBeLeftAndTakenUpAgain()
    {
        EnterLobby();
        for (var step = TutorialStepServer.NickNameChangeEnd; step < TutorialStepServer.AssignRookieEnd; step++)
        {
            Learn(() =>
                TutorialManager.TutorialStepServer == step && LobbyController.Current is not null && Screen is { IsReady: true });
            EnterLobby();
            Assert.Equal(step, TutorialManager.TutorialStepServer);
        }
        Learn(() => player.App.Scenes.Get<LeagueAssignPopupUI>() is not null);
    }

    /// <summary>Each is done by the servers, but as often as the game asks, it hears nothing.</summary>
    [Fact]
    public void LostAnswersTrapNobody()
    {
        const int sent = 4; // then the game gives up
        var lost = new Dictionary<Type, int>();
        player.Servers.Mishaps = request =>
        {
            if (request is not (RewardBoxOpenReq or CardEquipReq or IncreaseTutorialStepReq or RewardBoxUnlockReq))
                return null;
            var times = lost[request.GetType()] = lost.GetValueOrDefault(request.GetType()) + 1;
            return times <= sent ? new Server.Mishap.AnswerLost() : null;
        };
        EnterLobby();
        Learn(() => player.App.Scenes.Get<LeagueAssignPopupUI>() is not null);
    }

    /// <summary>A quick hand opens another page before the coach has begun to speak.</summary>
    [Fact]
    public void WhoHasGoneElsewhereIsLedHome()
    {
        EnterLobby();
        LobbyController.Current!.ChangePage(LobbyPage.Shop);
        Learn(() => heard.Contains(SysMessageType.Tutorial00_03));
    }

    void Remember(Lesson lesson) => heard.Add(lesson.Words);

    void Learn(Func<bool> until, Action? first = null) => player.Play(until, atMost: 900, () =>
    {
        first?.Invoke();
        pupil.Act();
    });

    void EnterLobby()
    {
        player.BeginAtTitle();
        player.Play(() => LobbyController.Current is not null, atMost: 30, () => Newcomer.Act(player.App));
    }
}
