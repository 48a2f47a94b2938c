using System.Numerics;
using Engine;

/// <summary>Creates the targets for matches in which a ball earns points only for the targets that it hits.</summary>
public static class PracticeTargetFactory
{
    const int FirstRow = 20;
    const int RowStep = 9;
    const int LastHighRow = 100;
    const int LastLowRow = 80;
    const int Gap = 3;
    const float Size = 1.2f;
    const float AirBand = 3;

    /// <summary>
    /// Average heights of the upper targets in metres, for rows from 20 to 29 metres from the plate, from 30 to 39 metres, and so
    /// on. The last value is for the lower targets that are closest to the plate.
    /// </summary>
    static readonly float[] arc = [16, 23, 27, 29, 29, 27, 24, 18, 11];

    /// <summary>Half the width of a target's cubic hitbox, before it is scaled by <see cref="Size"/>.</summary>
    const float Reach = 1.5f;

    static readonly TargetKind bat = new("Bat", HittableObjectType.ScoreObj500, Whole: 0.95f);
    static readonly TargetKind glove = new("Glove", HittableObjectType.ScoreObj800, Whole: 0.95f);
    static readonly TargetKind helmet = new("Helmet", HittableObjectType.ScoreObj1000, Whole: 1.25f);

    /// <summary>The kinds of targets to choose from. Frequent kinds are listed several times.</summary>
    static readonly TargetKind[] kinds = [helmet, glove, glove, bat, bat, bat];

    /// <summary>The kinds of targets, starting with the most valuable.</summary>
    public static readonly IReadOnlyList<TargetKind> TargetKinds = [helmet, glove, bat];

    public static SceneObject Create(Random random)
    {
        var root = new SceneObject("MissionObjects");
        var points = new HitScoreTable(Tables.GameModifier, challenge: false);
        foreach (var place in GetPositions(random))
        {
            var kind = kinds[random.Next(kinds.Length)];
            var model = CharacterModelLoader.Find("Model/Mission/Mission_" + kind.Name);
            var holder = root.AddChild(new SceneObject(model.Name) { LocalPosition = place, LocalScale = new Vector3(Size) });
            holder.LookAt(Vector3.Zero);
            var target = holder.Attach(new BalloonTarget
            {
                Model = model,
                Balloon = CharacterModelLoader.Find("Model/Mission/Balloon_" + kind.Name),
                NormalSize = kind.Whole,
                IsMostValuable = kind == helmet,
            });
            holder.Attach(new HittingCollider
            {
                Trigger = holder.Attach(new Trigger { HalfSize = new Vector3(Reach) }),
                Type = kind.Type,
                HitCallback = pays => TargetHitAnimation.Play(target, pays ? points.GetObjectPoints(kind.Type) : 0),
            });
        }
        return root;
    }

    public static IEnumerable<Vector3> GetPositions(Random random)
    {
        for (var z = FirstRow; z <= LastHighRow; z += RowStep)
        {
            var height = arc[z / 10 - 2];
            foreach (var place in Row(z, height - AirBand, height + AirBand, random))
                yield return place;
        }
        for (var z = FirstRow; z <= LastLowRow; z += RowStep)
        {
            // The lower targets hang low, except in the row closest to the plate, where the pitched ball passes below them.
            var (low, high) = z == FirstRow ? (arc[^1] - AirBand, arc[^1] + AirBand) : (1, 2);
            foreach (var place in Row(z, low, high, random))
                yield return place;
        }
    }

    static IEnumerable<Vector3> Row(int z, float low, float high, Random random)
    {
        var half = 14 + (7 * (z - FirstRow) / RowStep);
        for (var x = -half; x <= half; x += Gap)
            yield return new(x + Between(-1.5f, 1.5f), Between(low, high), z + Between(-4.5f, 4.5f));

        float Between(float min, float max) => min + (max - min) * random.NextSingle();
    }

    /// <param name="Whole">The normal scale of the target's model.</param>
    public sealed record TargetKind(string Name, HittableObjectType Type, float Whole);
}
