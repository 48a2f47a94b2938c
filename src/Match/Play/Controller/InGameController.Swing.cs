using Engine;

/// <summary>The local player's swing. The result is calculated at its start and applied when the bat meets the ball.</summary>
public partial class InGameController
{
    Coroutine? swingUpdate;

    /// <summary>Whether the batter is swinging and the ball is neither hit nor missed yet.</summary>
    public bool IsSwinging { get; private set; }

    public void SetSwing()
    {
        HitCursor.EndShake();
        IsSwinging = true;
        swingUpdate?.Stop();
        swingUpdate = StartCoroutine(UpdateSwing());
    }

    /// <summary>If a ball has just passed the batter, shows on the timing gauge that the player has swung too late.</summary>
    /// <returns>True if a ball has just passed the batter.</returns>
    public bool ShowLateSwing()
    {
        if (!Playing || Mine.Hitter.HitterState != HitterState.No_Swing_Return)
            return false;
        (Swing.TimingGauge, Swing.AimError) = (100, AimErrorDirection.None);
        UiInGame.TimingGaugeShow(Swing);
        return true;
    }

    void StopSwing()
    {
        swingUpdate?.Stop();
        IsSwinging = false;
    }

    /// <summary>Returns the abilities, the skills and the pitch that the result of the local player's swing depends on.</summary>
    public SwingConditions GetSwingContext()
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
            BallPower = Match.BallPower > 0 ? Match.BallPower : PitcherExtensions.CalculatePower(hitter.Stats, Tuning),
            Item = BallItem.Of(Tables, ball.Pitch.BallItemId),
        };
    }

    /// <summary>Carries out the swing, one physics step at a time.</summary>
    IEnumerator<Wait> UpdateSwing()
    {
        InitSwing();
        for (var frame = 0; !Swing.HitsBallAt(frame); frame++)
            yield return Wait.PhysicsStep;
        IsSwinging = false;
        if (!Swing.HitsBall)
        {
            MissBall();
            yield break;
        }
        UiInGame.HideIndicator();
        MakeMyHittingBall();
    }

    void InitSwing()
    {
        SwingJudge.Judge(Swing, GetSwingContext(), Mine.PitchingBall.Flight, HitCursor.Position, Tuning, Match.Random);
        Stage.PlayFXSound(Swing.HitsBall ? SoundType.Effect_SwingHit : SoundType.Effect_SwingMiss);
        Mine.Hitter.ChangeState(HitterState.Swing);
    }

    void MissBall()
    {
        Match.EndStreaks(Mine.Hitter.Skills.Turn.ComboBlock);
        if (Match.Rules.IsOnline)
            Match.TcpClient?.SendHitJudgeQ();
        HitFeedback.ShowMiss();
        if (Match.Rules.ScoringMode == ScoringMethod.Challenge)
            Match.ScuffleCombo = 0;
        else
            Booster.AddGauge(HitSpot.Miss);
        HitCursor.ChangeStateHitCursor(HitcursorType.Off);
    }
}
