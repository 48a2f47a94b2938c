using Engine;

/// <summary>How the batter stands and swings.</summary>
public partial class Hitter
{
    const float CrossFadeTime = 0.2f;

    // The clips of one swing differ by where it goes and whether it meets the ball.
    static readonly string[] columns = ["In", "Center", "Out"];
    static readonly string[] rows = ["Low", "Mid", "Hi"];
    static readonly int[,] hits = HashesOf("Swing");
    static readonly int[,] misses = HashesOf("Swing_Miss");
    static readonly int stand = StateHash.OfState("Stand_01");
    static readonly int ready = StateHash.OfState("Swing_Ready");
    static readonly int noSwing = StateHash.OfState("No_Swing_Return");

    public required Animator Anim { get; init; }

    public HitterState HitterState { get; private set; }

    /// <summary>
    /// The batter has swung at this pitch. It stays so until the next one, or a swing far too early would count twice.
    /// </summary>
    public bool SwingAniPlay { get; private set; }

    public void ChangeState(HitterState state)
    {
        if (InGame.State is IngameState.MatchOver or IngameState.GameResult or IngameState.GameEnd or IngameState.GameExit)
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

    /// <summary>Plays an animation state by its hash, as other players' machines name them.</summary>
    public void ChangeState(int stateHash, bool crossFade = false, float duration = CrossFadeTime)
    {
        if (crossFade)
            Anim.CrossFade(stateHash, duration);
        else
            Anim.Play(stateHash);
    }

    public void ChangeState(string state, bool crossFade, float duration) =>
        ChangeState(StateHash.OfState(state), crossFade, duration);

    /// <summary>Another player's batter swings as was reported.</summary>
    public void SwingAs(int stateHash)
    {
        HitterState = HitterState.Swing;
        SwingAniPlay = true;
        ChangeState(stateHash);
    }

    /// <param name="isThrown">The ball is on its way; before that the pitcher only winds up.</param>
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

    /// <summary>Until then the batter was watching the last ball, or is already on the way back.</summary>
    public void TakeStance()
    {
        if (Anim.Current is { } shown && shown.Hash != stand && shown.Next is null)
            Stand(crossFade: true);
    }

    /// <summary>Another player's pitch went by.</summary>
    public void LetBallPass()
    {
        if (SwingAniPlay)
            SetStand(crossFade: false);
        else
            ChangeState(noSwing, crossFade: true);
    }

    /// <summary>The clips of swings tell when the batter stands again: the next pitch waits for it.</summary>
    void IClipEvents.OnClipEvent(ClipEvent clipEvent)
    {
        if (clipEvent.Call == "OnEventChangeStand")
            HitterState = HitterState.Stand_01;
    }

    /// <summary>Cuts off whatever clip would have told it.</summary>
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
            column = columns.Length - 1 - column; // inside is where the batter stands
        var row = spot.Y < zone.LowPos ? 0 : spot.Y > zone.HiPos ? 2 : 1;
        return (InGame.Swing.IsTimed ? hits : misses)[column, row];
    }

    static int[,] HashesOf(string kind)
    {
        var hashes = new int[columns.Length, rows.Length];
        for (var column = 0; column < columns.Length; column++)
        {
            for (var row = 0; row < rows.Length; row++)
                hashes[column, row] = StateHash.OfState($"{kind}_{columns[column]}_{rows[row]}");
        }
        return hashes;
    }
}
