/*
 * Counts received balls up from the number owned before to the number owned now, in time with
 * pictures that fly onto the ball. Setting fills in the texts and pictures and starts GetAni,
 * which launches one picture per step through Fly, and each landing raises the number. A touch
 * sets isSkipping, which ends the launches and mutes later landings. Either way, GetAni then shows
 * the final number and only then the button that closes the popup.
 */
using Engine;
using Swingvale;

/// <summary>The popup that shows newly received balls. The balls fly in while the number owned counts up.</summary>
public sealed class BallItemGetEffectPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/BallItemGetEffectPopupUI";
    const float FlyX = -420, FlyY = 240;

    public required Label BallName { get; init; }
    public required BallModelView Ball { get; init; }
    public required Label Count { get; init; }
    public required OwnedBallCountPanel Owned { get; init; }

    public required BallItemStatusPopupUI Effects { get; init; }
    public required Button BtnOK { get; init; }
    public required Touchable Touch { get; init; }

    /// <summary>Pictures of the ball that fly in, one after another.</summary>
    public required Image[] Flying { get; init; }

    bool isSkipping;

    public void Setting(PlayerMail mail) => Setting(mail.ItemId, mail.ItemCount);

    /// <summary>Shows received balls. They must already be included in the player's data.</summary>
    public void Setting(int ballId, int count)
    {
        if (User.BallItems.Find(ballId) is not { } ball)
            return;
        var picture = Common.GetItemResource(ItemKind.Ball, ballId);
        Ball.Show(ballId);
        foreach (var copy in Flying)
            copy.SetPicture(picture);
        BallName.Show((SysMessageType)(ball.GetData()?.ConsumableBallNameId ?? 0));
        Count.Text = $"×{count:n0}";
        // The player's data already includes the new balls, so they are subtracted to get the
        // starting number: 120 owned with 50 received starts at 70.
        var before = Math.Max(0, ball.TotalCount - count);
        Owned.Set(ball, before);
        Effects.Setting(ball);
        StartCoroutine(GetAni(ball, before, count));
    }

    protected override void OnCreated()
    {
        BtnOK.Hide();
        BtnOK.Clicked = Owner.Destroy;
        Touch.Clicked = () => isSkipping = true;
        foreach (var copy in Flying)
            copy.Hide();
    }

    /// <summary>Plays the animation. If there are many balls, each flying picture stands for several, to save time.</summary>
    IEnumerator<Wait> GetAni(UserBallItem ball, long owned, int count)
    {
        var steps = Math.Min(count, (int)(NewItemAnimationTiming.MaxDuration / NewItemAnimationTiming.Pause));
        for (var step = 1; step <= steps && !isSkipping; step++)
        {
            // Multiplying before dividing spreads the remainder and makes the last step hit the
            // full count: 100 balls in 30 steps show 3, 6, 10 and finally 100 more. The cast to
            // long keeps the product from overflowing.
            var total = owned + (long)count * step / steps;
            Fly(Flying[step % Flying.Length], () => Owned.Add(ball, total));
            var next = App.Time.Now + NewItemAnimationTiming.Pause;
            yield return Wait.Until(() => isSkipping || App.Time.Now >= next);
        }
        // The last picture is still on its way when the loop ends, so this gives it time to land.
        if (!isSkipping)
            yield return Wait.Seconds(NewItemAnimationTiming.Time);
        foreach (var copy in Flying)
            copy.Hide();
        Owned.Set(ball, owned + count);
        BtnOK.Appear();
    }

    void Fly(Image copy, Action landed)
    {
        copy.Show();
        copy.LocalPosition = new(FlyX, FlyY, 0);
        copy.MoveTo(0, 0, NewItemAnimationTiming.Time).With(Ease.QuadIn).OnDone(() =>
        {
            copy.Hide();
            // Pictures in flight when the player skips still finish their move. Without this
            // check, they would replace the final number with a lower one.
            if (isSkipping)
                return;
            landed();
            Ball.View.Pop(1.1f, 0.12f);
            AudioManager.Instance.PlaySFX(MenuSounds.GaugeFills);
        });
    }
}
