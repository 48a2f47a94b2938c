using System.Collections.Concurrent;
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>A shared fixture that plays matches in several game modes and ballparks, and receives boxes and cards.</summary>
public sealed class PlayedMatchesFixture
{
    const int Threads = 4;

    /// <summary>The IDs of the skills that quests require, in groups that one batter can equip at the same time.</summary>
    static readonly int[][] skills =
        [.. Enum.GetValues<QuestType>().Select(static quest => quest.Skill).Where(static skill => skill > 0).Distinct().Chunk(4)];

    readonly ConcurrentBag<string> faults = [];
    readonly ConcurrentBag<MatchStatistics> all = [];

    public PlayedMatchesFixture()
    {
        var matches = GameModeRules.SavedModes.SelectMany(static mode => ParksOf(mode).Select(
            (park, place) => (Action<PlayedMatchesFixture>)(played => played.Play(mode, park, place))));
        Parallel.ForEach(
            matches.Append(static played => played.OpenBoxes()), new ParallelOptions { MaxDegreeOfParallelism = Threads },
            play => play(this));
    }

    public IReadOnlyCollection<MatchStatistics> All => all;

    public IEnumerable<string> Faults => faults.Order();

    /// <summary>Returns the ballparks to test in a game mode. One cup is enough because all cups have the same rules.</summary>
    static IEnumerable<BaseballStadium> ParksOf(GameMode mode) =>
        mode == GameMode.Tournament ? MatchStarter.ParksOf(mode).Take(1) : MatchStarter.ParksOf(mode);

    void Play(GameMode mode, BaseballStadium park, int place)
    {
        using var player = new OnlinePlayer(new() { Seed = 1 + place });
        player.EnterLobby();
        player.Play(static () => NewPlayerSetup.IsLobbyReady);
        player.OpenParks();
        player.Equip(GradeType.Normal + (place % (int)GradeType.Allstar), skills[place % skills.Length]);
        player.Enter(mode, park);
        var account = new AchievementAndQuestTestAccount(player);
        var first = ScriptedAchievementMatch.Play(player, mode);
        Add(account, first);
        if (AchievementAndQuestChecker.CompareBests(User.ProfileData, first) is { } fault)
            faults.Add(fault);
        if (mode == GameMode.PVP && place == 0)
            Add(account, ScriptedAchievementMatch.PlayAgain(player));
    }

    /// <summary>Wins duels with box rewards, opens the boxes for collected stars, and receives cards by mail.</summary>
    void OpenBoxes()
    {
        using var player = new OnlinePlayer();
        player.EnterLobby();
        player.Play(static () => NewPlayerSetup.IsLobbyReady);
        var account = new AchievementAndQuestTestAccount(player);
        var park = MatchStarter.ParksOf(GameMode.PVP)[0];
        var boxes = new HashSet<RewardBoxType>();
        for (var duel = 1; boxes.Count < 2; duel++)
        {
            var result = player.WinDuel();
            var match = new MatchStatistics
            {
                Mode = GameMode.PVP,
                Park = park,
                IsWon = true,
                WonInARow = duel,
                Stars = result.WinBoxStarCount,
                Trophies = result.EarnedTrophy,
                Box = AchievementAndQuestTestAccount.GetBoxType(result.RewardBox!.RewardBasicId),
            };
            player.RecordEquipment(match);
            boxes.Add(match.Box.Value);
            Add(account, match);
        }

        account.FillStarBoxes();
        Open(RewardBoxType.Star_Box, player.Ask<WinBoxOpenRes>(new WinBoxOpenReq()).Items!);
        Open(RewardBoxType.BattleStar_Box, player.Ask<BattleRoyaleStarBoxOpenRes>(
            new BattleRoyaleStarBoxOpenReq { StadiumId = MatchStarter.ParksOf(GameMode.BattleRoyale)[0].StadiumId }).Items!);
        for (var grade = GradeType.Normal; grade <= GradeType.Allstar; grade++)
        {
            var batter = GameFiles.Tables.BatterBasicTable.Container.Values.First(row => row!.GradeType == (int)grade)!;
            player.SendMail((ItemKind.Batter, batter.BatterBasicId, 2));
            var letter = player.Ask<MailBoxListGetRes>(new MailBoxListGetReq()).Mails![^1];
            Open(null, player.Ask<MailBoxRewardAcceptRes>(new MailBoxRewardAcceptReq { Seq = letter.Seq }).Items!);
        }

        void Open(RewardBoxType? box, List<ItemData> items) => Add(account, new()
        {
            Mode = GameMode.None,
            Park = park,
            OpenedBox = box,
            Cards = items.Where(static item => item.ItemType is ItemKind.Batter or ItemKind.Equipment or ItemKind.Skill)
                .GroupBy(static item => CardInfo.Of(GameFiles.Tables, (CardType)item.ItemType, item.BesBasicId).Grade)
                .ToDictionary(static grade => grade.Key, static grade => grade.Sum(static item => item.Count)),
        });
    }

    void Add(AchievementAndQuestTestAccount account, MatchStatistics match)
    {
        all.Add(match);
        foreach (var fault in AchievementAndQuestChecker.Compare(account, match))
            faults.Add(fault);
        account.Clear();
    }
}
