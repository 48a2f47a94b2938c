using Engine;

namespace Tamrik;

/// <summary>Downloads web pages. For safety, only small pages over HTTP or HTTPS are accepted.</summary>
static class WebPageLoader
{
    /// <summary>Downloads without a proxy, because a proxy can't reach the game's own server on this computer.</summary>
    static readonly HttpClient web = new(new SocketsHttpHandler { UseProxy = false })
    {
        Timeout = TimeSpan.FromSeconds(10),
        MaxResponseContentBufferSize = 400_000,
    };

    /// <param name="loaded">Called on the game thread with the page, or with null if it can't be loaded.</param>
    public static void Load(Uri address, Action<Page?> loaded)
    {
        var app = App.Current;
        var language = app.Culture.TwoLetterISOLanguageName;
        app.RunInBackground(() =>
        {
            var page = Read(address, language);
            app.Post(() => loaded(page));
        });
    }

    static Page? Read(Uri address, string language)
    {
        if (address.Scheme is not ("http" or "https"))
            return null;
        try
        {
            return Page.Read(web.GetStringAsync(address).GetAwaiter().GetResult(), language);
        }
        catch (Exception e) when (
            e is HttpRequestException or OperationCanceledException or InvalidDataException
                or InvalidOperationException) // the page has an unknown character encoding
        {
            Log.Info($"{address.AbsolutePath} can't be shown: {e.Message}");
            return null;
        }
    }
}
