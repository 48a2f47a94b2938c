using System.Numerics;
using Engine;

/// <summary>Large words over the whole match: the countdown, "play ball", what the batter announces, the end.</summary>
public sealed class MatchCalls : Component
{
    const int CountFrom = 3;
    const float CarryTime = 0.45f, LeaveTime = 0.2f;

    /// <summary>From the word to the balloon over it, and how much lower both hang to keep clear of the scores.</summary>
    const float BalloonHeight = 148, BalloonRoom = 116;

    const float FirstWait = 0.2f, CountStep = 0.42f, StayTime = 1.1f, AnnounceTime = 2.6f;

    /// <summary>The word still stands when the pitcher winds up.</summary>
    const float PlayBallTime = 0.4f;

    /// <summary>From the call to count in until "play ball".</summary>
    public const float CountInTime = FirstWait + CountFrom * CountStep;

    /// <summary>A call before a pitch stands between clock and pitcher, and leaves cap and scoreboard free.</summary>
    const float OverPitcher = 154, BesideBatter = 30, UnderWord = 48;

    static readonly TextStyle announced = Style.Title with { Size = 36 };

    /// <summary>What sends a ball to the left, straight on, and to the right, whichever hand the batter has.</summary>
    static readonly SysMessageType[] ways =
        [SysMessageType.Ingame_SwingEarlier, SysMessageType.None, SysMessageType.Ingame_SwingLater];

    Routine? counting;
    SceneObject? guarded;

    public required Label Word { get; init; }

    /// <summary>On a chip under an announcement: how to make it true.</summary>
    public required Label Way { get; init; }
    public required UINumber Number { get; init; }
    public required Image Sign { get; init; }

    /// <summary>Hangs over the word and carries it in.</summary>
    public required Image Balloon { get; init; }

    public void Clear()
    {
        counting?.Stop();
        LetGo();
        Word.Hide();
        Number.Hide();
        Sign.Hide();
    }

    /// <param name="word">Those that call a home run name its prize.</param>
    public void Call(SysMessageType word, float stayTime = StayTime)
    {
        LetGo();
        Way.Parent!.Hide();
        Word.Style = Style.Cheer;
        Word.Show(word, Tables.GameModifier.GetInt(GMType.PointPredictedHomerun));
        Word.Appear(0.25f);
        Word.Shrink(LeaveTime, stayTime);
    }

    /// <summary>Where the next home run is wanted. It stands while the pitch is prepared.</summary>
    public void Announce(PredictedHomerunArea area)
    {
        var side = Match.MyInfo.IsRightOpen ? 1 : -1;
        var isForPoints = Match.Rules.Counting != BallCounting.Mission;
        var toLeft = isForPoints ? SysMessageType.Ingame_CallLeft : SysMessageType.Ingame_HitToLeft;
        Call(toLeft + (int)area, AnnounceTime);
        Word.Style = announced;
        Word.LocalPosition = new(side * BesideBatter, OverPitcher, 0);
        Way.Parent!.SetActive(area != PredictedHomerunArea.Center);
        Way.Show(ways[(int)area]);
        Way.Parent!.LocalPosition = new(0, -UnderWord, 0);
    }

    /// <summary>The bat has met the ball, whose name is more to the point now, or the pitch has gone by.</summary>
    public void EndAnnouncement()
    {
        if (Word.Style == announced)
            Word.Hide();
    }

    public void CountIn(IInGameStage stage, Action end)
    {
        Clear();
        counting = StartRoutine(Count(stage, end));
    }

    /// <summary>A skill keeps points from being taken away. Those that are gone may move the player to another place.</summary>
    public void Shield(SceneObject face, string sprite)
    {
        guarded = face;
        Sign.SpriteName = sprite;
        Sign.Position = face.Position;
        Sign.ShowFor(StayTime);
    }

    protected override void OnLateFrame()
    {
        if (Sign.ActiveSelf && guarded is not null)
            Sign.Position = guarded.Position;
    }

    IEnumerator<Wait> Count(IInGameStage stage, Action end)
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

    /// <summary>Like any other word, but a balloon brings it, and takes it along as it leaves.</summary>
    void CarryIn(SysMessageType word)
    {
        Call(word);
        Balloon.Show();
        Balloon.Alpha = 1;
        var above = new Vector3(0, BalloonHeight, 0);
        Balloon.Animate(CarryTime, share => Place(new Vector3(-620, 150, 0) * (1 - share))).With(Ease.BackOut);
        Balloon.Animate(LeaveTime, share =>
        {
            Place(new Vector3(60, 130, 0) * (share * share));
            Balloon.Alpha = 1 - share;
        }).AfterDelay(StayTime).OnDone(LetGo);

        void Place(Vector3 place)
        {
            place.Y -= BalloonRoom;
            Word.LocalPosition = place;
            Balloon.LocalPosition = place + above;
        }
    }

    void LetGo()
    {
        App.Tweens.StopAllOf(Balloon);
        Balloon.Hide();
        Word.LocalPosition = Vector3.Zero;
    }
}
