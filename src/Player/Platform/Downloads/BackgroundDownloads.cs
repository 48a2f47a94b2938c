using System.Net;
using System.Net.Http.Headers;
using System.Net.NetworkInformation;

namespace Tamrik;

/// <summary>
/// Downloads files while the game goes on. One that was cut off continues where it stopped, in this run or in a later one.
/// </summary>
public static class BackgroundDownloads
{
    const int Tries = 3;

    /// <summary>So much of a large file has to come at once: a server that trickles is as bad as a silent one.</summary>
    const int LeastAtOnce = 4 * 1024;

    static readonly TimeSpan patience =
        TimeSpan.FromSeconds(15), pause = TimeSpan.FromSeconds(1), betweenReports = TimeSpan.FromSeconds(0.05);

    static readonly HttpClient web = new(new SocketsHttpHandler { UseProxy = false, UseCookies = false })
    {
        Timeout = Timeout.InfiniteTimeSpan, // only silence is too long
    };

    /// <summary>The servers in the game's own computer are there without any network.</summary>
    public static bool IsReachable(Uri address) => address.IsLoopback || NetworkInterface.GetIsNetworkAvailable();

    /// <summary>For small files, which come at once or not at all: nobody sees how far they are.</summary>
    public static async Task<byte[]> Read(Uri address, int longest, CancellationToken cancel)
    {
        using var file = new MemoryStream();
        await Receive(address, file, longest, leastAtOnce: longest, static (_, _) => { }, cancel).ConfigureAwait(false);
        return file.ToArray();
    }

    /// <summary>How many bytes of a file have come, in this run or an earlier one.</summary>
    /// <param name="path">Where it lies when it is whole.</param>
    public static long Begun(string path) =>
        new[] { path, PartOf(path) }.Select(found => new FileInfo(found)).FirstOrDefault(found => found.Exists)?.Length ?? 0;

    /// <param name="path">Where the file lies when it is whole; beside it lies the part that is there until then.</param>
    /// <param name="longest">More bytes than these are refused.</param>
    /// <param name="progress">Called with how many bytes are there, and how many there will be.</param>
    /// <exception cref="HttpRequestException">The server can't be reached or doesn't have the file.</exception>
    public static async Task Fetch(Uri address, string path, long longest, Action<long, long> progress, CancellationToken cancel)
    {
        var part = PartOf(path);
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                await using (var file = new FileStream(part, FileMode.OpenOrCreate))
                {
                    file.Seek(0, SeekOrigin.End);
                    await Receive(address, file, longest, LeastAtOnce, progress, cancel).ConfigureAwait(false);
                }
                File.Move(part, path, overwrite: true);
                return;
            }
            catch (HttpRequestException error) when (
                error.StatusCode == HttpStatusCode.RequestedRangeNotSatisfiable && attempt < Tries)
            {
                File.Delete(part); // the server's file has changed since
            }
            catch (Exception error) when (error is IOException or HttpRequestException { StatusCode: null }
                && attempt < Tries && !NoRoomException.IsBehind(error))
            {
                await Task.Delay(pause * attempt, cancel).ConfigureAwait(false);
            }
        }
    }

    static string PartOf(string path) => path + ".part";

    /// <summary>Asks for what the file lacks, and adds it.</summary>
    /// <param name="leastAtOnce">Bytes that must come before patience runs out.</param>
    static async Task Receive(
        Uri address, Stream file, long longest, long leastAtOnce, Action<long, long> progress, CancellationToken cancel)
    {
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        silence.CancelAfter(patience);
        try
        {
            using var question = new HttpRequestMessage(HttpMethod.Get, address);
            if (file.Length > 0)
                question.Headers.Range = new RangeHeaderValue(file.Length, null);
            using var answer = await web.SendAsync(question, HttpCompletionOption.ResponseHeadersRead, silence.Token)
                .ConfigureAwait(false);
            answer.EnsureSuccessStatusCode();
            if (answer.StatusCode != HttpStatusCode.PartialContent)
                file.SetLength(0); // it sends all of it, whatever it was asked
            var whole = file.Length + (answer.Content.Headers.ContentLength ?? 0);
            await using var bytes = await answer.Content.ReadAsStreamAsync(silence.Token).ConfigureAwait(false);
            var piece = new byte[64 * 1024];
            var reported = TimeProvider.System.GetTimestamp();
            var seen = file.Length;
            for (var read = -1; read != 0;)
            {
                read = await bytes.ReadAsync(piece, silence.Token).ConfigureAwait(false);
                if (file.Length + read - seen >= leastAtOnce)
                {
                    seen = file.Length + read;
                    silence.CancelAfter(patience);
                }
                if (file.Length + read > longest)
                    throw new InvalidDataException($"{address.Segments[^1]} is longer than it should be.");
                await file.WriteAsync(piece.AsMemory(0, read), cancel).ConfigureAwait(false);
                if (read > 0 && TimeProvider.System.GetElapsedTime(reported) < betweenReports)
                    continue;
                reported = TimeProvider.System.GetTimestamp();
                progress(file.Length, whole);
            }
        }
        catch (OperationCanceledException) when (!cancel.IsCancellationRequested)
        {
            throw new IOException($"{address.Host} has fallen silent.");
        }
    }
}
