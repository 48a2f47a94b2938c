/*
 * Pins down the byte format of messages and stored classes, so that a changed field order, type or
 * ID is noticed. ExpectedSerialisation supplies objects with their expected bytes, and
 * ReflectionMessageSerializer writes and reads them by run-time type. The first test keeps the
 * list of classes complete, which the tests that loop over its names rely on. Others use
 * handwritten bytes for compatible, invalid and randomly damaged input, and the last two check
 * request IDs and time zones.
 */
using System.Reflection;
using MessagePack;
using Swingvale;
using SwingvaleGame;

public class SerialisationTests
{
    static readonly ExpectedSerialisation keys = new();

    [Fact]
    public void EverySerialisedClass_IsDescribedInKeysTxt()
    {
        var classes = typeof(MessageSerializer).Assembly.GetTypes()
            .Where(type => type.GetCustomAttribute<MessagePackObjectAttribute>() is not null && !IsForServersOnly(type))
            .Select(type => type.FullName!).ToHashSet();
        // Leaves the names that occur on one side only, so both a forgotten class and an outdated
        // line fail the test.
        classes.SymmetricExceptWith(keys.Names);
        Assert.True(
            classes.Count == 0,
            $"Only in the code or only in Keys.txt, whose lines ExpectedSerialisation explains: {string.Join(", ", classes)}");
    }

    /// <summary>Returns whether the format of a table row may change, because only the servers read it.</summary>
    static bool IsForServersOnly(Type type) =>
        typeof(ServerOnlyTables).GetProperties().Any(table => table.PropertyType.GenericTypeArguments.Contains(type))
            || type == typeof(SwingvaleTable.LobbyRules);

    [Fact]
    public void SerialisedClasses_MatchTheExpectedByteFormat()
    {
        foreach (var name in keys.Names)
        {
            var (value, body) = keys.Fill(name);
            var type = value.GetType();
            var written = ReflectionMessageSerializer.Write(type, value);
            Assert.True(body.SequenceEqual(written), $"{name}: {Convert.ToHexString(written)}, not {Convert.ToHexString(body)}");
            // Reading has to restore each field, because a lost value would change the bytes of
            // the second writing.
            Assert.True(body.SequenceEqual(ReflectionMessageSerializer.Rewrite(type, written)),
                $"{name} changes when it is read and written again");
        }
    }

    [Fact]
    public void Messages_AreSentWithTheirTypeId()
    {
        foreach (var name in keys.Names.Where(name => keys.Id(name) > 0))
        {
            var (value, body) = keys.Fill(name);
            var baseType = value.GetType().BaseType!;
            // Writing as the base type adds the wrapper from which Read finds the class: an array
            // of two (0x92) with the ID and the body. Writing as the concrete type gives the body
            // alone.
            var written = ReflectionMessageSerializer.Write(baseType, value);
            var head = MessagePackSerializer.Serialize(keys.Id(name));
            Assert.Equal(Convert.ToHexString([0x92, .. head, .. body]), Convert.ToHexString(written));
            Assert.IsType(value.GetType(), ReflectionMessageSerializer.Read(baseType, written));
        }
    }

    /// <summary>
    /// A third argument means that the output differs from the input. Missing fields get defaults,
    /// as when 90 becomes 920000; extra fields are dropped; and the unknown ID 5000 (CD1388) gives
    /// null, written as C0. The other cases must come back unchanged, for example 9263D1FC0E, an
    /// array of 99 and -1010. The timestamp starting with C70CFF uses the 12-byte form, which dates
    /// before 1970 need.
    /// </summary>
    [Theory]
    [InlineData(typeof(UserDataLoadReq), "91CD0259")]
    [InlineData(typeof(ErrorRes), "9263FB")]
    [InlineData(typeof(ErrorRes), "9263D1FC0E")]
    [InlineData(typeof(ProtocolRes), "92639263F0")]
    [InlineData(typeof(ConsumableEquipReq), "93CD08FDCE000493E115")]
    [InlineData(typeof(SwingvaleBattle.Protocol), "92659165")]
    [InlineData(typeof(SwingvaleBattle.GameEndAll), "92CD0209FF")]
    [InlineData(typeof(SwingvaleBattle.BinaryToQ), "93CD013502C4020102")]
    [InlineData(typeof(SwingvaleBattleRoyale.Protocol), "92CD01F891CD01F8")]
    [InlineData(typeof(SwingvaleBattleRoyale.UserInfo), "95C00000C0C0")]
    [InlineData(typeof(SwingvaleTournament.Protocol), "92CD025992CD025905")]
    [InlineData(typeof(SwingvaleTournament.Protocol), "92CD019493CD01940302")]
    [InlineData(typeof(SwingvaleChallenge.Protocol), "92CD012D91CD012D")]
    [InlineData(typeof(ItemData), "9401CD0100CE00010000C2")]
    [InlineData(typeof(AuthInfo), "9502A3416461CD04B0CDC3501E")]
    [InlineData(typeof(AuthInfo), "95FFC0D1FF7FCF000000010000000000")]
    [InlineData(typeof(PurchasedData), "95C00A141E28")]
    [InlineData(typeof(QuestSlimInfo), "93FF00CE11E1A300")]
    [InlineData(typeof(LeagueInfo), "95D6FF000000000100C000")]
    [InlineData(typeof(LeagueInfo), "95C70CFF00000000FFFFFFF1886E09000100C000")]
    [InlineData(typeof(ProtocolReq), "9400CF5912345678 9ABC05 0092CD025991CD0259")]
    [InlineData(typeof(MissionFence), "93A1780502", "93C00502")]
    [InlineData(typeof(CardData2), "94150281C0C0C7010500", "921502")]
    [InlineData(typeof(ItemData), "930307 02", "94030702C2")]
    [InlineData(typeof(ErrorRes), "90", "920000")]
    [InlineData(typeof(ProtocolRes), "92CD138893010203", "C0")]
    [InlineData(typeof(Protocol), "C0")]
    public void DeserialisedMessages_AreSerialisedToExpectedBytes(Type type, string bytes, string? written = null)
    {
        bytes = bytes.Replace(" ", "");
        var rewritten = ReflectionMessageSerializer.Rewrite(type, Convert.FromHexString(bytes));
        Assert.Equal(written ?? bytes, Convert.ToHexString(rewritten));
    }

    /// <summary>
    /// Covers wrappers with three elements or one, wrong types, nil for a number, 2^32 in a 32-bit
    /// field and data that ends early. DD7FFFFFFF and DB7FFFFFFF announce 2,147,483,647 elements or
    /// bytes that don't follow.
    /// </summary>
    [Theory]
    [InlineData(typeof(ProtocolRes), "93639263F000")]
    [InlineData(typeof(ProtocolRes), "9163")]
    [InlineData(typeof(ProtocolRes), "92A163 9263F0")]
    [InlineData(typeof(ItemData), "94A101")]
    [InlineData(typeof(ItemData), "9401CF0000000100000000")]
    [InlineData(typeof(ItemData), "9401C0")]
    [InlineData(typeof(ItemData), "9401")]
    [InlineData(typeof(ItemData), "05")]
    [InlineData(typeof(GoldCashItems), "930000DD7FFFFFFF")]
    [InlineData(typeof(CouponReq), "92CD076EDB7FFFFFFF41")]
    [InlineData(typeof(AuthRes), "9B6600C0C0")]
    public void InvalidMessageBytes_AreRejected(Type type, string bytes) =>
        Assert.Throws<MessagePackSerializationException>(
            () => ReflectionMessageSerializer.Rewrite(type, Convert.FromHexString(bytes.Replace(" ", ""))));

    [Fact]
    public void RandomlyDamagedMessages_NeverCrashOrAllocateMuchMemory()
    {
        const int Count = 100_000;
        // The fixed seed repeats the same damage in each run, so a failure can be reproduced.
        var random = new Random(7);
        var samples = keys.Names.Where(name => keys.Id(name) > 0).Select(keys.Fill).ToArray();
        for (var i = 0; i < Count; i++)
        {
            var (value, body) = samples[random.Next(samples.Length)];
            var baseType = value.GetType().BaseType!;
            var bytes = Damage(ReflectionMessageSerializer.Write(baseType, value), random);
            // Measured after the message is written and damaged, so only reading counts. The
            // counter covers the current thread, on which Read runs.
            var before = GC.GetAllocatedBytesForCurrentThread();
            try
            {
                // Damaged bytes may still be readable or cause a
                // MessagePackSerializationException. Another exception ends the test as a failure.
                ReflectionMessageSerializer.Read(baseType, bytes);
            }
            catch (MessagePackSerializationException)
            {
            }
            var used = GC.GetAllocatedBytesForCurrentThread() - before;
            // A length taken from damaged bytes must not decide how much memory is reserved.
            Assert.True(used < 200_000, $"{used} bytes of memory were allocated for {Convert.ToHexString(bytes)}");
        }
    }

    [Fact]
    public void RequestIds_AreUniqueCombinationsOfTimeAndCounter()
    {
        // The time moves up by 8 bits, the counter fills the low byte and the top bit is cleared:
        // 08D9... becomes D9...00, then 59...05. The result is therefore positive.
        Assert.Equal(0x59123456789ABC05, ProtocolReq.MakeUniqueTicks(0x08D9123456789ABC, 5));
        // 256 requests use each value of the low byte once, so IDs stay distinct even if the time
        // doesn't advance.
        var ticks = Enumerable.Range(0, 256).Select(_ => new ProtocolReq(7, new AliveReq()).Ticks).ToArray();
        Assert.Equal(ticks.Length, ticks.Distinct().Count());
        Assert.All(ticks, stamp => Assert.True(stamp > 0));
    }

    [Fact]
    public void Times_AreSentInUtc()
    {
        // A time of unspecified kind counts as local. At UTC+2, 12:00 comes back as 10:00. The
        // default value must not be shifted, since it stands for no time.
        var local = new DateTime(2026, 7, 1, 12, 0, 0, DateTimeKind.Local);
        var back = MessageSerializer.Deserialize<EventItem>(MessageSerializer.Serialize(new EventItem
        {
            StartTime = DateTime.SpecifyKind(local, DateTimeKind.Unspecified),
            EndTime = default,
        }));
        Assert.Equal(local.ToUniversalTime(), back.StartTime);
        Assert.Equal(default, back.EndTime);
    }

    /// <summary>Changes, removes, repeats or replaces some of the bytes.</summary>
    static byte[] Damage(byte[] bytes, Random random)
    {
        // Applies one to three changes. Each leaves at least one byte, so the next random position
        // is valid. Changes in place are harmless, because the caller passes a newly written
        // array.
        for (var times = random.Next(1, 4); times > 0; times--)
        {
            var at = random.Next(bytes.Length);
            switch (random.Next(5))
            {
                case 0:
                    bytes[at] = (byte)random.Next(256);
                    break;
                case 1:
                    // These bytes can change the type or length of the value that follows.
                    bytes[at] = (byte)random.Next(0x80, 0xE0);
                    break;
                case 2:
                    // Cuts off the end but keeps the byte at the chosen position.
                    bytes = bytes[..(at + 1)];
                    break;
                case 3:
                    // Repeats the start: position 2 in a, b, c gives a, b, a, b, c.
                    bytes = [.. bytes[..at], .. bytes];
                    break;
                default:
                    random.NextBytes(bytes.AsSpan(at));
                    break;
            }
        }
        return bytes;
    }
}
