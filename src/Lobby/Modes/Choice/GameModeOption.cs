using SwingvaleTable;
using static PicturePathExtensions;

/// <summary>The texts, pictures and actions of a game mode on the page where the player chooses a mode.</summary>
public sealed record GameModeOption(string Picture, SysMessageType Name, SysMessageType Info)
{
    /// <summary>The pitchers shown on the practice card.</summary>
    static readonly string[] Pitchers = ["Hopper", "Willow", "Gus"];

    /// <summary>All game modes from left to right. The last choice is stored as an index, so the order must not change.</summary>
    public static IReadOnlyList<GameModeOption> All { get; } =
    [
        new("Texture/Screen/Sun", SysMessageType.Mode_ChallengeMode, SysMessageType.ModeInfo_Challenge)
        {
            AddPictures = GameModePictures.Challenge,
            IsLock = static () => !User.IsOpenChallengeMode(),
            LockText = static () => TextOf(SysMessageType.Challenge_WinCountInfo, User.DuelsToChallenge),
            HasReward = static () => User.IsChallengeReward,
            Icons = static () => [.. User.DailyChallenge.BatterIds.Select(FaceOf)],
            Note = static () => User.DailyChallenge is { HasLoaded: true } day
                ? day.RankHours(SysMessageType.Challenge_InitializeRanking)
                : "",
            Enter = ChallengeLauncher.Begin,
        },
        new(GetPicture(FirstPark), SysMessageType.Mode_Duel, SysMessageType.ModeInfo_Duel)
        {
            AddPictures = GameModePictures.Duel,
            HasReward = static () => User.IsMaxTrophyReward,
            Icons = static () => ParksOf(StadiumType.Pvp, ParkSelection.IsOpen),
            Enter = static () => Show(LobbyPage.StadiumSelect),
        },
        new(GetPicture(FirstPark), SysMessageType.Mode_BattleRoyale, SysMessageType.ModeInfo_BattleRoyale)
        {
            AddPictures = GameModePictures.Royale,
            HasReward = static () => User.IsBattleRoyaleReward,
            Icons = static () => ParksOf(StadiumType.BattleRoyale, ParkSelection.IsOpen),
            Enter = static () => Show(LobbyPage.BattleRoyaleSelect),
        },
        new(GetPicture("Snowcap"), SysMessageType.Tournament_Title, SysMessageType.ModeInfo_Tournament)
        {
            IsLock = static () => User.TourRemainTime.IsOver,
            LockText = static () => TextOf(SysMessageType.Tournament_ComingSoon),
            AddPictures = static window => GameModePictures.SinglePicture(window, "Texture/Cup/Cup_Masters", 250),
            Time = static () => User.TourRemainTime,
            Icons = static () => ParksOf(StadiumType.Tournament, static _ => true),
            Enter = static () => Show(LobbyPage.TournamentSelect),
        },
        new(GetPicture(FirstPark), SysMessageType.Stadium_Practice, SysMessageType.ModeInfo_Practice)
        {
            IsLock = static () => User.MegaRemainTime.IsOver,
            LockText = static () => TextOf(SysMessageType.Stadium_PopUpUnlockinfo),
            Note = static () => Global.Instance.PracticeBest is > 0 and var best
                ? TextOf(SysMessageType.Practice_Best, best)
                : "",
            NoteIcon = "sign_star",
            AddPictures = static window => GameModePictures.SinglePicture(window, "Texture/CardThumnail/Thu_Bat_Sunny_L", 206),
            Time = static () => User.MegaRemainTime,
            Icons = static () =>
                [.. Pitchers.Select(static name => new GameModeIcon.ModeIconData("Texture/Face/Face_" + name, IsLocked: false))],
            Enter = LocalMatchLauncher.Practise,
        },
    ];

    public Func<bool> IsLock { get; init; } = static () => false;

    public Func<string> LockText { get; init; } = static () => "";

    public Func<bool> HasReward { get; init; } = static () => false;
    public Func<IReadOnlyList<GameModeIcon.ModeIconData>> Icons { get; init; } = static () => [];

    /// <summary>Adds pictures to the mode's card, in front of the background picture.</summary>
    public Action<Engine.Widget> AddPictures { get; init; } = static _ => { };

    /// <summary>Returns a note to show on the card, or an empty string.</summary>
    public Func<string> Note { get; init; } = static () => "";

    public string NoteIcon { get; init; } = "sign_clock";

    /// <summary>Returns the time until the mode closes. <c>null</c> for modes without a closing time.</summary>
    public Func<RemainTime>? Time { get; init; }

    public required Action Enter { get; init; }

    static void Show(LobbyPage page) => LobbyController.Current?.ChangePage(page);

    static List<GameModeIcon.ModeIconData> ParksOf(StadiumType type, Func<BaseballStadium, bool> isOpen) =>
        [
            .. Tables.BaseballStadiumTable.GetStadiumType(type).Take(5).Select(
                park => new GameModeIcon.ModeIconData(park.Picture, !isOpen(park))),
        ];

    static GameModeIcon.ModeIconData FaceOf(int batterId) => new(
        "Texture/Face/Face_" + Tables.BatterBasicTable.Item(batterId)?.Style,
        User.BatterCards.Find(batterId) is not { Lock: false });
}
