namespace Server;

/// <summary>The scores of a match of two players. Points that one player wins are taken from the other.</summary>
public static class TwoPlayerScoring
{
    /// <summary>Maximum share of the lost points that a player's skills can save.</summary>
    const float MaxSaved = 0.8f;

    /// <summary>Moves points from one player to the other, and returns both scores. Their sum never changes.</summary>
    public static (int Own, int Other) Transfer(int own, int other, int points)
    {
        var pulled = Math.Clamp(points, 0, other);
        return (own + pulled, other - pulled);
    }

    /// <summary>Returns how many points a player loses. The player's skills can save some of them at random.</summary>
    /// <param name="usedSkills">Receives the IDs of the skills that have saved points.</param>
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
