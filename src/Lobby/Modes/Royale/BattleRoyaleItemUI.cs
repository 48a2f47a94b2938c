using Engine;
using Swingvale;
using SwingvaleTable;
using BattleRoyaleInfo = SwingvaleGame.BattleRoyaleInfo;

/// <summary>The card on which the player enters a battle royale.</summary>
public sealed class BattleRoyaleItemUI : Component
{
    public required BattleRoyaleType RoyaleMode { get; init; }
    public required ExpandingParkPicture ParkPicture { get; init; }

    public required CupNameRibbon Ribbon { get; init; }
    public required Label WinningPrize { get; init; }

    /// <summary>The limit for a batter's power, contact and impact in this battle royale.</summary>
    public required Label Maximum { get; init; }

    public required OpponentSkillIcon[] SkillIcon { get; init; }
    public required BattleRoyaleBox RoyaleBox { get; init; }
    public required Button PlayButton { get; init; }
    public required Label EnterGold { get; init; }

    /// <summary>The note that the player has too few trophies, shown instead of the play button.</summary>
    public required Widget LockObject { get; init; }

    public required Label Entry { get; init; }

    public required Padlock LockIcon { get; init; }

    public BaseballStadium Park =>
        Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale)[(int)RoyaleMode - 1];

    public void Setting(BattleRoyaleInfo info)
    {
        var park = Park;
        ParkPicture.Show(park.Picture);
        Ribbon.Show((TournamentType)RoyaleMode, (SysMessageType)park.ChannelNameId);
        WinningPrize.Show(info.WinningPrize);
        Maximum.Show(SysMessageType.BattleRoyale_Maximum, info.LimitStatus);
        EnterGold.Show(info.EntryFee);
        SkillIcon.ShowSkillsOf(park);
        RoyaleBox.Setting(info, park.StadiumId);
        PlayButton.SetActive(!info.Lock);
        LockObject.SetActive(info.Lock);
        LockIcon.Owner.SetActive(info.Lock);
        Entry.Show(SysMessageType.SelectChannel_Trophyunlock, Math.Max(0, info.OpenTrophy - User.Trophy));
    }
}

static class BattleRoyaleItemLayout
{
    public const float Width = 472, Height = 560;
    const float Inner = 442, WindowHeight = 190;

    public static BattleRoyaleItemUI Build(SceneObject row, BattleRoyaleType type)
    {
        var card = row.Group($"{type}", 0, 0, Width, Height);
        var back = card.Frame("Back", 0, 0, Width, Height, hasSeam: false);
        var park = back.CroppedPicture("Window", 0, 171, Inner, WindowHeight);
        var pranks = back.Group("Pranks", 0, 11, Inner, 64);
        var window = new ExpandingParkPicture(park, pranks, detailsHeight: 62);
        var foot = window.BottomContent;
        var play = back.Button("Play", 0, -210, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, 400);
        play.Face.Sound = MenuSounds.Play;
        return card.Attach(new BattleRoyaleItemUI
        {
            RoyaleMode = type,
            ParkPicture = window,
            WinningPrize = foot.CardPrize(-17, Inner - 32),
            Ribbon = foot.CupRibbon(8 - (WindowHeight / 2), 340, 58),
            Maximum = Limit(window.TopContent),
            SkillIcon = pranks.OpponentSkills(size: 56, Style.Bold(22, Palette.Ink)),
            RoyaleBox = back.RoyaleBox("Box", 0, -82, Inner - 12, 94),
            PlayButton = play,
            EnterGold = play.AddPrice("ico_gold"),
            LockObject = back.LockPlate(-210, 400, out _, out var missing),
            Entry = missing,
            LockIcon = foot.Padlock("Padlock", -158, -12),
        });
    }

    static Label Limit(Widget head)
    {
        var (left, y) = (12 - (head.Width / 2), (head.Height / 2) - 26);
        var text = head.FramedLabel("Limit", 0, y, 0, 36, "tag_night", 270, 30, Style.Bold(18, Color.White));
        var tag = (Widget)text.Parent!;
        tag.Get<FitFrameToText>()!.Changed = () => tag.LocalPosition = new(left + (tag.Width / 2), y, 0);
        return text;
    }
}
