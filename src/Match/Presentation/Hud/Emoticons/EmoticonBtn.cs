using Engine;

/// <summary>
/// A button that opens a panel with four emoticons to send, and a switch that turns all emoticons off. A sent emoticon appears
/// when the server has forwarded it to all players. Also used before and after the match.
/// </summary>
public sealed class EmoticonBtn : Component
{
    const double WaitTime = 3.1;
    static readonly Color unused = Color.Hex("808080");
    double lastTime = double.MinValue;

    public required Button BtnOnOff { get; init; }
    public required Widget BgObj { get; init; }
    public required DropdownToggle Opening { get; init; }
    public required Button[] Btns { get; init; }
    public required Image[] Sprs { get; init; }
    public required Toggle EmoticonOnOff { get; init; }

    /// <summary>Sends an emoticon to the match server. The argument is the number of the emoticon, from 0 to 3.</summary>
    public Action<int>? Send { get; set; }

    public bool IsOn => BgObj.IsActiveSelf;

    public bool IsWaitBtn => App.Time.Now - lastTime < WaitTime;

    /// <summary>Shows the emoticons of the player's batter on the buttons.</summary>
    /// <param name="style">The batter's name, as used in the names of sprites.</param>
    public void InitBtn(string style)
    {
        for (var i = 0; i < Sprs.Length; i++)
            Sprs[i].SpriteName = Emoticons.GetSpriteName(i, style);
    }

    protected override void OnCreated()
    {
        Opening.ToggleBy(BtnOnOff);
        for (var i = 0; i < Btns.Length; i++)
        {
            var emoticon = i;
            Btns[i].Clicked = () => OnBtnClick(emoticon);
        }
        EmoticonOnOff.IsOn = SaveData.Instance.EmoticonUse;
        EmoticonOnOff.Changed += SetOnOff;
        SetOnOff(EmoticonOnOff.IsOn);
        BgObj.Hide();
    }

    protected override void OnFrame()
    {
        if (!IsOn)
            return;
        EmoticonOnOff.IsOn = SaveData.Instance.EmoticonUse;
        // The emoticons are grey while the player can't send any.
        foreach (var sprite in Sprs)
            sprite.Color = EmoticonOnOff.IsOn && !IsWaitBtn ? Color.White : unused;
    }

    void OnBtnClick(int emoticon)
    {
        if (IsWaitBtn)
            return;
        lastTime = App.Time.Now;
        Send?.Invoke(emoticon);
        BgObj.Hide();
    }

    void SetOnOff(bool on)
    {
        SaveData.Instance.EmoticonUse = on;
        foreach (var button in Btns)
            button.IsEnabled = on;
    }
}

static class EmoticonLayout
{
    /// <summary>Builds a round button with a panel that opens above the button.</summary>
    [Template("UI/Prefabs/InGame/EmoticonBtn")]
    static SceneObject Build()
    {
        const float width = 480, reach = 38;
        var panel = new Panel("EmoticonBtn", depth: 20);
        var open = panel.RoundButton("OnOff", 0, 0, "sun", "sign_smile", 76, 0.74f);
        var back = panel.Group("Back", -reach, 60, width);
        back.Frame("Panel", width / 2, 94, width, 188, "night", hasSeam: false);
        var sprites = new Image[Emoticons.Count];
        var buttons = new Button[Emoticons.Count];
        for (var i = 0; i < buttons.Length; i++)
        {
            buttons[i] = back.TileButton($"{i}", 68 + i * 115, 118, 106, 106, "tile_cream");
            sprites[i] = buttons[i].Content.Sprite("Face", Emoticons.GetSpriteName(i, "Pippa"), 0, 0, 92, 92);
        }
        back.Label("Words", 24, 32, 300, Style.NoteLight, SysMessageType.Settings_Emoticons, TextAlign.Left);
        panel.Attach(new EmoticonBtn
        {
            BtnOnOff = open,
            BgObj = back,
            Opening = panel.Attach(new DropdownToggle { Menu = back, ButtonReach = reach }),
            Btns = buttons,
            Sprs = sprites,
            EmoticonOnOff = back.Switch("Switch", 412, 32),
        });
        return panel;
    }
}
