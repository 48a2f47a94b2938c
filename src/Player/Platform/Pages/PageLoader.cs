using Engine;

namespace Tamrik;

/// <summary>Fetches pages. Their addresses may come from servers, so that only web pages are asked, and small ones.</summary>
static class PageLoader
{
    /// <summary>No proxy: it wouldn't find the servers inside the game.</summary>
    static readonly HttpClient web = new(new SocketsHttpHandler { UseProxy = false })
    {
        Timeout = TimeSpan.FromSeconds(10),
        MaxResponseContentBufferSize = 400_000,
    };

    /// <param name="loaded">Runs on the game's thread: the page, or null for whatever went wrong.</param>
    public static void Load(Uri address, Action<Page?> loaded)
    {
        var app = App.Current;
        var language = app.Culture.TwoLetterISOLanguageName;
        app.DoAside(() =>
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
                or InvalidOperationException) // it is written in letters of a kind that nobody knows
        {
            Log.Info($"{address.AbsolutePath} can't be shown: {e.Message}");
            return null;
        }
    }
}
