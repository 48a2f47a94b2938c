/*
 * Supplies the scenes with a fixed player, made-up profiles and a root object that runs an action.
 * A scene calls Prepare first, which fills the shared UserData and stops web requests, and then
 * passes Scene an action that opens its window. Ids come from the game's tables, so these must be
 * loaded before.
 */
using Engine;
using Swingvale;

/// <summary>A player for screens that show players. Nobody answers here: screens get their answers from the scenes.</summary>
static class SocialStage
{
    public const long Suid = 7;

    static TableManager Tables => TableManager.Instance;

    public static UserData Prepare()
    {
        var user = UserData.Instance;
        user.InitUserCardData();
        user.Suid = Suid;
        user.NickName = "Pippa";
        user.Country = "KR";
        user.PicId = 1;
        user.CurrentBatterCardId = BatterOf("Pippa");
        foreach (var card in user.BatterCards.Take(7))
            card.Count = 1;
        user.SetGold(free: 128_450, charge: 0);
        user.SetJewel(free: 1_260, charge: 0);
        // The trophies equal those passed to Profile in the next line. Change both together, or
        // screens will show different numbers for the same player.
        user.Stadiums.Add(new() { StadiumId = Parks[0].StadiumId, Trophy = 2370 });
        user.ProfileData = Profile("Pippa", LeagueGrade.Pro2, 2370, previousRank: 18_902);
        SwingvaleWebClient.Instance.RequestAble = false;
        return user;
    }

    /// <summary>
    /// Most figures follow from the trophies by whole-number division: 2370 give 338 battles, 197
    /// wins and 9 wins in a row. With 0 trophies they are all 0, and there is no best league. A
    /// previous rank of 1 to 99 makes a member of the national team; 0 doesn't.
    /// </summary>
    public static ProfileInfo Profile(string batter, LeagueGrade league, int trophies, int previousRank) => new()
    {
        Nickname = batter,
        PhotoUrl = "PicId:" + Tables.ProfilePicTable.Container.First(row => row.BatterBasicId == BatterOf(batter)).PicId,
        Country = "KR",
        LeagueGrade = league,
        LeagueBestGrade = trophies > 0 ? league : LeagueGrade.None,
        LeagueBestRank = trophies > 0 ? 2 : 0,
        Trophy = trophies,
        PreviousGlobalRank = previousRank,
        BattleGameCount = trophies / 7,
        BattleWinCount = trophies / 12,
        BattleContinueWinCount = trophies / 250,
        BestHitDistance = trophies > 0 ? 512.4f : 0,
        BestCombo = trophies / 170,
        BestContinueCritical = trophies / 400,
        BattleRoyaleVictoryCount = trophies / 200,
        IsNationalTeam = previousRank is > 0 and < 100,
        StadiumId = Parks[^1].StadiumId,
        Batter = new() { BesBasicId = BatterOf(batter), Level = 3 },
    };

    /// <summary>
    /// "Pippa" finds the row with the resource "H_Pippa". An unknown name makes First throw.
    /// </summary>
    public static int BatterOf(string name) =>
        Tables.BatterBasicTable.Container.Values.First(card => card!.BatterResource == "H_" + name)!.BatterBasicId;

    static List<SwingvaleTable.BaseballStadium> Parks => Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp);

    /// <summary>Does something once the scene stands.</summary>
    public static SceneObject Scene(string name, Action play)
    {
        var root = new SceneObject(name);
        root.Attach(new Play { Act = play });
        return root;
    }

    /// <summary>
    /// Delays the action until the engine starts the component, so it doesn't run while the scene
    /// is still being built.
    /// </summary>
    sealed class Play : Component
    {
        public required Action Act { get; init; }

        protected override void OnStarted() => Act();
    }
}
