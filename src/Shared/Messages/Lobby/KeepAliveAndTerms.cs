using MessagePack;
using Swingvale;

namespace SwingvaleGame;

/// <summary>Sent regularly after the login. The response can contain an announcement.</summary>
[MessagePackObject]
public class AliveReq() : Protocol(ProtocolId.Alive), IRequest<AliveRes>
{
    [Key(1)] public string? Language { get; set; } // English name of the language, such as "Korean"
}

[MessagePackObject]
public class AliveRes() : ProtocolRes(ProtocolId.Alive)
{
    [Key(2)] public int Seq { get; set; } // number of the current announcement to all players, or 0 if there is none
    [Key(3)] public BannerType Type { get; set; }
    [Key(4)] public string? Title { get; set; }
    [Key(5)] public string? Sub { get; set; } // text displayed before the countdown
    [Key(6)] public string? Message { get; set; }
    [Key(7)] public TimeSpan RemainedTime { get; set; }
}

[MessagePackObject]
public class TermsListReq() : Protocol(ProtocolId.TermsList), IRequest<TermsListRes>
{
    [Key(1)] public Language Language { get; set; }
}

[MessagePackObject]
public class TermsListRes() : ProtocolRes(ProtocolId.TermsList)
{
    [Key(2)] public List<Terms>? List { get; set; }
}

[MessagePackObject]
public class TermsConfirmReq() : Protocol(ProtocolId.TermsConfirm), IRequest<TermsConfirmRes>
{
    [Key(1)] public List<TermsKindVersion>? Confirms { get; set; }
}

[MessagePackObject]
public class TermsConfirmRes() : ProtocolRes(ProtocolId.TermsConfirm);

[MessagePackObject]
public class ApnsRegisterReq() : Protocol(ProtocolId.ApnsRegister), IRequest<ApnsRegisterRes>
{
    [Key(1)] public string? DeviceToken { get; set; }
    [Key(2)] public string? Language { get; set; }
}

[MessagePackObject]
public class ApnsRegisterRes() : ProtocolRes(ProtocolId.ApnsRegister);

[MessagePackObject]
public class FcmRegisterReq() : Protocol(ProtocolId.FcmRegister), IRequest<FcmRegisterRes>
{
    [Key(1)] public string? RegistrationId { get; set; }
    [Key(2)] public string? Language { get; set; }
}

[MessagePackObject]
public class FcmRegisterRes() : ProtocolRes(ProtocolId.FcmRegister);

[MessagePackObject]
public class FcmUnregisterReq() : Protocol(ProtocolId.FcmUnregister), IRequest<FcmUnregisterRes>
{
    [Key(1)] public string? RegistrationId { get; set; }
}

[MessagePackObject]
public class FcmUnregisterRes() : ProtocolRes(ProtocolId.FcmUnregister);

/// <summary>A document that players are asked to accept, such as the terms of use.</summary>
[MessagePackObject]
public class Terms
{
    [Key(0)] public int Kind { get; set; } // number of the document in the list of terms, from 1
    [Key(1)] public int Version { get; set; }
    [Key(2)] public string? Title { get; set; }
    [Key(3)] public string? Content { get; set; }
    [Key(4)] public bool IsRequired { get; set; }
    [Key(5)] public bool IsConfirmed { get; set; }
}

/// <summary>The version of a document that the player has accepted.</summary>
[MessagePackObject]
public class TermsKindVersion
{
    [Key(0)] public int Kind { get; set; }
    [Key(1)] public int Version { get; set; }
}
