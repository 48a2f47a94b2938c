using Engine;
using Swingvale;
using Tamrik;

/// <summary>
/// A popup for choosing the language. A change restarts the game from the title, so that all texts are updated.
/// </summary>
public sealed class LanguagePopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/LanguagePopupUI";

    internal static IReadOnlyList<SupportedLanguage> Languages { get; } =
        [.. SupportedLanguage.All.OrderBy(static language => language.IsoCode, StringComparer.Ordinal)];

    Language chosen;

    public required Button[] LanguageToggle { get; init; }
    public required Button BtnOK { get; init; }

    protected override void OnCreated()
    {
        for (var i = 0; i < LanguageToggle.Length; i++)
        {
            var language = Languages[i].Language;
            LanguageToggle[i].Clicked = () => Choose(language);
        }
        BtnOK.Clicked = OnClickOK;
        Choose(LanguageSettings.Current);
    }

    void Choose(Language language)
    {
        chosen = language;
        for (var i = 0; i < LanguageToggle.Length; i++)
            LanguageToggle[i].SetLook(Languages[i].Language == language ? ButtonLook.Main : ButtonLook.Plain);
    }

    void OnClickOK()
    {
        Owner.Destroy();
        if (chosen == LanguageSettings.Current)
            return;
        LanguageSettings.Current = chosen;
        TextManager.SetLanguageSetting(chosen.ToString());
        ControllerManager.Instance.ChangeState(GameState.Title);
    }
}

static class LanguagePopupLayout
{
    [Template(LanguagePopupUI.Path)]
    static SceneObject Build()
    {
        const float step = 100;
        var height = 232 + LanguagePopupUI.Languages.Count * step;
        var frame = new PopupFrame("LanguagePopupUI", 560, height, SysMessageType.Settings_Language);
        var buttons = LanguagePopupUI.Languages.Select((language, i) =>
        {
            var button = frame.Box.Button(language.OwnName, 0, height / 2 - 104 - i * step, ButtonLook.Plain, width: 440);
            button.Caption.Text = language.OwnName;
            return button;
        });
        frame.Root.Attach(new LanguagePopupUI
        {
            LanguageToggle = [.. buttons],
            BtnOK = frame.Box.Button("OK", 0, frame.ButtonsY, ButtonLook.Confirm, SysMessageType.Common_Confirm),
        });
        return frame.Root;
    }
}
