using System.Numerics;
using Engine;

/// <summary>Creates the widgets that show players: photos, and plates with their name and trophies.</summary>
public static class PlayerNameplateExtensions
{
    extension(SceneObject parent)
    {
        /// <param name="color">The colour of the ring, such as "tangerine" for the player or "rival" for the opponent.</param>
        public PhotoUI Photo(string name, float x, float y, float size = 112, string color = "tangerine", bool hasFlag = false)
        {
            var scale = size / 112;
            var box = parent.Group(name, x, y, size, size);
            var ring = box.Sprite("Ring", "photo_ring_" + color, 0, 0, size, size);
            box.Sprite("Ground", "circle_white", 0, 0, 98 * scale, 98 * scale).Color = Palette.SkyLight;
            var photo = box.Sprite("Photo", "", 0, 0, 98 * scale, 98 * scale);
            photo.IsRound = true;
            var frame = hasFlag ? box.Sprite("Flag", "flag_frame", 36 * scale, -38 * scale, 46 * scale, 32 * scale) : null;
            return box.Attach(new PhotoUI
            {
                Photo = photo,
                Ring = ring,
                FlagFrame = frame,
                National = frame?.Sprite("Picture", "", 0, 0, 40 * scale, 26 * scale),
            });
        }

        /// <summary>Creates a plate with the photo, name, trophies and league of a player in a match.</summary>
        /// <param name="x">The position of the plate's outer edge.</param>
        public PlayerNameplate PlayerNameplate(string name, float x, float y, bool isOwnSide)
        {
            const float width = 464;
            var side = isOwnSide ? 1 : -1;
            var align = isOwnSide ? TextAlign.Left : TextAlign.Right;
            var plate = parent.Sprite(name, "plate_night", x + side * width / 2, y, width, 104);
            float At(float fromEdge) => side * (fromEdge - width / 2);

            var figures = plate.Group("Figures", At(136 + 110), -27, 220, 40);
            figures.Attach(new HorizontalStack { Align = align, Gap = 8 });
            var (trophies, change) = (new Label("Trophies", Style.Bold(23, Palette.Sun)), default(Label));
            if (!isOwnSide)
                change = Change();
            Widget[] parts = [new Image("Trophy", "ico_trophy", 0, 0, 40, 40), trophies];
            foreach (var part in isOwnSide ? parts : parts.Reverse())
                figures.AddChild(part);
            change ??= Change();
            Label Change() => figures.FramedLabel("Change", 0, 0, 0, 30, "tag_mint", 120, 20, Style.Outlined(19));
            var plateParts = new PlayerNameplate
            {
                Photo = plate.Photo("Photo", At(58), 2, 124, isOwnSide ? "tangerine" : "rival", hasFlag: true),
                NickName = plate.Label(
                    "NickName", At(136), 23, width - 246,
                    Style.Bold(32, Color.White).ForNames(0.8f) with { MultilineScale = 0.63f, LineHeight = 1.28f },
                    "", align, lines: 2),
                TrophiesLabel = trophies,
                Change = change,
                League = plate.Sprite("League", "", At(width - 60), 2, 96, 80),
                StreakLabel = plate.Tag("Streak", 0, -71, 260, tilt: 0),
            };
            plateParts.StreakLabel.Parent!.Hide();
            return plate.Attach(plateParts);
        }
    }
}

public sealed class PlayerNameplate : Component
{
    public required PhotoUI Photo { get; init; }
    public required Label NickName { get; init; }
    public required Label TrophiesLabel { get; init; }

    /// <summary>The trophies won or lost in the last match.</summary>
    public required Label Change { get; init; }

    public required Image League { get; init; }

    /// <summary>The number of matches won in a row. It is below the name plate, where it doesn't cover the batter.</summary>
    public required Label StreakLabel { get; init; }

    /// <summary>Shows the number of matches won in a row. After a loss, the old number is shown for a moment.</summary>
    public void SetStreak(int before, int current)
    {
        const float breakDelay = 1, breakTime = 0.5f;
        var tag = (Widget)StreakLabel.Parent!;
        var isBroken = before > 1 && current == 0;
        tag.SetActive(isBroken || current > 1);
        StreakLabel.Show(SysMessageType.Match_WinStreak, isBroken ? before : current);
        if (!isBroken)
            return;
        var home = tag.LocalPosition;
        tag.Animate(breakTime, share =>
        {
            tag.LocalPosition = home - new Vector3(0, 90 * share * share, 0);
            tag.Alpha = 1 - share;
        }).AfterDelay(breakDelay).OnDone(() =>
        {
            tag.Hide();
            (tag.LocalPosition, tag.Alpha) = (home, 1);
        });
    }

    /// <summary>Shows how many trophies the player has won or lost in a match.</summary>
    /// <param name="hasWon">Whether the player has won. This determines the sign if <paramref name="change"/> is 0.</param>
    public void ShowChange(int change, bool hasWon)
    {
        var tag = (Image)Change.Parent!;
        tag.Show();
        var isGain = change > 0 || (change == 0 && hasWon);
        tag.SpriteName = change == 0 ? "tag_stone" : isGain ? "tag_mint" : "tag_coral";
        Change.Text = $"{(isGain ? '+' : '-')}{Math.Abs(change)}";
    }

    public void HideChange() => Change.Parent!.Hide();
}
