/*
 * Tests lookups in single tables, each filled with a few rows through TestTableFiles.Of instead of
 * the shipped files. Load supplies the local rows. For ballparks and leagues, ReLoad then lays
 * server data over them, and a later ReLoad with an empty list or null brings the local rows back,
 * so the order of calls matters in those tests.
 */
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

public class TableLookupTests
{
    [Fact]
    public void MissingText_IsShownAsPlaceholder()
    {
        var texts = new SysMessageTable();
        // Before any load there is no row to fall back on, so the id itself is shown.
        Assert.Equal("#7", texts.GetText(7));
        texts.Load(
            TestTableFiles.Of(
                row => row.SysMessages, new SysMessage { SysMessages = 1, Message = "?" },
                new() { SysMessages = 9, Message = "Gold" }));
        // Row 7 is still missing, but now the result is the message of row 1.
        Assert.Equal("?", texts.GetText(7));
        Assert.Equal("Gold", texts.GetText(SysMessageType.Common_Gold));
    }

    [Fact]
    public void SpecialBall_CombinesEffectsFromSeveralTableRows()
    {
        var balls = new ConsumableBallBasicTable();
        balls.Load(TestTableFiles.Of(row => row.ConsumableBallBasicId, new ConsumableBallBasic
        {
            ConsumableBallBasicId = 300002,
            ConsumableBallStatusId1 = 5,
            ConsumableBallStatusId2 = 0,
            ConsumableBallStatusId3 = 9,
        }));
        var statuses = new ConsumableBallStatusTable(balls);
        statuses.Load(TestTableFiles.Of(row => row.ConsumableBallStatusId,
            new ConsumableBallStatus { ConsumableBallStatusId = 5, StatusType = 3, ConsumableBallStatusValue = 12 },
            new() { ConsumableBallStatusId = 9, StatusType = 1, ConsumableBallStatusValue = 1.5f }));

        // Status 9 has type 1 and gives the speed 1.5, status 5 has type 3 and gives the liner
        // value 12. No status supplies an acceleration, and the 0 in the second slot adds nothing,
        // so that stays 0.
        Assert.Equal((1.5f, 0f, 12f), (statuses.GetSpeed(300002), statuses.GetAcceleration(300002), statuses.GetLiner(300002)));
        // A ball without a row gives 0 instead of an error.
        Assert.Equal(0, statuses.GetSpeed(300003));
    }

    [Fact]
    public void DuelFeesFromServer_ReplaceThoseInTheTableFile()
    {
        var parks = new BaseballStadiumTable();
        parks.Load(TestTableFiles.Of(
            new BaseballStadium { StadiumId = 1, StadiumType = (int)StadiumType.Pvp, EntranceFee = 50, Enable = true },
            new() { StadiumId = 8, StadiumType = (int)StadiumType.Tutorial },
            new() { StadiumId = 2, StadiumType = (int)StadiumType.Pvp, EntranceFee = 200, Enable = true },
            new() { StadiumId = 3, StadiumType = (int)StadiumType.Pvp, EntranceFee = 600 }));

        // Park 2 comes twice and the first entry wins, so its fee becomes 99 and not 1. Park 77
        // has no local row and must not disturb the load.
        parks.ReLoad(
            [
                new PvpStadium { StadiumId = 2, EntranceFee = 99 }, new() { StadiumId = 2, EntranceFee = 1 },
                new() { StadiumId = 77 },
            ]);
        Assert.Equal(99, parks.Get(2)!.EntranceFee);
        // Both lookups must hand out the same object, or one of them could show an outdated fee.
        Assert.Same(parks.Get(2), parks.GetStadiumType(StadiumType.Pvp, 1));

        // An empty list drops the server's fees, so park 2 costs 200 again as in its file.
        parks.ReLoad([]);
        Assert.Equal(200, parks.Get(2)!.EntranceFee);
        // Park 3 costs more but is not enabled, so park 2 is the answer.
        Assert.Equal(2, parks.GetUnLimitedPvpStadiumId());
        // Park 8 exists but is a tutorial park, so it has no index among the duel parks.
        Assert.Equal(-1, parks.GetStadiumIndex(StadiumType.Pvp, 8));
    }

    [Fact]
    public void BallparkOfUnknownType_IsRejected()
    {
        var parks = new BaseballStadiumTable();
        var error = Assert.Throws<TableException>(
            () => parks.Load(TestTableFiles.Of(new BaseballStadium { StadiumId = 4, StadiumType = 9 })));
        // The message has to name the row, so that the bad entry can be found in the table.
        Assert.Contains("ballpark 4", error.Message);
    }

    [Fact]
    public void LeagueSettingsFromServer_KeepNamesFromLocalTable()
    {
        var leagues = new LeagueGradeTable();
        leagues.Load(TestTableFiles.Of(row => row.LeagueGradeId,
            new SwingvaleTable.LeagueGrade { LeagueGradeId = 1, LeagueGradeType = 1, LeagueNameId = 8001, BonusCard = 0.1f },
            new() { LeagueGradeId = 2, LeagueGradeType = 2, LeagueNameId = 8002 }));

        // League 5 has no local row and is dropped. League 2 keeps its local name 8002, takes the
        // bonus 0.3 from the server and becomes enabled. League 1 disappears because the server's
        // list leaves it out.
        leagues.ReLoad(
            [
                new LeagueGradeInfo { LeagueGradeId = 5 },
                new() { LeagueGradeId = 2, LeagueGradeType = Swingvale.LeagueGrade.Single1, BonusCard = 0.3f },
            ]);
        var league = Assert.Single(leagues.Container.Values);
        Assert.Equal((8002, 0.3f, true), (league.LeagueNameId, league.BonusCard, league.Enable));
        Assert.Null(leagues.Get(Swingvale.LeagueGrade.Rookie));

        // Null restores both local rows.
        leagues.ReLoad(null);
        Assert.Equal(2, leagues.Count);
    }

    [Fact]
    public void GetSkillHighLv_ReturnsLastRowWithSameSkillAndLevel()
    {
        var skills = new SkillTable();
        skills.Load(TestTableFiles.Of(row => row.SkillId,
            new Skill { SkillId = 1, SkillBasicId = 7, SkillLv = 1 }, new() { SkillId = 2, SkillBasicId = 7, SkillLv = 1 }));
        // Both rows have skill 7 at level 1: Get returns the first, GetSkillHighLv the last.
        Assert.Equal((1, 2), (skills.Get(7, 1)!.SkillId, skills.GetSkillHighLv(7, 1)!.SkillId));
        Assert.Null(skills.GetSkillHighLv(7, 2));
    }
}
