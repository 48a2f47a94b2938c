/// <summary>Sometimes compares the player's data and the home page with those of a newly started game.</summary>
sealed class NewStart(Sitting sitting) : Sense(sitting)
{
    const int OneIn = 10;

    public override bool TakesTime => true;

    public override void AfterDeed()
    {
        if (!SecondLook.IsPossible || Sitting.Monkey.Disk.IsFull || (!Sitting.IsLookDue && Sitting.Chance.Next(OneIn) > 0))
            return;
        Sitting.IsLookDue = false;
        var differences = SecondLook.Take(Player);
        if (differences.Count > 0)
        {
            Sitting.Find(
                $"A new start would bring something else: {differences[0].Split(':')[0]}", string.Join('\n', differences));
        }
    }
}
