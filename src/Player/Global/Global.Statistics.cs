using SwingvaleGame;
using Tamrik;

/// <summary>Reports usage statistics to the servers, such as how far players get.</summary>
public partial class Global
{
    /// <summary>Reports an event, but only once per account on this computer.</summary>
    public void RequestKeyCount(string name) => CountOnce(name, name + WebClient.GetInstance().Client.Suid);

    public bool HasCounted(string name) => Store.GetInt(name + WebClient.GetInstance().Client.Suid) != 0;

    /// <summary>Reports an event to the servers.</summary>
    public void RequestKeyCount2(string key) => Web.Request(new KeyCountReq { Key = key });

    /// <summary>Reports an event together with a detail, such as the ballpark or the purchased item.</summary>
    public void ReportEvent(string name, object detail) => RequestKeyCount2($"{GameConfig.PlatformName}.{name}.{detail}");

    /// <summary>Reports an event once per computer, and only if the player has no account yet.</summary>
    public void RequestKeyCount3(string name)
    {
        if (Account.GetAccountId() == ProjectSettings.AccountIdToCreate)
            CountOnce(name, name);
    }

    void CountOnce(string name, string flag)
    {
        if (Store.GetInt(flag) != 0)
            return;
        Store.Set(flag, 1);
        RequestKeyCount2($"{GameConfig.PlatformName}.{name}");
        RequestKeyCount2($"{GameConfig.PlatformName}.{name}.{DeviceInfo.Model}");
    }
}
