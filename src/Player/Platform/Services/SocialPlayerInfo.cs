using Engine;

namespace Tamrik;

public enum SocialType { GameCenter, GoogleGameService, Facebook, Steam }

public enum GameServiceResult { LoginRequired, Succeeded, Failed }

public enum PhotoLoad { None, Normal, HiRes }

/// <summary>A player as a service knows them.</summary>
public sealed class SocialPlayerInfo
{
    public required string Id { get; init; }

    public string? Name { get; set; }

    /// <summary>Only once it was asked for.</summary>
    public Picture? Photo { get; set; }

    public required SocialType SocialType { get; init; }
}
