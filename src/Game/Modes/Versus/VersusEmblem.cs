using System.Numerics;
using Engine;

/// <summary>The pinwheel between two players: it turns while one is missing, and stops with a bang when both are there.</summary>
public sealed class VersusEmblem : Component
{
    public const float WhirlTime = 0.6f;
    const float SearchTurn = 2.4f, RestAngle = -29, BangTime = 0.16f;

    public required Image Wheel { get; init; }
    public required Label Words { get; init; }

    /// <summary>Somebody is sought.</summary>
    public void PlayVsAni()
    {
        Owner.Show();
        Words.Text = "?";
        App.Tweens.StopAllOf(Wheel);
        Wheel.LocalEuler = Vector3.Zero;
        Wheel.Animate(SearchTurn, share => Wheel.LocalEuler = new Vector3(0, 0, -360 * share)).Loop();
    }

    /// <summary>One against the other.</summary>
    public void PlayVsMatchAni()
    {
        Owner.Show();
        App.Tweens.StopAllOf(Wheel);
        Wheel.Animate(WhirlTime, share => Wheel.LocalEuler = new Vector3(0, 0, RestAngle - 720 * (1 - share))).With(Ease.QuadOut);
        Words.Text = "VS";
        Words.Alpha = 0;
        Words.LocalScale = new Vector3(3);
        Words.Animate(BangTime, share =>
        {
            Words.Alpha = share;
            Words.LocalScale = new Vector3(3 - 2 * share);
        }).With(Ease.QuadIn).AfterDelay(WhirlTime - BangTime).OnDone(() => Owner.Shake(new Vector3(12, 12, 0), 0.25f));
    }
}

/// <summary>Where the match takes place.</summary>
public sealed class ParkPlate : Component
{
    const float PictureShare = 256f / 92;

    public required Image Picture { get; init; }
    public required Label Caption { get; init; }

    public void Show(SwingvaleTable.BaseballStadium park)
    {
        Picture.SetPicture("Texture/StadiumImage/Thu_" + park.StadiumResource);
        if (Picture.Picture is { } picture)
        {
            var high = picture.Size.X / picture.Size.Y / PictureShare; // a strip from the middle
            Picture.PictureBox = new Vector4(0, 0.5f - high / 2, 1, 0.5f + high / 2);
        }
        Caption.Show((SysMessageType)park.StadiumNameId);
    }
}

/// <summary>What the winner gets, on a pile between the players.</summary>
public sealed class PrizePot : Component
{
    public required Image Pile { get; init; }
    public required Label RewardGold { get; init; }
    public required Label Caption { get; init; }

    /// <summary>The stakes have arrived.</summary>
    public void Fill(int gold, float seconds)
    {
        Pile.Appear();
        NumberCounter.Begin(RewardGold, 0, gold, seconds);
        Pile.Shake(new Vector3(12, 8, 0), 0.5f);
    }

    public void Empty()
    {
        Pile.Hide();
        RewardGold.Text = "0";
    }
}
