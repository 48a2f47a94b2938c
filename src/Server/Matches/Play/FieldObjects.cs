using Swingvale;

namespace Server;

/// <summary>
/// The objects in a ballpark that contain a skill: one at a fixed place and one on the scoreboard. A player who hits an object
/// sends its skill to an opponent. After a while a new object appears.
/// </summary>
sealed class FieldObjects(Match match)
{
    readonly List<SkillObject> placed = [];
    readonly List<IDisposable> toCome = [];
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
        foreach (var appointment in toCome)
            appointment.Dispose();
        toCome.Clear();
    }

    public void Crash(MatchSeat striker, Predicate<SkillObject> which)
    {
        if (placed.Find(which) is not { } struck)
            return; // another player has already hit it
        placed.Remove(struck);
        striker.Ball.Strike(struck.Type);
        var victim = match.VictimOf(striker);
        victim.OpponentSkills.Enqueue(struck.SkillId);
        var crash = match.About<ISkillObjectCrashA>(striker);
        crash.ObjectId = struck.ObjectId;
        crash.VictimId = victim.PlayerId;
        match.ToAll(crash);
        toCome.Add(match.Services.Scheduler.After(match.Services.Between(8, 14), () => Replace(struck.Type)));
    }

    /// <summary>Sends all current objects to a player who has missed their appearance.</summary>
    public void ShowTo(MatchSeat seat)
    {
        foreach (var thing in placed)
            seat.Send(Describe(thing));
    }

    void Replace(SkillObjectType type)
    {
        if (Place(type) is { } next)
            match.ToAll(Describe(next));
    }

    ISkillObjectMake Describe(SkillObject thing)
    {
        var news = match.Messages.Create<ISkillObjectMake>();
        news.SkillObject = thing;
        return news;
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
        var thing = new SkillObject { Type = type, ObjectId = ++lastId, SkillId = skill };
        placed.Add(thing);
        return thing;
    }
}
