using Swingvale;

namespace Server;

/// <summary>What all answers of the lobby are made from.</summary>
sealed record LobbyHall(
    TableManager Tables, ServerTables Prizes, AccountStore Store, BuildSettings Settings, TimeProvider Clock, Random Random)
{
    public Neighbours Neighbours { get; } = new(Tables, name => Store.FindByNickname(name) is not null);

    /// <summary>Made when somebody first chooses a name, so that the game starts sooner.</summary>
    public ForbiddenNames ForbiddenNames => field ??= new(Prizes.ForbiddenWords.Container);

    public required Pages Pages { get; init; }

    /// <summary>What is announced to everybody.</summary>
    public List<SwingvaleGame.EventItem> Events { get; } = [];

    /// <summary>Whose flag new players carry; empty for none.</summary>
    public string Country { get; init; } = "";

    /// <summary>Players are past the lessons as soon as they have a name.</summary>
    public bool SkipsLessons { get; init; }

    public required SeasonWords SeasonWords { get; init; }

    /// <summary>Sent with every sign of life.</summary>
    public Announcement? Announcement { get; set; }
}
