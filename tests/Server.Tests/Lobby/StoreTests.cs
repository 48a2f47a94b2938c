using System.Text.Json;
using Server;

public sealed class StoreTests
{
    [Fact]
    public void ADamagedFileIsKeptAsideAndTheGameGoesOn()
    {
        var file = Path.Combine(Directory.CreateTempSubdirectory().FullName, "accounts.db");
        var noise = new byte[10_000];
        new Random(1).NextBytes(noise);
        File.WriteAllBytes(file, noise);
        using var store = new AccountStore(file);
        Assert.True(store.IsNewForDamaged);
        Assert.Equal(noise, File.ReadAllBytes(file + ".damaged"));
        store.Check();
    }

    /// <summary>An account that an earlier version saved lacks what came later.</summary>
    [Fact]
    public void WhatAnOldAccountLacksHasItsDefault()
    {
        const string old = """
            {"Suid":1,"Created":"2026-01-01T00:00:00+00:00","Customer":{},"Collection":{},"Parks":{},"Quests":{},"Modes":{},
            "Boxes":{"Held":[{"Seq":1,"BoxId":901,"Contents":{"Cards":{"Normal":3}}}]}}
            """;
        var account = JsonSerializer.Deserialize(old, AccountJson.Default.Account)!;
        var contents = account.Boxes.Held[0].Contents;
        Assert.Equal((3, 0), (contents.Cards[GradeType.Normal], contents.Bonus.Count));
        object?[] later =
        [
            account.Mails, account.Wallet, account.Boxes.WinBox, account.Customer.Orders, account.Collection.Cards,
            account.Parks.Trophies, account.Quests.Quests, account.Modes.Cups, account.Terms,
        ];
        Assert.DoesNotContain(null, later);
    }

    [Fact]
    public void TwoWhoChangeAnAccountAtOnceBothCount()
    {
        using var store = new AccountStore(":memory:");
        var suid = store.Create("pass", "here", New)!.Value;
        Parallel.For(0, 100, _ => store.Change(suid, account =>
        {
            account.Wallet.Earn(Reason.Duel, gold: 1);
            return account.Wallet.Pay(Reason.Entrance, gold: 1) && account.Profile.Duels++ >= 0;
        }));
        Assert.Equal(100, store.Find(suid)!.Profile.Duels);
        store.Check();
    }

    /// <summary>An answer may get lost, but nobody gets into an account by repeating the request that made it.</summary>
    [Fact]
    public void ARepeatedRequestFindsItsNewAccountUntilThatIsPlayedWith()
    {
        using var store = new AccountStore(":memory:");
        var suid = store.Create("lost", "here", New)!.Value;
        Assert.Equal(suid, store.Create("mine", "here", New));
        Assert.Equal((null, suid), (store.FindByPass("lost"), store.FindByPass("mine")));
        store.Change(suid, account => account.Profile.Duels++);
        Assert.Null(store.Create("thief", "here", New));
        Assert.Equal((suid, null), (store.FindByPass("mine"), store.FindByPass("thief")));
    }

    static Account New(long suid) => new() { Suid = suid, Created = default };
}
