using Engine;

namespace Tamrik;

/// <summary>Handles links that open the game. Links can come from anyone, so invalid ones are ignored.</summary>
public sealed class URLScheme : Component
{
    const string Name = "TamrikURLSchemeListener", PendingLinksKey = "WaitingLink";
    const int MaxLength = 2000, MaxPendingLinks = 10;

    /// <summary>Raised when one of the game's links is opened, with its address and query parameters.</summary>
    public event Action<string, IReadOnlyDictionary<string, string>> OnOpenWithURLScheme = static (_, _) => { };

    /// <summary>The invitation codes in the links that haven't been handled yet, without duplicates.</summary>
    public string[] Invitations => [.. PendingLinks.Select(InvitationCodeOf).Where(static code => code.Length > 0).Distinct()];

    /// <summary>The links that haven't been handled yet. There can be several, from different friends.</summary>
    static string[] PendingLinks
    {
        get => Store.GetText(PendingLinksKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        set
        {
            if (value.Length > 0)
                Store.Set(PendingLinksKey, string.Join(' ', value));
            else
                Store.Delete(PendingLinksKey);
        }
    }

    static IPreferenceStore Store => App.Current.Options.Preferences;

    public static URLScheme Instance()
    {
        var scenes = App.Current.Scenes;
        return scenes.Find(Name)?.Get<URLScheme>()
            ?? scenes.Enter(new SceneObject(Name) { SurvivesSceneChange = true }).Attach(new URLScheme());
    }

    /// <summary>Saves a link that has opened the game. Any other text is ignored.</summary>
    public void NativeOpenURL(string address)
    {
        if (address.Length > MaxLength || !address.StartsWith(ProjectSettings.UrlScheme, StringComparison.OrdinalIgnoreCase))
            return;
        PendingLinks = [.. PendingLinks.TakeLast(MaxPendingLinks - 1), address.Replace(" ", "%20", StringComparison.Ordinal)];
        OnOpenWithURLScheme(address, ParseQueryString(address));
    }

    public bool CheckUrlScheme() => Store.Has(PendingLinksKey);

    public void ClearUrlScheme() => Store.Delete(PendingLinksKey);

    /// <summary>Removes the links with this invitation code. An empty code removes the links without an invitation.</summary>
    public void RemoveLinks(string invitationCode) =>
        PendingLinks = Array.FindAll(PendingLinks, address => InvitationCodeOf(address) != invitationCode);

    /// <summary>Returns the query parameters of an address. If a name is repeated, the last value is used.</summary>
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

    static string InvitationCodeOf(string address) =>
        ParseQueryString(address).GetValueOrDefault(FriendInviteLink.TokenParameter, "");
}
