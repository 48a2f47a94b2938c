using Engine;

/// <summary>The current batter's name and total stats, including equipment.</summary>
public sealed class LobbyCardStatusUI : Component
{
    public required Label Pow { get; init; }
    public required Label Con { get; init; }
    public required Label Imp { get; init; }
    public required Label Ball { get; init; }
    public required Label BatterName { get; init; }

    public void ResetStatus()
    {
        var batter = User.GetCurrentBatterCard();
        Owner.SetActive(batter is not null);
        if (batter is null)
            return;
        var sums = batter.Abilities;
        Show(Pow, sums.Power);
        Show(Con, sums.Contact);
        Show(Imp, sums.Impact);
        Show(Ball, sums.BallflightTime);
        BatterName.Text = batter.GetName();
    }

    static void Show(Label label, int sum)
    {
        var before = label.Text;
        label.Show(sum);
        if (before.Length > 0 && label.Text != before)
            label.Pop();
    }
}
