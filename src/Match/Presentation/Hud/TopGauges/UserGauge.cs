using System.Numerics;
using Engine;
using Swingvale;

/// <summary>
/// A player's panel in a battle royale, with the photo, a bar in the player's colour, and the rank. The bar is full at the start.
/// It gets shorter when the player loses points, and points beyond a full bar have another colour.
/// </summary>
public sealed class UserGauge : UIUserInfo
{
    public const int MaxGaugeSize = 354;
    const int BorderSize = 30;
    const float MoveTime = 1, SlideTime = 0.4f, ChangeTime = 1.6f;
    static readonly string[] colors = ["coral", "sun", "mint", "rival"];

    PVPUserInfo? player;
    float filled;
    long shown;

    public required Gauge Gauge { get; init; }

    /// <summary>The part of the bar for points beyond a full bar, in another colour.</summary>
    public required Image SurplusBar { get; init; }
    public required Image Frame { get; init; }
    public required Label Points { get; init; }

    /// <summary>A text that shows how many points the player has won or lost.</summary>
    public required Label Change { get; init; }
    public required Image Rank { get; init; }

    public required Widget DropOut { get; init; }

    public required Label Result { get; init; }
    public required EmoticonTrans EmoticonTrans { get; init; }

    public long PlayerId => player?.PlayerId ?? 0;

    public bool IsEliminated => DropOut.IsActiveSelf;

    public bool IsMine => player == Match.MyInfo;

    /// <summary>Returns the sprite of a player's star. The star flies to an opponent who wins points from the player.</summary>
    public static string GetStarSprite(PVPUserInfo player) => "star_" + (player.Index == 3 ? "sky" : colors[player.Index]);

    public override void SetUserInfo(PVPUserInfo info)
    {
        base.SetUserInfo(info);
        player = info;
        Frame.SpriteName = "br_photo_" + PVPUserInfo.Colors[info.Index];
        var color = colors[info.Index];
        Gauge.Front.SpriteName = $"gauge_{color}_{Gauge.Size}";
        SurplusBar.SpriteName = $"gauge_{(color == "sun" ? "tangerine" : "sun")}_{Gauge.Size}";
        if (info.Batter is { } batter)
            EmoticonTrans.InitEmoticon(batter.Card.Style);
        Result.Parent!.Hide();
        Change.Parent!.Hide();
        Fill(GetWidth(info.Score, Match.TotalScore));
        Points.Show(shown = info.Score);
        info.UnshownPoints = 0;
        SetRank();
    }

    public void ResetGauge()
    {
        if (player is null)
            return;
        SetRank();
        if (player.Score != shown || player.UnshownPoints > 0)
            Count(player);
        var (from, to) = (filled, GetWidth(player.Score, Match.TotalScore));
        if (from == to)
            return;
        App.Tweens.StopAllOf(Gauge.Owner);
        Gauge.Owner.Animate(MoveTime, share => Fill(float.Lerp(from, to, share))).With(Ease.CubicOut);
    }

    /// <summary>Returns the width of the bar for a number of points.</summary>
    public static int GetWidth(int score, int totalScore)
    {
        var width = totalScore <= 0 ? MaxGaugeSize : (int)(MaxGaugeSize * (score / (totalScore * 0.5f)));
        return width < 1 ? 0
            : width <= MaxGaugeSize ? Math.Max(width, BorderSize)
            : MaxGaugeSize + Math.Max(width - MaxGaugeSize, BorderSize);
    }

    public void ChangePosition(float x)
    {
        if (Owner.LocalPosition.X != x)
            Owner.MoveTo(x, Owner.LocalPosition.Y, SlideTime).With(Ease.QuadInOut);
    }

    /// <summary>Shows the result of an opponent's ball.</summary>
    public void PlayEnemyScreen(EnemyScreenType type) => Play(type switch
    {
        EnemyScreenType.Foul => SysMessageType.Ingame_Foul,
        EnemyScreenType.Hit => SysMessageType.Ingame_BannerHit,
        _ => SysMessageType.Ingame_BannerHomerun,
    });

    public void PlayEnemyScreen(HitSpot spot)
    {
        if (spot is >= HitSpot.CRITICAL and <= HitSpot.Miss)
            Play(HitJudge.GetText(spot));
    }

    /// <summary>Updates the points and shows the change on a ribbon. Points won by opponents get no ribbon.</summary>
    void Count(PVPUserInfo info)
    {
        var change = info.UnshownPoints > 0 ? info.UnshownPoints : info.Score - shown;
        NumberCounter.Begin(Points, shown, info.Score, MoveTime);
        (shown, info.UnshownPoints) = (info.Score, 0);
        if (change > 0 && !IsMine)
            return;
        Result.Parent!.Hide();
        Change.Show(change, "+#,0;-#,0");
        var ribbon = (Image)Change.Parent!;
        ribbon.SpriteName = change > 0 ? "ribbon_mint" : "ribbon_coral";
        ribbon.ShowFor(ChangeTime);
    }

    void Play(SysMessageType message)
    {
        const float stayTime = 1.6f;
        if (IsMine)
            return;
        Change.Parent!.Hide();
        Result.Show(message);
        ((Widget)Result.Parent!).ShowFor(stayTime);
    }

    void SetRank()
    {
        var sprite = $"br_ranking_nums{Math.Clamp(player!.Rank, 1, 4)}";
        if (Rank.SpriteName == sprite)
            return;
        Rank.SpriteName = sprite;
        Rank.Pop(1.6f, 0.25f);
    }

    void Fill(float width)
    {
        filled = width;
        Gauge.Bar.Value = MathF.Min(1, width / MaxGaugeSize);
        SurplusBar.SetActive(width > MaxGaugeSize);
        SurplusBar.Width = MathF.Max(SurplusBar.Height, Gauge.Bar.FullWidth * (width - MaxGaugeSize) / MaxGaugeSize);
        DropOut.SetActive(width <= 0);
    }
}
