using Engine;
using Swingvale;
using SwingvaleGame;

static class PlayerDataBenchmarks
{
    /// <summary>Returns the time to load the data of a player who owns everything.</summary>
    [Benchmark("userdata-fill", "ms")]
    static double FillUserData()
    {
        using var app = new App(new AppOptions { Assets = new FolderAssetSource(ContentFolder.Find()) });
        Tables.LoadGameFiles();
        var response = MessageSerializer.Serialize<ProtocolRes>(RichAccount(Tables));
        return ActionTimer.Microseconds(
            () => User.SetUserData((UserDataLoadRes)MessageSerializer.Deserialize<ProtocolRes>(response))) / 1000;
    }

    static UserDataLoadRes RichAccount(TableManager tables)
    {
        int[] gear = [.. tables.EquipmentBasicTable.Container.Keys];
        int[] skills = [.. tables.SkillBasicTable.Container.Keys];
        var batters = tables.BatterBasicTable.Container.Keys;
        var balls = tables.ConsumableBallBasicTable.Container.Keys;
        var boxes = tables.RewardBasicTable.Container.Keys.Take(UserData.BoxSlotCount);
        var parks = tables.BaseballStadiumTable.Container;
        var missions = tables.OpeningmissionTable.Container;
        return new()
        {
            Player = new()
            {
                PlayerId = 1,
                Nickname = "Robin",
                Country = "KR",
                TotalFreeGold = 9_000_000,
                TotalFreeCash = 90_000,
                Equipments = [.. gear.Select(Card)],
                Skills = [.. skills.Select(Card)],
                Batters = [.. batters.Select(Batter)],
                Balls = [.. balls.Select(id => new BallItemData { BasicId = id, Count = 99 })],
                RewardBoxes = [.. boxes.Select(id => new RewardBoxData { RewardBoxSeq = id, RewardBasicId = id })],
                Stadiums = [.. parks.Select(park => new StadiumData { StadiumId = park.StadiumId, Trophy = 100 })],
            },
            OpeningMissions = [.. missions.Select(row => new OpeningMissionData { MissionId = row.OpmissionType })],
            QuestSlimInfos = [new() { QuestId = 1 }, new() { QuestId = 2 }, new() { QuestId = 3 }],
            AttendanceInfos = [.. Enumerable.Range(0, 28).Select(_ => new AttendanceInfo())],
        };

        static CardData Card(int id) => new() { BesBasicId = id, Level = 5, Count = 50 };

        BatterData Batter(int id) =>
            new() { BesBasicId = id, Level = 5, Count = 50, Equipments = gear[^4..], Skills = skills[..4] };
    }
}
