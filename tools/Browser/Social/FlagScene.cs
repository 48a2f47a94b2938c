using Engine;

/// <summary>The choice of a flag: "free" for the first, "dear" for one that the purse can't pay.</summary>
static class FlagScene
{
    [Scene("Browser/Flags/{state}")]
    static SceneObject Build(string state)
    {
        var user = SocialStage.Prepare();
        user.Country = "IT";
        user.CountryChangeCount = state == "free" ? 0 : 5;
        return SocialStage.Scene("Flags", () =>
            UIManager.Instance.Create<FlagChangePopupUI>(UIPanelName.Popup, FlagChangePopupUI.Path)!.Select(state == "free" ? "IT" : "JP"));
    }
}
