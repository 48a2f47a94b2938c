using MessagePack;

namespace Swingvale;

/// <summary>Provides generated formatters for all records, messages and table rows of this library.</summary>
[GeneratedMessagePackResolver]
public partial class SwingvaleResolver;
