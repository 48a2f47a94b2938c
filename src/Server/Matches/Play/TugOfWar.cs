namespace Server;

/// <summary>The scores of a match of two: they begin in the middle, and what one player wins the other loses.</summary>
public static class TugOfWar
{
    /// <summary>However many cards guard them, some points always go.</summary>
    const float MostSaved = 0.8f;

    /// <returns>Both scores after a ball; their sum never changes.</returns>
    public static (int Own, int Other) Pull(int own, int other, int points)
    {
        var pulled = Math.Clamp(points, 0, other);
        return (own + pulled, other - pulled);
    }

    /// <summary>Lets the skills that save points act, each with its chance.</summary>
    /// <param name="acted">Gets the ids of those that did.</param>
    /// <returns>The points that still go.</returns>
    public static int Guard(IEnumerable<Passive> skills, int points, Random random, ICollection<int> acted)
    {
        var saved = 0f;
        foreach (var passive in skills)
        {
            if (!passive.Guards || random.NextSingle() >= passive.Skill.OperationRatio)
                continue;
            saved += passive.Skill.EffectValue1;
            acted.Add(passive.Skill.SkillId);
        }
        return points - (int)(points * Math.Min(saved, MostSaved));
    }
}
