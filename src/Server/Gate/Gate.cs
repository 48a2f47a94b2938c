using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>The first to be asked: tells whether the game is open, and where its servers are.</summary>
/// <param name="hasPatches">Without them, these servers go by the files that came with the program.</param>
sealed class Gate(WebServer web, bool hasPatches)
{
    public const string Path = "Gate";
    public const string LobbyPath = "Lobby";
    public const string PatchPath = "Patch/";

    readonly LobbyKeys keys = new();

    /// <summary>While this is set, nobody comes in.</summary>
    public Maintenance? Maintenance { get; set; }

    public WebReply Answer(ReadOnlySpan<byte> request)
    {
        if (LobbyFrame.ReadHead(request) is not { Level: LobbyLevel.Open })
            return LobbyFrame.PackAnswer(Routes.Refuse(Result.ProtocolFormatError));
        var fault = Envelope.Open(request, keys, out var envelope);
        return LobbyFrame.PackAnswer(fault != Result.OK ? Routes.Refuse(fault)
            : envelope.Protocol is MaintenanceCheckReq question ? Direct(question.Language)
            : Routes.Refuse(Result.UnknownProtocol));
    }

    MaintenanceCheckRes Direct(string? language) => Maintenance is { } work
        ? new() { IsMaintenance = true, StartTime = work.Start, EndTime = work.End, Message = work.Message.In(language) }
        : new() { ServerUrl = web.SecretAddress + LobbyPath, PatchUrl = hasPatches ? web.Address + PatchPath : "" };
}

/// <summary>Work on the servers.</summary>
/// <param name="Start">In UTC.</param>
/// <param name="End">In UTC.</param>
/// <param name="Message">What players read in the meantime; empty for the game's own words.</param>
public sealed record Maintenance(DateTime Start, DateTime End, Wording Message);
