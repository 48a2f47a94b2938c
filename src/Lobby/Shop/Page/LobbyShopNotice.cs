using Engine;

/// <summary>
/// Marks a tab with new offers. Opening it counts as having seen them; the mark stays until the player goes on to another tab.
/// </summary>
public sealed class LobbyShopNotice : Component
{
    bool beforeToggleValue;

    public required ShopItemType[] Parts { get; init; }
    public required Widget Icon { get; init; }

    /// <summary>The icon's quiet look: there is something new, and no more.</summary>
    public required Widget Dot { get; init; }

    /// <summary>Its loud look: something here is free.</summary>
    public required Widget Gift { get; init; }
    public required ChoiceBar Tabs { get; init; }
    public required int Tab { get; init; }

    bool IsOpen => Tabs.Selected == Tab;

    public void Setting()
    {
        Icon.SetActive(Parts.Any(User.ShopNotice.GetNotice));
        CheckSaveData();
        ShowGift();
    }

    public void ShowGift()
    {
        Gift.SetActive(Parts.Contains(ShopItemType.Daily) && Global.Instance.ShopData.HasGift);
        Dot.SetActive(!Gift.ActiveSelf);
    }

    public void OnChangeToggle()
    {
        if (beforeToggleValue && !IsOpen)
            Icon.Hide();
        beforeToggleValue = IsOpen;
        CheckSaveData();
    }

    void CheckSaveData()
    {
        if (IsOpen && Owner.ActiveInTree)
            StartRoutine(SaveData());
    }

    IEnumerator<Wait> SaveData()
    {
        yield return Wait.Frame;
        if (!IsOpen)
            yield break;
        foreach (var part in Parts)
            User.ShopNotice.SaveData(part);
    }
}
