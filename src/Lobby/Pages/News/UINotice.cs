using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// Tells everybody what the servers have to say, over every screen of the game. Each sign of life's answer carries the current
/// notice; one that the player has closed stays closed until there is a newer one. Only the home page has room for it: elsewhere
/// it steps aside once it could be read, and it comes again at home.
/// </summary>
public sealed class UINotice : Component
{
    public const string Path = "UI/Prefabs/NoticeCommon";

    /// <summary>Long enough for two lines, whatever lies below.</summary>
    const float ReadTime = 8;

    /// <summary>Leaves score, clock and strike zone free.</summary>
    static readonly Vector2 inMatch = new(-388, -178);

    /// <summary>Between the game's version and the batters, beside its name: newcomers have something to read below.</summary>
    static readonly Vector2 onTitle = new(-276, -140);

    /// <summary>Over the band's coral: white words are easy to read on it.</summary>
    static readonly Color deepRed = Color.Hex("BE7C8E");

    public enum NoticeState { Hide, HideMove, Show, ShowMove }

    readonly RemainTime deadline = new();
    AliveRes? shown;
    Routine? countdown;

    /// <summary>For which the band has its place.</summary>
    GameState scene = GameState.None;

    /// <summary>It isn't aside.</summary>
    bool isInSight;

    /// <summary>Seconds in which it could be read.</summary>
    float read;

    public required NoticeBand Band { get; init; }

    /// <summary>Where nothing has a time. It lies flat: there is nothing to press.</summary>
    public required Image Sign { get; init; }
    public required Button OffBtn { get; init; }

    /// <summary>How long it is until what the notice speaks of.</summary>
    public required Label TimeLabel { get; init; }

    public NoticeState State { get; private set; }

    /// <summary>Listens for notices from now on; the band itself is made for the first one.</summary>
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
            Write(notice);
        }
        else if (State == NoticeState.Hide)
        {
            Show(notice);
        }
        else if (notice.Seq > shown?.Seq)
        {
            Leave(then: () => Show(notice));
        }
    }

    public void Hide() => Leave(then: null);

    protected override void OnCreated() => OffBtn.Clicked = Hide;

    /// <summary>A notice outlives scenes: it comes in again where the next one has room for it.</summary>
    protected override void OnFrame()
    {
        if (State != NoticeState.Show)
            return;
        if (isInSight)
            read += App.Time.RealDelta;
        var isAlone = App.Service<NoticeBands>().Shown == 1; // two in the same place would hide each other's words
        var isSeen = (read < ReadTime || LobbyController.ShowsHome) && isAlone;
        if (isSeen == isInSight && (!isSeen || scene == ControllerManager.Instance.CurrentState))
            return;
        isInSight = isSeen;
        if (isSeen)
            ComeIn();
        else
            Band.StepAside();
    }

    void ComeIn(Action? arrived = null)
    {
        if (scene != ControllerManager.Instance.CurrentState)
        {
            scene = ControllerManager.Instance.CurrentState;
            Band.StandAt(scene switch
            {
                GameState.Title => onTitle,
                GameState.InGame => inMatch,
                _ => null,
            });
        }
        Band.SlideIn(arrived);
    }

    void Show(AliveRes notice)
    {
        var isUrgent = notice.Type != BannerType.Normal;
        shown = notice;
        State = NoticeState.ShowMove;
        Band.Back.SpriteName = isUrgent ? "tile_coral" : "tile_sun";
        Band.Back.Color = isUrgent ? deepRed : Color.White;
        Sign.SpriteName = isUrgent ? "sign_warning" : "sign_info";
        Sign.Color = isUrgent ? Palette.Sun : Palette.Ink;
        Band.Title.Style = Band.Title.Style.In(isUrgent ? Color.White : Palette.Ink);
        Band.Explain.Style = Band.Explain.Style with { Color = isUrgent ? Palette.Cream : Palette.Ink };
        Write(notice);
        OffBtn.Hide();
        (isInSight, read) = (true, 0);
        ComeIn(() =>
        {
            State = NoticeState.Show;
            OffBtn.SetActive(!isUrgent);
        });
    }

    void Leave(Action? then)
    {
        State = NoticeState.HideMove;
        OffBtn.Hide();
        countdown?.Stop();
        Band.SlideOut(() =>
        {
            State = NoticeState.Hide;
            then?.Invoke();
        });
    }

    /// <summary>Each sign of life tells the time anew, and the words in the language that is chosen by now.</summary>
    void Write(AliveRes notice)
    {
        (Band.Title.Text, Band.Explain.Text) = (notice.Title ?? "", notice.Message ?? "");
        var hasEnd = notice.RemainedTime > TimeSpan.Zero;
        TimeLabel.Parent!.SetActive(hasEnd);
        Sign.SetActive(!hasEnd);
        Band.SetRoom(
            hasEnd ? NoticeLayout.BesideClock : NoticeLayout.BesideSign,
            notice.Type == BannerType.Normal ? NoticeLayout.BeforeClose : NoticeLayout.AtEnd); // nothing closes urgent ones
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
    /// <summary>Where the words begin, from the band's left edge: a sign stands before them where nothing has a time.</summary>
    public const float BesideClock = 158, BesideSign = 96;

    /// <summary>What they leave free at the other end.</summary>
    public const float BeforeClose = 62, AtEnd = 22;

    [Template(UINotice.Path)]
    static SceneObject Build()
    {
        var panel = new Panel("NoticeCommon", depth: 20010);
        var band = NoticeBand.Build(panel, "tile_sun", Style.Heavy(20, Palette.Ink), Style.Text);
        var back = band.Back;
        const float left = -NoticeBand.Width / 2;
        var clock = back.Sprite("Clock", "box_small_white", left + 80, 2, 132, 72).Tinted(Palette.Ink); // nothing to press
        panel.Attach(new UINotice
        {
            Band = band,
            Sign = back.Sprite("Sign", "sign_info", left + 50, 3, 56, 56),
            OffBtn = back.RoundButton("Close", NoticeBand.Width / 2 - 30, NoticeBand.Height / 2 - 28, "coral", "sign_close", 42),
            TimeLabel = clock.Label(
                "Time", 0, 1, 108, Style.Heavy(21, Color.White) with { SmallestShare = 0.6f }, lines: 2),
        });
        return panel;
    }
}
