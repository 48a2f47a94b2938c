using System.Numerics;
using Engine;
using SwingvaleGame;

/// <summary>Two bars that swap places when the player overtakes another player in the daily ranking.</summary>
public sealed class UIChallengeRankUp : Component
{
    const float SlideDistance = 700, EnterTime = 0.22f, SwapTime = 0.35f, StayTime = 1.2f;

    readonly List<ChallengeRank> higherRanks = [];
    Vector3 upper, lower;
    Coroutine? showing;

    /// <summary>Time that the two bars of the ranking still stay visible after they have swapped places, in seconds.</summary>
    float left;

    /// <summary>The bar of the local player.</summary>
    public required ChallengeRankBar UpRankBar { get; init; }

    /// <summary>The bar of the player who was overtaken.</summary>
    public required ChallengeRankBar DownRankBar { get; init; }

    public void Init()
    {
        var day = User.DailyChallenge.Info;
        var own = day?.CurrentMyRank?.Rank ?? 0;
        higherRanks.Clear();
        higherRanks.AddRange((day?.CurrentRank ?? []).Where(row => row.Rank < own));
        UpRankBar.Init(day?.CurrentMyRank);
        Owner.Hide();
    }

    public void CheckRank(IMatchPresentation stage)
    {
        ChallengeRank? overtaken = null;
        while (higherRanks.Count > 0 && higherRanks[^1].Point < Match.MyInfo.Score)
        {
            overtaken = higherRanks[^1];
            higherRanks.RemoveAt(higherRanks.Count - 1);
        }
        if (overtaken is null)
            return;
        DownRankBar.Init(overtaken);
        DownRankBar.SetRank(overtaken.Rank + 1);
        UpRankBar.SetRank(overtaken.Rank);
        stage.PlayFXSound(SoundType.Effect_ChallengeChangeRanking);
        var isShown = left > 0;
        left = StayTime;
        if (isShown)
            return; // both bars are still visible with the new ranks, so no new animation is needed
        Owner.Show();
        showing?.Stop();
        showing = StartCoroutine(Swap());
    }

    protected override void OnCreated() => (upper, lower) = (UpRankBar.Owner.LocalPosition, DownRankBar.Owner.LocalPosition);

    IEnumerator<Wait> Swap()
    {
        var away = new Vector3(MathF.CopySign(SlideDistance, Owner.Parent!.LocalPosition.X), 0, 0);
        Move(lower + away, lower, upper + away, upper, EnterTime);
        yield return Wait.Seconds(EnterTime);
        Move(lower, upper, upper, lower, SwapTime);
        yield return Wait.Seconds(SwapTime);
        for (; left > 0; left -= App.Time.Delta)
            yield return Wait.Frame;
        Move(upper, upper + away, lower, lower + away, EnterTime);
        yield return Wait.Seconds(EnterTime);
        Owner.Hide();
    }

    void Move(Vector3 ownFrom, Vector3 ownTo, Vector3 otherFrom, Vector3 otherTo, float seconds) =>
        Owner.Animate(seconds, share =>
    {
        UpRankBar.Owner.LocalPosition = Vector3.Lerp(ownFrom, ownTo, share);
        DownRankBar.Owner.LocalPosition = Vector3.Lerp(otherFrom, otherTo, share);
    }).With(Ease.QuadOut);
}

public sealed class ChallengeRankBar : Component
{
    public required Label RankLb { get; init; }
    public required PhotoUI Photo { get; init; }
    public required Image Flag { get; init; }
    public required Label NameLb { get; init; }

    public void Init(ChallengeRank? rank)
    {
        if (rank is null)
            return;
        Photo.Setting(
            rank.Country ?? "", isNationalTeam: false, rank.Suid == User.Suid ? User.Photo : null,
            rank.PhotoUrl ?? "");
        Flag.Picture = CountriesFlags.LoadFlagTexture(rank.Country ?? "");
        NameLb.Text = rank.Nickname ?? "";
    }

    public void SetRank(int rank) => RankLb.Show(rank);
}
