using G.Util;
using Swingvale;
using SwingvaleBattle;

static class SerializationBenchmarks
{
    [Benchmark("xxtea-4k", "µs")]
    static double Cipher()
    {
        var cipher = new XXTea();
        var payload = new byte[4096];
        return ActionTimer.Microseconds(() => cipher.Encrypt(payload));
    }

    /// <summary>Returns the time to write and read the message about a batted ball.</summary>
    [Benchmark("message-roundtrip", "µs")]
    static double Message()
    {
        var ball = new HittingBallDataQ { X = 93, Y = 34, V = 41.25f, BallPosX = -0.2f, BallPosY = 0.9f, BallPosZ = 0.6f };
        return ActionTimer.Microseconds(
            () => MessageSerializer.Deserialize<Protocol>(MessageSerializer.Serialize<Protocol>(ball)));
    }
}
