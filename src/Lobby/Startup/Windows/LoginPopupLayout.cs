using Engine;

/// <summary>Builds the popup for choosing an account or playing as a guest.</summary>
static class LoginPopupLayout
{
    const float Width = 600, Height = 490, ButtonWidth = 486, SignSize = 62;

    [Template(LoginPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("LoginPopupUI", Width, Height, SysMessageType.Settings_SaveProgress);
        var box = frame.Box;
        box.LocalPosition = new(0, -157, 0);
        var guest = box.Button("Guest", 0, -70, ButtonLook.Main, SysMessageType.Login_Guest, ButtonSize.L, ButtonWidth);
        guest.Caption.Lines = 1;
        guest.Caption.Style = guest.Caption.Style with { Size = 37 };
        frame.Root.Attach(new LoginPopupUI
        {
            Frame = frame,
            Title = (Widget)frame.Title.Parent!,
            BtnGoogleLogin =
                Service(box, "Google", 166, "sign_person", SysMessageType.Login_Google, SysMessageType.Login_GoogleNote),
            BtnFacebookLogin =
                Service(box, "Facebook", 49, "sign_friends", SysMessageType.Login_Facebook, SysMessageType.Login_FacebookNote),
            BtnGuestLogin = guest,
            WarningLabel = box.Label(
                "Warning", 0, -174, 500, Style.Text with { Size = 22, LineHeight = 1.35f }, SysMessageType.Login_Info, lines: 2),
            BtnClose = frame.Close,
        });
        return frame.Root;
    }

    /// <param name="note">The benefit of this kind of account.</param>
    static Button Service(Widget box, string name, float y, string sign, SysMessageType text, SysMessageType note)
    {
        const float textX = 102 - ButtonWidth / 2, textWidth = ButtonWidth - 128;
        var button = box.Button(name, 0, y, ButtonLook.Plain, text, ButtonSize.L, ButtonWidth);
        var disc = button.Content.Sprite("Disc", "round_rival", 52 - ButtonWidth / 2, 2, SignSize, SignSize);
        disc.Sprite("Sign", sign, 0, 0, SignSize * 0.55f, SignSize * 0.55f);
        button.Caption.Align = TextAlign.Left;
        button.Caption.Lines = 1;
        button.Caption.Style = Style.ButtonDarkMedium;
        button.Caption.LocalPosition = new(textX + textWidth / 2, 17, 0);
        button.Caption.Width = textWidth;
        button.Content.Label("Note", textX, -19, textWidth, Style.Text with { Size = 20 }, note, TextAlign.Left);
        return button;
    }
}
