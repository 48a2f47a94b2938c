using Engine;

/// <summary>Gameplay tips for waiting players. The tip changes every few seconds.</summary>
public sealed class TipBanner : Component
{
    const float ReadTime = 5, HideTime = 0.2f;

    public required Label TipLabel { get; init; }

    public void ShowTip()
    {
        Owner.Show();
        StopAllCoroutines();
        StartCoroutine(TipChange());
    }

    public void HideTip()
    {
        StopAllCoroutines();
        Widget.FadeOut(HideTime);
    }

    IEnumerator<Wait> TipChange()
    {
        while (true)
        {
            TipLabel.Show(LoadingTips.Pick(App.EffectRandom));
            Widget.Appear();
            yield return Wait.Seconds(ReadTime);
        }
    }
}
