using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>
/// Plays from the first screen of a new installation to the first duel. The player reads everything at an ordinary speed and
/// clicks with the mouse. Each click is recorded.
/// </summary>
public sealed class FirstStartPlaythrough : GamePlaythrough
{
    /// <summary>The player's speed. Words of 2 letters stand for languages without spaces.</summary>
    const float WordsPerMinute = 250, LettersPerWord = 2;

    /// <summary>Time to move the mouse and click, and to type a letter of the name, in seconds.</summary>
    const float ClickTime = 0.4f, TypingTime = 0.25f;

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
            ThinkingTime = static instruction => TimeToRead(instruction.FullText) + ClickTime,
            InstructionReceived = instruction => Reach($"coach {instruction.Words}"),
        };
        player.Watch = Record;
    }

    /// <summary>All clicks, with their times in seconds since the first screen.</summary>
    public IReadOnlyList<(double Time, string Target)> Clicks => clicks;

    /// <summary>The coach's texts that disappeared before the player could read them.</summary>
    public IReadOnlyList<SysMessageType> UnreadTexts => unreadTexts;

    /// <summary>When the player swung for the first time, in seconds since the first screen.</summary>
    public double FirstSwing { get; private set; }

    /// <summary>When the tutorial match ended and when the first duel began, in seconds since the first screen.</summary>
    public double TutorialMatchEnd { get; private set; }
    public double FirstDuel { get; private set; }

    /// <summary>The time since the first screen after the maker's logo, in seconds.</summary>
    public double Now => Player.App.Time.RealNow - start;

    public int ClicksBetween(double start, double end) => clicks.Count(click => click.Time > start && click.Time <= end);

    public void Play()
    {
        Player.App.Scenes.Load("Title");
        Player.Play(static () => Get<EULAPopupUI>() is not null && Get<TamrikSplash>() is null);
        start = Player.App.Time.RealNow;
        Player.Play(() => Get<InGameController>() is { Playing: true, Mine.Hitter.SwingAniPlay: true }, LongestTutorial, Act);
        FirstSwing = Now;
        Reach("first swing");
        Player.Play(static () => TutorialManager.TutorialStepServer == TutorialStepServer.InGamePlayEnd, LongestTutorial, Act);
        TutorialMatchEnd = Now;
        Reach("end of the tutorial match");
        Player.Play(static () => Get<InGameController>() is not null && Match.GameMode == GameMode.PVP, LongestTutorial, Act);
        FirstDuel = Now;
        Rest("first duel");
    }

    void Act()
    {
        if (FindButton() is not { } button)
        {
            target = null;
            learner.Act();
            return;
        }
        if (button != target)
        {
            target = button;
            clickAt = Now + TimeToRead(VisibleText) + ClickTime;
        }
        if (Now < clickAt || Player.App.Pointers.Under(button.ScreenPosition) != button)
            return;
        if (Get<NicknamePopupUI>() is { } naming && naming.InputField.Text != Name)
        {
            naming.InputField.Text = Name;
            clickAt = Now + Name.Length * TypingTime;
            return;
        }
        Reach(NameOf(button));
        Player.Click(button);
        target = null;
    }

    /// <summary>Returns the button that the player needs, unless the coach points to it.</summary>
    static Button? FindButton()
    {
        if (!ScreenFadeManager.Instance.IsFadeEnd || Web.IsIndicator() || Get<TamrikSplash>() is not null)
            return null;
        Button?[] buttons =
        [
            Get<EULAPopupUI>()?.ConfirmButton, Get<LoginPopupUI>()?.BtnGuestLogin, Get<NicknamePopupUI>()?.BtnNext,
            Get<BoxOpenEffectUI>()?.TabLabel, Get<BoxOpenEffectUI>()?.RewardSummary.BtnCollect,
            Get<LeagueAssignPopupUI>()?.BtnConfirm, Get<AttendancePopup>()?.RewardBtn, Get<AttendancePopup>()?.CloseBtn,
            Popup<DefaultPopupUI>()?.OKBtn,
        ];
        return buttons.FirstOrDefault(static button => button is { ActiveInTree: true })
            ?? (Lobby is not null && !TutorialManager.IsRunning && Screens.GetPopupCount() == 0 ? Lobby.Home?.Card.BtnStart : null);
    }

    /// <summary>All texts of the top popup. The player reads equal captions only once.</summary>
    static string VisibleText => string.Join(' ', (Screens.GetCurrentPopup()?.AllBelow<Label>() ?? [])
        .Where(static label => label.ActiveInTree).Select(static label => label.Text).Distinct());

    static float TimeToRead(string text)
    {
        var words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Where(static word => word.Any(char.IsLetter));
        return words.Sum(static word => word[0] < '\u1100' ? 1 : word.Length / LettersPerWord) * 60 / WordsPerMinute;
    }

    static string NameOf(SceneObject? target)
    {
        while (target is not null and not Button)
            target = target.Parent;
        return target?.AllBelow<Label>().FirstOrDefault(static label => label.ActiveInTree && label.Text.Any(char.IsLetter))?.Text
            ?? target?.Name ?? "the field";
    }

    void Record()
    {
        if (Get<TutorialScreen>()?.Instruction is var text && !ReferenceEquals(text, shownText))
        {
            if (shownText is { IsTimed: true } && Now - shownAt < TimeToRead(shownText.FullText))
                unreadTexts.Add(shownText.Words);
            (shownText, shownAt) = (text, Now);
        }
        foreach (var touch in Player.App.Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
                clicks.Add((Now, NameOf(touch.Target)));
        }
    }
}
