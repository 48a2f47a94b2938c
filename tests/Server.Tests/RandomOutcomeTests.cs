using Server;
using Swingvale;
using SwingvaleTable;

/// <summary>Tests that random draws can return every possible result and no others.</summary>
public sealed class RandomOutcomeTests
{
    const int Draws = 1000, Cells = 9;

    static readonly TableManager tables = GameFiles.Tables;

    readonly Random random = new(1);

    [Fact]
    public void EachPitcher_ThrowsEachPitchTypeToEachPartOfTheStrikeZone() => Assert.All(
        tables.PitcherBasicTable.Container.Values, pitcher => AssertDrawn(
            from ball in Enumerable.Range(1, pitcher.GetBallIds().Count)
            from cell in Enumerable.Range(1, Cells)
            select (Ball: ball, Cell: cell),
            () => pitcher.DrawPitches(random).Select(static pitch => (pitch.BallType, pitch.StrikeZoneId))));

    [Fact]
    public void EachBallpark_UsesAllOfItsPitchers() => Assert.All(
        tables.BaseballStadiumTable.Container, park => AssertDrawn(
            new[] { park.PitcherId1, park.PitcherId2, park.PitcherId3, park.PitcherId4, park.PitcherId5 }
                .Where(static id => id > 0).Distinct(),
            () => [park.DrawPitcher(tables, random.NextSingle()).Pitcher.PitcherBasicId]));

    [Fact]
    public void RandomLoadingTips_IncludeEveryTip() => AssertDrawn(
        Enum.GetValues<SysMessageType>().Where(static text => $"{text}".StartsWith("Loading_0")), () =>
            [LoadingTips.Pick(random)]);

    /// <summary>Tests the draws for a player who has unlocked everything.</summary>
    [Fact]
    public async Task AllCardsAndQuests_CanBeDrawnAtRandom()
    {
        OwnedCard[] cards =
        [
            .. from batter in tables.BatterBasicTable.Container.Values
               where batter.Enable
               select new OwnedCard { Type = CardType.Batter, Id = batter.BatterBasicId, Level = 1, Count = 1 },
            .. from gear in tables.EquipmentBasicTable.Container.Values
               where gear.Enable
               select new OwnedCard { Type = CardType.Equipment, Id = gear.EquipBasicId, Level = 1, Count = 1 },
            .. from skill in tables.SkillBasicTable.Container.Values
               where skill.Enable
               select new OwnedCard { Type = CardType.Skill, Id = skill.SkillBasicId, Level = 1, Count = 1 },
        ];
        var quests = tables.QuestTable.Container.Values.Where(static quest => quest.Enable);
        using var fixture = new LobbyFixture();
        using var player = await fixture.Enter();
        fixture.Servers.Store.Change(player.Suid, account =>
        {
            var context = new RequestContext(fixture.Servers.Services, account);
            account.Profile.Duels = 100;
            account.Parks.Trophies =
                tables.BaseballStadiumTable.Container.ToDictionary(static park => park.StadiumId, static _ => 9000);
            account.Collection.Cards = [.. cards];
            foreach (var mode in new[] { StadiumType.Pvp, StadiumType.BattleRoyale, StadiumType.ChallengeMode })
                account.Quests.PlayedOn[mode] = context.Today;

            AssertDrawn(
                cards.Select(static card => card.Id),
                () => from grade in Enumerable.Range((int)GradeType.Normal, (int)GradeType.Legend)
                      from card in RandomCardDraw.Draw(context, (GradeType)grade, 1, context.DuelParks[^1].StadiumId)
                      select card.BesBasicId);
            var place = new QuestSlot { Index = 1 };
            AssertDrawn(quests.Select(static quest => quest.QuestId), () =>
            {
                QuestService.Fill(context, place);
                return [place.QuestId];
            });
            return false;
        });
    }

    [Fact]
    public async Task Shop_OffersOnlyCardsStillNeededForUpgrades()
    {
        using var fixture = new LobbyFixture();
        using var player = await fixture.Enter();
        fixture.Servers.Store.Change(player.Suid, account =>
        {
            var context = new RequestContext(fixture.Servers.Services, account);
            var parks = tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp);
            account.Parks.Trophies = parks.ToDictionary(static park => park.StadiumId, static _ => 0);
            account.Collection.Cards =
            [
                .. from grade in Enumerable.Range((int)GradeType.Normal, (int)GradeType.Legend)
                   from card in RandomCardDraw.GetPossibleCards(tables, (GradeType)grade, parks[^1].StadiumId)
                   select new OwnedCard
                   {
                       Type = card.Type, Id = card.Id, Level = CardLevelCalculator.GetMaxLevel(tables, (GradeType)grade),
                   },
            ];
            Assert.Empty(CardOffers.Draw(context));
            foreach (var last in account.Collection.Cards)
            {
                last.Level--;
                last.Count = CardLevelCalculator.GetCardsToMaxLevel(tables, last.Type, last.Id, last.Level) - 1;
                var offer = CardOffers.Draw(context).Single();
                Assert.Equal((last.Id, 1, 1), (offer.CardId, offer.Count, offer.Limit));
                last.Level++;
                last.Count = 0;
            }
            return false;
        });
    }

    static void AssertDrawn<T>(IEnumerable<T> all, Func<IEnumerable<T>> draw) =>
        Assert.Equal(all.Order(), Enumerable.Range(0, Draws).SelectMany(_ => draw()).Distinct().Order());
}
