using Swingvale;

namespace Server;

/// <summary>The data and services that requests to the lobby use.</summary>
sealed record LobbyServices(
    TableManager Tables, ServerOnlyTables ServerTables, IAccountReader Store, BuildSettings Settings, TimeProvider Clock,
    Random Random)
{
    public SimulatedPlayers SimulatedPlayers { get; } = new(Tables, name => Store.FindByNickname(name) is not null);

    /// <summary>The filter for nicknames. It is created on first use, so that the game starts faster.</summary>
    public NicknameFilter NicknameFilter => field ??= new(ServerTables.ForbiddenWords.Container);

    public required HelpPages Pages { get; init; }

    /// <summary>Announcements with pictures, shown to all players.</summary>
    public List<SwingvaleGame.EventItem> Events { get; } = [];

    /// <summary>The two-letter country code of new players, or empty for none.</summary>
    public string Country { get; init; } = "";

    public bool SkipsTutorial { get; init; }

    public required SeasonAnnouncements SeasonAnnouncements { get; init; }

    /// <summary>The announcement shown to all players, or null. It is part of the response to keep-alive requests.</summary>
    public Announcement? Announcement { get; set; }
}
