using System.Text.Json;
using Microsoft.Data.Sqlite;
using Server;

public sealed class AccountStoreTests
{
    /// <summary>Selects an account's data as the place to damage. Values below 1 select a position in the file.</summary>
    const double InAccount = 1;

    /// <summary>Selects the definition of a database table as the place to damage.</summary>
    const double InSchema = 2;

    static readonly DateTimeOffset monday = new(2026, 6, 1, 12, 0, 0, TimeSpan.Zero);

    [Theory]
    [InlineData(0)]
    [InlineData(0.3)]
    [InlineData(0.6)]
    [InlineData(InAccount)]
    [InlineData(InSchema)]
    public void DamagedAccountFile_IsReplacedByNewestIntactBackup(double place)
    {
        var file = LobbyFixture.NewFile();
        long suid;
        using (var store = new AccountStore(file))
        {
            suid = store.Create("pass", "here", New)!.Value;
            Play(store, "Monday");
            store.BackUp(monday);
            Play(store, "Tuesday");
            store.BackUp(monday.AddDays(1));
            Play(store, "Wednesday");
            store.BackUp(monday.AddDays(1.5));
        }
        Damage(file, place);
        Damage(file + ".copy-2", place);
        var damaged = File.ReadAllBytes(file);

        using var restored = new AccountStore(file);
        Assert.Equal(monday, restored.LastRepair!.From);
        Assert.Equal((suid, "Monday"), (restored.FindByPass("pass"), restored.Find(suid)!.Profile.Nickname));
        restored.Check();
        var damagedFile = Assert.Single(Directory.GetFiles(Path.GetDirectoryName(file)!, "*.damaged-????????"));
        Assert.Equal(damaged, File.ReadAllBytes(damagedFile));

        void Play(AccountStore store, string day) => store.Change(suid, account =>
        {
            account.Wallet.Earn(WalletChangeReason.Duel, gold: 5);
            return account.Profile.Nickname = day;
        });
    }

    /// <summary>Only adding a player may write the setting to the file. Opening the file must work on a full disk.</summary>
    [Fact]
    public void MinimumIdForNewPlayers_AppliesToFileWithLowerIds()
    {
        var file = LobbyFixture.NewFile();
        using (var store = new AccountStore(file))
            Assert.Equal(100_001, store.Create("old", "old", New));
        var before = File.ReadAllBytes(file);
        using (new AccountStore(file) { FirstSuid = 5_000_000 })
        {
        }
        Assert.Equal(before, File.ReadAllBytes(file));
        using (var store = new AccountStore(file) { FirstSuid = 5_000_000 })
            Assert.Equal(5_000_001, store.Create("new", "new", New));
        using var next = new AccountStore(file) { FirstSuid = 7_000_000 };
        Assert.Equal((5_000_002, 100_001), (next.Create("next", "next", New), next.FindByPass("old")));
    }

    /// <summary>A power cut while the file is written can cut off its end at any point.</summary>
    [Fact]
    public void TruncatedAccountFile_IsRestoredFromBackup()
    {
        var file = LobbyFixture.NewFile();
        using (var store = new AccountStore(file))
        {
            var suid = store.Create("pass", "here", New)!.Value;
            store.Change(suid, static account => account.Profile.Nickname = new string('x', 20_000));
            store.BackUp(monday);
        }
        var whole = File.ReadAllBytes(file);
        for (var lost = 500; lost < 24_000; lost += 1500)
        {
            File.WriteAllBytes(file, whole[..^lost]);
            using var restored = new AccountStore(file);
            Assert.NotNull(restored.FindByPass("pass"));
        }
    }

    /// <summary>The message must show the date of the Gregorian calendar, even if the computer uses another calendar.</summary>
    [Fact]
    public void MessageAboutRestoredBackup_ShowsTheBackupsDate()
    {
        var file = LobbyFixture.NewFile();
        using (var store = new AccountStore(file))
        {
            store.Create("pass", "here", New);
            store.BackUp(new DateTime(2026, 6, 1, 12, 0, 0, DateTimeKind.Local));
        }
        Damage(file, 0);
        using var servers = new LocalServers(
            new() { ContentFolder = GameFiles.Folder, Settings = GameFiles.Settings, AccountsFile = file });
        Assert.Contains("2026-06-01", servers.Announcement!.Message.GetText("English"), StringComparison.Ordinal);
    }

    /// <summary>On some systems, an earlier version wrote the checksum with a Unicode minus sign.</summary>
    [Fact]
    public void AccountFromOldVersion_LoadsDespiteUnicodeMinusInChecksum()
    {
        var file = LobbyFixture.NewFile();
        using (var store = new AccountStore(file))
            store.Create("pass", "here", New);
        using (var database = new AccountDatabase(file))
            database.Run("UPDATE account SET seal = $1", "\u22121");
        using var next = new AccountStore(file);
        Assert.Null(next.LastRepair);
        Assert.NotNull(next.Find(next.FindByPass("pass")!.Value));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void DamagedAccount_IsRestoredWithoutChangingOtherAccounts(bool isOld)
    {
        var file = LobbyFixture.NewFile();
        long[] suids;
        using (var store = new AccountStore(file))
        {
            suids = [.. new[] { "Ann", "Bea", "Cid" }.Select(name => store.Create(name, name, New)!.Value)];
            Play(store, "Monday");
            store.BackUp(monday);
            Play(store, "Tuesday");
        }
        using (var database = new AccountDatabase(file))
        {
            if (isOld)
                database.Run("UPDATE account SET seal = -1");
            database.Run("UPDATE account SET state = $1 WHERE suid = $2", "{\"Quests"u8.ToArray(), suids[1]);
        }

        using var restored = new AccountStore(file);
        Assert.Equal(monday, restored.LastRepair!.From);
        Assert.Equal(["Tuesday0", "Monday1", "Tuesday2"], suids.Select(suid => restored.Find(suid)!.Profile.Nickname));
        Assert.Equal([10, 5, 10], suids.Select(suid => restored.Find(suid)!.Wallet.FreeGold));
        restored.Check();

        void Play(AccountStore store, string day)
        {
            for (var i = 0; i < suids.Length; i++)
            {
                store.Change(suids[i], account =>
                {
                    account.Wallet.Earn(WalletChangeReason.Duel, gold: 5);
                    return account.Profile.Nickname = day + i;
                });
            }
        }
    }

    [Fact]
    public void RestoredAccount_LosesItsNameIfAnotherPlayerHasTakenIt()
    {
        var file = LobbyFixture.NewFile();
        long ann;
        using (var store = new AccountStore(file))
        {
            ann = store.Create("Ann", "Ann", New)!.Value;
            store.Change(ann, account =>
            {
                account.Wallet.AddBought(WalletChangeReason.RealMoney, gold: 2, cash: 3);
                account.Wallet.Earn(WalletChangeReason.Duel, gold: 5, cash: 7);
                return account.Profile.Nickname = "Ace";
            });
            store.BackUp(monday);
            store.Change(ann, account => account.Profile.Nickname = "Ann");
            store.Change(store.Create("Bea", "Bea", New)!.Value, account => account.Profile.Nickname = "Ace");
        }
        using (var database = new AccountDatabase(file))
            database.Run("UPDATE account SET state = x'00' WHERE suid = $1", ann);

        using var restored = new AccountStore(file);
        Assert.Equal(("", 5), (restored.Find(ann)!.Profile.Nickname, restored.Find(ann)!.Wallet.FreeGold));
        restored.Check();
    }

    [Fact]
    public void MoneyWithoutARecordedTransaction_IsDetected()
    {
        foreach (var part in typeof(Wallet).GetProperties().Where(static part => part.CanWrite))
        {
            using var store = new AccountStore(":memory:");
            store.Change(store.Create("pass", "here", New)!.Value, account => part.SetValue(account.Wallet, 1L));
            Assert.Throws<InvalidDataException>(store.Check);
        }
    }

    [Fact]
    public void UnrecoverableAccount_IsReportedEvenIfOthersAreRestored()
    {
        var file = LobbyFixture.NewFile();
        using (var store = new AccountStore(file))
        {
            foreach (var name in new[] { "Ann", "Bea" })
                store.Create(name, name, New);
            store.BackUp(monday);
        }
        using (var database = new AccountDatabase(file))
            database.Run("UPDATE account SET state = x'00'");
        using (var copy = new AccountDatabase(file + ".copy-1"))
            copy.Run("UPDATE account SET state = x'00' WHERE origin = 'Ann'");

        using var restored = new AccountStore(file);
        Assert.Equal((null, true), (restored.FindByPass("Ann"), restored.FindByPass("Bea") is not null));
        Assert.Null(restored.LastRepair!.From);
    }

    [Fact]
    public void SeveralBackupsOnOneDay_ReplaceEachOther()
    {
        var file = LobbyFixture.NewFile();
        using var store = new AccountStore(file);
        store.BackUp(monday);
        Assert.Empty(Copies());
        store.Create("pass", "here", New);
        for (var day = 0; day < 4; day++)
        {
            for (var evening = 0; evening < 5; evening++)
                store.BackUp(monday.AddDays(day).AddHours(evening), isLast: true);
        }
        Assert.InRange(Copies().Length, 4, 5);
        Assert.Equal(monday.AddDays(3).AddHours(4), Copies().Max(File.GetLastWriteTimeUtc));

        string[] Copies() => Directory.GetFiles(Path.GetDirectoryName(file)!, "*.copy-*");
    }

    /// <summary>Only the latest responses are stored in full, in case a game repeats its request.</summary>
    [Fact]
    public void OldServerResponses_AreEmptiedToKeepAccountFileSmall()
    {
        const int requests = 3000, length = 3000;
        var file = LobbyFixture.NewFile();
        using (var store = new AccountStore(file))
        {
            var account = store.Find(store.Create("pass", "here", New)!.Value)!;
            for (var request = 1; request <= requests; request++)
            {
                account.Profile.Duels++;
                Assert.True(store.TrySave(account, request, new byte[length]));
                account = store.Find(account.Suid)!;
            }
            Assert.Equal(
                (0, length), (store.FindAnswer(account.Suid, 1)!.Length, store.FindAnswer(account.Suid, requests)!.Length));
        }
        Assert.InRange(new FileInfo(file).Length, length, 1 << 20);
    }

    [Fact]
    public void AccountFileOfNewerGameVersion_IsNotModified()
    {
        var file = LobbyFixture.NewFile();
        using (var database = new AccountDatabase(file))
            database.Run("PRAGMA user_version = 99");
        var before = File.ReadAllBytes(file);
        Assert.Throws<NewerSaveDataException>(() => new AccountStore(file));
        Assert.Equal(before, File.ReadAllBytes(file));
    }

    /// <summary>
    /// An earlier version of the game would delete properties that it doesn't know, so it refuses files with a higher format
    /// number. After adding a property, raise <see cref="AccountDatabase.Format"/> and update both numbers in this test.
    /// </summary>
    [Fact]
    public void AddingAnAccountProperty_RequiresANewFormatVersion()
    {
        var counted = new HashSet<Type>();
        Assert.Equal((5, 219), (AccountDatabase.Format, Count(typeof(Account))));

        int Count(Type type) =>
            type.IsGenericType ? type.GetGenericArguments().Sum(Count)
            : type.IsEnum || type.Namespace == nameof(System) || !counted.Add(type) ? 0
            : type.GetProperties().Where(static property => property.CanWrite).Sum(property => 1 + Count(property.PropertyType));
    }

    /// <summary>Don't change these tables when you add a column. They show what players' existing files look like.</summary>
    [Fact]
    public void AccountFileOfEarlierGameVersion_CanBeOpenedAndRestored()
    {
        const string tables = """
            CREATE TABLE account (
                suid INTEGER PRIMARY KEY AUTOINCREMENT, pass BLOB NOT NULL UNIQUE, origin TEXT NOT NULL UNIQUE,
                nickname TEXT NOT NULL DEFAULT '' COLLATE NOCASE, version INTEGER NOT NULL, state BLOB NOT NULL,
                seal INTEGER NOT NULL DEFAULT -1);
            CREATE TABLE pass (pass BLOB PRIMARY KEY, suid INTEGER NOT NULL) WITHOUT ROWID;
            CREATE TABLE sign_in (
                kind INTEGER NOT NULL, outside TEXT NOT NULL, suid INTEGER NOT NULL, PRIMARY KEY (kind, outside));
            CREATE TABLE standing (
                ranking INTEGER NOT NULL, begin INTEGER NOT NULL, suid INTEGER NOT NULL, points INTEGER NOT NULL,
                country TEXT NOT NULL, PRIMARY KEY (ranking, begin, suid)) WITHOUT ROWID;
            CREATE TABLE clock (id INTEGER PRIMARY KEY CHECK (id = 1), own INTEGER NOT NULL, computer INTEGER NOT NULL);
            CREATE TABLE ledger (
                id INTEGER PRIMARY KEY, suid INTEGER NOT NULL, reason TEXT NOT NULL,
                gold INTEGER NOT NULL, free_gold INTEGER NOT NULL, cash INTEGER NOT NULL, free_cash INTEGER NOT NULL);
            CREATE TABLE answer (
                id INTEGER PRIMARY KEY, suid INTEGER NOT NULL, ticks INTEGER NOT NULL, answer BLOB NOT NULL,
                UNIQUE (suid, ticks));
            INSERT INTO account (suid, pass, origin, version, state) VALUES (7, x'00', 'Ann', 2, CAST('{"Suid":7,
                "Created":"2026-01-01T00:00:00Z","Profile":{},"Collection":{},"Parks":{},"Quests":{},"Modes":{},"Customer":{},
                "Boxes":{},"Wallet":{"FreeGold":5}}' AS BLOB));
            INSERT INTO ledger (suid, reason, gold, free_gold, cash, free_cash) VALUES (7, 'Duel', 0, 5, 0, 0);
            """;
        var file = LobbyFixture.NewFile();
        using (var old = new SqliteConnection($"Data Source={file};Pooling=false"))
        {
            old.Open();
            using var make = old.CreateCommand();
            make.CommandText = tables;
            make.ExecuteNonQuery();
        }
        File.Copy(file, file + ".copy-1");
        using (var store = new AccountStore(file))
        {
            Assert.Null(store.LastRepair);
            store.Change(7, static account =>
            {
                account.Wallet.Earn(WalletChangeReason.Duel, gold: 5, cash: 5);
                return account.Profile.Nickname = "Ann";
            });
            store.Check();
        }
        using (var database = new AccountDatabase(file))
            database.Run("UPDATE account SET state = x'00'");
        using var restored = new AccountStore(file);
        Assert.Equal(5, restored.Find(7)?.Wallet.FreeGold);
    }

    /// <summary>After a full disk or a power cut, the file may be missing or empty.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void MissingAccountFile_IsRestoredFromBackup(bool isEmpty)
    {
        var file = LobbyFixture.NewFile();
        long? suid;
        using (var store = new AccountStore(file))
        {
            suid = store.Create("pass", "here", New);
            store.BackUp(monday);
        }
        File.Delete(file);
        if (isEmpty)
            File.Create(file).Dispose();
        using var restored = new AccountStore(file);
        Assert.Equal((monday, suid), (restored.LastRepair!.From, restored.FindByPass("pass")));
    }

    /// <summary>After a crash, SQLite's journal remains. It must not change a file that was copied from elsewhere.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OldSqliteJournal_IsNotAppliedToReplacedAccountFile(bool isOfAnotherComputer)
    {
        var (file, saved) = (LobbyFixture.NewFile(), LobbyFixture.NewFile());
        using (var store = new AccountStore(saved))
            Play(store, "Ann", 20);
        if (!isOfAnotherComputer)
            File.Copy(saved, file);
        using (var store = new AccountStore(file))
        {
            Play(store, isOfAnotherComputer ? "Bea" : "Ann", 30);
            File.Copy(file + "-wal", file + ".left");
        }
        File.Move(file + ".left", file + "-wal", overwrite: true);
        foreach (var part in Directory.GetFiles(Path.GetDirectoryName(saved)!, Path.GetFileName(saved) + "*"))
            File.Copy(part, part.Replace(saved, file, StringComparison.Ordinal), overwrite: true);

        using var copied = new AccountStore(file);
        Assert.Null(copied.LastRepair);
        Assert.Equal(20, copied.Find(copied.FindByPass("Ann")!.Value)!.Profile.Duels);

        static void Play(AccountStore store, string name, int duels)
        {
            var suid = store.FindByPass(name) ?? store.Create(name, name, New)!.Value;
            for (var i = 0; i < duels; i++)
                store.Change(suid, static account => account.Profile.Duels++);
        }
    }

    [Fact]
    public void CreatingAnAccountFile_FailsIfTheDiskIsFull()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "This test needs /dev/full, which only exists on Linux.");
        var file = LobbyFixture.NewFile();
        File.CreateSymbolicLink(file + ".new", "/dev/full");
        Assert.Throws<IOException>(() => new AccountStore(file));
        new AccountStore(file).Dispose();
    }

    /// <summary>
    /// SQLite uses a file as shared memory, which some network drives don't support. To simulate this, the test replaces the file
    /// with /dev/null.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AccountFile_CanBeSavedOnDrivesThatLackSharedMemory(bool isNew)
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "This test needs /dev/null, which Windows lacks.");
        var file = LobbyFixture.NewFile();
        if (!isNew)
            Play(duels: 1);
        File.CreateSymbolicLink(file + "-shm", "/dev/null");
        Play(duels: isNew ? 1 : 2);
        Play(duels: isNew ? 2 : 3);
        File.Delete(file + "-shm");
        Play(duels: isNew ? 3 : 4);

        void Play(int duels)
        {
            using var store = new AccountStore(file);
            var suid = store.FindByPass("pass") ?? store.Create("pass", "here", New)!.Value;
            store.Change(suid, static account => account.Profile.Duels++);
            store.BackUp(monday.AddDays(duels), isLast: true);
            Assert.Equal((null, duels), (store.LastRepair, store.Find(suid)!.Profile.Duels));
            store.Check();
        }
    }

    /// <summary>On drives without shared memory, changes to the file must wait while it is being copied.</summary>
    [Fact]
    public async Task SaveOnNetworkDrive_WaitsUntilBackupIsComplete()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "This test needs /dev/null, which Windows lacks.");
        var file = LobbyFixture.NewFile();
        File.CreateSymbolicLink(file + "-shm", "/dev/null");
        using var store = new AccountStore(file);
        var suid = store.Create("pass", "here", New)!.Value;
        using var copying = AccountDatabase.OpenReadOnly(file);
        copying.Run("BEGIN");
        copying.Row("SELECT 1 FROM account");
        var save = Task.Run(() => store.Change(suid, static account => ++account.Profile.Duels));
        await Task.WhenAny(save, Task.Delay(TimeSpan.FromSeconds(3)));
        Assert.False(save.IsCompleted);
        copying.Run("COMMIT");
        Assert.Equal(1, await save);
    }

    [Fact]
    public void DamagedAccountFileWithoutBackup_IsReplacedByANewFile()
    {
        var file = LobbyFixture.NewFile();
        File.WriteAllBytes(file, new byte[10_000]);
        Damage(file, 0);
        using var store = new AccountStore(file);
        Assert.Equal(new AccountDatabaseRepair(From: null), store.LastRepair);
        store.Check();
    }

    [Fact]
    public void LargeDamagedAccountFile_OpensFirstAndIsRestoredLater()
    {
        var file = LobbyFixture.NewFile();
        using (var store = new AccountStore(file))
        {
            var account = store.Find(store.Create("pass", "here", New)!.Value)!;
            account.Profile.Duels++;
            store.TrySave(account, ticks: 1, answer: new byte[20 << 20]);
            store.BackUp(monday);
        }
        Damage(file, InAccount);
        using var damaged = new AccountStore(file);
        Assert.Equal((null, true), (damaged.LastRepair, damaged.NeedsCheck));
        Assert.True(damaged.Repair());
        Assert.Equal((monday, false), (damaged.LastRepair!.From!.Value, damaged.NeedsCheck));
        damaged.Check();
    }

    [Fact]
    public void FailedRepairOfAccountFile_StillAllowsReadingAccounts()
    {
        var file = LobbyFixture.NewFile();
        using var store = new AccountStore(file);
        var suid = store.Create("pass", "here", New)!.Value;
        store.BackUp(monday);
        using (var database = new AccountDatabase(file))
        {
            const string index = "CREATE INDEX account_nickname ON account (nickname)";
            database.Run("PRAGMA writable_schema = ON");
            database.Run("UPDATE sqlite_schema SET sql = $1 WHERE name = 'account_nickname'", index);
        }
        var full = Directory.CreateDirectory(file + ".new");
        Assert.NotNull(Record.Exception(() => store.Repair()));
        Assert.NotNull(store.Find(suid));

        full.Delete();
        Assert.True(store.Repair());
        Assert.Equal((monday, true), (store.LastRepair!.From, store.Find(suid) is not null));
    }

    [Fact]
    public void AccountOfEarlierVersion_GetsDefaultsForNewProperties()
    {
        const string old = """
            {"Suid":1,"Created":"2026-01-01T00:00:00+00:00","Collection":{},"Parks":{},"Quests":{},"Modes":{},
            "Profile":{"Graphics":1},
            "Customer":{"Allowances":[{"Item":1,"Count":5,"Title":"Gems","DaysLeft":3,"NextDay":"2026-01-02T00:00:00Z"}]},
            "Boxes":{"Held":[{"Seq":1,"BoxId":901,"Contents":{"Cards":{"Normal":3}}}]}}
            """;
        var account = JsonSerializer.Deserialize(old, AccountJsonContext.Default.Account)!;
        var contents = account.Boxes.Held[0].Contents;
        Assert.Equal((3, 0), (contents.Cards[GradeType.Normal], contents.Bonus.Count));
        Assert.True(account.Customer.Allowances[0].IsBought);
        object?[] later =
        [
            account.Mails, account.Wallet, account.Boxes.WinBox, account.Customer.Orders, account.Collection.Cards,
            account.Parks.Trophies, account.Quests.Quests, account.Modes.Cups, account.Terms,
        ];
        Assert.DoesNotContain(null, later);
    }

    [Fact]
    public void ConcurrentAccountChanges_AreAllSaved()
    {
        using var store = new AccountStore(":memory:");
        var suid = store.Create("pass", "here", New)!.Value;
        Parallel.For(0, 100, _ => store.Change(suid, Play));
        var isMet = false;
        // The parallel changes may have run one by one. To force a conflict, make a second change within the first one.
        store.Change(suid, account =>
        {
            if (!isMet)
                isMet = store.Change(suid, Play);
            return Play(account);
        });
        Assert.Equal(102, store.Find(suid)!.Profile.Duels);
        store.Check();

        static bool Play(Account account)
        {
            account.Wallet.Earn(WalletChangeReason.Duel, gold: 1);
            return account.Wallet.Pay(WalletChangeReason.Entrance, gold: 1) && account.Profile.Duels++ >= 0;
        }
    }

    /// <summary>The game repeats a request for a new account if the response was lost.</summary>
    [Fact]
    public void RetriedAccountCreation_DoesNotCreateSecondAccount()
    {
        using var store = new AccountStore(":memory:");
        var suid = store.Create("early", "here", New)!.Value;
        Assert.Equal(suid, store.Create("late", "here", New));
        Assert.Equal((suid, suid), (store.FindByPass("early"), store.FindByPass("late")));
        store.Change(suid, account => account.Profile.Duels++);
        Assert.Null(store.Create("thief", "here", New));
        Assert.Equal((suid, null), (store.FindByPass("early"), store.FindByPass("thief")));
    }

    [Fact]
    public void AccountWithSeveralLoginKeys_CanBeOpenedWithEachOfThem()
    {
        using var store = new AccountStore(":memory:");
        var suid = store.Create("first", "here", New)!.Value;
        store.AddPass(suid, "second");
        store.AddPass(suid, "third");
        Assert.All(["first", "second", "third"], pass => Assert.Equal(suid, store.FindByPass(pass)));
    }

    [Theory]
    [InlineData(4, 10, 1)]
    [InlineData(7, 8, 0)]
    [InlineData(16, 10, 5)]
    public void EarnedMoney_IsSpentBeforePurchasedMoney(int price, int bought, int earned)
    {
        var wallet = new Wallet();
        wallet.AddBought(WalletChangeReason.RealMoney, gold: 10, cash: 10);
        wallet.Earn(WalletChangeReason.Duel, gold: 5, cash: 5);
        Assert.Equal(price <= 15, wallet.Pay(WalletChangeReason.Purchase, price, price));
        Assert.Equal((bought, earned, bought, earned), (wallet.Gold, wallet.FreeGold, wallet.Cash, wallet.FreeCash));
    }

    static void Damage(string file, double place)
    {
        var bytes = File.ReadAllBytes(file);
        if (place is InAccount or InSchema)
        {
            bytes[bytes.AsSpan().IndexOf(place == InAccount ? "\"Wallet\""u8 : "free_gold INTEGER"u8) + 1] ^= 1;
            File.WriteAllBytes(file, bytes);
            return;
        }
        var start = (int)(bytes.Length * place);
        new Random(1).NextBytes(bytes.AsSpan(start, Math.Min(10_000, bytes.Length - start)));
        File.WriteAllBytes(file, bytes);
    }

    static Account New(long suid) => new() { Suid = suid, Created = default };
}
