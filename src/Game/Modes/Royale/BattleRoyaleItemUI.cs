using Engine;
using Swingvale;
using SwingvaleTable;
using BattleRoyaleInfo = SwingvaleGame.BattleRoyaleInfo;

/// <summary>The card of a class of battle royales: what it costs and brings, whom it lets in, and its star box.</summary>
public sealed class BattleRoyaleItemUI : Component
{
    public required BattleRoyaleType RoyaleMode { get; init; }
    public required ParkWindow Window { get; init; }
    public required Label ClassName { get; init; }
    public required Label ParkName { get; init; }
    public required Label WinningPrize { get; init; }

    /// <summary>The highest ability that counts here.</summary>
    public required Label Maximum { get; init; }

    public required ParkPrank[] SkillIcon { get; init; }
    public required BattleRoyaleBox RoyaleBox { get; init; }
    public required Button BtnPlay { get; init; }
    public required Label EnterGold { get; init; }

    /// <summary>Stands in the button's place while trophies are missing.</summary>
    public required Widget LockObject { get; init; }

    public required Label Entry { get; init; }
    public required Padlock LockIcon { get; init; }

    public BaseballStadium Park =>
        Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale)[(int)RoyaleMode - 1];

    public void Setting(BattleRoyaleInfo info)
    {
        var park = Park;
        Window.Show(park.Picture);
        ClassName.Show((SysMessageType)park.ChannelNameId);
        ParkName.Show((SysMessageType)park.StadiumNameId);
        WinningPrize.Show(info.WinningPrize);
        Maximum.Show(SysMessageType.BattleRoyale_Maximum, info.LimitStatus);
        EnterGold.Show(info.EntryFee);
        int[] pranks = [park.SkillitemFix, park.SkillitemRandom01, park.SkillitemRandom02, park.SkillitemRandom03];
        for (var i = 0; i < SkillIcon.Length; i++)
            SkillIcon[i].Setting(pranks[i]);
        RoyaleBox.Setting(info, park.StadiumId);
        BtnPlay.SetActive(!info.Lock);
        LockObject.SetActive(info.Lock);
        LockIcon.Owner.SetActive(info.Lock);
        Entry.Show(SysMessageType.SelectChannel_Trophyunlock, Math.Max(0, info.OpenTrophy - User.Trophy));
    }
}

static class BattleRoyaleItemLayout
{
    public const float Width = 472, Height = 560;
    const float Inner = 442;

    public static BattleRoyaleItemUI Build(SceneObject row, BattleRoyaleType type)
    {
        var card = row.Group($"{type}", 0, 0, Width, Height);
        var back = card.Frame("Back", 0, 0, Width, Height, hasSeam: false);
        var window = back.ParkWindow("Window", 0, 143, Inner, 152, keepsSky: true);
        var view = (Widget)window.Owner;
        var prize = view.Sprite("Prize", "chip_night", -108, -42, 202, 50).Group("Row", 0, 0, 186, 50);
        prize.Attach(new LineUp { Gap = 10 });
        prize.Sprite("Coin", "ico_gold", 0, 0, 46, 46);
        back.Sprite("Mark", $"br_title{(int)type}", 168, 240, 96, 69);
        var play = back.Button("Play", 0, -208, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, 400);
        play.Face.Sound = MenuSounds.Play;
        return card.Attach(new BattleRoyaleItemUI
        {
            RoyaleMode = type,
            Window = window,
            ClassName = back.Label(
                "Class", -208, 246, 310, Style.HeadInk with { Size = 32, SmallestShare = 0.6f }, "", TextAlign.Left),
            ParkName = ParkSign(view),
            WinningPrize = prize.Label("Amount", 0, 0, 0, Style.Heavy(32, Palette.Sun)),
            Maximum = Limit(back, out var pranks),
            SkillIcon = pranks,
            RoyaleBox = back.RoyaleBox("Box", 0, -79, Inner, 112),
            BtnPlay = play,
            EnterGold = play.AddPrice("ico_gold"),
            LockObject = back.LockPlate(-208, 400, out _, out var missing),
            Entry = missing,
            LockIcon = view.Padlock("Padlock", Inner / 2 - 58, -4),
        });
    }

    /// <summary>In the window's upper corner.</summary>
    static Label ParkSign(Widget view)
    {
        const float edge = 12 - (Inner / 2);
        var name = view.Framed("Park", 0, 50, 0, 34, "tag_night", 250, 28, Style.Heavy(18, Color.White));
        var sign = name.Parent!;
        sign.Get<Snug>()!.Changed = () => sign.LocalPosition = sign.LocalPosition with { X = edge + (((Widget)sign).Width / 2) };
        return name;
    }

    static Label Limit(Widget card, out ParkPrank[] pranks)
    {
        var row = card.Tile("Limit", 0, 22, Inner, 72, "night");
        pranks =
        [
            .. Enumerable.Range(0, 4).Select(i =>
            {
                var button = row.PressArea($"{i}", 16 + (i * 57), 2, 56, 56);
                return button.Attach(
                    new ParkPrank { Icon = button.Sprite("Icon", "", 0, 0, 54, 54), Tooltip = button.Tooltip(0, 24) });
            }),
        ];
        return row.Label(
            "Words", -204, 2, 186, Style.Heavy(21, Color.White) with { SmallestShare = 0.65f, LineHeight = 1.3f }, "",
            TextAlign.Left, lines: 2);
    }
}
