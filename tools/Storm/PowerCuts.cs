using Server;

/// <param name="Cuts">Number of simulated power cuts while accounts were saved.</param>
/// <param name="Damages">How often a part of the database or its journal was damaged.</param>
/// <param name="Mended">How often a backup was restored.</param>
public sealed record PowerCutReport(int Cuts, int Damages, int Mended)
{
    public override string ToString() =>
        $"{Cuts} power cuts and {Damages} damaged files; {Mended} times a backup was used, and no account was ever lost";
}

/// <summary>Damages the accounts database and its journal. The accounts must still be consistent afterwards.</summary>
public static class PowerCuts
{
    const int Accounts = 5, Changes = 300, ChangesBetweenPictures = 10;

    static readonly DateTimeOffset copied = new(2026, 6, 1, 12, 0, 0, TimeSpan.Zero);

    /// <summary>The contents of all files at a moment.</summary>
    readonly record struct Picture(byte[] File, byte[] Journal, byte[] Copy);

    /// <exception cref="InvalidDataException">Data was lost without a reason, or is inconsistent.</exception>
    public static PowerCutReport Commit(int times)
    {
        var folder = Directory.CreateTempSubdirectory("cuts").FullName;
        var (moments, pictures, copyMoment) = Live(Path.Combine(folder, "living.db"));
        var (cuts, damages, mended) = (0, 0, 0);
        for (var i = 0; i < times; i++)
        {
            var chance = new Random(i);
            var picture = pictures[chance.Next(pictures.Count)];
            var isCut = i % 2 == 0;
            var file = Path.Combine(folder, $"{i}.db");
            File.WriteAllBytes(file + ".copy-1", picture.Copy);
            File.SetLastWriteTimeUtc(file + ".copy-1", copied.UtcDateTime);
            File.WriteAllBytes(file, isCut || i % 4 == 1 ? picture.File : Destroy(picture.File, chance));
            File.WriteAllBytes(
                file + "-wal",
                isCut ? picture.Journal[..chance.Next(picture.Journal.Length + 1)]
                    : i % 4 == 1 ? Destroy(picture.Journal, chance)
                    : picture.Journal);
            using (var store = new AccountStore(file))
            {
                store.Check();
                var purses = Purses(store);
                if (!moments.Exists(moment => IsLeft(purses, moment, store.LastRepair is null ? null : copyMoment))
                    || (store.LastRepair is not null && store.LastRepair.From != copied))
                {
                    throw new InvalidDataException(
                        $"Cut {i} left the accounts at {string.Join(' ', purses)}, mended: {store.LastRepair}.");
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

    /// <summary>Changes the players' balances many times and saves snapshots of the files.</summary>
    static (List<string[]> Moments, List<Picture> Pictures, string[] CopyMoment) Live(string file)
    {
        var chance = new Random(1);
        using var store = new AccountStore(file);
        var players = Enumerable.Range(0, Accounts)
            .Select(i => store.Create($"pass {i}", $"{i}", suid => new() { Suid = suid, Created = copied })!.Value).ToArray();
        store.Copy(copied);
        var copyMoment = Purses(store);
        var copy = File.ReadAllBytes(file + ".copy-1");
        List<string[]> moments = [copyMoment];
        List<Picture> pictures = [];
        for (var change = 1; change <= Changes; change++)
        {
            store.Change(players[chance.Next(Accounts)], account =>
            {
                account.Wallet.Earn(Reason.Duel, gold: chance.Next(1000));
                return account.Wallet.Pay(Reason.Purchase, gold: chance.Next(300));
            });
            moments.Add(Purses(store));
            if (change % ChangesBetweenPictures == 0)
                pictures.Add(new(Read(file), Read(file + "-wal"), copy));
        }
        return (moments, pictures, copyMoment);
    }

    /// <summary>Returns the gold of all accounts, which are found by their passes.</summary>
    static string[] Purses(AccountStore store) =>
    [
        .. Enumerable.Range(0, Accounts).Select(
            i => store.FindByPass($"pass {i}") is { } suid ? $"{store.Find(suid)!.Wallet.AllGold}" : "gone"),
    ];

    /// <summary>Returns whether each balance is from the given moment, or from the backup.</summary>
    static bool IsLeft(string[] purses, string[] moment, string[]? copy) =>
        purses.Index().All(purse => purse.Item == moment[purse.Index] || purse.Item == copy?[purse.Index]);

    /// <summary>Returns a copy of a file with random data in it, or with its end missing.</summary>
    static byte[] Destroy(byte[] file, Random chance)
    {
        var start = chance.Next(file.Length);
        if (chance.Next(4) == 0)
            return file[..start];
        var damaged = file.ToArray();
        chance.NextBytes(damaged.AsSpan(start, Math.Min(chance.Next(1, 4096), file.Length - start)));
        return damaged;
    }

    /// <summary>Reads a file that the store has open.</summary>
    static byte[] Read(string file)
    {
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }
}
