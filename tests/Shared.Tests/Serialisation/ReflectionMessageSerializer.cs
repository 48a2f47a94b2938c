/*
 * Calls the generic methods of MessageSerializer for a Type object. Read and Write go through
 * Call, and Rewrite joins them into a round trip.
 */
using System.Reflection;
using Swingvale;

/// <summary>Serialises values whose type is only known at run time.</summary>
static class ReflectionMessageSerializer
{
    public static byte[] Write(Type type, object? value) => (byte[])Call(nameof(MessageSerializer.Serialize), type, value)!;

    public static object? Read(Type type, byte[] bytes) =>
        Call(nameof(MessageSerializer.Deserialize), type, new ReadOnlyMemory<byte>(bytes));

    public static byte[] Rewrite(Type type, byte[] bytes) => Write(type, Read(type, bytes));

    /// <summary>
    /// DoNotWrapExceptions lets tests catch the serialiser's own exceptions instead of a
    /// TargetInvocationException. GetMethod needs the name to be unique among the public methods.
    /// </summary>
    static object? Call(string name, Type type, object? argument) =>
        typeof(MessageSerializer).GetMethod(name)!.MakeGenericMethod(type)
            .Invoke(null, BindingFlags.DoNotWrapExceptions, null, [argument], null);
}
