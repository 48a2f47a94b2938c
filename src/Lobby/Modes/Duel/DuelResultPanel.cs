using Engine;

/// <summary>The middle of the result: stars, the word, what the match has brought, and how to go on.</summary>
public sealed class DuelResultPanel : Component
{
    public required ResultStars Stars { get; init; }
    public required Label Title { get; init; }
    public required Widget Panel { get; init; }

    /// <summary>The player's own score and the other's, on the panel's edge.</summary>
    public required Label Score { get; init; }
    public required PrizeTile[] Prizes { get; init; }
    public required ParticleWidget Confetti { get; init; }
    public required Button BtnRematch { get; init; }
    public required Label RematchPrice { get; init; }

    /// <summary>Stands in the place of the other when there is nobody left to play against.</summary>
    public required Button BtnNextRival { get; init; }
    public required Label NextRivalPrice { get; init; }

    public required Button BtnExit { get; init; }

    /// <summary>Empty, until each part has its turn.</summary>
    public void Clear()
    {
        foreach (var thing in new[] { Stars.Owner, Title, Panel, BtnRematch, BtnNextRival, BtnExit })
            thing.Hide();
        foreach (var prize in Prizes)
            prize.Owner.Hide();
    }

    /// <summary>There is nothing to tell in its place: the others move into the middle.</summary>
    public void LeaveOutLastPrize()
    {
        var halfStep = (Prizes[1].Owner.LocalPosition - Prizes[0].Owner.LocalPosition) / 2;
        foreach (var prize in Prizes)
            prize.Owner.LocalPosition += halfStep;
    }

    public void ShowTitle(SysMessageType word)
    {
        Title.Show(word);
        Title.Appear();
    }

    /// <param name="isRivalHere">Otherwise somebody new has to be found.</param>
    public void ShowWayOn(bool isRivalHere, int fee)
    {
        BtnRematch.SetOff(false);
        (isRivalHere ? BtnNextRival : BtnRematch).Hide();
        (isRivalHere ? RematchPrice : NextRivalPrice).Show(fee);
        (isRivalHere ? BtnRematch : BtnNextRival).Appear();
    }
}
