using Engine;

/// <summary>The message box in which every part of the game asks questions and gives news.</summary>
public partial class UIManager
{
    const string DefaultPopup = "UI/Prefabs/DefaultPopup";

    /// <summary>
    /// Tells the player something, and goes on when they have closed it in whatever way. A message that goes with its scene leads
    /// nowhere.
    /// </summary>
    public PopupBase Tell(string text, Action? then = null)
    {
        var scenes = ControllerManager.Instance;
        var scene = scenes.Controller;
        return CreateDefaultPopup("", text, DefaultPopupUI.ButtonType.OK, destroyCallback: () =>
        {
            if (scenes.IsSceneLoad && scenes.Controller == scene)
                then?.Invoke();
        }).Get<PopupBase>()!;
    }

    public PopupBase Tell(SysMessageType text, Action? then = null) =>
        Tell(TableManager.Instance.SysMessageTable.GetText(text), then);

    /// <summary>The same for what has gone wrong.</summary>
    public PopupBase TellTrouble(string text, Action? then = null)
    {
        var message = Tell(text, then);
        message.Owner.Get<DefaultPopupUI>()!.LookEarnest();
        return message;
    }

    /// <summary>Offers a way, which the player may also take another time.</summary>
    /// <param name="yes">On the button that takes it.</param>
    public PopupBase Offer(SysMessageType text, SysMessageType yes, Action taken)
    {
        var texts = TableManager.Instance.SysMessageTable;
        var popup = CreateDefaultPopup(texts.GetText(text), DefaultPopupUI.ButtonType.OKCancel, taken);
        var box = popup.Get<DefaultPopupUI>()!;
        box.SetOkButtonText(texts.GetText(yes));
        box.SetCancelButtonText(texts.GetText(SysMessageType.Common_Nexttime));
        return popup.Get<PopupBase>()!;
    }

    public SceneObject CreateDefaultPopup(
        string explain, DefaultPopupUI.ButtonType btnType, Action? okCallback = null, Action? cancelCallback = null) =>
        CreateDefaultPopup("", explain, btnType, okCallback, cancelCallback);

    /// <param name="title">Empty for the usual one.</param>
    /// <param name="destroyCallback">Runs when the box has gone, whatever closed it.</param>
    public SceneObject CreateDefaultPopup(
        string title, string explain, DefaultPopupUI.ButtonType btnType,
        Action? okCallback = null, Action? cancelCallback = null, Action? destroyCallback = null)
    {
        var popup = Create(UIPanelName.Popup, DefaultPopup)!;
        var box = popup.Get<DefaultPopupUI>()!;
        box.SetButtonType(btnType);
        box.SetExplain(explain);
        box.SetCallback(okCallback, cancelCallback);
        if (title.Length > 0)
            box.SetTitle(title);
        popup.Get<PopupBase>()!.SetDestroyCallback(destroyCallback);
        return popup;
    }
}
