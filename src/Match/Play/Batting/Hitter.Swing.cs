using Engine;

/// <summary>The batter's stance and swing animations.</summary>
public partial class Hitter
{
    const float CrossFadeTime = 0.2f;

    // The parts of the swing clips' names. Each cell of the strike zone has one clip for hits and one for misses.
    static readonly string[] columns = ["In", "Center", "Out"];
    static readonly string[] rows = ["Low", "Mid", "Hi"];
    static readonly int[,] hits = HashesOf("Swing");
    static readonly int[,] misses = HashesOf("Swing_Miss");
    static readonly int stand = AnimationStateHash.GetHash("Stand_01");
    static readonly int ready = AnimationStateHash.GetHash("Swing_Ready");
    static readonly int noSwing = AnimationStateHash.GetHash("No_Swing_Return");

    public required Animator Anim { get; init; }

    public HitterState HitterState { get; private set; }

    /// <summary>
    /// Whether the batter has swung at the current pitch. It stays true until the next pitch, because a swing that came much too
    /// early would otherwise be counted as a miss twice.
    /// </summary>
    public bool SwingAniPlay { get; private set; }

    public void ChangeState(HitterState state)
    {
        if (InGame.IsOver)
            return;
        HitterState = state;
        switch (state)
        {
            case HitterState.Stand_01:
                ChangeState(stand);
                break;
            case HitterState.Swing_Ready:
                ChangeState(ready);
                break;
            case HitterState.Swing:
                SwingAniPlay = true;
                var swing = ChooseSwing();
                if (Match.Rules.IsOnline)
                    Match.TcpClient?.SendHittingStartQ(swing);
                ChangeState(swing);
                break;
            case HitterState.No_Swing_Return:
                ChangeState(noSwing);
                break;
        }
    }

    /// <summary>Plays an animation state by its hash. Other players' games send the same hashes.</summary>
    public void ChangeState(int stateHash, bool crossFade = false, float duration = CrossFadeTime)
    {
        if (crossFade)
            Anim.CrossFade(stateHash, duration);
        else
            Anim.Play(stateHash);
    }

    public void ChangeState(string state, bool crossFade, float duration) =>
        ChangeState(AnimationStateHash.GetHash(state), crossFade, duration);

    /// <summary>Plays the animation of an opponent's swing, or of the player's own swing after a cutscene of the hit.</summary>
    public void PlayReportedSwing(int stateHash)
    {
        HitterState = HitterState.Swing;
        SwingAniPlay = true;
        ChangeState(stateHash);
    }

    /// <param name="isThrown">True when the ball leaves the pitcher's hand, false before the pitcher winds up.</param>
    public void SetPitching(bool isThrown)
    {
        if (isThrown)
            ChangeState(HitterState.Swing_Ready);
        else
            SwingAniPlay = false;
    }

    public void SetStand(bool crossFade)
    {
        if (HitterState == HitterState.Swing_Ready)
            Stand(crossFade);
    }

    /// <summary>Moves the batter back into the batting stance, if necessary.</summary>
    public void TakeStance()
    {
        if (Anim.Current is { } shown && shown.Hash != stand && shown.Next is null)
            Stand(crossFade: true);
    }

    /// <summary>Handles a pitch that another player's batter hasn't hit.</summary>
    public void LetBallPass()
    {
        if (SwingAniPlay)
            SetStand(crossFade: false);
        else
            ChangeState(noSwing, crossFade: true);
    }

    /// <summary>Called when an animation has brought the batter back into the stance. The next pitch waits for this.</summary>
    void IAnimationEventHandler.OnClipEvent(AnimationEvent clipEvent)
    {
        if (clipEvent.Call == "OnEventChangeStand")
            HitterState = HitterState.Stand_01;
    }

    /// <summary>Moves the batter into the batting stance without waiting for the end of the current animation.</summary>
    void Stand(bool crossFade)
    {
        HitterState = HitterState.Stand_01;
        ChangeState(stand, crossFade);
    }

    int ChooseSwing()
    {
        var spot = InGame.HitCursor.Position;
        var zone = InGame.StrikeZone.Area;
        var column = spot.X < zone.InPos ? 0 : spot.X > zone.OutPos ? 2 : 1;
        if (!RightHand)
            column = columns.Length - 1 - column; // left-handed batters stand on the other side, so "In" and "Out" are swapped
        var row = spot.Y < zone.LowPos ? 0 : spot.Y > zone.HiPos ? 2 : 1;
        return (InGame.Swing.HitsBall ? hits : misses)[column, row];
    }

    static int[,] HashesOf(string kind)
    {
        var hashes = new int[columns.Length, rows.Length];
        for (var column = 0; column < columns.Length; column++)
        {
            for (var row = 0; row < rows.Length; row++)
                hashes[column, row] = AnimationStateHash.GetHash($"{kind}_{columns[column]}_{rows[row]}");
        }
        return hashes;
    }
}
