using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>The first server that the game contacts. It reports maintenance, or the addresses of the lobby and patches.</summary>
/// <param name="hasPatches">Whether games can download patches from these servers.</param>
sealed class GateServer(WebServer web, bool hasPatches)
{
    public const string Path = "Gate";
    public const string LobbyPath = "Lobby";
    public const string PatchPath = "Patch/";

    readonly LobbyEncryptionKeys keys = new();

    /// <summary>The current maintenance, or null. While it is set, the lobby refuses all requests.</summary>
    public MaintenancePeriod? Maintenance { get; set; }

    public WebResponse Answer(ReadOnlySpan<byte> request)
    {
        if (LobbyMessageCodec.ReadHeader(request) is not { Level: MessageEncryption.Open })
            return LobbyMessageCodec.PackResponse(RequestRouter.Refuse(Result.ProtocolFormatError));
        var fault = RequestDecryptor.Open(request, keys, out var envelope);
        return LobbyMessageCodec.PackResponse(fault != Result.OK ? RequestRouter.Refuse(fault)
            : envelope.Protocol is MaintenanceCheckReq check ? CreateResponse(check.Language)
            : RequestRouter.Refuse(Result.UnknownProtocol));
    }

    MaintenanceCheckRes CreateResponse(string? language) => Maintenance is { } current
        ? new()
        {
            IsMaintenance = true,
            StartTime = current.Start,
            EndTime = current.End,
            Message = current.Message.GetText(language),
        }
        : new() { ServerUrl = web.SecretAddress + LobbyPath, PatchUrl = hasPatches ? web.Address + PatchPath : "" };
}

/// <summary>The time and the message of a maintenance, as shown to players.</summary>
/// <param name="Start">The start time in UTC.</param>
/// <param name="End">The end time in UTC.</param>
/// <param name="Message">The text that players see during the maintenance, or empty for the game's default text.</param>
public sealed record MaintenancePeriod(DateTime Start, DateTime End, LocalizedText Message);
