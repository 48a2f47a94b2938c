using System.Numerics;
using Engine;

/// <summary>Shows the number of consecutive home runs.</summary>
public sealed class Combo : Component
{
    /// <summary>Number of consecutive home runs from which one of several loud sounds is played, chosen at random.</summary>
    const int LoudCombo = 10;
    const int LoudCalls = 4;
    const float SavedTime = 2.5f, BreakTime = 0.5f, FallHeight = 130, FallTurn = 25;

    public required Label ComboNum { get; init; }

    /// <summary>Shown when a skill has saved a series of home runs from ending.</summary>
    public required Widget ComboBlock { get; init; }

    public bool IsCounting => Owner.IsActiveSelf && ComboNum.Parent!.IsActiveSelf;

    public void Hide()
    {
        Owner.Hide();
        ComboBlock.Hide();
    }

    /// <summary>Animates the end of a series of home runs.</summary>
    public void Break()
    {
        AudioManager.Instance.PlaySFX("Sound/FX/InGame/Effect_ChallengeComboFail");
        var frame = (Widget)ComboNum.Parent!;
        App.Tweens.StopAllOf(frame);
        frame.Animate(BreakTime, share =>
        {
            frame.LocalPosition = new Vector3(0, -FallHeight * share * share, 0);
            frame.LocalEuler = new Vector3(0, 0, -FallTurn * share);
            frame.Alpha = 1 - share * share;
        }).OnDone(Hide);
    }

    public void SetCombo(int count, bool wasSaved, IMatchPresentation stage)
    {
        var frame = (Widget)ComboNum.Parent!;
        frame.SetActive(count > 1);
        ComboBlock.SetActive(wasSaved);
        Owner.SetActive(count > 1 || wasSaved);
        if (count > 1)
        {
            ComboNum.Show(SysMessageType.Ingame_ComboCount, count);
            frame.LocalPosition = frame.LocalEuler = Vector3.Zero;
            frame.Pop(1.5f, 0.25f);
            stage.PlayFXSound(count < LoudCombo
                ? SoundType.UI_InGame_Combo2 + (count - 2)
                : SoundType.UI_InGame_Combo10 + App.EffectRandom.Next(LoudCalls));
        }
        if (!wasSaved)
            return;
        ComboBlock.Pop(1.5f, 0.25f).OnDone(() => After(SavedTime, ComboBlock.Hide));
        stage.PlayFXSound(SoundType.Effect_Skill_Sbatter_bf_ComboBlock);
    }
}

static class ComboLayout
{
    extension(SceneObject parent)
    {
        public Combo ComboRibbon(float x, float y, float size = 1)
        {
            var combo = parent.Group("Combo", x, y);
            combo.LocalScale = new Vector3(size);
            var saved = combo.FramedLabel(
                "Saved", 0, -50, 100, 36, "tag_mint", 200, 34, Style.NoteLight, SysMessageType.Ingame_ComboSaved);
            return combo.Attach(new Combo
            {
                ComboNum = combo.FramedLabel(
                    "Count", 0, 0, 110, 44, "ribbon_coral", 170, 40, Style.Bold(22, Color.White) with { Slant = 0.1f }),
                ComboBlock = (Widget)saved.Parent!,
            });
        }
    }
}
