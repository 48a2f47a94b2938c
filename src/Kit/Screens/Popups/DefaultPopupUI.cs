using Engine;
using Tamrik;

/// <summary>
/// The standard message box with a title, a text and one or two buttons. Its own texts come from <see cref="TextManager"/>,
/// because it may be needed before the game's tables have been loaded.
/// </summary>
public sealed class DefaultPopupUI : Component
{
    public enum ButtonType { OK, OKCancel, YesNo }

    const float HeightWithoutText = 246, MinHeight = 292;
    Action? onClickOK;
    Action? onClickCancel;
    float pictureHeight;

    public required PopupFrame Frame { get; init; }
    public required Label Title { get; init; }
    public required Label Explain { get; init; }

    /// <summary>The character who presents the message. Hidden if the box contains a picture or a long text.</summary>
    public required Image Host { get; init; }
    public required Button OKBtn { get; init; }
    public required Button CancelBtn { get; init; }
    public required Button CloseBtn { get; init; }

    public ButtonType BtnType { get; private set; }

    public bool CanBeClosed => CloseBtn.IsActiveSelf;

    public void SetButtonType(ButtonType type)
    {
        BtnType = type;
        SetOkButtonText(TextManager.GetString(type == ButtonType.YesNo ? StringTag.Yes : StringTag.Okay));
        SetCancelButtonText(TextManager.GetString(type == ButtonType.YesNo ? StringTag.No : StringTag.Cancel));
        CancelBtn.SetActive(type != ButtonType.OK);
        Frame.SetHost(type == ButtonType.OK ? "Gus" : "Gus_Ask");
        OKBtn.LocalPosition = OKBtn.LocalPosition with { X = type == ButtonType.OK ? 0 : -CancelBtn.LocalPosition.X };
    }

    public void SetTitle(string title) => Title.Write(title);

    /// <summary>Sets the text and adjusts the height of the box.</summary>
    public void SetExplain(string explain)
    {
        Explain.Write(explain);
        var height = pictureHeight + MathF.Max(MinHeight, HeightWithoutText + Explain.PrintedSize.Y);
        Frame.Resize(height);
        Frame.FitHost(isWanted: pictureHeight == 0);
        foreach (var button in new[] { OKBtn, CancelBtn })
            button.LocalPosition = button.LocalPosition with { Y = Frame.ButtonsY };
    }

    /// <summary>
    /// Makes room for a picture above the text, and returns an empty widget in the centre of that space. Add the picture to this
    /// widget.
    /// </summary>
    public Widget AddPicture(float height)
    {
        const float belowRibbon = 44;
        pictureHeight += height;
        SetExplain(Explain.Text);
        Explain.LocalPosition -= new System.Numerics.Vector3(0, height / 2, 0);
        return Frame.Box.Group("Picture", 0, (Frame.Box.Height - height) / 2 - belowRibbon, Explain.Width, height);
    }

    public void SetCallback(Action? ok, Action? cancel) => (onClickOK, onClickCancel) = (ok, cancel);

    public void SetOkButtonText(string text) => OKBtn.Caption.Write(text);

    public void SetCancelButtonText(string text) => CancelBtn.Caption.Write(text);

    /// <summary>Hides the close button. The back key and clicks outside can still close the box.</summary>
    public void DisableClose() => CloseBtn.Hide();

    /// <summary>Shows a character with a serious face, for error messages.</summary>
    public void ShowSeriousHost() => Frame.SetHost(PopupFrame.SeriousHost);

    /// <summary>Shows a character who carries something, for messages about rewards.</summary>
    public void ShowRewardHost() => Frame.SetHost("Gus_Carry");

    public void ClickOK() => CloseAndRun(onClickOK);

    public void ClickCancel() => CloseAndRun(onClickCancel);

    public void ClickClose() => CloseAndRun(null);

    protected override void OnCreated()
    {
        OKBtn.Clicked = ClickOK;
        CancelBtn.Clicked = ClickCancel;
        CloseBtn.Clicked = ClickClose;
    }

    /// <summary>Closes the box and runs an action. The box is removed at the end of the frame, after the action.</summary>
    void CloseAndRun(Action? action)
    {
        Owner.Destroy();
        action?.Invoke();
    }
}

static class DefaultPopupLayout
{
    [Template("UI/Prefabs/DefaultPopup")]
    static SceneObject Build()
    {
        var frame = new PopupFrame("DefaultPopup", 740, 292);
        var box = frame.Box;
        frame.Title.Attach(new ManagedText { Text = frame.Title, Tag = StringTag.Common_Notice });
        var host = frame.AddHost();
        frame.Root.Attach(new DefaultPopupUI
        {
            Frame = frame,
            Title = frame.Title,
            Host = host,
            Explain = box.Label("Explain", 0, 45, 640, Style.Message, lines: 8),
            CancelBtn = box.Button("Cancel", -132, frame.ButtonsY, ButtonLook.Plain, width: 232),
            OKBtn = box.Button("OK", 132, frame.ButtonsY, ButtonLook.Confirm, width: 232),
            CloseBtn = frame.Close,
        });
        return frame.Root;
    }
}
