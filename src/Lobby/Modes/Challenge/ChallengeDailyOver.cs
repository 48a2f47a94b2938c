using System.Numerics;
using Engine;
using SwingvaleGame;

/// <summary>The result of a finished challenge day: the player's rank, points and reward box.</summary>
public sealed class ChallengeDailyOver : Component
{
    const float RankDelay = 0.5f, CountTime = 1, BoxDelay = 1.6f, DropTime = 0.4f, DropHeight = 200;

    const float RankY = -232, RankOnPlateY = -248, RankToPoints = 90;

    /// <summary>The panel behind the player's rank. Hidden if the player gets a reward.</summary>
    public required Widget Plate { get; init; }

    public required Label RankLabel { get; init; }
    public required Label Points { get; init; }
    public required Image Box { get; init; }

    public required Widget Glow { get; init; }

    public required Widget Coach { get; init; }
    public required Label NoteLabel { get; init; }
    public required Button CollectButton { get; init; }

    public void Init(ChallengeInfoGetRes info)
    {
        var (rank, points) = (info.BeforeMyRank?.Rank ?? 0, info.BeforeMyRank?.Point ?? 0);
        var box = Tables.RewardBasicTable.Item(info.RewardBasicId);
        Plate.SetActive(box is null);
        Coach.SetActive(box is null);
        Box.SetActive(box is not null);
        Glow.SetActive(box is not null);
        var y = box is null ? RankOnPlateY : RankY;
        RankLabel.LocalPosition = RankLabel.LocalPosition with { Y = y };
        Points.Parent!.LocalPosition = Points.Parent.LocalPosition with { Y = y - RankToPoints };
        RankLabel.Style = RankLabel.Style with { Size = box is null ? 58 : Style.Celebration.Size };
        if (box is null)
            RankLabel.Write(Common.GetRankingStr(rank));
        else
            RankLabel.Show(SysMessageType.Challenge_Place, Common.GetRankingStr(rank));
        RankLabel.Appear().AfterDelay(RankDelay);
        NumberCounter.Begin(Points, 0, points, CountTime, delay: RankDelay);

        if (box is null)
        {
            NoteLabel.Show(SysMessageType.Challenge_NoteNotReward);
            CollectButton.Caption.Show(SysMessageType.Common_Confirm);
            return;
        }
        Box.SetPicture(box.Picture);
        NoteLabel.Show(SysMessageType.Challenge_NoteReward, TextOf(box.BoxNameId));
        CollectButton.Caption.Show(SysMessageType.Common_Collect);
        var home = Box.LocalPosition;
        Box.Alpha = 0;
        Box.Animate(DropTime, share =>
        {
            Box.Alpha = 1;
            Box.LocalPosition = home + new Vector3(0, DropHeight * (1 - share), 0);
        }).With(Ease.BounceOut).AfterDelay(BoxDelay);
    }
}
