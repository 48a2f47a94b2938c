using Engine;

namespace Tamrik;

/// <summary>Addresses that start the game, or call one that runs. A stranger may have made them.</summary>
public sealed class URLScheme : Component
{
    const string Name = "TamrikURLSchemeListener", WaitingKey = "WaitingLink";
    const int LongestAddress = 2000, MostWaiting = 10;

    /// <summary>The address, and what follows its question mark.</summary>
    public event Action<string, IReadOnlyDictionary<string, string>> OnOpenWithURLScheme = static (_, _) => { };

    /// <summary>The signs of the friends whose links wait, each once.</summary>
    public string[] Invitations => [.. Waiting.Select(SignIn).Where(static sign => sign.Length > 0).Distinct()];

    /// <summary>A player may open the links of several friends before the first one's turn has come.</summary>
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
        Waiting = [.. Waiting.TakeLast(MostWaiting - 1), address.Replace(" ", "%20", StringComparison.Ordinal)];
        OnOpenWithURLScheme(address, ParseQueryString(address));
    }

    /// <summary>Tells of an address that waits.</summary>
    public bool CheckUrlScheme() => Store.Has(WaitingKey);

    public void ClearUrlScheme() => Store.Delete(WaitingKey);

    /// <summary>Somebody has dealt with this friend's links; without a sign, with those that invite nobody.</summary>
    public void Forget(string sign) => Waiting = Array.FindAll(Waiting, address => SignIn(address) != sign);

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

    static string SignIn(string address) => ParseQueryString(address).GetValueOrDefault(FriendLink.SignName, "");
}
