using System.Security.Cryptography;
using System.Text;
using Engine;
using G.Util;

namespace Tamrik;

public enum TamrikAccountType { Guest, GooglePlayGameService, AppleGameCenter, Facebook, Steam }

/// <summary>
/// The account of this device. Anyone who has its ID can use the account, so the ID is stored encrypted. A second copy of the ID
/// is used if the first one is damaged.
/// </summary>
public static partial class Account
{
    const string KindKey = "GameServiceAccountType", PreviousIdsKey = ProjectSettings.EditorAccountIdKey + "Former";
    const string OnlyGuestKey = ProjectSettings.EditorAccountIdKey + "OnlyElsewhere";
    const string LastPlayerKey = ProjectSettings.EditorAccountIdKey + "LastPlayer";

    static readonly string[] idKeys = [ProjectSettings.EditorAccountIdKey + "0", ProjectSettings.EditorAccountIdKey + "1"];

    /// <summary>The loaded ID of the account, or <see cref="ProjectSettings.AccountIdToCreate"/> if there is none.</summary>
    public static string AccountId => State.Id;

    public static TamrikAccountType GameServiceAccountType => State.Kind;

    static IPreferenceStore Store => App.Current.Options.Preferences;

    static AccountState State => App.Current.Service<AccountState>();

    public static bool IsGuestAccount() => State.IsGuest;

    public static void SetGuest(bool isGuest) => State.IsGuest = isGuest;

    public static string GetAccountId()
    {
        LoadAccountInfo();
        return AccountId;
    }

    /// <summary>Stores the ID of the account that this device uses from now on.</summary>
    public static void SetAccountId(string id, TamrikAccountType kind)
    {
        if (!App.Current.Service<PlayerHostedServers>().IsFriendsGame)
        {
            Store.Delete(OnlyGuestKey);
            Store.Set(LastPlayerKey, User.Suid);
        }
        else if (AccountId == ProjectSettings.AccountIdToCreate && PreviousAccountCount == 0)
        {
            Store.Set(OnlyGuestKey, 1);
        }
        ChangeAccount(id, kind);
    }

    static void ChangeAccount(string id, TamrikAccountType kind)
    {
        if (id != AccountId)
            AddToPreviousAccounts(id);
        (State.Id, State.Kind) = (id, kind);
        SaveAccountInfo();
    }

    /// <summary>Reads the account ID from the saved settings. If its first copy is damaged, the second one is used.</summary>
    public static void LoadAccountInfo()
    {
        State.Kind = Enum.TryParse<TamrikAccountType>(Store.GetText(KindKey), out var kind) ? kind : TamrikAccountType.Guest;
        State.Id = ProjectSettings.AccountIdToCreate;
        for (var copy = 0; copy < idKeys.Length; copy++)
        {
            if (Decrypt(Store.GetText(idKeys[copy]), KeyOf(copy)) is not { } id)
                continue;
            State.Id = id;
            if (copy > 0)
                SaveAccountInfo();
            return;
        }
    }

    public static void SaveAccountInfo()
    {
        Store.Set(KindKey, State.Kind.ToString());
        for (var copy = 0; copy < idKeys.Length; copy++)
            Store.Set(idKeys[copy], Encrypt(State.Id, KeyOf(copy)));
        Store.Flush();
    }

    /// <summary>Whether the player has only played on friends' servers so far.</summary>
    public static bool HasOnlyPlayedOnFriendsServers => Store.GetInt(OnlyGuestKey) != 0;

    /// <summary>The ID of the player who last logged in, or 0. Logins on friends' servers don't count.</summary>
    public static long LastPlayer => Store.GetLong(LastPlayerKey);

    /// <summary>The number of earlier accounts that are still stored on this device.</summary>
    public static int PreviousAccountCount => PreviousAccounts.Length;

    static string[] PreviousAccounts
    {
        get => [.. Store.GetText(PreviousIdsKey).Split(' ').Select(static id => Decrypt(id, KeyOf(0))).OfType<string>()];
        set => Store.Set(PreviousIdsKey, string.Join(' ', value.Select(static id => Encrypt(id, KeyOf(0)))));
    }

    /// <summary>
    /// Switches to the latest of the earlier accounts. Repeated calls go through all stored accounts. Players get their own
    /// account back like this after a game on a friend's server.
    /// </summary>
    public static void SwitchToPreviousAccount()
    {
        PreviousAccounts = [AccountId, .. PreviousAccounts];
        ChangeAccount(PreviousAccounts[^1], State.Kind);
    }

    /// <summary>Replaces the list of earlier accounts with the list of another player on this computer.</summary>
    /// <param name="from">The ID of the player whose list is saved for later.</param>
    /// <param name="to">The ID of the player whose list is loaded.</param>
    public static void SwitchPreviousAccounts(long from, long to)
    {
        Store.Set(PreviousIdsKey + from, Store.GetText(PreviousIdsKey));
        Store.Set(PreviousIdsKey, Store.GetText(PreviousIdsKey + to));
        Store.Flush();
    }

    /// <summary>Removes the current account from this device. Its ID is kept among the earlier accounts.</summary>
    public static void Delete()
    {
        AddToPreviousAccounts(ProjectSettings.AccountIdToCreate);
        foreach (var key in idKeys)
            Store.Delete(key);
        Store.Delete(ProjectSettings.EditorAccountIdKey + "_firstLogin"); // makes the title screen ask for a sign-in again
        Store.Flush();
        LoadAccountInfo();
    }

    /// <summary>Adds the current account to the list of earlier accounts. The next account is removed from this list.</summary>
    static void AddToPreviousAccounts(string next) =>
        PreviousAccounts =
        [
            .. PreviousAccounts.Append(AccountId).Distinct()
                .Where(id => id != next && id != ProjectSettings.AccountIdToCreate),
        ];

    static string KeyOf(int copy) => copy == 0 ? GameConfig.Settings.Keys.Downloads : DeviceInfo.Id;

    static string Encrypt(string id, string key) =>
        CipherOf(key).EncryptString(Convert.ToBase64String(Encoding.UTF8.GetBytes(id)))!;

    /// <summary>Decrypts an account ID. Returns null if the text is missing or damaged.</summary>
    static string? Decrypt(string text, string key)
    {
        if (text.Length == 0 || text == ProjectSettings.AccountIdToCreate)
            return null;
        try
        {
            return Encoding.UTF8.GetString(Convert.FromBase64String(CipherOf(key).DecryptString(text)!));
        }
        catch (Exception e) when (e is FormatException or InvalidDataException or CryptographicException)
        {
            return null;
        }
    }

    static XXTea CipherOf(string key) => new(Base62.ToBase62(Encoding.UTF8.GetBytes(key)));

    sealed class AccountState
    {
        public string Id { get; set; } = ProjectSettings.AccountIdToCreate;

        public TamrikAccountType Kind { get; set; }

        public bool IsGuest { get; set; } = true;
    }
}
