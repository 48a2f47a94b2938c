using System.Net;
using System.Net.Http.Headers;
using System.Net.NetworkInformation;

namespace Tamrik;

/// <summary>Downloads files in the background. An interrupted download to the disk continues at the next attempt.</summary>
public static class BackgroundDownloader
{
    const int MaxAttempts = 3;

    /// <summary>Number of bytes of a large file after which the timeout starts again.</summary>
    const int MinBytesPerTimeout = 4 * 1024;

    static readonly TimeSpan timeout = TimeSpan.FromSeconds(15);
    static readonly TimeSpan retryDelay = TimeSpan.FromSeconds(1);
    static readonly TimeSpan progressInterval = TimeSpan.FromSeconds(0.05);

    static readonly HttpClient web = new(new SocketsHttpHandler { UseProxy = false, UseCookies = false })
    {
        Timeout = Timeout.InfiniteTimeSpan, // the method Receive sets its own timeout
    };

    /// <summary>Returns whether there is a network connection, or the address is on this computer and needs none.</summary>
    public static bool IsReachable(Uri address) => address.IsLoopback || NetworkInterface.GetIsNetworkAvailable();

    /// <summary>Downloads a small file into memory. The whole file must arrive within the timeout.</summary>
    public static async Task<byte[]> Read(Uri address, int maxBytes, CancellationToken cancel)
    {
        using var file = new MemoryStream();
        await Receive(address, file, maxBytes, minBytes: maxBytes, static (_, _) => { }, cancel).ConfigureAwait(false);
        return file.ToArray();
    }

    /// <summary>Returns how many bytes of a file have already been downloaded.</summary>
    /// <param name="path">The path of the complete file.</param>
    public static long GetDownloadedBytes(string path) =>
        new[] { path, PartOf(path) }.Select(found => new FileInfo(found)).FirstOrDefault(found => found.Exists)?.Length ?? 0;

    /// <summary>Downloads a file to the disk. Tries again if the connection fails.</summary>
    /// <param name="path">The path of the complete file. The incomplete file is stored beside it.</param>
    /// <param name="maxBytes">Maximum size of the file in bytes. Larger files are refused.</param>
    /// <param name="progress">Called with the number of bytes received and the size of the file.</param>
    /// <exception cref="HttpRequestException">Thrown if the server can't be reached or responds with an error.</exception>
    public static async Task Fetch(Uri address, string path, long maxBytes, Action<long, long> progress, CancellationToken cancel)
    {
        var part = PartOf(path);
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                await using (var file = new FileStream(part, FileMode.OpenOrCreate))
                {
                    file.Seek(0, SeekOrigin.End);
                    await Receive(address, file, maxBytes, MinBytesPerTimeout, progress, cancel).ConfigureAwait(false);
                }
                File.Move(part, path, overwrite: true);
                return;
            }
            catch (HttpRequestException error) when (
                error.StatusCode == HttpStatusCode.RequestedRangeNotSatisfiable && attempt < MaxAttempts)
            {
                File.Delete(part); // this part isn't shorter than the server's file, so the download starts again
            }
            catch (Exception error) when (error is IOException or HttpRequestException { StatusCode: null }
                && attempt < MaxAttempts && !StorageException.IsCauseOf(error))
            {
                await Task.Delay(retryDelay * attempt, cancel).ConfigureAwait(false);
            }
        }
    }

    static string PartOf(string path) => path + ".part";

    /// <summary>Downloads the missing part of a file and appends it.</summary>
    /// <param name="minBytes">The timeout starts again each time this number of bytes has arrived.</param>
    static async Task Receive(
        Uri address, Stream file, long maxBytes, long minBytes, Action<long, long> progress, CancellationToken cancel)
    {
        using var timeoutSource = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        timeoutSource.CancelAfter(timeout);
        try
        {
            using var request = new HttpRequestMessage(HttpMethod.Get, address);
            if (file.Length > 0)
                request.Headers.Range = new RangeHeaderValue(file.Length, null);
            using var response = await web.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, timeoutSource.Token)
                .ConfigureAwait(false);
            response.EnsureSuccessStatusCode();
            if (response.StatusCode != HttpStatusCode.PartialContent)
                file.SetLength(0); // the server has ignored the requested range and sends the whole file
            var total = file.Length + (response.Content.Headers.ContentLength ?? 0);
            await using var stream = await response.Content.ReadAsStreamAsync(timeoutSource.Token).ConfigureAwait(false);
            var buffer = new byte[64 * 1024];
            var lastReport = TimeProvider.System.GetTimestamp();
            var lastLength = file.Length;
            for (var read = -1; read != 0;)
            {
                read = await stream.ReadAsync(buffer, timeoutSource.Token).ConfigureAwait(false);
                if (file.Length + read - lastLength >= minBytes)
                {
                    lastLength = file.Length + read;
                    timeoutSource.CancelAfter(timeout);
                }
                if (file.Length + read > maxBytes)
                    throw new InvalidDataException($"{address.Segments[^1]} is larger than expected.");
                await file.WriteAsync(buffer.AsMemory(0, read), cancel).ConfigureAwait(false);
                if (read > 0 && TimeProvider.System.GetElapsedTime(lastReport) < progressInterval)
                    continue;
                lastReport = TimeProvider.System.GetTimestamp();
                progress(file.Length, total);
            }
        }
        catch (OperationCanceledException) when (!cancel.IsCancellationRequested)
        {
            throw new IOException($"{address.Host} has stopped responding.");
        }
    }
}
