sealed class ChangeLanguageAction(MonkeySession session) : RandomAction(session)
{
    public override int Weight => RestartStateComparer.IsPossible ? 3 : 0;

    public override string Do()
    {
        var window = UIManager.Instance.Create<LanguagePopupUI>(UIPanelName.Popup, LanguagePopupUI.Path)!;
        Player.Run(0.5f);
        var choice = window.LanguageToggle[Random.Next(window.LanguageToggle.Length)];
        InputSimulator.Click(choice.ScreenPosition);
        InputSimulator.Click(window.BtnOK.ScreenPosition);
        return $"take {choice.Name} as language";
    }
}
