/*
 * Checks how the helpers in Common turn times, ranks, counts, prices, IDs and items into what the
 * player sees. Most tests compare a table of inputs with the expected text. Others attach an
 * object or fill an icon, and use the TestPlayer that is created for each test and disposed after
 * it.
 */
using Engine;
using Swingvale;
using static SysMessageType;

public sealed class DisplayFormatTests : IDisposable
{
    readonly TestPlayer player = new();

    public void Dispose() => player.Dispose();

    /// <summary>
    /// The long format keeps two units even if the second is zero, while the short one leaves out
    /// zero units: 03:00:59 becomes "3h 00m" and "3h ". With days left, the short format shows only
    /// the days, and below one minute it is empty.
    /// </summary>
    [Theory]
    [InlineData("2.05:00:00", "2d 05h", "2d ")]
    [InlineData("1.00:59:00", "1d 00h", "1d ")]
    [InlineData("03:20:09", "3h 20m", "3h 20m")]
    [InlineData("03:00:59", "3h 00m", "3h ")]
    [InlineData("00:59:07", "59m 07s", "59m ")]
    [InlineData("00:00:40", "0m 40s", "")]
    public void RemainingTime_HasLongAndShortFormat(string time, string full, string brief)
    {
        var left = TimeSpan.Parse(time);
        Assert.Equal(Translate(full, MainLobby_Box_D, MainLobby_Box_H), Common.GetRemindTimeStr(left));
        Assert.Equal(Translate(brief, MainLobby_BOX_D2, MainLobby_BOX_H2), Common.GetRemindTimeStr2(left));

        // Replaces the unit letters of the test data with the texts of the game's table, so the
        // expectations don't depend on the wording. The long and the short format take their day
        // and hour texts from different entries.
        static string Translate(string text, SysMessageType days, SysMessageType hours) =>
            string.Concat(text.Select(letter => letter switch
            {
                'd' => Text(days),
                'h' => Text(hours),
                'm' => Text(MainLobby_Box_M),
                's' => Text(MainLobby_Box_S),
                _ => letter.ToString(),
            }));

        static string Text(SysMessageType type) => GameFiles.Tables.SysMessageTable.GetText(type);
    }

    /// <summary>
    /// Only the last two digits are kept, so 123 becomes "23".
    /// </summary>
    [Theory]
    [InlineData(7, "07")]
    [InlineData(30, "30")]
    [InlineData(123, "23")]
    public void NumberInClock_IsShownWithTwoDigits(int number, string digits) =>
        Assert.Equal(digits, Common.ToStringTwoNumber(number));

    /// <summary>
    /// Rank 0 stands for no rank and shows "-". The emblems change at the limits 1, 10, 50 and 100,
    /// so 100 still has one and 101 has none. The suffix follows English rules: 11th, but 22nd and
    /// 101st.
    /// </summary>
    [Theory]
    [InlineData(0, "-", "", "c_bar_you", "")]
    [InlineData(1, "1st", "Top1", "c_bar_gold", "ranking_nation_1st")]
    [InlineData(5, "5th", "Top10", "c_bar_you", "ranking_nation_5th")]
    [InlineData(11, "11th", "Top50", "c_bar_you", "")]
    [InlineData(22, "22nd", "Top50", "c_bar_you", "")]
    [InlineData(100, "100th", "Top100", "c_bar_you", "")]
    [InlineData(101, "101st", "", "c_bar_you", "")]
    public void TopRankingPositions_HaveSpecialEmblems(int rank, string text, string emblem, string back, string nation)
    {
        // Only the start is compared, so the text may continue after the ordinal.
        Assert.StartsWith(text, Common.GetRankingStr(rank));
        Assert.EndsWith("Thu_Emblem_Global" + emblem, Common.GetStringGlobalSymbol(rank));
        Assert.Equal(back, Common.GetSpriteNameRankingBack(rank, bMy: false));
        Assert.Equal(nation, Common.GetSpriteNameShopNationRanking(rank));
    }

    /// <summary>
    /// With packs of 10, 25 balls are 5 in the opened pack and 2 full ones. A multiple of 10 counts
    /// its last pack as the opened one, so 30 gives 10 and 2, not 0 and 3.
    /// </summary>
    [Theory]
    [InlineData(25, 5, 2)]
    [InlineData(30, 10, 2)]
    [InlineData(10, 10, 0)]
    [InlineData(1, 1, 0)]
    [InlineData(0, 0, 0)]
    public void OwnedBalls_AreCountedAsFullPacksPlusOpenedPack(int total, int inUse, int spare)
    {
        Assert.Equal((inUse, spare), (Common.GetShareCount(total, 10), Common.GetPackCount(total, 10)));
        Assert.Equal(inUse, Common.GetShareCount((float)total, 10f));
    }

    [Fact]
    public void AccountCode_ConvertsBackToAccountId()
    {
        Assert.Equal("2222-2222-2222", Common.SuidToString(0, 4));
        // Lower case must be accepted, because players may type the code that way. The last value
        // has all of its 60 bits set.
        foreach (var suid in new[] { 1, 1234567890123, (1L << 60) - 1 })
            Assert.Equal(suid, Common.StringToSuid(Common.SuidToString(suid, 4).ToLowerInvariant()));
        // A negative ID and a code that is too short are rejected. ThrowsAny also accepts
        // subclasses of ArgumentException.
        Assert.ThrowsAny<ArgumentException>(() => Common.SuidToString(-1, 4));
        Assert.ThrowsAny<ArgumentException>(() => Common.StringToSuid("2222-2222"));
    }

    /// <summary>
    /// A comma can separate thousands or decimals: "₩12,000" is 12000, but "1.200,50 €" is 1200.50.
    /// A point before three digits is still a decimal point in "KWD 0.990". A final point is
    /// dropped, and a text without digits gives an empty string.
    /// </summary>
    [Theory]
    [InlineData("$1,099.00", "1099.00")]
    [InlineData("1.200,50 €", "1200.50")]
    [InlineData("1\u202f200,5 €", "1200.5")]
    [InlineData("₩12,000", "12000")]
    [InlineData("KWD 1,250.125", "1250.125")]
    [InlineData("KWD 0.990", "0.990")]
    [InlineData("US$ 7.", "7")]
    [InlineData("¤\u202f1,099.50", "1099.50")]
    [InlineData("free", "")]
    public void Price_IsParsedInAllCurrencyFormats(string price, string number) =>
        Assert.Equal(number, Common.GetCurrencyNum(price));

    /// <summary>
    /// One Korean letter among others is enough, and single consonants count too. Chinese and
    /// Japanese letters don't.
    /// </summary>
    [Theory]
    [InlineData("June 선수", true)]
    [InlineData("ㅋㅋ", true)]
    [InlineData("六月 ジュン", false)]
    [InlineData("", false)]
    public void TextWithKoreanLetters_IsRecognisedAsKorean(string text, bool isKorean) =>
        Assert.Equal(isKorean, Common.IsKorean(text));

    /// <summary>Objects such as hats are attached to characters of different sizes and must fit each of them.</summary>
    [Fact]
    public void AttachedHat_TakesPositionAndScaleOfHead()
    {
        var hat = player.App.Scenes.Enter(new SceneObject("Hat") { LocalPosition = new(1, 2, 3) });
        foreach (var size in new[] { 3, 0.5f })
        {
            var head = player.App.Scenes.Enter(new SceneObject("Head") { LocalPosition = new(5, 0, 0), LocalScale = new(size) });
            Common.SetChildSetObject(hat, head);
            Assert.Equal((head.Position, head.Scale), (hat.Position, hat.Scale));
            // Detaches the hat, so that the second head starts with a hat that has no parent but
            // still carries the first head's size.
            hat.SetParent(null);
        }
    }

    [Fact]
    public void ItemIcon_ShowsPictureAndCount()
    {
        var icon = new Image("Icon");
        var count = new Label("Count", new TextStyle(20, Color.White));
        foreach (var (type, id, folder) in new[]
        {
            (ItemKind.Batter, 31001, "CardThumnail"), (ItemKind.Skill, 210001, "CardThumnail"),
            (ItemKind.Ball, 300001, "BallThumnail"), (ItemKind.Gold, 0, "CardThumnail"),
        })
        {
            Assert.StartsWith($"Texture/{folder}/", Common.GetItemResource(type, id));
        }
        // A count of 1 hides the label. Raising it to 12 on the same label shows that the label is
        // also switched on again.
        var balls = new ItemData2 { ItemType = ItemKind.Ball, ItemId = 300001, ItemCount = 1 };
        Common.SetItemResource(icon, count, balls);
        Assert.False(count.IsActiveSelf);
        balls.ItemCount = 12;
        Common.SetItemResource(icon, count, balls);
        Assert.Equal((true, "×12"), (count.IsActiveSelf, count.Text));
    }
}
