/*
 * Builds the scene of a battle royale's result and attaches the component that runs it. Build adds
 * the background, podium blocks and batters to one panel, then the name plates, rewards and
 * buttons to a panel with a higher depth, and the flying coins to a third above both. The entries
 * of columns are in rank order, so one index joins a block, a batter and a name plate to the same
 * place. Several positions and sizes are provisional: BattleRoyaleResultPopupUI replaces them once
 * it knows the result.
 */
using Engine;

/// <summary>The layout of a battle royale's result: the podium on the left, and the rewards on the right.</summary>
static class BattleRoyaleResultPopupLayout
{
    /// <summary>
    /// PodiumX is the midpoint of the outer columns, (-632 + 88) / 2 = -272, so a change to columns
    /// must be repeated here to keep the title centred over the podium.
    /// </summary>
    const float RewardsX = 586, PodiumX = -272;

    /// <summary>Vertical positions of the podium and of the players' name plates.</summary>
    const float Floor = -310, PlateY = -364;

    /// <summary>Horizontal positions of the players on the podium, by rank.</summary>
    static readonly float[] columns = [-392, -632, -152, 88];

    [Template(BattleRoyaleResultPopupUI.Path)]
    static SceneObject Build()
    {
        var screen = new Panel("BattleRoyaleResultPopupUI", depth: 10);
        screen.CoverWorld();
        var ground = screen.AddChild(new VersusBackground { Seam = new(376, 256) });
        ground.Attach(new FullWindowPicture());
        var glow = screen.AddChild(new Image("Glow", "glow", columns[0], 60, 900, 900) { Alpha = 0.6f });
        var confetti = screen.Confetti("Confetti", columns[0], 480); // behind the players, so that their faces stay visible
        var blocks = columns.Select((x, index) => Block(screen, index + 1, x)).ToArray();
        // The batters are added after the blocks so that they stand in front of them. They get
        // their positions later, when PlaceOnPodium reads the place of the block.
        var figures = columns.Select((_, index) => screen.Batter($"Batter{index}", sharpness: 0.58f)).ToArray();
        screen.AddChild(new VersusDivider(ground));

        var front = screen.AddChild(new Panel("Front", depth: 12));
        var corner = front.AtEdge("Corner", -1, 1);
        // The height is provisional, and so are the zero positions of the parts inside:
        // ApplyLayout stacks them and fits the panel around them.
        var panel = front.Frame("Panel", RewardsX, -8, 384, 470, hasSeam: false);
        var coach = panel.CoachInPark(0, 0, 362, BattleRoyaleResultPopupUI.CoachHeight, 196);
        var open = panel.Button("Open", 0, 0, ButtonLook.Main, SysMessageType.Common_Open, ButtonSize.M, 340);
        screen.Attach(new BattleRoyaleResultPopupUI
        {
            Background = ground,
            Glow = glow,
            PrizeLabel = Pot(front),
            PlayersByRank = [.. columns.Select((x, index) => Player(front, figures[index], blocks[index], x))],
            Confetti = confetti,
            Stars = front.ResultStars(BattleRoyaleBox.StarSprite),
            Title = front.Label("Title", PodiumX, 372, 800, Style.Celebration),
            TierEmblem = corner.Sprite("Mark", "br_title1", 78, -42, 120, 86),
            TierLabel = corner.Label("Tier", 78, -108, 136, Style.Outlined(30) with { MinScale = 0.6f }),
            NoScoreLabel = front.Label(
                "Goalless", PodiumX, 212, 800, Style.Outlined(28), SysMessageType.Tournament_info_DefeatToGoalless),
            Panel = panel,
            RoyaleBox = panel.RoyaleBox("Box", 0, 0, 362, 212, open),
            Coach = coach,
            Speech = coach.Owner.Bubble("Speech", 0, 86, out _, SysMessageType.Loading_070, width: 270, color: "cream"),
            Rewards = [panel.PrizeTile("Gold", 0, 0), panel.PrizeTile("Record", 0, 0)],
            BtnExit = front.Button("Exit", RewardsX, PlateY, ButtonLook.Plain, SysMessageType.Match_Exit, width: 250),
            Coins = front.AddChild(new Panel("Coins", depth: 13)).Attach(new FlyingCoins()),
        });
        return screen;
    }

    static Image Block(Panel screen, int rank, float x)
    {
        // The picture's height differs by rank, so the centre is raised by half of it to keep the
        // foot on Floor. A block 200 high would be centred at -310 + 100 = -210.
        var block = screen.Sprite("Block", $"podium_{rank}");
        block.LocalPosition = new(x, Floor + (block.Height / 2), 0);
        return block;
    }

    /// <summary>Creates the label for the match's prize, below the winner's feet.</summary>
    static Label Pot(Widget front)
    {
        // PotChip in BattleRoyaleResultPopupUI finds this sprite by going up two parents from the
        // label, so the nesting of label, row and sprite must stay as it is.
        var pot = front.Sprite("Pot", "chip_night", columns[0], Floor + 40, 168, 44);
        var row = pot.Group("Row", 0, 0, 160, 44);
        row.Attach(new HorizontalStack { Gap = 8 });
        row.Sprite("Coin", "ico_gold", 0, 0, 40, 40);
        return row.Label("Gold", 0, 0, 0, Style.Bold(27, Palette.Sun));
    }

    static BattleRoyaleResultUserUI Player(Widget front, BatterModelView figure, Image block, float x)
    {
        // The photo's centre is at 80 * 0.46 - 111 = -74.2, which lets its left edge stand out
        // about 3 units beyond the plate.
        const float width = 222, photo = 80, nameX = -20, room = 122;
        var plate = front.Sprite("Player", "plate_night", x, PlateY, width, 92);
        return plate.Attach(new BattleRoyaleResultUserUI
        {
            Batter = figure,
            Block = block,
            PhotoUI = plate.Photo("Photo", (photo * 0.46f) - (width / 2), 2, photo, hasFlag: true),
            NameLabel = plate.Label(
                "NickName", nameX, 15, room,
                Style.Outlined(25).ForNames(0.6f) with { MultilineScale = 0.74f, LineHeight = 1.15f }, "", TextAlign.Left,
                lines: 2),
            Points = plate.Label("Points", nameX, -24, room, Style.Bold(23, Palette.Sun), "", TextAlign.Left),
        });
    }
}
