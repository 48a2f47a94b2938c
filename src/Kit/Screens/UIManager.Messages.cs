using Engine;

/// <summary>Methods for showing messages and questions in the standard message box.</summary>
public partial class UIManager
{
    const string DefaultPopup = "UI/Prefabs/DefaultPopup";

    /// <summary>Shows a message, and runs an action when the player has closed it.</summary>
    public PopupBase ShowMessage(string text, Action? then = null)
    {
        var scenes = ControllerManager.Instance;
        var scene = scenes.Controller;
        return CreateDefaultPopup("", text, DefaultPopupUI.ButtonType.OK, destroyCallback: () =>
        {
            if (scenes.IsSceneLoad && scenes.Controller == scene)
                then?.Invoke();
        }).Get<PopupBase>()!;
    }

    public PopupBase ShowMessage(SysMessageType text, Action? then = null) =>
        ShowMessage(TableManager.Instance.SysMessageTable.GetText(text), then);

    /// <summary>Shows an error message and runs an action when the player has closed it.</summary>
    public PopupBase ShowError(string text, Action? then = null)
    {
        var message = ShowMessage(text, then);
        message.Owner.Get<DefaultPopupUI>()!.ShowSeriousHost();
        return message;
    }

    /// <summary>Offers something that the player can accept or postpone.</summary>
    /// <param name="yes">The text of the button that accepts the offer.</param>
    public PopupBase ShowOffer(SysMessageType text, SysMessageType yes, Action accepted)
    {
        var texts = TableManager.Instance.SysMessageTable;
        var popup = CreateDefaultPopup(texts.GetText(text), DefaultPopupUI.ButtonType.OKCancel, accepted);
        var box = popup.Get<DefaultPopupUI>()!;
        box.SetOkButtonText(texts.GetText(yes));
        box.SetCancelButtonText(texts.GetText(SysMessageType.Common_Nexttime));
        return popup.Get<PopupBase>()!;
    }

    public SceneObject CreateDefaultPopup(
        string explain, DefaultPopupUI.ButtonType btnType, Action? okCallback = null, Action? cancelCallback = null) =>
        CreateDefaultPopup("", explain, btnType, okCallback, cancelCallback);

    /// <param name="title">The title, or empty for the default title.</param>
    /// <param name="destroyCallback">Called when the box has been closed in any way.</param>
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
