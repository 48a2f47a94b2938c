using Server;

/// <param name="Cuts">Number of simulated power cuts while accounts were saved.</param>
/// <param name="Damages">How often a part of the database or its journal was damaged.</param>
/// <param name="Restored">How often a backup was restored.</param>
public sealed record PowerCutReport(int Cuts, int Damages, int Restored)
{
    public override string ToString() =>
        $"{Cuts} power cuts and {Damages} damaged files; {Restored} times a backup was used, and no account was ever lost";
}

/// <summary>Damages the accounts database and its journal. The accounts must still be consistent afterwards.</summary>
public static class PowerCutTest
{
    const int Accounts = 5, Changes = 300, ChangesBetweenPictures = 10;

    static readonly DateTimeOffset copied = new(2026, 6, 1, 12, 0, 0, TimeSpan.Zero);

    /// <summary>The contents of the database and its journal at the same moment, and of the earlier backup.</summary>
    readonly record struct FileSnapshot(byte[] File, byte[] Journal, byte[] Copy);

    /// <summary>Damages the database the given number of times, and checks all accounts each time.</summary>
    /// <exception cref="InvalidDataException">
    /// Thrown if balances are inconsistent, or if a backup had to be restored after a simple power cut.
    /// </exception>
    public static PowerCutReport Run(int times)
    {
        var folder = Directory.CreateTempSubdirectory("cuts").FullName;
        var (moments, snapshots, copyMoment) = RecordSnapshots(Path.Combine(folder, "living.db"));
        var (cuts, damages, mended) = (0, 0, 0);
        for (var i = 0; i < times; i++)
        {
            var random = new Random(i);
            var snapshot = snapshots[random.Next(snapshots.Count)];
            var isCut = i % 2 == 0;
            var file = Path.Combine(folder, $"{i}.db");
            File.WriteAllBytes(file + ".copy-1", snapshot.Copy);
            File.SetLastWriteTimeUtc(file + ".copy-1", copied.UtcDateTime);
            File.WriteAllBytes(file, isCut || i % 4 == 1 ? snapshot.File : Damage(snapshot.File, random));
            File.WriteAllBytes(
                file + "-wal",
                isCut ? snapshot.Journal[..random.Next(snapshot.Journal.Length + 1)]
                    : i % 4 == 1 ? Damage(snapshot.Journal, random)
                    : snapshot.Journal);
            using (var store = new AccountStore(file))
            {
                store.Check();
                var balances = ReadBalances(store);
                if (!moments.Exists(moment => IsConsistent(balances, moment, store.LastRepair is null ? null : copyMoment))
                    || (store.LastRepair is not null && store.LastRepair.From != copied))
                {
                    throw new InvalidDataException(
                        $"Cut {i} left the accounts at {string.Join(' ', balances)}, mended: {store.LastRepair}.");
                }

                if (isCut && store.LastRepair is not null)
                    throw new InvalidDataException($"After power cut {i}, the accounts had to be restored from a backup.");
                mended += store.LastRepair is null ? 0 : 1;
            }
            (cuts, damages) = isCut ? (cuts + 1, damages) : (cuts, damages + 1);
            foreach (var left in Directory.GetFiles(folder, $"{i}.db*"))
                File.Delete(left);
        }
        Directory.Delete(folder, recursive: true);
        return new(cuts, damages, mended);
    }

    /// <summary>Changes balances many times, and records them with snapshots of the files.</summary>
    /// <returns>Returns the balances after each change, the snapshots, and the balances in the backup.</returns>
    static (List<string[]> Moments, List<FileSnapshot> Snapshots, string[] CopyMoment) RecordSnapshots(string file)
    {
        var random = new Random(1);
        using var store = new AccountStore(file);
        var players = Enumerable.Range(0, Accounts)
            .Select(i => store.Create($"pass {i}", $"{i}", suid => new() { Suid = suid, Created = copied })!.Value).ToArray();
        store.BackUp(copied);
        var copyMoment = ReadBalances(store);
        var copy = File.ReadAllBytes(file + ".copy-1");
        List<string[]> moments = [copyMoment];
        List<FileSnapshot> snapshots = [];
        for (var change = 1; change <= Changes; change++)
        {
            store.Change(players[random.Next(Accounts)], account =>
            {
                account.Wallet.Earn(WalletChangeReason.Duel, gold: random.Next(1000));
                return account.Wallet.Pay(WalletChangeReason.Purchase, gold: random.Next(300));
            });
            moments.Add(ReadBalances(store));
            if (change % ChangesBetweenPictures == 0)
                snapshots.Add(new(Read(file), Read(file + "-wal"), copy));
        }
        return (moments, snapshots, copyMoment);
    }

    /// <summary>Returns the gold in each account, or "gone" if an account is missing.</summary>
    static string[] ReadBalances(AccountStore store) =>
    [
        .. Enumerable.Range(0, Accounts).Select(
            i => store.FindByPass($"pass {i}") is { } suid ? $"{store.Find(suid)!.Wallet.AllGold}" : "gone"),
    ];

    /// <summary>Returns whether each account has its balance from one recorded moment or from the restored backup.</summary>
    static bool IsConsistent(string[] balances, string[] moment, string[]? copy) =>
        balances.Index().All(balance => balance.Item == moment[balance.Index] || balance.Item == copy?[balance.Index]);

    /// <summary>Returns a copy of a file with random data in it, or with its end missing.</summary>
    static byte[] Damage(byte[] file, Random random)
    {
        var start = random.Next(file.Length);
        if (random.Next(4) == 0)
            return file[..start];
        var damaged = file.ToArray();
        random.NextBytes(damaged.AsSpan(start, Math.Min(random.Next(1, 4096), file.Length - start)));
        return damaged;
    }

    /// <summary>Reads a file while the account store is using it.</summary>
    static byte[] Read(string file)
    {
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }
}
