using SwingvaleTable;

/// <summary>A way to play, as the choice of modes shows it.</summary>
/// <param name="LockText">What to do, or to wait for, while it is closed.</param>
public sealed record ModeKind(string Picture, SysMessageType Name, SysMessageType Info, SysMessageType LockText)
{
    const string Parks = "Texture/StadiumImage/Thu_";

    /// <summary>Who pitches in practice.</summary>
    static readonly string[] Pitchers = ["Hopper", "Willow", "Gus"];

    /// <summary>In their order from left to right. By its place the player's last choice is remembered.</summary>
    public static IReadOnlyList<ModeKind> All { get; } =
    [
        new(
            Parks + "ChallengeMode", SysMessageType.Mode_ChallengeMode, SysMessageType.ModeInfo_Challenge,
            SysMessageType.Challenge_WinCountInfo)
        {
            IsLock = static () => !User.IsOpenChallengeMode(),
            HasReward = static () => User.IsChallengeReward,
            Things = static () => [.. Match.BatterIds.Select(FaceOf)],
            Hours = static () => Match is { RankTimeStart.Year: > 1 } match
                ? match.RankHours(SysMessageType.Challenge_InitializeRanking)
                : "", // the servers haven't told yet
            Enter = ChallengeEntry.Begin,
        },
        new(Parks + "Windmill", SysMessageType.Mode_Duel, SysMessageType.ModeInfo_Duel, SysMessageType.None)
        {
            Dress = ModePictures.Duel,
            HasReward = static () => User.IsMaxTrophyReward,
            Things = static () => ParksOf(StadiumType.Pvp, ParkChoice.IsOpen),
            Enter = static () => Show(LobbyPage.StadiumSelect),
        },
        new(
            Parks + "BattleRoyale", SysMessageType.Mode_BattleRoyale, SysMessageType.ModeInfo_BattleRoyale,
            SysMessageType.None)
        {
            HasReward = static () => User.IsBattleRoyaleReward,
            Things = static () => ParksOf(StadiumType.BattleRoyale, static park => User.Trophy >= park.StadiumOpenTrophy),
            Enter = static () => Show(LobbyPage.BattleRoyaleSelect),
        },
        new(
            Parks + "Snowcap", SysMessageType.Tournament_Title, SysMessageType.ModeInfo_Tournament,
            SysMessageType.Tournament_ComingSoon)
        {
            IsLock = static () => User.TourRemainTime.IsOver,
            Dress = static window => ModePictures.Sign(window, "q_trophy"),
            Time = static () => User.TourRemainTime,
            Things = static () => ParksOf(StadiumType.Tournament, static _ => true),
            Enter = static () => Show(LobbyPage.TournamentSelect),
        },
        new(
            Parks + "Maple", SysMessageType.Stadium_Practice, SysMessageType.ModeInfo_Practice,
            SysMessageType.Stadium_PopUpUnlockinfo)
        {
            IsLock = static () => User.MegaRemainTime.IsOver,
            Dress = static window => ModePictures.Sign(window, "q_bat"),
            Time = static () => User.MegaRemainTime,
            Things = static () =>
                [.. Pitchers.Select(static name => new ModeThing.Look("Texture/Face/Face_" + name, IsLocked: false))],
            Enter = LocalMatch.Practise,
        },
    ];

    public Func<bool> IsLock { get; init; } = static () => false;
    public Func<bool> HasReward { get; init; } = static () => false;
    public Func<IReadOnlyList<ModeThing.Look>> Things { get; init; } = static () => [];

    /// <summary>Puts the mode's own things before the park in its window.</summary>
    public Action<Engine.Widget> Dress { get; init; } = static _ => { };

    /// <summary>What has to be known of its hours; none for most.</summary>
    public Func<string>? Hours { get; init; }

    /// <summary>Until it closes; none for modes that are always open.</summary>
    public Func<RemainTime>? Time { get; init; }

    public required Action Enter { get; init; }

    static void Show(LobbyPage page) => LobbyController.Current?.ChangePage(page);

    static List<ModeThing.Look> ParksOf(StadiumType type, Func<BaseballStadium, bool> isOpen) =>
        [
            .. Tables.BaseballStadiumTable.GetStadiumType(type).Take(5).Select(
                park => new ModeThing.Look(Parks + park.StadiumResource, !isOpen(park))),
        ];

    static ModeThing.Look FaceOf(int batterId) => new(
        "Texture/Face/Face_" + Tables.BatterBasicTable.Item(batterId)?.Style,
        User.BatterCards.Find(batterId) is not { Lock: false });
}
