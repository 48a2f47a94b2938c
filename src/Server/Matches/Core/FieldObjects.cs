using Swingvale;
using SwingvaleBattle;
using SwingvaleTable;

namespace Server;

/// <summary>
/// The objects in the ballpark that hold a skill: one that always stands at its place, one on the board. Who strikes one
/// sends its skill to the opponent, and after a while another stands there.
/// </summary>
sealed class FieldObjects(DuelHall hall, BaseballStadium park, Action<Protocol> tell)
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

    public void Crash(DuelSeat striker, DuelSeat opponent, int id)
    {
        if (placed.Find(thing => thing.ObjectId == id) is not { } struck)
            return; // the opponent was faster
        placed.Remove(struck);
        opponent.InstantSkill = struck.SkillId;
        tell(new SkillObjectCrashA { PlayerId = striker.PlayerId, ObjectId = id });
        toCome.Add(hall.Schedule.After(hall.Between(8, 14), () =>
        {
            if (Place(struck.Type) is { } next)
                tell(new SkillObjectMake { SkillObject = next });
        }));
    }

    SkillObject? Place(SkillObjectType type)
    {
        int[] skills = type == SkillObjectType.Fixed
            ? [park.SkillitemFix]
            : [park.SkillitemRandom01, park.SkillitemRandom02, park.SkillitemRandom03];
        var skill = skills[hall.Random.Next(skills.Length)];
        if (hall.Tables.SkillTable.Item(skill) is null)
            return null;
        var thing = new SkillObject { Type = type, ObjectId = ++lastId, SkillId = skill };
        placed.Add(thing);
        return thing;
    }
}
