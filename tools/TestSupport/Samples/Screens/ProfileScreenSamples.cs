using Swingvale;

static class ProfileScreenSamples
{
    [SampleScreen("Profile/own")]
    static void Own()
    {
        QuestScreenSamples.FillGoals();
        User.ProfileData = Profile("Pippa", LeagueGrade.Pro2, trophies: 2_370, previousRank: 18_902);
        ProfilePopupUI.OpenOwn();
    }

    [SampleScreen("Profile/top player")]
    static void Star() =>
        Show(SampleUserData.LongestName, Profile("Wren", LeagueGrade.World3, trophies: 12_345_678, previousRank: 2));

    [SampleScreen("Profile/new player")]
    static void Newcomer() => Show("Tobi", Profile("Tobi", LeagueGrade.Rookie, trophies: 0, previousRank: 0));

    [SampleScreen("Profile/choose a picture")]
    static void Pictures() =>
        PhotoChangePopupUI.Open(null);

    [SampleScreen("Flags/first choice")]
    static void FirstFlag() => Flags("KE", changes: 0);

    [SampleScreen("Flags/not enough gems")]
    static void DearFlag() => Flags("JP", changes: 5);

    static void Flags(string country, int changes)
    {
        (User.Country, User.CountryChangeCount) = ("IT", changes);
        UIManager.Instance.Create<FlagChangePopupUI>(UIPanelName.Popup, FlagChangePopupUI.Path)!.Select(country);
    }

    static void Show(string name, ProfileInfo profile)
    {
        profile.Nickname = name;
        UIManager.Instance.Create<ProfilePopupUI>(UIPanelName.Popup, ProfilePopupUI.Path)!.Setting(profile, isOwn: false);
    }

    static ProfileInfo Profile(string batter, LeagueGrade league, int trophies, int previousRank) => new()
    {
        Nickname = batter,
        PhotoUrl = SampleUserData.GetPhotoUrl(batter, place: 0),
        Country = "KR",
        LeagueGrade = league,
        LeagueBestGrade = league,
        LeagueBestRank = trophies > 0 ? 2 : 0,
        Trophy = trophies,
        PreviousGlobalRank = previousRank,
        BattleGameCount = Math.Min(trophies / 7, 98_640),
        BattleWinCount = Math.Min(trophies / 12, 59_184),
        BattleContinueWinCount = Math.Min(trophies / 250, 48),
        BestHitDistance = trophies > 0 ? 512.4f : 0,
        BestCombo = Math.Min(trophies / 170, 126),
        BestContinueCritical = Math.Min(trophies / 400, 31),
        BattleRoyaleVictoryCount = Math.Min(trophies / 200, 4_318),
        IsNationalTeam = previousRank is > 0 and < 100,
        StadiumId = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[0].StadiumId,
        Batter = new() { BesBasicId = SampleUserData.GetBatterId(batter), Level = 3 },
    };
}
