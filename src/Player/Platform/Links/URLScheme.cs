using Engine;

namespace Tamrik;

/// <summary>Addresses that start the game, or call one that runs. A stranger may have made them.</summary>
public sealed class URLScheme : Component
{
    const string Name = "TamrikURLSchemeListener", WaitingKey = "WaitingLink";
    const int LongestAddress = 2000;

    /// <summary>The address, and what follows its question mark.</summary>
    public event Action<string, IReadOnlyDictionary<string, string>> OnOpenWithURLScheme = static (_, _) => { };

    /// <summary>The sign of the friend whose link has brought the player here; empty without one.</summary>
    public string Invitation => ParseQueryString(Store.GetText(WaitingKey)).GetValueOrDefault(FriendLink.SignName, "");

    static IPreferenceStore Store => App.Current.Surroundings.Preferences;

    public static URLScheme Instance()
    {
        var scenes = App.Current.Scenes;
        return scenes.Find(Name)?.Get<URLScheme>()
            ?? scenes.Enter(new SceneObject(Name) { SurvivesSceneChange = true }).Attach(new URLScheme());
    }

    /// <summary>
    /// The desktop has opened one of our addresses. It is kept until somebody has dealt with it: it may wait for the end of a
    /// match, and the game may be closed before.
    /// </summary>
    public void NativeOpenURL(string address)
    {
        if (address.Length > LongestAddress || !address.StartsWith(ProjectSettings.UrlScheme, StringComparison.OrdinalIgnoreCase))
            return;
        Store.Set(WaitingKey, address);
        OnOpenWithURLScheme(address, ParseQueryString(address));
    }

    /// <summary>Tells of an address that waits.</summary>
    public bool CheckUrlScheme() => Store.Has(WaitingKey);

    public void ClearUrlScheme() => Store.Delete(WaitingKey);

    /// <summary>A name without a value has an empty one; of two with the same name the later counts.</summary>
    public static Dictionary<string, string> ParseQueryString(string address)
    {
        var parameters = new Dictionary<string, string>();
        foreach (var piece in address[(address.IndexOf('?') + 1)..].Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = piece.Split('=', 2); // a value may hold more of these signs
            if (parts[0].Trim() is { Length: > 0 } name)
                parameters[Uri.UnescapeDataString(name)] = parts.Length == 2 ? Uri.UnescapeDataString(parts[1].Trim()) : "";
        }
        return parameters;
    }
}
