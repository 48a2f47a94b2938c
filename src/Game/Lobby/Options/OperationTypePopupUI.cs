using Engine;

/// <summary>How the player bats: three ways, each with a word on what to do.</summary>
public sealed class OperationTypePopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/OperationTypePopupUI";

    public required ChoiceBar OperationToggle { get; init; }
    public required Button BtnConfirm { get; init; }

    public static SysMessageType NameOf(OperationType type) => SysMessageType.Settings_Onehand + (int)type;

    protected override void OnCreated()
    {
        OperationToggle.Select((int)SaveData.Instance.GameOperation, tell: false);
        BtnConfirm.Clicked = OnClickConfirm;
    }

    void OnClickConfirm()
    {
        var chosen = (OperationType)OperationToggle.Selected;
        if (chosen != SaveData.Instance.GameOperation)
            Global.Instance.RequestKeyCount2($"ChangeControl_{chosen}");
        SaveData.Instance.GameOperation = chosen;
        UIManager.Instance.GetPopupComponent<OptionPopupUI>()?.SetControlLabel();
        Owner.Destroy();
    }
}

static class OperationTypePopupLayout
{
    const float Width = 760, RowHeight = 112;

    [Template(OperationTypePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("OperationTypePopupUI", Width, 540, SysMessageType.Settings_Controls);
        frame.Root.Attach(new OperationTypePopupUI
        {
            OperationToggle = frame.Box.OptionList("Ways", 0, 56, Width - 100, RowHeight,
                (SysMessageType.Settings_Onehand, SysMessageType.Settings_OnehandInfo),
                (SysMessageType.Settings_Twohand, SysMessageType.Settings_TwohandInfo),
                (SysMessageType.Settings_Gyro, SysMessageType.Settings_GyroInfo)),
            BtnConfirm = frame.Box.Button("Confirm", 0, -200, ButtonLook.Confirm, SysMessageType.Common_Confirm),
        });
        return frame.Root;
    }
}
