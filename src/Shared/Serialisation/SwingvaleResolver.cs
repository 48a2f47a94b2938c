using MessagePack;

namespace Swingvale;

/// <summary>The formatters of every record, message and table row of this library; the package's generator writes them.</summary>
[GeneratedMessagePackResolver]
public partial class SwingvaleResolver;
