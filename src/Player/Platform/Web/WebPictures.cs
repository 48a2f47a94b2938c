using System.Collections.Concurrent;
using Engine;

/// <summary>
/// Pictures of the web: players' own photos. Their addresses come from other players, so that only secure ones are asked,
/// and only small pictures are taken. A picture that has come is kept for its other places.
/// </summary>
public sealed class WebPictures
{
    const int LargestFile = 2 * 1024 * 1024, LargestSide = 2048, MostKept = 200;

    static readonly HttpClient web = new() { Timeout = TimeSpan.FromSeconds(10), MaxResponseContentBufferSize = LargestFile };

    readonly ConcurrentDictionary<string, Picture> kept = new();

    public HttpClient Web { private get; init; } = web;

    /// <returns>None for whatever goes wrong: there is a face to show instead.</returns>
    public async Task<Picture?> Load(string url)
    {
        if (kept.TryGetValue(url, out var known))
            return known;
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme != Uri.UriSchemeHttps)
            return null;
        try
        {
            var picture = PictureFile.Describe(url, await Web.GetByteArrayAsync(address).ConfigureAwait(false));
            if (picture.Width > LargestSide || picture.Height > LargestSide)
                return null;
            if (kept.Count >= MostKept)
                kept.Clear();
            return kept.GetOrAdd(url, picture);
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException or InvalidDataException)
        {
            return null;
        }
    }
}
