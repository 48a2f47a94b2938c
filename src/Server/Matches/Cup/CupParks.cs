using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>The ballparks of the cups. Each cup has one, and the Masters Cup has another one for its last round.</summary>
static class CupParks
{
    const int MastersLast = (int)TournamentType.Master;

    public static BaseballStadium? Find(TableManager tables, TournamentType type, int round) => (type, round) switch
    {
        (TournamentType.Ace or TournamentType.Veteran or TournamentType.Master, 1) => ParksOf(tables)[(int)type - 1],
        (TournamentType.Master, 2) => ParksOf(tables)[MastersLast],
        _ => null,
    };

    public static bool IsMastersLast(TableManager tables, int stadiumId) => IndexOf(tables, stadiumId) == MastersLast;

    public static TournamentType TypeOf(TableManager tables, int stadiumId) =>
        (TournamentType)Math.Min(IndexOf(tables, stadiumId) + 1, (int)TournamentType.Master);

    static int IndexOf(TableManager tables, int stadiumId) =>
        ParksOf(tables).FindIndex(park => park.StadiumId == stadiumId);

    static List<BaseballStadium> ParksOf(TableManager tables) =>
        tables.BaseballStadiumTable.GetStadiumType(StadiumType.Tournament);
}
