using System.Numerics;
using Engine;

/// <summary>Large texts in the middle of the picture, such as the countdown, "play ball", and the end of the match.</summary>
public sealed class MatchBanners : Component
{
    const int CountFrom = 3;
    const float CarryTime = 0.45f, LeaveTime = 0.2f;

    /// <summary>Height of the balloon above the text, and distance by which both are moved down to fit on the screen.</summary>
    const float BalloonHeight = 148, BalloonRoom = 116;

    const float FirstWait = 0.2f, CountStep = 0.42f, StayTime = 1.1f, AnnounceTime = 2.6f;

    /// <summary>Time from "play ball" to the start of the match, in seconds.</summary>
    const float PlayBallTime = 0.4f;

    /// <summary>Time from the start of the countdown to "play ball", in seconds.</summary>
    public const float CountdownTime = FirstWait + CountFrom * CountStep;

    /// <summary>Position and width of the text that says where to hit the ball. It must not cover pitcher or batter.</summary>
    const float AnnouncementX = 60, AnnouncementY = 142, AnnouncementWidth = 350;

    /// <summary>Distance from the text that says where to hit the ball down to the hint on how to do it.</summary>
    const float HintOffset = 52;

    public const float TextWidth = 1200;

    static readonly TextStyle announced = Style.Title with { Size = 32, LineHeight = 1.3f, MinScale = 0.7f };

    /// <summary>The hints for left, centre and right field: swing earlier, no hint, and swing later.</summary>
    static readonly SysMessageType[] directionHints =
        [SysMessageType.Ingame_SwingEarlier, SysMessageType.None, SysMessageType.Ingame_SwingLater];

    Coroutine? counting;
    SceneObject? protectedFace;

    public required Label TextLabel { get; init; }

    /// <summary>The hint below the announcement, which says how to hit the ball in the announced direction.</summary>
    public required Label DirectionHintLabel { get; init; }
    public required UINumber Number { get; init; }
    public required Image ProtectionIcon { get; init; }

    public required Image Balloon { get; init; }

    public void Clear()
    {
        counting?.Stop();
        HideBalloon();
        TextLabel.Hide();
        Number.Hide();
        ProtectionIcon.Hide();
    }

    /// <param name="message">The text. It can have a placeholder for the points that the announced home run earns.</param>
    public void ShowText(SysMessageType message, float stayTime = StayTime)
    {
        HideBalloon();
        DirectionHintLabel.Parent!.Hide();
        (TextLabel.Style, TextLabel.Width, TextLabel.Lines) = (Style.Celebration, TextWidth, 1);
        TextLabel.Show(message, Tables.GameModifier.GetInt(GMType.PointPredictedHomerun));
        TextLabel.Appear(0.25f);
        TextLabel.Shrink(LeaveTime, stayTime);
    }

    /// <summary>Announces where the next home run should go.</summary>
    public void Announce(PredictedHomerunArea area)
    {
        var isForPoints = Match.Rules.ScoringMode != ScoringMethod.Mission;
        var toLeft = isForPoints ? SysMessageType.Ingame_CallLeft : SysMessageType.Ingame_HitToLeft;
        ShowText(toLeft + (int)area, AnnounceTime);
        (TextLabel.Style, TextLabel.Width, TextLabel.Lines) =
            (announced, AnnouncementWidth, area == PredictedHomerunArea.Center ? 2 : 1);
        TextLabel.LocalPosition = new(AnnouncementX, AnnouncementY, 0);
        DirectionHintLabel.Parent!.SetActive(area != PredictedHomerunArea.Center);
        DirectionHintLabel.Show(directionHints[(int)area]);
        DirectionHintLabel.Parent!.LocalPosition = new(0, -HintOffset, 0);
    }

    /// <summary>Hides the text if it says where to hit the next home run.</summary>
    public void EndAnnouncement()
    {
        if (TextLabel.Style == announced)
            TextLabel.Hide();
    }

    public void StartCountdown(IMatchPresentation stage, Action end)
    {
        Clear();
        counting = StartCoroutine(Count(stage, end));
    }

    /// <summary>Shows a skill's icon on a player's picture when the skill protects the player's points.</summary>
    public void ShowProtection(SceneObject face, string sprite)
    {
        protectedFace = face;
        ProtectionIcon.SpriteName = sprite;
        ProtectionIcon.Position = face.Position;
        ProtectionIcon.ShowFor(StayTime);
    }

    protected override void OnLateFrame()
    {
        if (ProtectionIcon.IsActiveSelf && protectedFace is not null)
            ProtectionIcon.Position = protectedFace.Position;
    }

    IEnumerator<Wait> Count(IMatchPresentation stage, Action end)
    {
        yield return Wait.Seconds(FirstWait);
        for (var left = CountFrom; left > 0; left--)
        {
            Number.SetView(left);
            Number.Show();
            Number.Pop(2.6f, 0.3f);
            stage.PlayFXSound(SoundType.Voice_InGameCount_3 + (CountFrom - left));
            yield return Wait.Seconds(CountStep);
        }
        Number.Hide();
        CarryIn(SysMessageType.Ingame_PlayBall);
        stage.PlayFXSound(SoundType.Voice_PlayBall);
        yield return Wait.Seconds(PlayBallTime);
        end();
    }

    /// <summary>Shows a text that a balloon carries onto the screen and away again.</summary>
    void CarryIn(SysMessageType message)
    {
        ShowText(message);
        Balloon.Show();
        Balloon.Alpha = 1;
        var above = new Vector3(0, BalloonHeight, 0);
        Balloon.Animate(CarryTime, share => Place(new Vector3(-620, 150, 0) * (1 - share))).With(Ease.BackOut);
        Balloon.Animate(LeaveTime, share =>
        {
            Place(new Vector3(60, 130, 0) * (share * share));
            Balloon.Alpha = 1 - share;
        }).AfterDelay(StayTime).OnDone(HideBalloon);

        void Place(Vector3 place)
        {
            place.Y -= BalloonRoom;
            TextLabel.LocalPosition = place;
            Balloon.LocalPosition = place + above;
        }
    }

    void HideBalloon()
    {
        App.Tweens.StopAllOf(Balloon);
        Balloon.Hide();
        TextLabel.LocalPosition = Vector3.Zero;
    }
}
