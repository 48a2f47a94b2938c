using Engine;

/// <summary>The safe ways stand first; the quick one is the large button.</summary>
static class LoginPopupLayout
{
    const float Width = 600, Height = 460, ButtonWidth = 486, SignSize = 56;

    [Template(LoginPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("LoginPopupUI", Width, Height, SysMessageType.Settings_SaveProgress);
        var box = frame.Box;
        box.LocalPosition = new(0, -172, 0);
        var guest = box.Button("Guest", 0, -70, ButtonLook.Main, SysMessageType.Login_Guest, ButtonSize.L, ButtonWidth);
        guest.Caption.Lines = 1;
        guest.Caption.Style = guest.Caption.Style with { Size = 37 };
        frame.Root.Attach(new LoginPopupUI
        {
            Frame = frame,
            Title = (Widget)frame.Title.Parent!,
            BtnGoogleLogin = Service(box, "Google", 152, "sign_person", SysMessageType.Login_Google),
            BtnFacebookLogin = Service(box, "Facebook", 50, "sign_friends", SysMessageType.Login_Facebook),
            BtnGuestLogin = guest,
            WarningLabel = box.Label(
                "Warning", 0, -170, 520, Style.Text with { Size = 22, LineHeight = 1.35f }, SysMessageType.Login_Info, lines: 2),
            BtnClose = frame.Close,
        });
        return frame.Root;
    }

    static Button Service(Widget box, string name, float y, string sign, SysMessageType text)
    {
        var button = box.Button(name, 0, y, ButtonLook.Plain, text, width: ButtonWidth);
        var disc = button.Content.Sprite("Disc", "round_rival", 44 - ButtonWidth / 2, 2, SignSize, SignSize);
        disc.Sprite("Sign", sign, 0, 0, SignSize * 0.55f, SignSize * 0.55f);
        button.Caption.Align = TextAlign.Left;
        button.Caption.LocalPosition = new(40, 0, 0);
        button.Caption.Width = ButtonWidth - 128;
        return button;
    }
}
