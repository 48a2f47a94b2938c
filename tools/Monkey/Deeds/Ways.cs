/// <summary>The way to play that this player likes best, by its own entrance.</summary>
sealed class Favourite(Sitting sitting) : Deed(sitting)
{
    public override int Weight => Place.IsFreeAtHome && !Sitting.Monkey.Favourite.IsLock() ? 110 : 0;

    public override string Do()
    {
        Sitting.Monkey.Favourite.Enter();
        return $"choose {Sitting.Monkey.Favourite.Name}";
    }
}

/// <summary>A player who leaves rooms at every chance never sees a match that needs more than one.</summary>
sealed class Waiting(Sitting sitting) : Deed(sitting)
{
    public override int Weight => Place.WaitsForOthers ? 20_000 : 0;

    public override string Do()
    {
        Player.Run(1);
        return "wait for the others";
    }
}
