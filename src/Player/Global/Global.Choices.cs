using Engine;

/// <summary>What this computer remembers of the player: the last choices and the like. Each account has its own.</summary>
public partial class Global
{
    const int NotChosen = -1;

    /// <summary>How the player signed in first; -1 before that.</summary>
    public int FirstLogin
    {
        get => Store.GetInt("AccountId_firstLogin", NotChosen);
        set => Store.Set("AccountId_firstLogin", value);
    }

    /// <summary>How often the player was asked to tie the account to a sign-in.</summary>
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

    /// <summary>When the notice that the player has read was written; now, when none was read.</summary>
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

    /// <summary>The farthest park in which the player has begun a duel, in the parks' order.</summary>
    public int FarthestDuel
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

    /// <summary>The world's season in which the player has seen the end of the one before.</summary>
    public int SeenWorldSeason
    {
        get => GetOwn("seenWorldSeason_");
        set => SetOwn("seenWorldSeason_", value);
    }

    /// <summary>Most points in a practice.</summary>
    public int PracticeBest
    {
        get => Math.Max(0, GetOwn("practiceBest_"));
        set => SetOwn("practiceBest_", value);
    }

    /// <summary>The day on which the player didn't want the offer of gold, counted from year 1.</summary>
    public int OfferDeclinedOn
    {
        get => GetOwn("offerDeclinedOn_");
        set => SetOwn("offerDeclinedOn_", value);
    }

    static IPreferenceStore Store => App.Current.Surroundings.Preferences;

    static int GetOwn(string key) => Store.GetInt(key + User.Suid, NotChosen);

    static void SetOwn(string key, int value) => Store.Set(key + User.Suid, value);
}
