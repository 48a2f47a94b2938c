using Engine;
using Swingvale;

/// <summary>The panel for a match with four players. The local player is on the left.</summary>
public sealed class TopGaugeBattleRoyal : TopGaugeBase
{
    /// <summary>Positions of the opponents, sorted by rank.</summary>
    static readonly float[] places = [-386, 160, 496];

    public const float OwnPlace = -722;

    public required UserGauge MyGauge { get; init; }
    public required UserGauge[] OpponentGauges { get; init; }

    int lastRank;

    public override void Init()
    {
        base.Init();
        MyGauge.SetUserInfo(Match.MyInfo);
        lastRank = Match.MyInfo.Rank;
        for (var i = 0; i < OpponentGauges.Length; i++)
        {
            OpponentGauges[i].SetUserInfo(Match.UserInfos[i]);
            OpponentGauges[i].Owner.LocalPosition = OpponentGauges[i].Owner.LocalPosition with { X = PlaceOf(i + 1) };
        }
    }

    public override void SetScore() => Move();

    public override void ResetGauge()
    {
        Move();
        if (Match.MyInfo.Rank == lastRank)
            return;
        lastRank = Match.MyInfo.Rank;
        Stage.PlayFXSound(lastRank == 1 ? SoundType.UI_BattleRoyal1 : SoundType.UI_BattleRoyal234);
    }

    void Move()
    {
        MyGauge.ResetGauge();
        for (var i = 0; i < OpponentGauges.Length; i++)
        {
            OpponentGauges[i].ChangePosition(PlaceOf(Match.UserInfos[i].MyDeincludeRank));
            OpponentGauges[i].ResetGauge();
        }
    }

    public int LeadingSeat => Math.Max(0, Array.FindIndex(Match.UserInfos, static user => user.MyDeincludeRank == 1));

    public override Widget PointsTarget => (Widget)MyGauge.Owner;

    public override SceneObject GetPlayerPicture(long playerId) => (GaugeOf(playerId) ?? MyGauge).PhotoUI.Owner;

    public override bool IsEliminated(long playerId) => (GaugeOf(playerId) ?? MyGauge).IsEliminated;

    public override void PlayEnemyScreen(long playerId, EnemyScreenType type) => GaugeOf(playerId)?.PlayEnemyScreen(type);

    public override void PlayEnemyScreen(long playerId, HitSpot spot) => GaugeOf(playerId)?.PlayEnemyScreen(spot);

    public override int GetEmoticonTransIndex(long playerId) =>
        Array.FindIndex(OpponentGauges, gauge => gauge.PlayerId == playerId) is >= 0 and var seat
            ? seat + 1
            : base.GetEmoticonTransIndex(playerId);

    UserGauge? GaugeOf(long playerId) => Array.Find(OpponentGauges, gauge => gauge.PlayerId == playerId);

    static float PlaceOf(int rank) => places[Math.Clamp(rank, 1, places.Length) - 1];
}
