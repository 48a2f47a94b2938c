using System.Numerics;
using Engine;

/// <summary>The panel for two players, with a bar that is divided between them by their scores.</summary>
public sealed class TopGaugePVP : TopGaugeBase
{
    public const int MaxGaugeSize = 1304;

    /// <summary>Minimum width of a player's part of the bar while it is visible.</summary>
    const int BorderSize = 30;
    const float MoveTime = 1, GainTime = 2.2f;
    const float WheelTurn = 720;

    /// <summary>A player's name starts to fade out when the pinwheel that divides the bar is closer to it than this.</summary>
    const float NameRoom = 24;

    float border;
    long shownMine, shownOther;

    public required Image Bar { get; init; }

    /// <summary>The local player's part of the bar, which grows from the left.</summary>
    public required Image MyGauge { get; init; }
    public required Image OpponentGauge { get; init; }

    public required Widget Border { get; init; }

    public required Image EffPos { get; init; }

    public required Label MyScore { get; init; }
    public required Label OpponentScore { get; init; }

    /// <summary>The points that the opponent has just won, which are shown for a moment.</summary>
    public required Label OpponentGainLabel { get; init; }
    public required UIUserInfo[] UiUserInfos { get; init; }

    public override void Init()
    {
        base.Init();
        UiUserInfos[0].SetUserInfo(Match.MyInfo);
        UiUserInfos[1].SetUserInfo(Match.OpponentInfo);
        for (var i = 0; i < EmoticonTrans.Length; i++)
        {
            if ((i == 0 ? Match.MyInfo : Match.OpponentInfo).Batter is { } batter)
                EmoticonTrans[i].InitEmoticon(batter.Card.Style);
        }
        SetScore();
    }

    public override void SetScore()
    {
        (shownMine, shownOther) = (Match.MyInfo.Score, Match.OpponentInfo.Score);
        Match.OpponentInfo.UnshownPoints = 0;
        OpponentGainLabel.Parent!.Hide();
        MyScore.Show(shownMine);
        OpponentScore.Show(shownOther);
        Place(GetWidth(Match.MyInfo.Score, Match.TotalScore));
    }

    public override void ResetGauge()
    {
        Count(MyScore, ref shownMine, Match.MyInfo.Score);
        if (Match.OpponentInfo.UnshownPoints > 0)
        {
            OpponentGainLabel.Show(Match.OpponentInfo.UnshownPoints, "+#,0");
            ((Widget)OpponentGainLabel.Parent!).ShowFor(GainTime);
            Match.OpponentInfo.UnshownPoints = 0;
        }
        Count(OpponentScore, ref shownOther, Match.OpponentInfo.Score);
        var (from, to) = (border, GetWidth(Match.MyInfo.Score, Match.TotalScore));
        App.Tweens.StopAllOf(Owner);
        if (from == to)
            return;
        MoveFor(MoveTime);
        Owner.Animate(MoveTime, share =>
        {
            Place(float.Lerp(from, to, share));
            EffPos.LocalEuler = new Vector3(0, 0, (from < to ? -WheelTurn : WheelTurn) * share);
        }).With(Ease.CubicOut);
    }

    /// <summary>Returns the width of a player's part of the bar. If the total is 0, both parts are equal.</summary>
    public static int GetWidth(int score, int totalScore)
    {
        var width = totalScore <= 0 ? MaxGaugeSize / 2 : (int)(MaxGaugeSize * (score / (float)totalScore));
        return width < 1 ? 0 : width >= MaxGaugeSize ? MaxGaugeSize : Math.Clamp(width, BorderSize, MaxGaugeSize - BorderSize);
    }

    public override Widget PointsTarget => EffPos;

    public override SceneObject GetPlayerPicture(long playerId) => UiUserInfos[playerId == Match.MyInfo.PlayerId ? 0 : 1].Owner;

    public override int GetEmoticonTransIndex(long playerId) =>
        playerId == Match.OpponentInfo.PlayerId ? 1 : base.GetEmoticonTransIndex(playerId);

    static void Count(Label label, ref long shown, long score)
    {
        if (shown != score)
            NumberCounter.Begin(label, shown, score, MoveTime);
        if (score > shown)
            label.Pop(1.25f, 0.3f);
        shown = score;
    }

    void Place(float width)
    {
        border = width;
        MyGauge.Width = width;
        MyGauge.SetActive(width > 0);
        OpponentGauge.Width = MaxGaugeSize - width;
        OpponentGauge.SetActive(width < MaxGaugeSize);
        Border.LocalPosition = Border.LocalPosition with { X = width - MaxGaugeSize / 2 };
        MakeRoom(UiUserInfos[0], inwards: 1);
        MakeRoom(UiUserInfos[1], inwards: -1);
    }

    /// <summary>Fades out a player's name when the other player's part of the bar grows close to the name.</summary>
    /// <param name="inwards">1 for the player on the left, and -1 for the player on the right.</param>
    void MakeRoom(UIUserInfo player, int inwards)
    {
        if (player.NameLabel is not { } name)
            return;
        var start = player.Owner.LocalPosition.X + name.LocalPosition.X;
        var room = inwards * (Border.LocalPosition.X - start) - name.PrintedSize.X - EffPos.Width / 2;
        name.Alpha = Math.Clamp(room / NameRoom, 0, 1);
    }
}
