using Swingvale;

namespace Server;

/// <summary>
/// The objects in a ballpark that contain a skill: one at a fixed place and one on the scoreboard. A player who hits an object
/// sends its skill to an opponent. After a while a new object appears.
/// </summary>
sealed class SkillObjectSpawner(Match match)
{
    readonly List<SkillObject> placed = [];
    readonly List<IDisposable> pending = [];
    int lastId;

    public List<SkillObject> Placed => [.. placed];

    public void PlaceAll()
    {
        Clear();
        Place(SkillObjectType.Fixed);
        Place(SkillObjectType.Random);
    }

    public void Clear()
    {
        placed.Clear();
        foreach (var action in pending)
            action.Dispose();
        pending.Clear();
    }

    public void HandleHit(MatchParticipant striker, Predicate<SkillObject> filter)
    {
        if (placed.Find(filter) is not { } hit)
            return;
        placed.Remove(hit);
        striker.Validator.AddObjectHit(hit.Type);
        var victim = match.VictimOf(striker);
        victim.OpponentSkills.Enqueue(hit.SkillId);
        var crash = match.CreateMessage<ISkillObjectHitNotification>(striker);
        crash.ObjectId = hit.ObjectId;
        crash.VictimId = victim.PlayerId;
        match.ToAll(crash);
        pending.Add(match.Services.Scheduler.After(match.Services.RandomDelay(8, 14), () => Replace(hit.Type)));
    }

    /// <summary>Sends all current objects to a player who may have missed their appearance.</summary>
    public void ShowTo(MatchParticipant seat)
    {
        foreach (var skillObject in placed)
            seat.Send(Describe(skillObject));
    }

    void Replace(SkillObjectType type)
    {
        if (Place(type) is { } next)
            match.ToAll(Describe(next));
    }

    ISkillObjectSpawnNotification Describe(SkillObject skillObject)
    {
        var message = match.Messages.Create<ISkillObjectSpawnNotification>();
        message.SkillObject = skillObject;
        return message;
    }

    SkillObject? Place(SkillObjectType type)
    {
        var park = match.Park;
        int[] skills = type == SkillObjectType.Fixed
            ? [park.SkillitemFix]
            : [park.SkillitemRandom01, park.SkillitemRandom02, park.SkillitemRandom03];
        var skill = skills[match.Services.Random.Next(skills.Length)];
        if (match.Services.Tables.SkillTable.Item(skill) is null)
            return null;
        var skillObject = new SkillObject { Type = type, ObjectId = ++lastId, SkillId = skill };
        placed.Add(skillObject);
        return skillObject;
    }
}
