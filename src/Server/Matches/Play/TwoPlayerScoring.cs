namespace Server;

/// <summary>The scores of a match of two players. Points that one player wins are taken from the other.</summary>
public static class TwoPlayerScoring
{
    /// <summary>Maximum share of the points that a player's skills can save.</summary>
    const float MaxSaved = 0.8f;

    /// <returns>Both scores after a hit. Their sum never changes.</returns>
    public static (int Own, int Other) Transfer(int own, int other, int points)
    {
        var pulled = Math.Clamp(points, 0, other);
        return (own + pulled, other - pulled);
    }

    /// <summary>Randomly lets a player's skills save some of the points that the player would lose.</summary>
    /// <param name="usedSkills">Receives the IDs of the skills that have worked.</param>
    /// <returns>The points that the player still loses.</returns>
    public static int ProtectPoints(IEnumerable<Passive> skills, int points, Random random, ICollection<int> usedSkills)
    {
        var saved = 0f;
        foreach (var passive in skills)
        {
            if (!passive.CanProtectPoints || random.NextSingle() >= passive.Skill.OperationRatio)
                continue;
            saved += passive.Skill.EffectValue1;
            usedSkills.Add(passive.Skill.SkillId);
        }
        return points - (int)(points * Math.Min(saved, MaxSaved));
    }
}
