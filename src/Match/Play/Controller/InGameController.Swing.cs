using Engine;

/// <summary>The swing: judged at its first moment, and then carried out at the step at which bat and ball meet.</summary>
public partial class InGameController
{
    Routine? swingUpdate;

    /// <summary>The bat is on its way, and the ball not yet met or missed.</summary>
    public bool IsSwinging { get; private set; }

    /// <summary>The player swings. A second press while the bat is on its way starts over.</summary>
    public void SetSwing()
    {
        HitCursor.EndShake();
        IsSwinging = true;
        swingUpdate?.Stop();
        swingUpdate = StartRoutine(UpdateSwing());
    }

    /// <summary>
    /// The player has pressed when the ball had gone by. Whoever is that slow would otherwise think that the press was lost.
    /// </summary>
    /// <returns>False without such a ball.</returns>
    public bool TellOfPassedBall()
    {
        if (!Playing || Mine.Hitter.HitterState != HitterState.No_Swing_Return)
            return false;
        (Swing.TimingGauge, Swing.AimError) = (100, AimError.None);
        UiInGame.TimingGaugeShow(Swing);
        return true;
    }

    void StopSwing()
    {
        swingUpdate?.Stop();
        IsSwinging = false;
    }

    /// <summary>What the player's own batter stands against.</summary>
    public AtBat GetAtBat()
    {
        var (hitter, _, ball) = Mine;
        return new()
        {
            Batter = hitter.Stats,
            Skills = hitter.Skills,
            HitArea = hitter.HitArea,
            Arrive = ball.Pitch.Arrive,
            BallType = ball.Pitch.Type,
            Material = ball.Pitch.Material,
            BallPower = Match.BallPower > 0 ? Match.BallPower : Pitchers.PowerAgainst(hitter.Stats, Tuning),
            Item = BallItem.Of(Tables, ball.Pitch.BallItemId),
        };
    }

    /// <summary>Runs once per physics step, after the pitch has moved.</summary>
    IEnumerator<Wait> UpdateSwing()
    {
        InitSwing();
        for (var frame = 0; !Swing.MeetsAt(frame); frame++)
            yield return Wait.PhysicsStep;
        IsSwinging = false;
        if (!Swing.IsTimed)
        {
            MissBall();
            yield break;
        }
        UiInGame.HideIndicator();
        MakeMyHittingBall();
    }

    void InitSwing()
    {
        SwingJudge.Judge(Swing, GetAtBat(), Mine.PitchingBall.Flight, HitCursor.Position, Tuning, Match.Random);
        Stage.PlayFXSound(Swing.IsTimed ? SoundType.Effect_SwingHit : SoundType.Effect_SwingMiss);
        Mine.Hitter.ChangeState(HitterState.Swing);
    }

    void MissBall()
    {
        Match.EndStreaks(Mine.Hitter.Skills.Turn.ComboBlock);
        if (Match.Rules.IsOnline)
            Match.TcpClient?.SendHitJudgeQ();
        ShowHitJudge(HitSpot.Miss);
        if (Match.Rules.Counting == BallCounting.Run)
            Match.ScuffleCombo = 0;
        else
            Booster.AddGauge(HitSpot.Miss);
        HitCursor.ChangeStateHitCursor(HitcursorType.Off);
    }
}
