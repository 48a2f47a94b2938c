using Engine;
using Swingvale;
using SwingvaleGame;

static class PlayerFigures
{
    /// <summary>The answer of a player who owns everything, from its bytes into the game's model.</summary>
    [Figure("userdata-fill", "ms")]
    static double FillUserData()
    {
        using var app = new App(new Surroundings { Assets = new FolderAssets(ContentFolder.Find()) });
        TableManager.Instance.LoadGameFiles();
        var answer = Wire.Write<ProtocolRes>(RichAccount(TableManager.Instance));
        return Timing.Microseconds(() => UserData.Instance.SetUserData((UserDataLoadRes)Wire.Read<ProtocolRes>(answer))) / 1000;
    }

    static UserDataLoadRes RichAccount(TableManager tables)
    {
        int[] gear = [.. tables.EquipmentBasicTable.Container.Keys];
        int[] skills = [.. tables.SkillBasicTable.Container.Keys];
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
                Batters =
                [
                    .. tables.BatterBasicTable.Container.Keys.Select(id => new BatterData
                    {
                        BesBasicId = id, Level = 5, Count = 50, Equipments = gear[^4..], Skills = skills[..4],
                    }),
                ],
                Balls = [.. tables.ConsumableBallBasicTable.Container.Keys.Select(id => new BallItemData { BasicId = id, Count = 99 })],
                RewardBoxes =
                [
                    .. tables.RewardBasicTable.Container.Keys.Take(4).Select((id, slot) => new RewardBoxData
                    {
                        RewardBoxSeq = slot + 1, SlotIndex = slot, RewardBasicId = id,
                    }),
                ],
                Stadiums = [.. tables.BaseballStadiumTable.Container.Select(stadium => new StadiumData { StadiumId = stadium.StadiumId })],
            },
            OpeningMissions = [.. tables.OpeningmissionTable.Container.Select(row => new OpeningMissionData { MissionId = row.OpmissionType })],
            QuestSlimInfos = [new() { QuestId = 1 }, new() { QuestId = 2 }, new() { QuestId = 3 }],
            AttendanceInfos = [.. Enumerable.Range(0, 28).Select(_ => new AttendanceInfo())],
        };

        static CardData Card(int id) => new() { BesBasicId = id, Level = 5, Count = 50 };
    }
}
