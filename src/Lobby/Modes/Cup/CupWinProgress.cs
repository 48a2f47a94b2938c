using Engine;
using SwingvaleGame;

/// <summary>Shows how often the player has won a cup, and the rewards for certain numbers of wins.</summary>
public sealed class CupWinProgress : Component
{
    /// <summary>Relative widths of the progress bar's sections. Each section ends at a reward.</summary>
    static readonly int[] gaugeSizes = [195, 161, 168];

    public required Gauge WinGauge { get; init; }
    public required CupWinReward[] Rewards { get; init; }

    /// <summary>Returns how far the progress bar is filled, from 0 to 1.</summary>
    public static float GetProgress(TournamentInfo info)
    {
        int[] wins = [0, info.WinCount1, info.WinCount2, info.WinCount3];
        var filled = 0f;
        for (var part = 0; part < gaugeSizes.Length; part++)
        {
            var length = Math.Max(1, wins[part + 1] - wins[part]);
            filled += gaugeSizes[part] * Math.Clamp((info.WinCount - wins[part]) / (float)length, 0, 1);
        }
        return filled / gaugeSizes.Sum();
    }

    public void Setting(TournamentInfo info)
    {
        WinGauge.Fill(GetProgress(info), animated: false);
        (int Wins, int Gems)[] steps =
            [(info.WinCount1, info.RewardCash1), (info.WinCount2, info.RewardCash2), (info.WinCount3, info.RewardCash3)];
        for (var step = 0; step < Rewards.Length; step++)
            Rewards[step].Setting(steps[step].Wins, steps[step].Gems, info.WinCount >= steps[step].Wins, info.RewardStep > step);
    }
}

/// <summary>A reward for winning a cup a certain number of times.</summary>
public sealed class CupWinReward : Component
{
    public required Image Disc { get; init; }
    public required Label RewardWins { get; init; }
    public required Widget NotReachedMark { get; init; }
    public required Label RewardCash { get; init; }
    public required Button RewardBtn { get; init; }
    public required Label GemsLabel { get; init; }
    public required Widget CollectedMark { get; init; }

    public void Setting(int wins, int gems, bool isReached, bool isTaken)
    {
        Disc.SpriteName = isReached ? "level_disc" : "c_empty_skill";
        RewardWins.Show(wins);
        RewardWins.Style = RewardWins.Style.WithColor(isReached ? Palette.Ink : Color.White);
        RewardCash.Show(gems);
        GemsLabel.Show(gems);
        CollectedMark.SetActive(isTaken);
        RewardBtn.SetActive(isReached && !isTaken);
        NotReachedMark.SetActive(!isReached && !isTaken);
    }
}

static class CupWinProgressLayout
{
    const float Bar = 344, Left = -178;
    static readonly float[] places = [128, 234, Bar - 10];

    public static CupWinProgress Build(Widget tile)
    {
        const float low = -28;
        var track = tile.Group("Track");
        var gauge = track.Gauge("Wins", Left + Bar / 2, low, Bar, "M", "sun", hasFigures: false);
        track.Sprite("Cups", "q_win", Left - 4, low + 2, 52, 52);
        track.Label(
            "Word", Left - 26, -low, 96, Style.Note with { MinScale = 0.7f }, SysMessageType.Tournament_CupsWon,
            TextAlign.Left);
        return track.Attach(new CupWinProgress
        {
            WinGauge = gauge,
            Rewards = [.. places.Select((place, i) => Gift(track, $"Gift{i}", Left + place, low))],
        });
    }

    static CupWinReward Gift(Widget track, string name, float x, float y)
    {
        var gift = track.Group(name, x, y);
        var disc = gift.Sprite("Disc", "c_empty_skill", 0, 0, 36, 36);
        var toCome = gift.Group("ToCome", 0, 46, 100, 40);
        toCome.Attach(new HorizontalStack { Gap = 4 });
        toCome.Sprite("Gem", "ico_dia", 0, 0, 34, 34);
        var take = gift.Button("Take", 0, 54, ButtonLook.Confirm, size: ButtonSize.S, width: 112);
        take.LocalScale = new(0.8f);
        take.Caption.Hide();
        var row = take.Content.Group("Row", 0, 0, 88, 50);
        row.Attach(new HorizontalStack { Gap = 6 });
        row.Sprite("Gem", "ico_dia", 0, 0, 36, 36);
        return gift.Attach(new CupWinReward
        {
            Disc = disc,
            RewardWins = disc.Label("Wins", 0, 1, 32, Style.Outlined(18)),
            NotReachedMark = toCome,
            RewardCash = toCome.Label("Gems", 0, 0, 0, Style.Bold(19, Palette.Ink)),
            RewardBtn = take,
            GemsLabel = row.Label("Gems", 0, 0, 0, Style.ButtonSmall),
            CollectedMark = gift.Sprite("Taken", "mark_used", 0, 48, 36, 36),
        });
    }
}
