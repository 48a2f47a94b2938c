using Engine;

/// <summary>The message box over a ballpark.</summary>
static class MessageScene
{
    [Scene("Browser/Message")]
    static SceneObject Build()
    {
        var root = App.Current.Scenes.Builders.Find("Browser/Park/Windmill")!.Builder();
        root.Attach(new Asking());
        return root;
    }

    sealed class Asking : Component
    {
        protected override void OnStarted() => UIManager.Instance.CreateDefaultPopup(
            TextOf(SysMessageType.Shop_BeginnerPackagePrecautions),
            DefaultPopupUI.ButtonType.YesNo);
    }
}
