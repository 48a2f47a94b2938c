/*
 * Measures how long a new player needs to reach the first duel and which clicks that takes. Play
 * loads the title scene, then hands Act to three waits in a row, which end at the first swing, the
 * end of the tutorial match and the first duel. Act clicks the buttons of popups and the lobby
 * after a reading pause, and leaves everything else to the tutorial player. Record, which the
 * constructor hooks into the player's frames, notes touches and unread texts, whichever of the two
 * made the click. All times come from Now, so they count from the start that Play sets.
 */
using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>Plays from the first start to the first duel, at an ordinary reading speed, and records each click.</summary>
public sealed class FirstStartPlaythrough : GamePlaythrough
{
    const float WordsPerMinute = 250, AsianLettersPerWord = 2, SecondsPerClick = 0.4f, SecondsPerTypedLetter = 0.25f;

    const string Name = "Pippa";
    const float LongestTutorial = 300;

    readonly TutorialPlayer learner;
    readonly List<(double Time, string Target)> clicks = [];
    readonly List<SysMessageType> unreadTexts = [];
    Button? target;
    double start, clickAt;
    TutorialInstruction? shownText;
    double shownAt;

    public FirstStartPlaythrough(OnlinePlayer player) : base(player)
    {
        learner = new(player.App)
        {
            Mouse = BattingSkill,
            ThinkingTime = static instruction => TimeToRead(instruction.FullText) + SecondsPerClick,
            InstructionReceived = instruction => ReportStep($"coach {instruction.Text}"),
        };
        player.AfterFrame = Record;
    }

    public IReadOnlyList<(double Time, string Target)> Clicks => clicks;

    /// <summary>The coach's texts that disappeared before the player could read them.</summary>
    public IReadOnlyList<SysMessageType> UnreadTexts => unreadTexts;

    public double FirstSwing { get; private set; }
    public double TutorialMatchEnd { get; private set; }
    public double FirstDuel { get; private set; }

    /// <summary>The time since the first screen after the maker's logo, in seconds.</summary>
    public double Now => Player.App.Time.RealNow - start;

    /// <summary>
    /// The start is excluded and the end included, so adjoining spans never count a click twice:
    /// one at 30 s belongs to 0–30, not to 30–60.
    /// </summary>
    public int ClicksBetween(double start, double end) => clicks.Count(click => click.Time > start && click.Time <= end);

    public void Play()
    {
        Player.App.Scenes.Load("Title");
        Player.Play(static () => Get<EULAPopupUI>() is not null && Get<TamrikSplash>() is null);
        start = Player.App.Time.RealNow;
        Player.Play(() => Get<InGameController>() is { Playing: true, Mine.Hitter.SwingAniPlay: true }, LongestTutorial, Act);
        FirstSwing = Now;
        ReportStep("first swing");
        Player.Play(static () => TutorialManager.TutorialStepServer == TutorialStepServer.InGamePlayEnd, LongestTutorial, Act);
        TutorialMatchEnd = Now;
        ReportStep("end of the tutorial match");
        Player.Play(static () => Get<InGameController>() is not null && Match.GameMode == GameMode.PVP, LongestTutorial, Act);
        // Taken before the step is reported, so that the wait in the report isn't counted.
        FirstDuel = Now;
        WaitAndReportStep("first duel");
    }

    void Act()
    {
        if (FindButton() is not { } button)
        {
            // Forgetting the button makes its reading pause start afresh if it shows up again.
            target = null;
            learner.Act();
            return;
        }
        if (button != target)
        {
            target = button;
            clickAt = Now + TimeToRead(VisibleText) + SecondsPerClick;
        }
        // A button that is covered by something else isn't clicked; the check is repeated at the
        // next call.
        if (Now < clickAt || Player.App.PointerEvents.FindUnder(button.ScreenPosition) != button)
            return;
        if (Get<NicknamePopupUI>() is { } naming && naming.InputField.Text != Name)
        {
            naming.InputField.Text = Name;
            // Typing "Pippa" delays the click by 5 × 0.25 = 1.25 s. By then the field holds the
            // name, so this branch is skipped.
            clickAt = Now + Name.Length * SecondsPerTypedLetter;
            return;
        }
        ReportStep(NameOf(button));
        Player.Click(button);
        target = null;
    }

    static Button? FindButton()
    {
        if (!ScreenFadeManager.Instance.IsFadeEnd || Web.IsIndicator() || Get<TamrikSplash>() is not null)
            return null;
        Button?[] buttons =
        [
            Get<EULAPopupUI>()?.ConfirmButton, Get<LoginPopupUI>()?.BtnGuestLogin, Get<NicknamePopupUI>()?.BtnNext,
            Get<BoxOpenEffectUI>()?.TabLabel, Get<BoxOpenEffectUI>()?.RewardSummary.CollectButton,
            Get<LeagueAssignPopupUI>()?.BtnConfirm, Get<AttendancePopup>()?.RewardBtn, Get<AttendancePopup>()?.CloseBtn,
            Popup<DefaultPopupUI>()?.OKBtn,
        ];
        // The first active button in the list wins, so its order is a priority. The lobby's start
        // button only counts when no tutorial runs and no popup is open.
        return buttons.FirstOrDefault(static button => button is { IsActiveInTree: true })
            ?? (Lobby is not null && !TutorialManager.IsRunning && Screens.GetPopupCount() == 0
                ? Lobby.Home?.Card.StartButton : null);
    }

    static string VisibleText => string.Join(' ', (Screens.GetCurrentPopup()?.GetAllInChildren<Label>() ?? [])
        .Where(static label => label.IsActiveInTree).Select(static label => label.Text).Distinct());

    static float TimeToRead(string text)
    {
        var words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
            .Where(static word => word.Any(char.IsLetter));
        // Ten English words take 10 × 60 / 250 = 2.4 s. A word whose first character is U+1100 or
        // later counts by length: six letters make three words, or 0.72 s.
        return words.Sum(static word => word[0] < '\u1100' ? 1 : word.Length / AsianLettersPerWord) * 60 / WordsPerMinute;
    }

    static string NameOf(SceneObject? target)
    {
        // A touch can land on a child of a button, so the search climbs to the nearest button.
        // Without one, the result is "the field".
        while (target is not null and not Button)
            target = target.Parent;
        return target?.GetAllInChildren<Label>().FirstOrDefault(static label => label.IsActiveInTree
            && label.Text.Any(char.IsLetter))?.Text
            ?? target?.Name ?? "the field";
    }

    void Record()
    {
        if (Get<TutorialScreen>()?.Instruction is var text && !ReferenceEquals(text, shownText))
        {
            // A text is judged when another replaces it or the screen goes away. A timed text of
            // 25 words needs 6 s, so it is unread if it goes after 5 s.
            if (shownText is { IsTimed: true } && Now - shownAt < TimeToRead(shownText.FullText))
                unreadTexts.Add(shownText.Text);
            (shownText, shownAt) = (text, Now);
        }
        foreach (var touch in Player.App.Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
                clicks.Add((Now, NameOf(touch.Target)));
        }
    }
}
