using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>Makes up an opponent whom a player could have met: about as far, with a card about as good.</summary>
static class RivalProfile
{
    /// <summary>Far above every account's id.</summary>
    const long FirstId = 1L << 52;

    static readonly string[] names =
    [
        "Juno", "Basil", "Mika", "Tansy", "Otto", "Kiri", "Bodhi", "Lotte", "Remy", "Saffi", "Nilo", "Greta",
        "Pascal", "Yuna", "Cosmo", "Edda", "Timo", "Marlo", "Fleur", "Haru", "Dilan", "Vesna", "Kofi", "Alba",
    ];

    static readonly string[] countries = ["US", "KR", "JP", "TW", "CA", "MX", "BR", "DE", "FR", "IT", "NL", "AU"];

    public static DuelSeat Draw(DuelHall hall, UserSlimInfo player)
    {
        var card = DrawCard(hall, player.Batter);
        var face = hall.Tables.ProfilePicTable.Container.FirstOrDefault(row => row.BatterBasicId == card.BesBasicId);
        return new DuelSeat(new UserSlimInfo
        {
            Nickname = Pick(hall, names),
            PlayerId = FirstId + hall.NextId(),
            Trophy = Math.Max(0, player.Trophy + hall.Random.Next(-15, 26)),
            PhotoUrl = face is null ? "" : $"PicId:{face.PicId}",
            Batter = card,
            Country = Pick(hall, countries),
            CurrentLeagueGrade = player.CurrentLeagueGrade,
            CurrentBattleContinueWinCount = hall.Random.Next(4),
        }, BatterProfile.Of(hall.Tables, card));
    }

    static BatterData2 DrawCard(DuelHall hall, BatterData2? players)
    {
        var cards = hall.Tables.BatterBasicTable;
        var grade = players is null ? null : cards.Item(players.BesBasicId)?.GradeType;
        var alike = cards.Container.Values.OfType<BatterBasic>() // nobody meets himself
            .Where(card => card.GradeType == (grade ?? card.GradeType) && card.BatterBasicId != players?.BesBasicId).ToArray();
        return new() { BesBasicId = Pick(hall, alike).BatterBasicId, Level = players?.Level ?? 1, Equipments = [], Skills = [] };
    }

    static T Pick<T>(DuelHall hall, T[] choice) => choice[hall.Random.Next(choice.Length)];
}
