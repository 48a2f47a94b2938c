using Engine;

namespace Tamrik;

public enum SocialType { GameCenter, GoogleGameService, Facebook, Steam }

public enum GameServiceResult { LoginRequired, Succeeded, Failed }

public enum PhotoLoad { None, Normal, HiRes }

/// <summary>A player's data at a sign-in service.</summary>
public sealed class SocialPlayerInfo
{
    public required string Id { get; init; }

    public string? Name { get; set; }

    /// <summary>The player's photo, or null if it hasn't been loaded.</summary>
    public Picture? Photo { get; set; }

    public required SocialType SocialType { get; init; }
}
