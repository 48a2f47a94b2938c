using Server;

/// <summary>Tests that offensive names are refused in many spellings, and that harmless names are accepted.</summary>
public class ForbiddenNameTests
{
    static readonly NicknameFilter names = new(GameFiles.ServerTables.ForbiddenWords.Container);

    [Theory]
    [InlineData("fuck Fuckers FÜCK f.u.c.k ｆｕｃｋ fuuuck fцck!fuck fuсk")]
    [InlineData("Shit sh1t $h!t BigShit Big_Shit shit88 S-h-i-t")]
    [InlineData("Mierda M1erda Mieeerda Cabrón CABRON putaMadre")]
    [InlineData("死ね チンコ ちんこ ﾁﾝｺ しね")]
    [InlineData("씨발 씨이발씨발 개새끼야 시발 ㅅㅂ")]
    [InlineData("操你媽 他媽的啊")]
    public void OffensivePlayerNames_AreRejected(string list) =>
        Assert.DoesNotContain(list.Split(' '), name => !names.ContainsForbiddenWord(name));

    [Theory]
    [InlineData("Scunthorpe Cassandra Hassan Yoshito Niger Nigeria Torpedo Therapist Grape RabbitChaser Nazir Kike Slutskaya")]
    [InlineData("Computadora Maputo Vergara Reputación Cabronero Conchita Cálculo")]
    [InlineData("ぱちんこ パチンコ やくそく シネマ グレイプ はかせ")]
    [InlineData("건강간식 시발점 출시발표 보지마 자지마")]
    [InlineData("才幹 體操你好 過去死黨 1999 ___ 7")]
    public void HarmlessPlayerNames_AreAccepted(string list) =>
        Assert.DoesNotContain(list.Split(' '), names.ContainsForbiddenWord);

    /// <summary>With an invisible character, a name could look the same as another player's name.</summary>
    [Theory]
    [InlineData("Zoe", true)]
    [InlineData("Zoë", true)]
    [InlineData("ぱちんこ", true)]
    [InlineData("𠮷野", true)]
    [InlineData("Zo\u200De", false)]
    [InlineData("Zoe\uFE0F", false)]
    [InlineData("Zoe\U000E0041", false)]
    [InlineData("Zoe\U0001F600", false)]
    [InlineData("Zoe\uD83D", false)]
    public void PlayerNames_CannotContainInvisibleCharactersOrEmoji(string name, bool isAllowed) =>
        Assert.Equal(isAllowed, NicknameAndFlagRules.HasValidCharacters(name));

    [Fact]
    public void SimulatedPlayers_HaveNoOffensiveNames()
    {
        var players = new SimulatedPlayers(GameFiles.Tables);
        Assert.DoesNotContain(
            Enumerable.Range(0, SimulatedPlayers.Population).Select(number => players.NameOf(SimulatedPlayers.SuidOf(number))),
            names.ContainsForbiddenWord);
    }
}
