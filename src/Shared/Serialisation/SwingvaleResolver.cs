using MessagePack;

namespace Swingvale;

/// <summary>
/// Provides the formatters for all records, messages and table rows of this library. They are created by a source generator.
/// </summary>
[GeneratedMessagePackResolver]
public partial class SwingvaleResolver;
