using SwingvaleGame;
using Tamrik;

/// <summary>Tells the servers how far players get.</summary>
public partial class Global
{
    /// <summary>Once for each account.</summary>
    public void RequestKeyCount(string name) => CountOnce(name, name + WebClient.GetInstance().Client.Suid);

    public bool HasCounted(string name) => Store.GetInt(name + WebClient.GetInstance().Client.Suid) != 0;

    /// <summary>Each time.</summary>
    public void RequestKeyCount2(string key) => Web.Request(new KeyCountReq { Key = key });

    /// <summary>Each time, and with it which one it was: the park that opened, the goods that were bought.</summary>
    public void ReportEvent(string name, object which) => RequestKeyCount2($"{GameConfig.PlatformName}.{name}.{which}");

    /// <summary>Once for each device, as long as it has no account.</summary>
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
        RequestKeyCount2($"{GameConfig.PlatformName}.{name}.{Device.Model}");
    }
}
