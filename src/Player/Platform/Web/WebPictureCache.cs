using System.Collections.Concurrent;
using Engine;

/// <summary>
/// Downloads pictures from the web, such as players' photos, and keeps them in a cache. The addresses can come from other
/// players, so only small pictures over HTTPS are accepted.
/// </summary>
public sealed class WebPictureCache
{
    const int MaxFileSize = 2 * 1024 * 1024, MaxSide = 2048, MaxCached = 200;

    static readonly HttpClient web = new() { Timeout = TimeSpan.FromSeconds(10), MaxResponseContentBufferSize = MaxFileSize };

    readonly ConcurrentDictionary<string, Picture> cache = new();

    public HttpClient Web { private get; init; } = web;

    /// <summary>Returns the picture at an address, or null if it can't be loaded or isn't accepted.</summary>
    public async Task<Picture?> Load(string url)
    {
        if (cache.TryGetValue(url, out var known))
            return known;
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme != Uri.UriSchemeHttps)
            return null;
        try
        {
            var picture = PictureHeaderReader.Describe(url, await Web.GetByteArrayAsync(address).ConfigureAwait(false));
            if (picture.Width > MaxSide || picture.Height > MaxSide)
                return null;
            if (cache.Count >= MaxCached)
                cache.Clear();
            return cache.GetOrAdd(url, picture);
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException or InvalidDataException)
        {
            return null;
        }
    }
}
