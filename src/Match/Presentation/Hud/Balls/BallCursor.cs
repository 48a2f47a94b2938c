using System.Numerics;
using Engine;

/// <summary>A mark in the player's colour, with the player's name, above a batted ball.</summary>
public sealed class BallCursor : InGameMember
{
    static readonly string[] colors = ["red", "yellow", "green", "blue"];
    const float Above = 0.5f;

    /// <summary>In the screens' world: higher up are clock and scores, and marks kept below would point at nothing.</summary>
    const float Ceiling = 0.56f;

    HittingBall? ball;

    public required Image Spr1 { get; init; }
    public required Image Spr2 { get; init; }
    public required Label LbName { get; init; }

    public void Init(PVPUserInfo player, bool isMine)
    {
        Init();
        // In a duel the player's own side is warm and the other cold, as everywhere; four players have a colour each.
        var color = Match.Rules.Players > 2 ? colors[player.Index] : isMine ? "yellow" : "blue";
        Spr1.SpriteName = "br_ballcursor_" + color;
        Spr2.SpriteName = "br_ballnamebar_" + color;
        LbName.Text = player.NickName;
        Spr2.SetActive(player.NickName.Length > 0 && Match.Rules.Players > 1); // alone, it is clear whose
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
    /// While the batter waits at the plate, the others' balls fly unseen. So do those that a home run's view, which flies along,
    /// has left behind. A ball behind the fence is lost to all.
    /// </summary>
    bool IsSeen(HittingBall flying) => App.Cameras.Main is { } camera && camera.Sees(flying.BallObj.Layer)
        && camera.ToScreen(flying.BallObj.Position).Z > 0
        && (!flying.IsMine || (flying.IsInTheAir && flying.Data.Frame < flying.Data.FenceOverFrame));
}
