using Engine;
using SwingvaleGame;
using Tamrik;

/// <summary>The button that opens the news page. It is marked while there is news that the player hasn't read.</summary>
public sealed class NewsButton : Component
{
    public required Button Button { get; init; }
    public required Widget NoticeNew { get; init; }

    static Global State => Global.Instance;

    public void SetNoticeNew() => NoticeNew.SetActive(State.ResNoticeTime != State.NoticeLastUpdateTime);

    public void SetNotice(NoticeRes answer)
    {
        State.SetNotice(answer);
        SetNoticeNew();
    }

    protected override void OnCreated()
    {
        SetNoticeNew();
        Button.Clicked = () => this.Ask(new NoticeReq { Lang = LanguageSettings.Current.ToString() }, answer =>
        {
            SetNotice(answer);
            SwingvaleDialogController.Instance.ShowHelpWebview(State.NoticeUrl, Help.HelpItem.None, null);
            Help.ActiveWebView?.Shown = () =>
            {
                State.NoticeLastUpdateTime = answer.UpdateTime;
                SetNoticeNew();
            };
        });
    }
}
