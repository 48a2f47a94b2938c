using Engine;

/// <summary>From above: the park in its window, its pranks, the way to its reward, and the button into a duel.</summary>
static class StadiumItemLayout
{
    public const float Width = 560, Height = 636;
    const float Inner = 530;

    [Template(StadiumItemUI.Path)]
    static SceneObject Build()
    {
        var card = new Widget("StadiumItemUI", 0, 0, Width, Height);
        var back = card.Frame("Back", 0, 0, Width, Height, hasSeam: false);
        var window = back.ParkWindow("Window", 0, 142, Inner, 216, mostAbove: 0); // there the landmarks stand
        var view = (Widget)window.Owner;
        card.Attach(new StadiumItemUI
        {
            StadiumTexture = window,
            StadiumName = back.Label(
                "Name", 0, 284, 500, Style.HeadInk with { Size = 32, SmallestShare = 0.7f }),
            ChannelName = view.CornerTag("Channel", 330),
            WinTrophy = Trophies(view, out var lose),
            LoseTrophy = lose,
            RewardGold = Prize(view),
            SkillIcon = back.Tile("Pranks", 0, -10, Inner, 66, "night").Pranks(size: 54, Style.Heavy(23, Color.White)),
            RewardUI = Reward(back),
            BtnPlay = Play(back, out var fee),
            EntryGold = fee,
            LockObject = back.LockPlate(-236, 450, out var trophy, out var missing),
            LockTrophyIcon = trophy,
            LockInfo = missing,
            LockIcon = view.Padlock("Padlock", Inner / 2 - 112, 38), // the question mark has the corner
            Tooltip = view.RoundButton("Season", Inner / 2 - 38, 40, "stone", "sign_question", 46).Tooltip(0, 26),
        });
        return card;
    }

    static Label Trophies(Widget window, out Label lose)
    {
        var chip = window.Sprite("Trophies", "chip_night", 166, -74, 164, 52);
        chip.Sprite("Trophy", "ico_trophy", -60, 0, 42, 42);
        lose = chip.Label("Lose", 54, 0, 50, Style.Heavy(23, Palette.CoralLight));
        return chip.Label("Win", -9, 0, 56, Style.Heavy(23, Palette.MintLight));
    }

    static Label Prize(Widget window)
    {
        var prize = window.Group("Prize");
        prize.Sprite("Pile", "", -196, -48, 104, 104).SetPicture(Common.GetItemResource(ItemKind.Gold, 0));
        return prize.Label("Amount", -134, -65, 190, Style.Title with { Size = 42, SmallestShare = 0.7f }, "", TextAlign.Left);
    }

    static StadiumRewardUI Reward(Widget card)
    {
        var row = card.Group("Reward", 0, -112, Inner, 98);
        row.Label(
            "Title", -188, 32, 252, Style.Heavy(21, Palette.Ink) with { SmallestShare = 0.7f },
            SysMessageType.SelectChannel_TrophyReward, TextAlign.Left);
        var gauge = row.Gauge("Trophies", -79, -16, 290, "L");
        row.Sprite("Trophy", "ico_trophy", -226, -4, 58, 58);
        var gems = row.Group("Gems", 134, 12);
        var box = row.Group("Box", 208, 6);
        var collect = row.Button("Collect", 173, 2, ButtonLook.Confirm, SysMessageType.Common_Collect, ButtonSize.S, 180);
        return row.Attach(new StadiumRewardUI
        {
            Trophies = gauge,
            ItemTexture = [gems.Sprite("Picture", "", 0, 4, 50, 50), box.Sprite("Picture", "", 0, 0, 88, 88)],
            ItemCount =
                [gems.Label("Count", 0, -34, 70, Style.Heavy(20, Palette.Ink)), box.Label("Count", 20, -34, 60, Style.Lined(19))],
            RewardReceive = collect,
            ClearEff = Twinkle.Build(collect.Content, collect.Width, collect.Height, 36),
            TrophyMax = ((Widget)gauge.Owner).Label("Max", 0, 0, 260, gauge.Figures!.Style, SysMessageType.Common_Max),
            RewardComplete = row.Sprite("Taken", "sign_tick", 190, 4, 64, 64).Tinted(Palette.Mint),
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
