using System.Security.Cryptography;
using System.Text;
using Engine;
using G.Util;

namespace Tamrik;

public enum TamrikAccountType { Guest, GooglePlayGameService, AppleGameCenter, Facebook, Steam }

/// <summary>
/// The account of this device. Its id opens the player's account to whoever has it, so it is stored enciphered; and since
/// nobody could write it down, it is stored twice.
/// </summary>
public static partial class Account
{
    const string KindKey = "GameServiceAccountType", FormerIdKey = ProjectSettings.EditorAccountIdKey + "Former";
    const string OnlyElsewhereKey = ProjectSettings.EditorAccountIdKey + "OnlyElsewhere";
    const string LastPlayerKey = ProjectSettings.EditorAccountIdKey + "LastPlayer";

    static readonly string[] idKeys = [ProjectSettings.EditorAccountIdKey + "0", ProjectSettings.EditorAccountIdKey + "1"];

    /// <summary>The current account's id; without an account, the word that asks for a new one.</summary>
    public static string AccountId => State.Id;

    public static TamrikAccountType GameServiceAccountType => State.Kind;

    static IPreferenceStore Store => App.Current.Surroundings.Preferences;

    static AccountState State => App.Current.Service<AccountState>();

    public static bool IsGuestAccount() => State.IsGuest;

    public static void SetGuest(bool isGuest) => State.IsGuest = isGuest;

    public static string GetAccountId()
    {
        LoadAccountInfo();
        return AccountId;
    }

    /// <summary>The servers have told whose account this device has from now on.</summary>
    public static void SetAccountId(string id, TamrikAccountType kind)
    {
        if (!App.Current.Service<OwnServers>().IsGuest)
        {
            Store.Delete(OnlyElsewhereKey);
            Store.Set(LastPlayerKey, User.Suid);
        }
        else if (AccountId == ProjectSettings.AccountIdToCreate && FormerCount == 0)
        {
            Store.Set(OnlyElsewhereKey, 1);
        }
        Keep(id, kind);
    }

    static void Keep(string id, TamrikAccountType kind)
    {
        if (id != AccountId)
            LayAside(id);
        (State.Id, State.Kind) = (id, kind);
        SaveAccountInfo();
    }

    /// <summary>Reads the first copy that can be read, and mends the others.</summary>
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

    /// <summary>The player has begun in a friend's game, and never had an account in this one.</summary>
    public static bool IsOnlyElsewhere => Store.GetInt(OnlyElsewhereKey) != 0;

    /// <summary>The number of whoever was last logged in at home; 0 for nobody.</summary>
    public static long LastPlayer => Store.GetLong(LastPlayerKey);

    /// <summary>How many accounts were laid aside here.</summary>
    public static int FormerCount => Former.Length;

    static string[] Former
    {
        get => [.. Store.GetText(FormerIdKey).Split(' ').Select(static id => Decrypt(id, KeyOf(0))).OfType<string>()];
        set => Store.Set(FormerIdKey, string.Join(' ', value.Select(static id => Encrypt(id, KeyOf(0)))));
    }

    /// <summary>
    /// Takes the account that was laid aside last, and lays the present one before the others: as often as there are accounts,
    /// and the present one is back. So whoever comes home from other servers gets the account that they left there, and none
    /// that they had given up before.
    /// </summary>
    public static void TakeFormer()
    {
        Former = [AccountId, .. Former];
        Keep(Former[^1], State.Kind);
    }

    /// <summary>Another player of this computer has signed in. Each has accounts of their own on friends' servers.</summary>
    public static void ChangePlayer(long from, long to)
    {
        Store.Set(FormerIdKey + from, Store.GetText(FormerIdKey));
        Store.Set(FormerIdKey, Store.GetText(FormerIdKey + to));
        Store.Flush();
    }

    /// <summary>Begins without an account.</summary>
    public static void Delete()
    {
        LayAside(ProjectSettings.AccountIdToCreate);
        foreach (var key in idKeys)
            Store.Delete(key);
        Store.Delete(ProjectSettings.EditorAccountIdKey + "_firstLogin"); // the next account is chosen like the first
        Store.Flush();
        LoadAccountInfo();
    }

    /// <summary>Other servers may still know the present account, or these, once their file is mended.</summary>
    static void LayAside(string next) =>
        Former = [.. Former.Append(AccountId).Distinct().Where(id => id != next && id != ProjectSettings.AccountIdToCreate)];

    static string KeyOf(int copy) => copy == 0 ? GameConfig.Settings.Keys.Downloads : Device.Id;

    static string Encrypt(string id, string key) =>
        CipherOf(key).EncryptString(Convert.ToBase64String(Encoding.UTF8.GetBytes(id)))!;

    /// <returns>Null for what is missing or damaged.</returns>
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
