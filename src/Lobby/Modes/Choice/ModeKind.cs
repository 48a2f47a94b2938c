using SwingvaleTable;
using static CommonPictures;

/// <summary>A way to play, as the choice of modes shows it.</summary>
public sealed record ModeKind(string Picture, SysMessageType Name, SysMessageType Info)
{
    /// <summary>Who pitches in practice.</summary>
    static readonly string[] Pitchers = ["Hopper", "Willow", "Gus"];

    /// <summary>In their order from left to right. By its place the player's last choice is remembered.</summary>
    public static IReadOnlyList<ModeKind> All { get; } =
    [
        new("Texture/Screen/Sun", SysMessageType.Mode_ChallengeMode, SysMessageType.ModeInfo_Challenge)
        {
            Dress = ModePictures.Challenge,
            IsLock = static () => !User.IsOpenChallengeMode(),
            LockText = static () => TextOf(SysMessageType.Challenge_WinCountInfo, User.DuelsToChallenge),
            HasReward = static () => User.IsChallengeReward,
            Things = static () => [.. User.DailyChallenge.BatterIds.Select(FaceOf)],
            Note = static () => User.DailyChallenge is { IsKnown: true } day
                ? day.RankHours(SysMessageType.Challenge_InitializeRanking)
                : "",
            Enter = ChallengeEntry.Begin,
        },
        new(PictureOf(FirstPark), SysMessageType.Mode_Duel, SysMessageType.ModeInfo_Duel)
        {
            Dress = ModePictures.Duel,
            HasReward = static () => User.IsMaxTrophyReward,
            Things = static () => ParksOf(StadiumType.Pvp, ParkChoice.IsOpen),
            Enter = static () => Show(LobbyPage.StadiumSelect),
        },
        new(PictureOf(FirstPark), SysMessageType.Mode_BattleRoyale, SysMessageType.ModeInfo_BattleRoyale)
        {
            Dress = ModePictures.Royale,
            HasReward = static () => User.IsBattleRoyaleReward,
            Things = static () => ParksOf(StadiumType.BattleRoyale, ParkChoice.IsOpen),
            Enter = static () => Show(LobbyPage.BattleRoyaleSelect),
        },
        new(PictureOf("Snowcap"), SysMessageType.Tournament_Title, SysMessageType.ModeInfo_Tournament)
        {
            IsLock = static () => User.TourRemainTime.IsOver,
            LockText = static () => TextOf(SysMessageType.Tournament_ComingSoon),
            Dress = static window => ModePictures.Thing(window, "Texture/Cup/Cup_Masters", 250),
            Time = static () => User.TourRemainTime,
            Things = static () => ParksOf(StadiumType.Tournament, static _ => true),
            Enter = static () => Show(LobbyPage.TournamentSelect),
        },
        new(PictureOf(FirstPark), SysMessageType.Stadium_Practice, SysMessageType.ModeInfo_Practice)
        {
            IsLock = static () => User.MegaRemainTime.IsOver,
            LockText = static () => TextOf(SysMessageType.Stadium_PopUpUnlockinfo),
            Note = static () => Global.Instance.PracticeBest is > 0 and var best
                ? TextOf(SysMessageType.Practice_Best, best)
                : "",
            NoteSign = "sign_star",
            Dress = static window => ModePictures.Thing(window, "Texture/CardThumnail/Thu_Bat_Sunny_L", 206),
            Time = static () => User.MegaRemainTime,
            Things = static () =>
                [.. Pitchers.Select(static name => new ModeThing.Look("Texture/Face/Face_" + name, IsLocked: false))],
            Enter = LocalMatch.Practise,
        },
    ];

    public Func<bool> IsLock { get; init; } = static () => false;

    /// <summary>What to do, or to wait for, while it is closed.</summary>
    public Func<string> LockText { get; init; } = static () => "";

    public Func<bool> HasReward { get; init; } = static () => false;
    public Func<IReadOnlyList<ModeThing.Look>> Things { get; init; } = static () => [];

    /// <summary>Puts the mode's own things before the park in its window.</summary>
    public Action<Engine.Widget> Dress { get; init; } = static _ => { };

    /// <summary>What is good to know before one plays, over the card while no clock runs there.</summary>
    public Func<string> Note { get; init; } = static () => "";

    public string NoteSign { get; init; } = "sign_clock";

    /// <summary>Until it closes; none for modes that are always open.</summary>
    public Func<RemainTime>? Time { get; init; }

    public required Action Enter { get; init; }

    static void Show(LobbyPage page) => LobbyController.Current?.ChangePage(page);

    static List<ModeThing.Look> ParksOf(StadiumType type, Func<BaseballStadium, bool> isOpen) =>
        [
            .. Tables.BaseballStadiumTable.GetStadiumType(type).Take(5).Select(
                park => new ModeThing.Look(park.Picture, !isOpen(park))),
        ];

    static ModeThing.Look FaceOf(int batterId) => new(
        "Texture/Face/Face_" + Tables.BatterBasicTable.Item(batterId)?.Style,
        User.BatterCards.Find(batterId) is not { Lock: false });
}
