using Engine;

namespace Tamrik;

/// <summary>Replaces an online sign-in service with a list of this computer's players. The chosen player is saved.</summary>
public sealed class LocalSignInService(LocalProfileList playerList, SysMessageType name, string key) : ISignInService
{
    public static SignInServices MakeServices(LocalProfileList playerList) => new(
        new LocalSignInService(playerList, SysMessageType.Settings_GameAccount, "GamePlayer"),
        new LocalSignInService(playerList, SysMessageType.Settings_FriendsAccount, "FriendsPlayer"));

    public SysMessageType Name => name;

    public bool IsSignedIn => Player is not null;

    public long PlayerId => Player?.Id ?? 0;

    public string PlayerName => Player?.Name ?? "";

    static IPreferenceStore Store => App.Current.Options.Preferences;

    LocalPlayerProfile? Player =>
        Store.GetLong(key) is not 0 and var id ? Array.Find(playerList.Players, player => player.Id == id) : null;

    public void SignIn(Action<SignInResult> ended) => PlayerSelectionPopupUI.Open(playerList, name, player =>
    {
        if (player is null)
        {
            ended(SignInResult.Cancelled);
            return;
        }
        Store.Set(key, player.Id);
        Store.Flush();
        ended(SignInResult.SignedIn);
    });

    public void SignOut()
    {
        Store.Delete(key);
        Store.Flush();
    }

    public void RequestToken(Action<string> answered) =>
        answered(Player is { } player ? playerList.CreateSignInCode(player.Id) : "");
}
