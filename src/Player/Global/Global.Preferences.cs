using Engine;

/// <summary>The player's last choices and similar values. Most of them are stored separately for each account.</summary>
public partial class Global
{
    const int NotChosen = -1;

    /// <summary>The type of account with which the player signs in, or -1 if none is selected.</summary>
    public int FirstLogin
    {
        get => Store.GetInt("AccountId_firstLogin", NotChosen);
        set => Store.Set("AccountId_firstLogin", value);
    }

    /// <summary>The number of the last reminder to link a guest account, from 1 to 3, or 0 if none was shown yet.</summary>
    public int LoginLinkablePopupCount
    {
        get => Store.GetInt("loginLinkablePopupCount");
        set => Store.Set("loginLinkablePopupCount", value);
    }

    public int ReviewCount
    {
        get => Store.GetInt("reviewCount");
        set => Store.Set("reviewCount", value);
    }

    /// <summary>The date of the last notice that the player has read.</summary>
    public DateTime NoticeLastUpdateTime
    {
        get => Store.GetDateTime("noticeLastUpdate", fallback: App.Time.UtcNow.UtcDateTime);
        set => Store.Set("noticeLastUpdate", value);
    }

    public int StadiumIndex_1vs1
    {
        get => GetOwn("stadiumIndex_1vs1_");
        set => SetOwn("stadiumIndex_1vs1_", value);
    }

    /// <summary>The index of the most advanced ballpark in which the player has started a duel.</summary>
    public int FarthestDuelIndex
    {
        get => GetOwn("farthestDuel_");
        set => SetOwn("farthestDuel_", value);
    }

    public int StadiumIndex_battleRoyale
    {
        get => GetOwn("stadiumIndex_battleRoyale_");
        set => SetOwn("stadiumIndex_battleRoyale_", value);
    }

    public int GameModeIndex
    {
        get => GetOwn("gameModeNewIndex_");
        set => SetOwn("gameModeNewIndex_", value);
    }

    public int LastPlayStadiumId
    {
        get => GetOwn("lastPlayStadiumId_");
        set => SetOwn("lastPlayStadiumId_", value);
    }

    /// <summary>The month in which the player last saw the results of the world ranking, such as 202701 (January 2027).</summary>
    public int SeenWorldSeason
    {
        get => GetOwn("seenWorldSeason_");
        set => SetOwn("seenWorldSeason_", value);
    }

    public int PracticeBest
    {
        get => Math.Max(0, GetOwn("practiceBest_"));
        set => SetOwn("practiceBest_", value);
    }

    /// <summary>The day on which the player last declined an offer of cheap gold, as <see cref="DateOnly.DayNumber"/>.</summary>
    public int OfferDeclinedDay
    {
        get => GetOwn("offerDeclinedOn_");
        set => SetOwn("offerDeclinedOn_", value);
    }

    static IPreferenceStore Store => App.Current.Options.Preferences;

    static int GetOwn(string key) => Store.GetInt(key + User.Suid, NotChosen);

    static void SetOwn(string key, int value) => Store.Set(key + User.Suid, value);
}
