using Engine;
using SwingvaleGame;

/// <summary>Where the player stands today: the place, the box that it is worth, and what the next place asks for.</summary>
public sealed class ChallengeStanding : Component
{
    const float Delay = 0.4f;

    public required Label Place { get; init; }
    public required Image Box { get; init; }
    public required Label Next { get; init; }

    public void Show(ChallengeInfoGetRes info)
    {
        var own = info.CurrentMyRank;
        Owner.SetActive(!info.IsUpdated && own is { Rank: > 0 });
        if (!Owner.ActiveSelf)
            return;
        Place.Text = Common.GetRankingStr(own!.Rank);
        var box = Tables.RewardBasicTable.Item(own.RewardBasicId);
        Box.SetActive(box is not null);
        if (box is not null)
            Box.SetPicture(box.Picture);
        var ahead = (info.CurrentRank ?? []).Where(row => row.Rank < own.Rank).MaxBy(static row => row.Rank);
        Next.SetActive(ahead is not null);
        if (ahead is not null)
            Next.Show(SysMessageType.Challenge_PointsTo, ahead.Point - own.Point + 1, Common.GetRankingStr(ahead.Rank));
        Widget.Appear().AfterDelay(Delay);
    }
}
