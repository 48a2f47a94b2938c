using Engine;

namespace Tamrik;

/// <summary>Handles links that start the game or are opened while it runs. Anyone may have created them.</summary>
public sealed class URLScheme : Component
{
    const string Name = "TamrikURLSchemeListener", WaitingKey = "WaitingLink";
    const int LongestAddress = 2000, MostWaiting = 10;

    /// <summary>Raised with the address and its query parameters.</summary>
    public event Action<string, IReadOnlyDictionary<string, string>> OnOpenWithURLScheme = static (_, _) => { };

    /// <summary>The invitation codes in the links that haven't been handled yet, without duplicates.</summary>
    public string[] Invitations => [.. Waiting.Select(SignIn).Where(static sign => sign.Length > 0).Distinct()];

    /// <summary>
    /// The links that haven't been handled yet. Players can open links of several friends before the game handles the first.
    /// </summary>
    static string[] Waiting
    {
        get => Store.GetText(WaitingKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        set
        {
            if (value.Length > 0)
                Store.Set(WaitingKey, string.Join(' ', value));
            else
                Store.Delete(WaitingKey);
        }
    }

    static IPreferenceStore Store => App.Current.Options.Preferences;

    public static URLScheme Instance()
    {
        var scenes = App.Current.Scenes;
        return scenes.Find(Name)?.Get<URLScheme>()
            ?? scenes.Enter(new SceneObject(Name) { SurvivesSceneChange = true }).Attach(new URLScheme());
    }

    /// <summary>
    /// Called when the operating system opens one of the game's links. The link is stored until it is handled, because that can
    /// be delayed until the end of a match or the next start of the game.
    /// </summary>
    public void NativeOpenURL(string address)
    {
        if (address.Length > LongestAddress || !address.StartsWith(ProjectSettings.UrlScheme, StringComparison.OrdinalIgnoreCase))
            return;
        Waiting = [.. Waiting.TakeLast(MostWaiting - 1), address.Replace(" ", "%20", StringComparison.Ordinal)];
        OnOpenWithURLScheme(address, ParseQueryString(address));
    }

    /// <summary>Returns whether there is a link that hasn't been handled yet.</summary>
    public bool CheckUrlScheme() => Store.Has(WaitingKey);

    public void ClearUrlScheme() => Store.Delete(WaitingKey);

    /// <summary>Removes the links with this invitation code. An empty code removes the links without an invitation.</summary>
    public void RemoveLinks(string sign) => Waiting = Array.FindAll(Waiting, address => SignIn(address) != sign);

    /// <summary>
    /// Returns the query parameters of an address. A parameter without a value is an empty string. If a
    /// name is repeated, the last value is used.
    /// </summary>
    public static Dictionary<string, string> ParseQueryString(string address)
    {
        var parameters = new Dictionary<string, string>();
        foreach (var piece in address[(address.IndexOf('?') + 1)..].Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = piece.Split('=', 2); // the value may contain more equals signs
            if (parts[0].Trim() is { Length: > 0 } name)
                parameters[Uri.UnescapeDataString(name)] = parts.Length == 2 ? Uri.UnescapeDataString(parts[1].Trim()) : "";
        }
        return parameters;
    }

    static string SignIn(string address) => ParseQueryString(address).GetValueOrDefault(FriendLink.TokenParameter, "");
}
