using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// Shows the servers' current notice on top of every screen. The notice is part of each keep-alive response. A notice that the
/// player has closed stays closed until there is another one. After a few seconds, the notice is only visible on the home page.
/// </summary>
public sealed class UINotice : Component
{
    public const string Path = "UI/Prefabs/NoticeCommon";

    /// <summary>Time after which a notice is only visible on the home page, in seconds.</summary>
    const float MaxVisibleTime = 8;

    /// <summary>Position during a match, relative to the upper right corner. The notice covers nothing important there.</summary>
    static readonly Vector2 inMatch = new(-388, -178);

    /// <summary>Position on the title screen, relative to the upper right corner.</summary>
    static readonly Vector2 onTitle = new(-276, -140);

    /// <summary>Darkens the coral sprite of urgent notices, so that white text is easy to read on it.</summary>
    static readonly Color deepRed = Color.Hex("BE7C8E");

    public enum NoticeState { Hide, HideMove, Show, ShowMove }

    readonly RemainTime deadline = new();
    AliveRes? shown;
    Coroutine? countdown;

    /// <summary>The scene for which the notice is currently positioned.</summary>
    GameState scene = GameState.None;

    bool isInSight;

    float visibleTime;

    public required NoticeBanner Banner { get; init; }

    /// <summary>The icon that a notice shows if it has no countdown.</summary>
    public required Image Icon { get; init; }
    public required Button OffBtn { get; init; }

    public required Label TimeLabel { get; init; }

    public NoticeState State { get; private set; }

    /// <summary>Starts listening for notices. The component is created when the first notice arrives.</summary>
    public static void Listen()
    {
        UINotice? notice = null;
        Web.AliveAnswered += answer =>
        {
            if (answer.Seq != 0 && !notice.Alive())
                notice = App.Current.Scenes.GetTemplate(Path).Create<UINotice>(UIManager.Instance.EffectTopPanel);
            notice?.SetNotice(answer);
        };
    }

    public void SetNotice(AliveRes notice)
    {
        if (notice.Seq == 0)
        {
            if (State == NoticeState.Show)
                Hide();
        }
        else if (notice.Seq == shown?.Seq)
        {
            SetTexts(notice);
        }
        else if (State == NoticeState.Hide)
        {
            Show(notice);
        }
        else if (notice.Seq > shown?.Seq || State == NoticeState.Show)
        {
            SlideOut(then: () => Show(notice));
        }
    }

    public void Hide() => SlideOut(then: null);

    protected override void OnCreated() => OffBtn.Clicked = Hide;

    /// <summary>Slides the notice in or out, and moves it to its new position after a scene change.</summary>
    protected override void OnFrame()
    {
        if (State != NoticeState.Show)
            return;
        if (isInSight)
            visibleTime += App.Time.RealDelta;
        var isAlone = App.Service<VisibleNoticeCounter>().Count == 1; // two notices in the same place would cover each other
        var isSeen = (visibleTime < MaxVisibleTime || LobbyController.IsHomeVisible) && isAlone;
        if (isSeen == isInSight && (!isSeen || scene == ControllerManager.Instance.CurrentState))
            return;
        isInSight = isSeen;
        if (isSeen)
            SlideIn();
        else
            Banner.SlideAside();
    }

    void SlideIn(Action? arrived = null)
    {
        if (scene != ControllerManager.Instance.CurrentState)
        {
            scene = ControllerManager.Instance.CurrentState;
            Banner.SetPosition(scene switch
            {
                GameState.Title => onTitle,
                GameState.InGame => inMatch,
                _ => null,
            });
        }
        Banner.SlideIn(arrived);
    }

    void Show(AliveRes notice)
    {
        var isUrgent = notice.Type != BannerType.Normal;
        shown = notice;
        State = NoticeState.ShowMove;
        Banner.Back.SpriteName = isUrgent ? "tile_coral" : "tile_sun";
        Banner.Back.Color = isUrgent ? deepRed : Color.White;
        Icon.SpriteName = isUrgent ? "sign_warning" : "sign_info";
        Icon.Color = isUrgent ? Palette.Sun : Palette.Ink;
        Banner.Title.Style = Banner.Title.Style.WithColor(isUrgent ? Color.White : Palette.Ink);
        Banner.Explain.Style = Banner.Explain.Style with { Color = isUrgent ? Palette.Cream : Palette.Ink };
        SetTexts(notice);
        OffBtn.Hide();
        (isInSight, visibleTime) = (true, 0);
        SlideIn(() =>
        {
            State = NoticeState.Show;
            OffBtn.SetActive(!isUrgent);
        });
    }

    void SlideOut(Action? then)
    {
        State = NoticeState.HideMove;
        OffBtn.Hide();
        countdown?.Stop();
        Banner.SlideOut(() =>
        {
            State = NoticeState.Hide;
            then?.Invoke();
        });
    }

    /// <summary>Updates the texts and the countdown of the notice.</summary>
    void SetTexts(AliveRes notice)
    {
        (Banner.Title.Text, Banner.Explain.Text) = (notice.Title ?? "", notice.Message ?? "");
        var hasEnd = notice.RemainedTime > TimeSpan.Zero;
        TimeLabel.Parent!.SetActive(hasEnd);
        Icon.SetActive(!hasEnd);
        Banner.SetMargins(
            hasEnd ? NoticeLayout.BesideClock : NoticeLayout.BesideSign,
            notice.Type == BannerType.Normal ? NoticeLayout.BeforeClose : NoticeLayout.AtEnd); // urgent notices can't be closed
        countdown?.Stop();
        if (!hasEnd)
            return;
        deadline.Time = notice.RemainedTime;
        countdown = this.CountDown(deadline, left =>
            TimeLabel.Text = $"{notice.Sub}\n{(int)left.TotalHours}:{left.Minutes:D2}:{left.Seconds:D2}");
    }
}

static class NoticeLayout
{
    /// <summary>Space to the left of the texts in a notice with a countdown.</summary>
    public const float BesideClock = 158;

    /// <summary>Space to the left of the texts in a notice with an icon instead of a countdown.</summary>
    public const float BesideSign = 96;

    /// <summary>Space to the right of the texts in a notice with a close button.</summary>
    public const float BeforeClose = 62;

    /// <summary>Space to the right of the texts in a notice without a close button.</summary>
    public const float AtEnd = 22;

    [Template(UINotice.Path)]
    static SceneObject Build()
    {
        var panel = new Panel("NoticeCommon", depth: 20010);
        var band = NoticeBanner.Build(panel, "tile_sun", Style.Bold(20, Palette.Ink), Style.Text);
        var back = band.Back;
        const float left = -NoticeBanner.Width / 2;
        var clock = back.Sprite("Clock", "box_small_white", left + 80, 2, 132, 72).WithColor(Palette.Ink);
        panel.Attach(new UINotice
        {
            Banner = band,
            Icon = back.Sprite("Sign", "sign_info", left + 50, 3, 56, 56),
            OffBtn = back.RoundButton(
                "Close", NoticeBanner.Width / 2 - 30, NoticeBanner.Height / 2 - 28, "coral", "sign_close", 42),
            TimeLabel = clock.Label(
                "Time", 0, 1, 108, Style.Bold(21, Color.White) with { MinScale = 0.6f }, lines: 2),
        });
        return panel;
    }
}
