using Server;
using Swingvale;
using SwingvaleGame;

public sealed class CardEquipmentTests : IDisposable
{
    readonly LobbyFixture fixture = new();

    public void Dispose() => fixture.Dispose();

    [Fact]
    public async Task NewPlayer_OwnsAndWearsTheStarterEquipment()
    {
        using var player = await fixture.Enter();
        var start = (await player.Load()).Player!;
        var worn = start.Batters!.Single().Equipments!;
        var starters = GameFiles.Tables.DefaultEquipmentTable.Container.OrderBy(gear => gear.EquipType)
            .Select(gear => gear.EquipId);
        Assert.Equal(starters, worn);
        var shown = (await player.Ask<ProfileInfoGetRes>(new ProfileInfoGetReq { Suid = player.Suid })).ProfileInfo!;
        Assert.Equal(worn, shown.Batter!.Equipments!.Select(card => card!.BesBasicId));

        await player.Ask<CardEquipRes>(new CardEquipReq
        {
            CardType = CardType.Equipment,
            BesBasicId = worn[3],
            BatterBasicId = start.CurrentBatter,
            Position = (int)EquipType.Hat,
        });
    }

    [Fact]
    public async Task MovingASkillCard_EmptiesItsPreviousSlot()
    {
        using var player = await fixture.Enter();
        var batter = (await player.Load()).Player!.CurrentBatter;
        int[] skills = [.. GameFiles.Tables.SkillBasicTable.Container.Keys.Take(2)];
        fixture.Servers.Store.Change(player.Suid, account => account.Collection.Cards.AddRange(
            skills.Select(static id => new OwnedCard { Type = CardType.Skill, Id = id, Level = 2 })));
        foreach (var (skill, place) in new[] { (skills[0], 0), (skills[1], 1), (skills[0], 3) })
        {
            await player.Ask<CardEquipRes>(new CardEquipReq
            {
                CardType = CardType.Skill,
                BesBasicId = skill,
                BatterBasicId = batter,
                Position = place,
            });
        }
        Assert.Equal([0, skills[1], 0, skills[0]], (await player.Load()).Player!.Batters!.Single().Skills!);
    }

    /// <summary>Accounts of the first version could wear starter equipment that they didn't own.</summary>
    [Fact]
    public void OldAccountWithoutStarterEquipment_ReceivesIt()
    {
        var (cap, band) = (StarterOf(EquipType.Hat), StarterOf(EquipType.Accessory));
        var collection = new CardCollection();
        collection.Cards.Add(new() { Type = CardType.Equipment, Id = cap, Level = 3, Count = 5 });
        collection.Outfits[1] = new() { Equipments = [0, 77, 0, 0] };
        StarterEquipment.Give(GameFiles.Tables, collection);

        Assert.Equal(4, collection.Cards.Count);
        Assert.Equal((3, 5), (collection.Find(CardType.Equipment, cap)!.Level, collection.Find(CardType.Equipment, cap)!.Count));
        Assert.Equal([StarterOf(EquipType.Bat), 77, StarterOf(EquipType.Goggles), cap], collection.GetOutfit(1).Equipments);
        Assert.Equal(band, collection.GetOutfit(2).Gear(EquipType.Accessory));
    }

    static int StarterOf(EquipType place) => GameFiles.Tables.DefaultEquipmentTable.Get(place)!.EquipId;
}
