using Engine;

/// <summary>Plays the video that earns players a reward. Players who close the video early get nothing.</summary>
public sealed class VideoPlayerUI : Component, IPopupWithOwnMusic
{
    public const string Path = "UI/Prefabs/LobbyUI/VideoUI";

    Action<bool>? ended;
    bool wasSeen;
    SceneObject? question;
    int secondsLeft;

    public required RewardedVideoAnimation Animation { get; init; }
    public required ProgressBar Progress { get; init; }
    public required Label SecondsLeftLabel { get; init; }
    public required Button BtnClose { get; init; }

    /// <param name="ended">Called once when the video has closed. The argument is true if the player has seen all of it.</param>
    public static void Play(Action<bool> ended) =>
        UIManager.Instance.Create<VideoPlayerUI>(UIPanelName.Popup, Path, withBack: false)!.ended = ended;

    protected override void OnCreated()
    {
        Global.Instance.AdShowing = true;
        AudioManager.Instance.PauseBGM();
        AudioManager.Instance.PlayBGMNotLoop("Sound/BGM/BGM_Cartoon");
        BtnClose.Clicked = AskToLeave;
        Animation.Ended = () =>
        {
            wasSeen = true;
            Owner.Destroy();
        };
    }

    protected override void OnStarted() => Owner.Get<PopupBase>()?.SetBackKeyAction(PopupBase.BackKeyAction.Callback, AskToLeave);

    protected override void OnFrame()
    {
        Progress.Value = Animation.Share;
        var left = (int)MathF.Ceiling((1 - Animation.Share) * RewardedVideoAnimation.Duration);
        if (left == secondsLeft)
            return;
        secondsLeft = left;
        SecondsLeftLabel.Text = $"{left}{TextOf(SysMessageType.MainLobby_Box_S)}";
    }

    /// <summary>Pauses the video while the game is minimised.</summary>
    protected override void OnPaused(bool paused) => App.Time.Scale = paused ? 0 : 1;

    protected override void OnDestroyed()
    {
        if (question.Alive())
            question.Destroy();
        App.Time.Scale = 1;
        Global.Instance.AdShowing = false;
        AudioManager.Instance.StopSFX();
        AudioManager.Instance.PauseBGM();
        AudioManager.Instance.ResumeBGM();
        ended?.Invoke(wasSeen);
    }

    /// <summary>Asks whether to stop the video. If the video ends before the answer, the player gets the reward.</summary>
    void AskToLeave() => question = UIManager.Instance.CreateDefaultPopup(
        TextOf(SysMessageType.Video_Leave), DefaultPopupUI.ButtonType.YesNo,
        okCallback: () =>
        {
            if (this.Alive())
                Owner.Destroy();
        });
}

static class VideoPlayerLayout
{
    public const float Width = 1420, Height = 800;

    [Template(VideoPlayerUI.Path)]
    static SceneObject Build()
    {
        var screen = new Panel("VideoUI", depth: 10);
        var dark = new Image("Dark", "white", 0, 0, UIManager.CoverSize, UIManager.CoverSize) { Color = Palette.Ink };
        screen.AddChild(dark).Attach(new Touchable());
        var frame = screen.AddChild(new Panel("Frame", 0, 12, Width, Height, depth: 11) { Clips = true });
        var film = RewardedVideoAnimationBuilder.Build(frame);
        var front = screen.AddChild(new Panel("Front", depth: 14));
        for (var i = 0; i < 3; i++)
            Line($"Corner{i}", 12 - i * 4, Palette.Ink);
        Line("Line", 0, Palette.Cream);
        var line = front.Gauge("Left", 0, -420, Width, "S", "sun", hasFigures: false);
        screen.Attach(new VideoPlayerUI
        {
            Animation = film,
            Progress = line.Bar,
            SecondsLeftLabel = front.Timer("Seconds", Width / 2 - 74, 52 - Height / 2),
            BtnClose = front.RoundButton("Close", 706, 396, "coral", "sign_close", 62),
        });
        return screen;

        void Line(string name, float margin, Color color) =>
            front.Sprite(name, "box_line_white", 0, 12, Width + margin, Height + margin).Color = color;
    }
}
