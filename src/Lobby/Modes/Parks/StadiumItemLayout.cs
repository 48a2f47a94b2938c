using Engine;

static class StadiumItemLayout
{
    public const float Width = 560, Height = 636;

    const float Inner = 530;

    [Template(StadiumItemUI.Path)]
    static SceneObject Build()
    {
        var card = new Widget("StadiumItemUI", 0, 0, Width, Height);
        var back = card.Frame("Back", 0, 0, Width, Height, hasSeam: false);
        var park = back.CroppedPicture("Window", 0, 103, Inner, 258, maxTopCrop: 0);
        var (details, sideContent) = (back.Group("Details"), back.Group("Aside"));
        var window = new ExpandingParkPicture(park, details, detailsHeight: 128);
        var (head, foot) = (window.TopContent, window.BottomContent);
        var gift = sideContent.Button("Gift", Width / 2 - 22, Height / 2 - 18, ButtonLook.Confirm, size: ButtonSize.S, width: 66);
        gift.Content.Sprite("Sign", "sign_gift", 0, 2, 36, 36);
        card.Attach(new StadiumItemUI
        {
            ParkPicture = window,
            SideCardContent = sideContent,
            StadiumName = back.Label("Name", 0, 290, 500, Style.HeadDark with { Size = 32, MinScale = 0.7f }),
            ParkNameLabel = back.Label("Channel", 0, 249, 500, Style.Note),
            WinTrophy = Trophies(foot, out var lose),
            LoseTrophy = lose,
            RewardGold = foot.CardPrize(-83, 300),
            SkillIcon = details.Group("Pranks", 0, -62, Inner, 58).OpponentSkills(size: 54, Style.Bold(22, Palette.Ink)),
            RewardUI = Reward(details, gift),
            PlayButton = Play(back, out var fee),
            EntryGold = fee,
            LockObject = back.LockPlate(-236, 450, out var trophy, out var missing),
            LockTrophyIcon = trophy,
            LockInfo = missing,
            LockIcon = head.Padlock("Padlock", 52 - Inner / 2, 62),
            Tooltip = head.RoundButton("Season", Inner / 2 - 38, 93, "stone", "sign_question", 46).Tooltip(0, 26),
        });
        return card;
    }

    static Label Trophies(Widget window, out Label lose)
    {
        var chip = window.Sprite("Trophies", "chip_night", -166, -89, 164, 52);
        chip.Sprite("Trophy", "ico_trophy", -60, 0, 42, 42);
        lose = chip.Label("Lose", 54, 0, 50, Style.Bold(23, Palette.CoralLight));
        return chip.Label("Win", -9, 0, 56, Style.Bold(23, Palette.MintLight) with { MinScale = 0.7f });
    }

    /// <summary>Creates the progress bar for trophies, with a title and a reward.</summary>
    static StadiumRewardUI Reward(Widget details, Button gift)
    {
        var row = details.Group("Reward", 0, -131, Inner, 74);
        var progress = row.Group("Way");
        const float bar = 188, behindCup = 30, freeMiddle = behindCup / 2, freeWidth = bar - behindCup - 20;
        var gauge = progress.Gauge("Trophies", 0, 0, bar, "XL");
        var figures = gauge.AmountLabel!;
        (figures.LocalPosition, figures.Width) = (new(freeMiddle, 0, 0), freeWidth);
        progress.Sprite("Trophy", "ico_trophy", -92, 2, 56, 56);
        var prize = row.Group("Prize");
        var gems = prize.Group("Gems", 126, 0);
        var box = prize.Group("Box", 208, 2);
        var collect = row.Button("Collect", 172, 0, ButtonLook.Confirm, SysMessageType.Common_Collect, ButtonSize.S, 172);
        return row.Attach(new StadiumRewardUI
        {
            Trophies = gauge,
            TrophyProgress = progress,
            Title = row.Label(
                "Words", 25 - Inner / 2, 2, StadiumRewardUI.PrizeX,
                Style.Bold(22, Palette.Ink) with { MinSingleLineScale = 0.95f, MinScale = 0.7f },
                SysMessageType.SelectChannel_Reward, TextAlign.Left, lines: 2),
            Prize = prize,
            ItemTexture = [gems.Sprite("Picture", "", 0, 10, 50, 50), box.Sprite("Picture", "", 0, 0, 80, 80)],
            ItemCount =
                [gems.Label("Count", 0, -24, 70, Style.Bold(20, Palette.Ink)), box.Label(
                    "Count", 20, -26, 60, Style.Outlined(19))],
            RewardReceive = collect,
            ClearEff = SparkleEffect.Build(collect.Content, collect.Width, collect.Height, 36),
            TrophyMax = gauge.Widget.Label("Max", freeMiddle, 0, freeWidth, figures.Style, SysMessageType.Common_Max),
            RewardComplete = row.Sprite("Taken", "sign_tick", 172, 0, 58, 58).WithColor(Palette.Mint),
            CornerButton = gift,
        });
    }

    static Button Play(Widget card, out Label fee)
    {
        var button = card.Button("Play", 0, -236, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, 450);
        button.Face.Sound = MenuSounds.Play;
        fee = button.AddPrice("ico_gold");
        return button;
    }
}
