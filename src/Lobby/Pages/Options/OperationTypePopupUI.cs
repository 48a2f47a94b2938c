using Engine;

/// <summary>A popup for choosing the batting controls. Each option has a drawing and a short explanation.</summary>
public sealed class OperationTypePopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/OperationTypePopupUI";

    public required RadioButtonGroup OperationToggle { get; init; }
    public required Button BtnConfirm { get; init; }

    protected override void OnCreated()
    {
        OperationToggle.Select((int)SaveData.Instance.GameOperation, notifies: false);
        BtnConfirm.Clicked = OnClickConfirm;
    }

    void OnClickConfirm()
    {
        var chosen = (OperationType)OperationToggle.Selected;
        if (chosen != SaveData.Instance.GameOperation)
            Global.Instance.RequestKeyCount2($"ChangeControl_{chosen}");
        SaveData.Instance.GameOperation = chosen;
        App.Scenes.Get<InGameController>()?.Operation.ChangeOperation();
        UIManager.Instance.GetPopupComponent<OptionPopupUI>()?.SetControlLabel();
        Owner.Destroy();
    }
}

static class ControlModePopupLayout
{
    const float Width = 1110, RowHeight = 146, ListWidth = Width - 90;

    public static (SysMessageType Name, SysMessageType Note, Action<Widget> Draw) Describe(OperationType type) => type switch
    {
        OperationType.TouchDrag => (SysMessageType.Settings_Onehand, SysMessageType.Settings_OnehandInfo, DrawHold),
        OperationType.VirtualStick => (SysMessageType.Settings_Twohand, SysMessageType.Settings_TwohandInfo, DrawTwoHands),
        OperationType.Gyro => (SysMessageType.Settings_Gyro, SysMessageType.Settings_GyroInfo, DrawFreeMouse),
    };

    [Template(OperationTypePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("OperationTypePopupUI", Width, 640, SysMessageType.Settings_Controls);
        var typeCount = Enum.GetValues<OperationType>().Length;
        frame.Root.Attach(new OperationTypePopupUI
        {
            OperationToggle = frame.Box.OptionList("Ways", 0, 52, ListWidth, RowHeight, typeCount, Fill),
            BtnConfirm = frame.Box.Button("Confirm", 0, frame.ButtonsY, ButtonLook.Confirm, SysMessageType.Common_Confirm),
        });
        return frame.Root;
    }

    static void Fill(Widget row, int number)
    {
        const float left = 86 - ListWidth / 2, drawing = 206, textX = left + drawing + 28, width = ListWidth / 2 - textX - 20;
        var (name, note, draw) = Describe((OperationType)number);
        draw(row.SmallPanel("Drawing", left + drawing / 2, 3, drawing, 86, "sky"));
        row.Label("Name", textX, 25, width, Style.Bold(29, Palette.Ink), name, TextAlign.Left);
        row.Label("Note", textX, -24, width, Style.Text with { Size = 21, LineHeight = 1.4f }, note, TextAlign.Left, lines: 2);
    }

    static void DrawHold(Widget tile)
    {
        tile.Sprite("Circle", "hit_circle", 12, 3, 70, 70);
        tile.Sprite("Ball", "knob_ball", 12, 3, 28, 28);
        tile.Sprite("Hand", "pointing_hand", -34, -13, 62, 62).LocalEuler = new(0, 0, -70);
    }

    static void DrawTwoHands(Widget tile)
    {
        tile.Sprite("Stick", "stick_base", -40, 2, 76, 76);
        tile.Sprite("Knob", "stick_knob", -34, 8, 36, 36);
        tile.Sprite("Swing", "swing_button", 44, 2, 66, 66);
    }

    static void DrawFreeMouse(Widget tile)
    {
        tile.Sprite("Circle", "hit_circle", 0, 3, 64, 64);
        tile.Sprite("Ball", "knob_ball", 0, 3, 26, 26);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            tile.Sprite($"Way{side}", "sign_arrow", side * 58, 3, side * 34, 34);
    }
}
