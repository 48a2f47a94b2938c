using Engine;

/// <summary>The central panel of a duel's result, with the stars, the outcome, the rewards and the buttons to go on.</summary>
public sealed class DuelResultPanel : Component
{
    public required ResultStars Stars { get; init; }
    public required Label Title { get; init; }
    public required Widget Panel { get; init; }

    public required Label Score { get; init; }
    public required PrizeTile[] Prizes { get; init; }
    public required ParticleWidget Confetti { get; init; }
    public required Button BtnRematch { get; init; }
    public required Label RematchPriceLabel { get; init; }

    /// <summary>The button for a new opponent, shown instead of <see cref="BtnRematch"/> if a rematch isn't possible.</summary>
    public required Button NextOpponentButton { get; init; }
    public required Label NextOpponentPriceLabel { get; init; }

    public required Button BtnExit { get; init; }

    /// <summary>Hides the texts, tiles and buttons of the result.</summary>
    public void Clear()
    {
        foreach (var part in new[] { Stars.Owner, Title, Panel, BtnRematch, NextOpponentButton, BtnExit })
            part.Hide();
        foreach (var prize in Prizes)
            prize.Owner.Hide();
    }

    /// <summary>Centres the first two tiles. Called if there is nothing to show in the third tile.</summary>
    public void HideLastPrize()
    {
        var halfStep = (Prizes[1].Owner.LocalPosition - Prizes[0].Owner.LocalPosition) / 2;
        foreach (var prize in Prizes)
            prize.Owner.LocalPosition += halfStep;
    }

    public void ShowTitle(SysMessageType text)
    {
        Title.Show(text);
        Title.Appear();
    }

    /// <summary>Shows the button for a rematch, or the button for a new opponent.</summary>
    /// <param name="isRivalHere">Whether the opponent is still present and can accept a rematch.</param>
    public void ShowNextButton(bool isRivalHere, int fee)
    {
        BtnRematch.SetUnavailable(false);
        (isRivalHere ? NextOpponentButton : BtnRematch).Hide();
        (isRivalHere ? RematchPriceLabel : NextOpponentPriceLabel).Show(fee);
        (isRivalHere ? BtnRematch : NextOpponentButton).Appear();
    }
}
