using Engine;
using SwingvaleTable;

/// <summary>Shows the skills that opponents use against the player, one after the other.</summary>
public sealed class DefenseSkill : Component
{
    const float ShowTime = 2.4f;
    readonly Queue<SkillBasic> skills = new();
    Coroutine? playing;

    public required Label Label { get; init; }
    public required Image UiTexture { get; init; }

    /// <summary>The banner that shows a skill. Hiding the whole component instead would clear the queue of skills.</summary>
    public required Widget Banner { get; init; }

    /// <summary>Whether it is too late to show a skill, because no more balls follow.</summary>
    static bool IsTooLate => Match.Rules.IsOnline && (Match.RemainTime <= TimeSpan.Zero || !Match.GamePlay);

    public void AddSkillId(int skillId)
    {
        if (Tables.GetSkillBasic(skillId) is not { } skill)
            return;
        skills.Enqueue(skill);
        if (playing is null or { IsDone: true })
            playing = StartCoroutine(Play());
    }

    protected override void OnHidden() => skills.Clear();

    IEnumerator<Wait> Play()
    {
        var display = App.Scenes.Get<UIInGame>();
        var ownBanner = display?.BallScore.Owner;
        while (skills.TryDequeue(out var skill))
        {
            Label.Show((SysMessageType)skill.SkillNameId);
            UiTexture.SetPicture("Texture/Skill/" + skill.SkillIcon);
            for (var left = ShowTime; left > 0;)
            {
                if (ownBanner?.IsActiveSelf == true)
                {
                    Banner.Hide();
                }
                else if (!Banner.IsActiveSelf)
                {
                    if (IsTooLate)
                    {
                        skills.Clear();
                        yield break;
                    }
                    Banner.Appear();
                }
                yield return Wait.Frame;
                left -= Banner.IsActiveSelf && display?.Owner is not Widget { Alpha: < 1 } ? App.Time.Delta : 0;
            }
            Banner.FadeOut();
        }
    }
}
