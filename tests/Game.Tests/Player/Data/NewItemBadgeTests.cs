using Engine;

/// <summary>Tests the badges for new items, and the files that store what was seen.</summary>
public sealed class NewItemBadgeTests : IDisposable
{
    const int Pippa = 31001;
    const int Tobi = 31002;

    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Cards_AreMarkedAsNewUntilViewed()
    {
        using var player = Player(suid: 1);
        Assert.Equal(2, player.Data.BatterCardNotice.GetNewItemCount());
        player.Data.BatterCardNotice.SaveData();
        Assert.Equal(0, player.Data.BatterCardNotice.GetNewItemCount());

        player.Data.BatterCards.Find(31003)!.Count = 1;
        Assert.Equal(1, player.Data.BatterCardNotice.GetNewItemCount());
        Assert.False(player.Data.BatterCardNotice.CheckNewItem(player.Data.BatterCards.Find(Pippa)!));

        using var other = Player(suid: 2);
        Assert.Equal(2, other.Data.BatterCardNotice.GetNewItemCount());
        using var again = Player(suid: 1);
        Assert.Equal(0, again.Data.BatterCardNotice.GetNewItemCount());
        player.Data.Suid = 2;
        Assert.Equal(3, player.Data.BatterCardNotice.GetNewItemCount());
    }

    /// <summary>Rare balls are hidden while the player has none. They must not count as new when they appear again.</summary>
    [Fact]
    public void RareBallOwnedBefore_IsNotMarkedAsNewAgain()
    {
        using var player = Player(suid: 1);
        var rare = player.Data.BallItems.First(static ball => ball.GetData()!.KeepType == BallAvailability.Rare);
        foreach (var count in new[] { 1, 0 })
        {
            rare.TotalCount = count;
            player.Data.BallItemNotice.SaveData();
        }
        rare.TotalCount = 1;
        Assert.False(player.Data.BallItemNotice.CheckNewItem(rare));
    }

    [Fact]
    public void FirstBallOfItsKind_IsMarkedAsNew()
    {
        using var player = Player(suid: 1);
        var ball = player.Data.BallItems.First(static ball => ball.GetData()!.KeepType == BallAvailability.Counted);
        player.Data.BallItemNotice.SaveData();
        Assert.Equal(0, player.Data.BallItemNotice.GetNewItemCount());
        ball.TotalCount = 1;
        Assert.Equal(1, player.Data.BallItemNotice.GetNewItemCount());
    }

    [Fact]
    public void ListOfViewedItems_IsRestoredAfterRestart()
    {
        using (var player = new TestPlayer(files: folder))
            SeenBy(player).ForEach(static kind => kind.Items.Save([kind.Number]));
        using var again = new TestPlayer(files: folder);
        var kinds = SeenBy(again);
        Assert.NotEmpty(kinds);
        var faults = kinds.Where(static kind => kind.Items.Ids?.SequenceEqual([kind.Number]) != true).ToList();
        Assert.True(faults.Count == 0, $"Not saved: {string.Join(", ", faults.Select(static kind => kind.Place))}");

        static List<(string Place, int Number, SeenItemStore Items)> SeenBy(TestPlayer player) =>
        [
            .. ObjectGraphWalker.From(player.Data).Where(static link => link.Target is SeenItemStore)
                .DistinctBy(static link => link.Target)
                .Select(static (link, number) => (link.Place, number, (SeenItemStore)link.Target)),
        ];
    }

    /// <summary>Different servers can use the same player IDs.</summary>
    [Fact]
    public void ListOfViewedItems_IsStoredSeparatelyForEachServer()
    {
        foreach (var seed in new[] { 1, 2 })
        {
            using var player = new OnlinePlayer(new() { FilesFolder = folder, Seed = seed });
            player.EnterLobby();
            player.SetBallCount(Shop.Balls[0].BasicId, 1);
            Assert.NotEqual(0, User.BallItemNotice.GetNewItemCount());
            User.BallItemNotice.SaveData();
        }
    }

    [Fact]
    public void DamagedFileOfViewedItems_IsLoggedAndDeleted()
    {
        using (var player = Player(suid: 1))
            player.Data.BatterCardNotice.SaveData();
        var file = Assert.Single(Directory.GetFiles(folder));
        var bytes = File.ReadAllBytes(file);
        Assert.DoesNotContain("int", System.Text.Encoding.UTF8.GetString(bytes));

        foreach (var damaged in new[] { bytes[..^3], [.. bytes[..^1], (byte)(bytes[^1] ^ 1)], [], new byte[64] })
        {
            File.WriteAllBytes(file, damaged);
            using var player = Player(suid: 1);
            Assert.Equal(2, player.Data.BatterCardNotice.GetNewItemCount());
            Assert.Contains(player.Warnings, warning => warning.Contains("damaged"));
            Assert.False(File.Exists(file));
        }
    }

    [Fact]
    public void PendingBallparkAnnouncements_AreKeptAfterRestart()
    {
        using (var player = Player(suid: 1))
            player.Data.StadiumNotice.AddOpenStadiums([10002]);
        using var again = Player(suid: 1);
        again.Data.StadiumNotice.AddOpenStadiums([10003]);
        Assert.Equal([10002, 10003], again.Data.StadiumNotice.GetOpenStadium().Order());
        again.Data.StadiumNotice.Reset();
        Assert.Empty(again.Data.StadiumNotice.GetOpenStadium());
    }

    /// <summary>The game was closed before it showed a newly won box. The next start must still show the box as new.</summary>
    [Fact]
    public void RewardBoxNotYetSeen_IsAnimatedAfterRestart()
    {
        var kind = GameFiles.Tables.RewardBasicTable.Container.Keys.First();
        using (var player = Start(5))
        {
            Assert.False(player.Data.RewardBoxes[0].GetAni);
            player.Data.BoxNotice.SaveData();
        }
        using var again = Start(5, 6);
        Assert.Equal([false, true], again.Data.RewardBoxes.Select(static box => box.GetAni));

        TestPlayer Start(params long[] boxes)
        {
            var player = new TestPlayer(files: folder);
            player.Load(new()
            {
                RewardBoxes = [.. boxes.Select(seq => new Swingvale.RewardBoxData { RewardBoxSeq = seq, RewardBasicId = kind })],
            });
            player.Data.ClearPendingGains();
            return player;
        }
    }

    TestPlayer Player(long suid)
    {
        var player = new TestPlayer(suid, folder);
        player.Load(new() { Batters = [new() { BesBasicId = Pippa, Level = 2 }, new() { BesBasicId = Tobi, Count = 1 }] });
        return player;
    }
}
