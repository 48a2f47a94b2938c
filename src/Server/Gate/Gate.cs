using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>
/// The server that a game contacts first. It reports whether the servers are under maintenance and
/// returns the addresses of the others.
/// </summary>
/// <param name="hasPatches">
/// Whether patches can be downloaded from these servers. If not, the servers use the files that came with the program.
/// </param>
sealed class Gate(WebServer web, bool hasPatches)
{
    public const string Path = "Gate";
    public const string LobbyPath = "Lobby";
    public const string PatchPath = "Patch/";

    readonly LobbyKeys keys = new();

    /// <summary>The current maintenance, or null. Players can't log in while it is set.</summary>
    public Maintenance? Maintenance { get; set; }

    public WebReply Answer(ReadOnlySpan<byte> request)
    {
        if (LobbyFrame.ReadHead(request) is not { Level: EncryptionLevel.Open })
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

/// <summary>A period of maintenance, in which players can't log in.</summary>
/// <param name="Start">The start time in UTC.</param>
/// <param name="End">The end time in UTC.</param>
/// <param name="Message">The text that players see during the maintenance, or empty for the game's default text.</param>
public sealed record Maintenance(DateTime Start, DateTime End, LocalizedText Message);
