using Engine;

/// <summary>Home runs in a row, on a coral ribbon; a skill that saves them shows below.</summary>
public sealed class Combo : Component
{
    const int LoudestCombo = 13;
    const float SavedTime = 2.5f;

    public required Label ComboNum { get; init; }

    /// <summary>The combo was saved by a skill.</summary>
    public required Widget ComboBlock { get; init; }

    public void Hide()
    {
        Owner.Hide();
        ComboBlock.Hide();
    }

    public void SetCombo(int count, bool wasSaved, IInGameStage stage)
    {
        var frame = (Widget)ComboNum.Parent!;
        frame.SetActive(count > 1);
        ComboBlock.SetActive(wasSaved);
        Owner.SetActive(count > 1 || wasSaved);
        if (count > 1)
        {
            ComboNum.Show(SysMessageType.Ingame_ComboCount, count);
            frame.Pop(1.5f, 0.25f);
            stage.PlayFXSound(SoundType.UI_InGame_Combo2 + (Math.Min(count, LoudestCombo) - 2));
        }
        if (!wasSaved)
            return;
        ComboBlock.Pop(1.5f, 0.25f).OnDone(() => After(SavedTime, ComboBlock.Hide));
        stage.PlayFXSound(SoundType.Effect_Skill_Sbatter_bf_ComboBlock);
    }
}
