using Engine;

/// <summary>
/// The skills that the batter brought along. They fade while the view follows a ball, which may land behind them, and while a
/// tall bill takes their room.
/// </summary>
public sealed class SkillIcons : InGameMember
{
    const float FadesPerSecond = 5;

    public required Image[] Icons { get; init; }
    public required UIScoreTexts Bill { get; init; }

    bool IsUnderBill => Bill.IsTall && Owner.Position.Y > Bill.Owner.Position.Y;

    public void SetSkills(MatchBatter? batter)
    {
        for (var i = 0; i < Icons.Length; i++)
        {
            var icon = i < (batter?.Passives.Count ?? 0) ? DefenseSkill.IconOf(batter!.Passives[i].Skill.SkillId) : null;
            Icons[i].SetActive(icon is not null);
            Icons[i].SpriteName = icon is null ? "" : icon + "_S";
        }
    }

    protected override void OnLateFrame()
    {
        if (!IsInMatch)
            return;
        var step = FadesPerSecond * App.Time.Delta;
        Widget.Alpha = Math.Clamp(Widget.Alpha + (Stage.IsAfield || IsUnderBill ? -step : step), 0, 1);
    }
}

/// <summary>Tells which skills the opponent plays against the batter, one after the other.</summary>
public sealed class DefenseSkill : Component
{
    const float ShowTime = 2.4f;
    readonly Queue<int> skillIds = new();
    Routine? playing;

    public required Label Label { get; init; }
    public required Image UiTexture { get; init; }

    /// <summary>The banner's part that is seen; the owner only waits.</summary>
    public required Widget Banner { get; init; }

    /// <summary>It would come with the next ball, and there is none any more.</summary>
    static bool IsTooLate => Match.Rules.IsOnline && (Match.RemainTime <= TimeSpan.Zero || !Match.GamePlay);

    /// <summary>Name of the skill's icon; none for unknown skills.</summary>
    public static string? IconOf(int skillId) =>
        Tables.SkillTable.Item(skillId) is { } skill ? Tables.SkillBasicTable.Item(skill.SkillBasicId)?.SkillIcon : null;

    public void AddSkillId(int skillId)
    {
        if (IconOf(skillId) is null)
            return;
        skillIds.Enqueue(skillId);
        if (playing is null or { IsDone: true })
            playing = StartRoutine(Play());
    }

    protected override void OnHidden() => skillIds.Clear();

    /// <summary>
    /// The headline of the player's own ball stands in the same place: it is read first. Time in which a film hides the display
    /// doesn't count.
    /// </summary>
    IEnumerator<Wait> Play()
    {
        var display = App.Scenes.Get<UIInGame>();
        var headline = display?.BallScore.Owner;
        while (skillIds.TryDequeue(out var id))
        {
            var basic = Tables.SkillBasicTable.Item(Tables.SkillTable.Item(id)!.SkillBasicId)!;
            Label.Show((SysMessageType)basic.SkillNameId);
            UiTexture.SetPicture("Texture/Skill/" + basic.SkillIcon);
            for (var left = ShowTime; left > 0;)
            {
                if (headline?.ActiveSelf == true)
                {
                    Banner.Hide();
                }
                else if (!Banner.ActiveSelf)
                {
                    if (IsTooLate)
                    {
                        skillIds.Clear();
                        yield break;
                    }
                    Banner.Appear();
                }
                yield return Wait.Frame;
                left -= Banner.ActiveSelf && display?.Owner is not Widget { Alpha: < 1 } ? App.Time.Delta : 0;
            }
            Banner.Vanish();
        }
    }
}

/// <summary>Turns while the player's own connection is lost.</summary>
public sealed class UIMyNetWork : Component
{
    const float TurnPerSecond = 400;

    public required Widget Wifi { get; init; }
    public required Image Wheel { get; init; }

    public void DisConnect(bool show) => Wifi.SetActive(show);

    protected override void OnFrame()
    {
        if (Wifi.ActiveSelf)
            Wheel.Turn(new(0, 0, -TurnPerSecond * App.Time.RealDelta));
    }
}
