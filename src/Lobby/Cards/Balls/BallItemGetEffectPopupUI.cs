using Engine;
using Swingvale;

/// <summary>Balls that were given: they fly in one by one, and the gauge counts them.</summary>
public sealed class BallItemGetEffectPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/BallItemGetEffectPopupUI";
    const float FlyX = -420, FlyY = 240;

    public required Label BallName { get; init; }
    public required BallView Ball { get; init; }
    public required Label Count { get; init; }
    public required BallCount Owned { get; init; }

    /// <summary>What they are good for: many see this ball for the first time.</summary>
    public required BallItemStatusPopupUI Powers { get; init; }
    public required Button BtnOK { get; init; }
    public required Touchable Touch { get; init; }

    /// <summary>Copies of the ball that fly in turn.</summary>
    public required Image[] Flying { get; init; }

    /// <summary>The player has seen enough of them.</summary>
    bool isHurried;

    public void Setting(PlayerMail mail) => Setting(mail.ItemId, mail.ItemCount);

    /// <summary>The player has the balls already: it counts from what was there before.</summary>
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
        var before = Math.Max(0, ball.TotalCount - count);
        Owned.Set(ball, before);
        Powers.Setting(ball);
        StartRoutine(GetAni(ball, before, count));
    }

    protected override void OnCreated()
    {
        BtnOK.Hide();
        BtnOK.Clicked = Owner.Destroy;
        Touch.Clicked = () => isHurried = true;
        foreach (var copy in Flying)
            copy.Hide();
    }

    /// <summary>Many balls come in handfuls, so that nobody waits long.</summary>
    IEnumerator<Wait> GetAni(UserBallItem ball, long owned, int count)
    {
        var steps = Math.Min(count, (int)(GainFlight.LongestShow / GainFlight.Pause));
        for (var step = 1; step <= steps && !isHurried; step++)
        {
            var total = owned + (long)count * step / steps;
            Fly(Flying[step % Flying.Length], () => Owned.Add(ball, total));
            var next = App.Time.Now + GainFlight.Pause;
            yield return Wait.Until(() => isHurried || App.Time.Now >= next);
        }
        if (!isHurried)
            yield return Wait.Seconds(GainFlight.Time);
        foreach (var copy in Flying)
            copy.Hide();
        Owned.Set(ball, owned + count);
        BtnOK.Appear();
    }

    void Fly(Image copy, Action landed)
    {
        copy.Show();
        copy.LocalPosition = new(FlyX, FlyY, 0);
        copy.MoveTo(0, 0, GainFlight.Time).With(Ease.QuadIn).OnDone(() =>
        {
            copy.Hide();
            if (isHurried)
                return;
            landed();
            Ball.View.Pop(1.1f, 0.12f);
            AudioManager.Instance.PlaySFX(MenuSounds.GaugeFills);
        });
    }
}
