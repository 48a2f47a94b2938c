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

    /// <summary>Hides all parts of the panel, which then appear one after another.</summary>
    public void Clear()
    {
        foreach (var part in new[] { Stars.Owner, Title, Panel, BtnRematch, NextOpponentButton, BtnExit })
            part.Hide();
        foreach (var prize in Prizes)
            prize.Owner.Hide();
    }

    /// <summary>Centres the first two tiles if there is nothing to show in the third one.</summary>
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

    /// <param name="isRivalHere">Whether the opponent can accept a rematch. If not, the button finds a new opponent.</param>
    public void ShowNextButton(bool isRivalHere, int fee)
    {
        BtnRematch.SetUnavailable(false);
        (isRivalHere ? NextOpponentButton : BtnRematch).Hide();
        (isRivalHere ? RematchPriceLabel : NextOpponentPriceLabel).Show(fee);
        (isRivalHere ? BtnRematch : NextOpponentButton).Appear();
    }
}
