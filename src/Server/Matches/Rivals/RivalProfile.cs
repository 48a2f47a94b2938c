/*
 * Builds an opponent to fill a place beside the players already present. If the hall supplies a
 * Strangers function, its profile is used as it is. Otherwise Draw models one on the first real
 * player, so at least one must be present, and takes the trophies from the average of them all.
 * DrawCard looks for a card that nobody present holds, and random choices go through Pick.
 */
using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>Makes up an opponent whom a player could have met: about as far, with a card about as good.</summary>
static class RivalProfile
{
    /// <summary>Far above every account's id, but within the 32 bits that cups have for it.</summary>
    const long FirstId = 2_000_000_000;

    static readonly string[] names =
    [
        "Juno", "Basil", "Mika", "Tansy", "Otto", "Kiri", "Bodhi", "Lotte", "Remy", "Saffi", "Nilo", "Greta",
        "Pascal", "Yuna", "Cosmo", "Edda", "Timo", "Marlo", "Fleur", "Haru", "Dilan", "Vesna", "Kofi", "Alba",
    ];

    static readonly string[] countries = ["US", "KR", "JP", "TW", "CA", "MX", "BR", "DE", "FR", "IT", "NL", "AU"];

    /// <param name="present">Who is there already. Nobody meets himself, and nobody the same stranger twice.</param>
    public static Entrant Draw(MatchHall hall, IReadOnlyList<UserSlimInfo> present)
    {
        if (hall.Strangers is { } find)
            return new(Suid: 0, find(present), new Dictionary<int, int>());
        // Opponents made up here get ids counted from FirstId, so this leaves them out; otherwise
        // their random trophies would shift the average.
        var persons = present.Where(player => player.PlayerId < FirstId).ToList();
        var card = DrawCard(hall, persons[0].Batter, [.. present.Select(player => player.Batter?.BesBasicId ?? 0)]);
        var face = hall.Tables.ProfilePicTable.Container.FirstOrDefault(row => row.BatterBasicId == card.BesBasicId);
        // Trophies are the truncated average plus -15 to 25, but at least 0: players with 100 and
        // 205 give 152, so 137 to 177.
        var profile = new UserSlimInfo
        {
            Nickname = Pick(hall, [.. names.Except(present.Select(player => player.Nickname))]),
            PlayerId = FirstId + hall.NextId(),
            Trophy = Math.Max(0, (int)persons.Average(player => player.Trophy) + hall.Random.Next(-15, 26)),
            PhotoUrl = face is null ? "" : $"PicId:{face.PicId}",
            Batter = card,
            Country = Pick(hall, countries),
            CurrentLeagueGrade = persons[0].CurrentLeagueGrade,
            CurrentBattleContinueWinCount = hall.Random.Next(4),
        };
        return new(Suid: 0, profile, new Dictionary<int, int>());
    }

    static BatterData2 DrawCard(MatchHall hall, BatterData2? players, IReadOnlyCollection<int> taken)
    {
        var cards = hall.Tables.BatterBasicTable;
        var grade = players is null ? null : cards.Item(players.BesBasicId)?.GradeType;
        var free = cards.Container.Values.OfType<BatterBasic>().Where(card => !taken.Contains(card.BatterBasicId)).ToArray();
        // Without a known grade each card is compared with itself, so all free cards match.
        var alike = Array.FindAll(free, card => card.GradeType == (grade ?? card.GradeType));
        var card = Pick(hall, alike.Length > 0 ? alike : free);
        return new() { BesBasicId = card.BatterBasicId, Level = players?.Level ?? 1, Equipments = [], Skills = [] };
    }

    /// <summary>
    /// The array must not be empty: Next(0) returns 0, and that index throws.
    /// </summary>
    static T Pick<T>(MatchHall hall, T[] choice) => choice[hall.Random.Next(choice.Length)];
}
