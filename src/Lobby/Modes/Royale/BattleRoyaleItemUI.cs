using Engine;
using Swingvale;
using SwingvaleTable;
using BattleRoyaleInfo = SwingvaleGame.BattleRoyaleInfo;

/// <summary>The card of a class of battle royales: what it costs and brings, whom it lets in, and its star box.</summary>
public sealed class BattleRoyaleItemUI : Component
{
    public required BattleRoyaleType RoyaleMode { get; init; }
    public required ParkWindow Window { get; init; }

    /// <summary>What stands in the picture's upper and lower half.</summary>
    public required Widget Head { get; init; }

    public required Widget Foot { get; init; }

    /// <summary>Only the chosen card tells of them.</summary>
    public required Widget Pranks { get; init; }

    /// <summary>Carries the name of the class.</summary>
    public required CupRibbon Ribbon { get; init; }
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

    /// <summary>Away from the middle of the row, the picture grows over the pranks.</summary>
    public void SetNearness(float nearness)
    {
        var more = BattleRoyaleItemLayout.PranksHeight * (1 - nearness);
        Window.SetHeight(BattleRoyaleItemLayout.WindowHeight + more);
        Window.Owner.LocalPosition = new(0, BattleRoyaleItemLayout.WindowY - (more / 2), 0);
        Head.LocalPosition = new(0, more / 2, 0);
        Foot.LocalPosition = new(0, -more / 2, 0);
        Pranks.Alpha = nearness;
        Pranks.SetActive(nearness > 0);
    }

    public void Setting(BattleRoyaleInfo info)
    {
        var park = Park;
        Window.Show(park.Picture);
        Ribbon.Show((TournamentType)RoyaleMode, (SysMessageType)park.ChannelNameId); // in the colour of the cup that is as hard
        WinningPrize.Show(info.WinningPrize);
        Maximum.Show(SysMessageType.BattleRoyale_Maximum, info.LimitStatus);
        EnterGold.Show(info.EntryFee);
        SkillIcon.ShowThoseOf(park);
        RoyaleBox.Setting(info, park.StadiumId);
        BtnPlay.SetActive(!info.Lock);
        LockObject.SetActive(info.Lock);
        LockIcon.Owner.SetActive(info.Lock);
        Entry.Show(SysMessageType.SelectChannel_Trophyunlock, Math.Max(0, info.OpenTrophy - User.Trophy));
    }
}

static class BattleRoyaleItemLayout
{
    public const float Width = 472, Height = 560, WindowHeight = 190, WindowY = 171, PranksHeight = 62;
    const float Inner = 442;

    public static BattleRoyaleItemUI Build(SceneObject row, BattleRoyaleType type)
    {
        var card = row.Group($"{type}", 0, 0, Width, Height);
        var back = card.Frame("Back", 0, 0, Width, Height, hasSeam: false);
        var window = back.ParkWindow("Window", 0, WindowY, Inner, WindowHeight);
        var view = (Widget)window.Owner;
        var (head, foot) = (view.Group("Head", 0, 0, Inner, WindowHeight), view.Group("Foot", 0, 0, Inner, WindowHeight));
        var pranks = back.Group("Pranks", 0, 11, Inner, 64);
        var play = back.Button("Play", 0, -210, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, 400);
        play.Face.Sound = MenuSounds.Play;
        return card.Attach(new BattleRoyaleItemUI
        {
            RoyaleMode = type,
            Window = window,
            Head = head,
            Foot = foot,
            Pranks = pranks,
            WinningPrize = foot.CardPrize(-17, Inner - 32),
            Ribbon = foot.CupRibbon(8 - (WindowHeight / 2), 340, 58),
            Maximum = Limit(head),
            SkillIcon = pranks.Pranks(size: 56, Style.Heavy(22, Palette.Ink)),
            RoyaleBox = back.RoyaleBox("Box", 0, -82, Inner - 12, 94),
            BtnPlay = play,
            EnterGold = play.AddPrice("ico_gold"),
            LockObject = back.LockPlate(-210, 400, out _, out var missing),
            Entry = missing,
            LockIcon = foot.Padlock("Padlock", -158, -12),
        });
    }

    /// <summary>On a tag in the window's upper left corner.</summary>
    static Label Limit(Widget window)
    {
        var (left, y) = (12 - (window.Width / 2), (window.Height / 2) - 26);
        var words = window.Framed("Limit", 0, y, 0, 36, "tag_night", 270, 30, Style.Heavy(18, Color.White));
        var tag = (Widget)words.Parent!;
        tag.Get<Snug>()!.Changed = () => tag.LocalPosition = new(left + (tag.Width / 2), y, 0);
        return words;
    }
}
