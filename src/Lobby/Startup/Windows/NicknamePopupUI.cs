using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>
/// A popup for choosing a name. The first name, which the player enters on the title screen, is free. Changing it in the lobby
/// costs gems.
/// </summary>
public sealed class NicknamePopupUI : Component
{
    public const string Path = "UI/Prefabs/NicknamePopupUI";

    string nickName = "";

    public required Label Question { get; init; }
    public required TextInput InputField { get; init; }
    public required Label WarningLabel { get; init; }
    public required Button BtnNext { get; init; }
    public required Button BtnPrevious { get; init; }
    public required Button BtnClose { get; init; }

    /// <summary>The button that changes the name, which costs gems.</summary>
    public required Button BtnConfirm { get; init; }

    public required BatterModelView Batter { get; init; }
    public required Label NicknameLabel { get; init; }

    /// <summary>The parent of the batter and the name.</summary>
    public required Widget Stage { get; init; }
    public required CroppedPicture Window { get; init; }
    public required PopupFrame Frame { get; init; }

    static bool IsSignUp => ControllerManager.Instance.CurrentState == GameState.Title;

    static TitleController? Title => ControllerManager.Instance.Controller as TitleController;

    static SysMessageType Rule => IsSignUp ? SysMessageType.Userprofile_NewNote300 : SysMessageType.Userprofile_Note300;

    static int Price => Tables.GameModifier.GetInt(GMType.NicknameChangePrice);

    /// <summary>Closes the popup. On the title screen, the player returns to the choice of an account.</summary>
    public void OnClickPrevious()
    {
        Owner.Destroy();
        if (IsSignUp)
            Title?.ChooseLoginAgain();
    }

    protected override void OnCreated()
    {
        BtnNext.Clicked = OnClickNext;
        BtnPrevious.Clicked = BtnClose.Clicked = OnClickPrevious;
        BtnConfirm.Clicked = OnClickConfirm;
        BtnConfirm.PriceView.Setting(Price, PriceType.Jewel);
        InputField.Submitted = IsSignUp ? _ => OnClickNext() : _ => OnClickConfirm();
        InputField.Changed += text =>
        {
            var canPrint = InputField.CanPrint(text);
            NicknameLabel.Text = text;
            NicknameLabel.Parent!.SetActive(canPrint && text.Length > 0);
            ShowHint(canPrint ? Rule : SysMessageType.Login_Letters, isError: !canPrint);
            BtnConfirm.SetUnavailable(!canPrint); // prevents players from paying for a name that the font can't display
        };

        BtnNext.SetActive(IsSignUp);
        BtnPrevious.SetActive(IsSignUp && Account.SignInServices is not null);
        if (!BtnPrevious.IsActiveSelf)
            BtnNext.LocalPosition = BtnNext.LocalPosition with { X = 0 };
        BtnConfirm.SetActive(!IsSignUp);
        BtnClose.SetActive(!IsSignUp);
        NicknameLabel.Parent!.Hide();
        Window.Owner.Parent!.SetActive(!IsSignUp);
        if (!IsSignUp)
            ArrangeForLobby();
        ShowHint(Rule, isError: false);
    }

    protected override void OnStarted()
    {
        Batter.Show(User.GetCurrentBatterCard());
        InputField.Activate(true);
    }

    void ArrangeForLobby()
    {
        const float size = 0.54f, width = 1020, height = 520, columnX = 156, spread = 1.08f;
        Frame.Resize(height, width);
        Frame.Box.LocalPosition = Vector3.Zero;
        foreach (var part in (ReadOnlySpan<SceneObject>)[Question, InputField.Owner, WarningLabel, BtnConfirm])
            part.LocalPosition = new(columnX, part.LocalPosition.Y * spread, 0);
        Stage.SetParent(Frame.Box, keepWorldPlace: false);
        Stage.LocalScale = new Vector3(size);
        Stage.LocalPosition = new(-324, -12, 0);
        NicknameLabel.Parent!.LocalPosition = new(0, -NicknamePopupLayout.WindowHeight / 2, 0);
        Window.Show(PicturePathExtensions.GetBackdrop(User.BackgroundPark));
    }

    void OnClickConfirm()
    {
        if (Global.Instance.CanPay(PriceType.Jewel, Price, keepsPopups: true))
            OnClickNext();
    }

    void OnClickNext()
    {
        nickName = NicknameAndFlagRules.NormalizeName(InputField.Text);
        if (!NicknameAndFlagRules.HasValidLength(nickName))
        {
            ShowHint(SysMessageType.Login_InfoNickName, isError: true);
        }
        else if (!NicknameAndFlagRules.HasValidCharacters(nickName) || !InputField.CanPrint(nickName))
        {
            ShowHint(SysMessageType.Login_Nickname_Prohibition, isError: true);
        }
        else
        {
            this.Ask(
                new NicknameChangeReq { Nickname = nickName }, _ => NickNameChange(),
                failed: () =>
                {
                    if (User.NickName == nickName) // either only the response was lost, or the name is the same as before
                        NickNameChange();
                    else
                        InputField.Activate(true); // lets the player type another name after closing the message
                });
        }
    }

    void NickNameChange()
    {
        UIManager.Instance.ClearPopup();
        if (IsSignUp)
        {
            Global.Instance.RequestKeyCount("NicknameCreated");
            Global.Instance.ReportEvent("SignedUp", (TamrikAccountType)Global.Instance.FirstLogin);
            Title?.LoadData();
        }
        else
        {
            LobbyController.Current?.TopUI.SetNickName();
        }
    }

    void ShowHint(SysMessageType text, bool isError)
    {
        WarningLabel.Show(text);
        var color = isError ? Palette.CoralShade : Palette.OpponentShade;
        WarningLabel.Style = Style.Text with { Size = 21, Color = color, LineHeight = 1.45f };
        if (!isError)
            return;
        InputField.Owner.Shake(new Vector3(8, 0, 0), 0.25f);
        InputField.Activate(true); // lets the player type another name at once
    }
}

static class NicknamePopupLayout
{
    public const float WindowHeight = 760;

    const float Width = 700, Height = 470, WindowWidth = 500, BorderWidth = 28;
    const int MaxLetters = 12;

    [Template(NicknamePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("NicknamePopupUI", Width, Height, SysMessageType.Login_NicknameTitle);
        var stage = frame.Root.Group("Stage", -370);
        stage.MoveToBack();
        var card = stage.SmallPanel("Card", 0, 0, WindowWidth + 2 * BorderWidth, WindowHeight + 2 * BorderWidth, "white");
        var window = card.CroppedPicture("Window", 0, 4, WindowWidth, WindowHeight);
        stage.Sprite("Circle", "stage_tangerine", 0, -256, 460, 108);
        const float size = 0.75f;
        var batter = stage.Batter("Batter", sharpness: size);
        batter.MoveTo(0, -274, size);
        var plate = stage.FramedLabel(
            "Plate", 0, -322, 200, 58, "ribbon_night", 360, 60, Style.Bold(27, Color.White).ForNames(0.6f));

        var box = frame.Box;
        box.LocalPosition = new(376, -10, 0);
        frame.Root.Attach(new NicknamePopupUI
        {
            Question = box.Label("Question", 0, 152, 600, Style.Message, SysMessageType.Login_EnterNickname),
            InputField = box.TextField("Name", 0, 70, 568, MaxLetters),
            WarningLabel = box.Label("Warning", 0, -8, 590, Style.Text, lines: 2),
            BtnPrevious = box.Button("Previous", -186, -128, ButtonLook.Plain, SysMessageType.Common_Back, width: 198),
            BtnNext = box.Button("Next", 120, -128, ButtonLook.Main, SysMessageType.Common_Next, ButtonSize.L, 330),
            BtnConfirm = box.PriceButton("Confirm", 0, -128, ButtonSize.L, 400, words: SysMessageType.Common_Change),
            BtnClose = frame.Close,
            Batter = batter,
            NicknameLabel = plate,
            Stage = stage,
            Window = window,
            Frame = frame,
        });
        return frame.Root;
    }
}
