using Engine;

/// <summary>Marks a tab in the shop that has new offers. The mark disappears when the player leaves the tab.</summary>
public sealed class LobbyShopNotice : Component
{
    bool beforeToggleValue;

    public required ShopItemType[] Parts { get; init; }
    public required Widget Icon { get; init; }

    /// <summary>The dot that marks new offers. If this tab has an unclaimed gift, an exclamation mark replaces the dot.</summary>
    public required Widget Dot { get; init; }

    public required Widget Gift { get; init; }
    public required RadioButtonGroup Tabs { get; init; }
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
        Gift.SetActive(Parts.Contains(ShopItemType.Daily) && Shop.HasGift);
        Dot.SetActive(!Gift.IsActiveSelf);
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
        if (IsOpen && Owner.IsActiveInTree)
            StartCoroutine(SaveData());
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
