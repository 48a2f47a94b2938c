using System.Numerics;
using Engine;

/// <summary>A marker above a batted ball, in the colour of the player who hit the ball.</summary>
public sealed class BallCursor : InGameMember
{
    const float Above = 0.5f;

    /// <summary>Highest position of the marker, in world units. The space above is for the clock and the scores.</summary>
    const float Ceiling = 0.56f;

    HittingBall? ball;

    public required Image Spr1 { get; init; }
    public required Image Spr2 { get; init; }
    public required Label LbName { get; init; }

    public void Init(PVPUserInfo player, bool isMine)
    {
        Init();
        // With up to two players, the local player is yellow and the opponent is blue. Four players have four colours.
        var color = Match.Rules.Players > 2 ? PVPUserInfo.Colors[player.Index] : isMine ? "yellow" : "blue";
        Spr1.SpriteName = "br_ballcursor_" + color;
        Spr2.SpriteName = "br_ballnamebar_" + color;
        LbName.Text = player.NickName;
        Spr2.SetActive(player.NickName.Length > 0 && Match.Rules.Players > 1);
        Owner.Hide();
    }

    public void StartMove(HittingBall followed)
    {
        ball = followed;
        Owner.Show();
        Follow();
    }

    public void EndMove()
    {
        ball = null;
        Owner.Hide();
    }

    protected override void OnLateFrame() => Follow();

    void Follow()
    {
        if (ball is null)
            return;
        var place = UIManager.WorldToUIPos(ball.BallObj.Position, addWorld: new Vector3(0, Above, 0));
        Owner.Position = place;
        Widget.Alpha = place.Y < Ceiling && IsSeen(ball) ? 1 : 0;
    }

    /// <summary>
    /// Returns whether the marker above a ball is visible. For the local player's ball, it disappears when the ball reaches the
    /// fence or lands.
    /// </summary>
    bool IsSeen(HittingBall flying) => App.Cameras.Main is { } camera && camera.CanSee(flying.BallObj.Layer)
        && camera.ToScreen(flying.BallObj.Position).Z > 0
        && (!flying.IsMine || (flying.IsInTheAir && flying.Data.Frame < flying.Data.FenceOverFrame));
}
