using Engine;
using Swingvale;
using SwingvaleTable;

/// <summary>The waiting room of a battle royale. The match starts when four players are present.</summary>
public sealed class BattleRoyaleMatchingPopupUI : Component, IMatchmakingScreen, IOpponentDisplay
{
    public const string Path = "UI/Prefabs/BattleRoyale/BattleRoyaleMatchingPopupUI";

    const float WordTime = 2, StakeTime = 1, PrizeDelay = 1.3f, PrizeTime = 0.5f, PlayTime = 4.5f;

    Coroutine? waiting;
    bool hasFailed;

    public required BattleRoyaleUserUI[] Users { get; init; }
    public required Label Title { get; init; }
    public required Image TierEmblem { get; init; }

    /// <summary>The winner's prize. At the start, the number counts up from 0 while the players pay their entry fees.</summary>
    public required Label Gold { get; init; }

    public required Label State { get; init; }
    public required Button BackBtn { get; init; }
    public required EmoticonBtn EmoticonBtn { get; init; }
    public required RoyaleStatsPanel OwnStats { get; init; }
    public required FlyingCoins Coins { get; init; }

    /// <summary>Called when the player leaves before the room is full, or when an error prevents the match.</summary>
    public Action RoomLeft { get; set; } = static () => { };

    public static BaseballStadium Park =>
        Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale)[(int)Match.RoyaleType - 1];

    public void SetPVPUserInfo(IReadOnlyList<UserSlimInfo?> players)
    {
        for (var index = 0; index < Users.Length; index++)
            Users[index].Setting(players[index], Park.EntranceFee);
    }

    public void BattleRoyaleStart() => StartCoroutine(Begin());

    public void NetworkFailGameLobby() => Fail(SysMessageType.Network_FailGameLobby);

    /// <summary>Leaves the room and shows the reason. Further calls have no effect.</summary>
    public void Fail(SysMessageType reason)
    {
        if (hasFailed)
            return;
        hasFailed = true;
        StopAllCoroutines();
        RoomLeft();
        UIManager.Instance.ShowMessage(reason, Global.Instance.NetworkErrGoLobby);
    }

    public void PlayEmoticon(long playerId, int emoticonId) =>
        Array.Find(Users, user => user.PlayerId == playerId)?.Emoticon.PlayEmoticon(emoticonId);

    protected override void OnCreated()
    {
        Title.Show((SysMessageType)Park.ChannelNameId);
        TierEmblem.SpriteName = $"br_title{(int)Match.RoyaleType}";
        Gold.Show(Park.WinGold);
        BackBtn.Clicked = Leave;
        BackBtn.Hide();
        OwnStats.Show(Park.LimitStatus);
        if (User.GetCurrentBatterCard()?.GetBasic() is { } batter)
            EmoticonBtn.InitBtn(batter.Style);
        EmoticonBtn.Send = MatchServerConnections.Instance.BattleRoyaleClient.SendEmoticon;
        MatchServerConnections.Instance.BattleRoyaleClient.OpponentDisplay = this;
        StartCoroutine(ShowSilhouettes());
        waiting = After(Tables.GameModifier.GetFloat(GMType.BattleRoyale_RoomWaitTime), () => BackBtn.Appear());
    }

    protected override void OnStarted() => Owner.Get<PopupBase>()?.SetBackKeyAction(PopupBase.BackKeyAction.None);

    protected override void OnDestroyed()
    {
        var client = MatchServerConnections.Instance.BattleRoyaleClient;
        if (client.OpponentDisplay == this)
            client.OpponentDisplay = new NullOpponentDisplay();
    }

    /// <summary>Shows a silhouette in each free place, one per frame, because creating a figure is slow.</summary>
    IEnumerator<Wait> ShowSilhouettes()
    {
        foreach (var user in Users)
        {
            yield return Wait.Frame;
            user.ShowSilhouette();
        }
    }

    void Leave()
    {
        waiting?.Stop();
        RoomLeft();
        Owner.Destroy();
    }

    IEnumerator<Wait> Begin()
    {
        waiting?.Stop();
        BackBtn.Hide();
        EmoticonBtn.Owner.Hide();
        State.Show(SysMessageType.BattleRoyale_StartsNow);
        ((Widget)State.Parent!).Pop();
        ScreenShake.Begin();
        foreach (var user in Users)
            user.Greet();
        yield return Wait.Seconds(WordTime);

        AudioManager.Instance.PlaySFX(SFXType.Effect_EntranceFeeGold);
        Gold.Text = "0";
        foreach (var user in Users)
        {
            user.Speech.FadeOut();
            user.Batter.Play("Lobby_Provoke"); // the batters point their bats at their opponents
            Coins.Fly(user.GoldObject, Gold);
            NumberCounter.Begin(user.Entryfee, Park.EntranceFee, 0, StakeTime);
        }
        NumberCounter.Begin(Gold, 0, Park.WinGold, PrizeTime, delay: PrizeDelay);
        After(PrizeDelay, () => ((Widget)Gold.Parent!).Shake(new(12, 8, 0), 0.5f));
        yield return Wait.Seconds(PlayTime);

        MatchEndHandler.Instance.Watch(BattingHints.Join);
        Global.GoInGame();
        Global.Instance.LastPlayStadiumId = Park.StadiumId;
    }
}

/// <summary>Shows the abilities of the player's batter, and by how much the limit of this match reduces them.</summary>
public sealed class RoyaleStatsPanel : Component
{
    /// <summary>Total width of two numbers: an ability's value, and by how much the limit of this match reduces it.</summary>
    const float Room = 132;

    /// <summary>Gap between an ability's value and the number to the right of it.</summary>
    const float Gap = 6;

    public required Label[] Values { get; init; }

    /// <summary>The amounts by which the limit of this match reduces the batter's abilities.</summary>
    public required Label[] ReductionLabels { get; init; }

    public required Label LimitStatus { get; init; }

    public void Show(int limit)
    {
        LimitStatus.Show(SysMessageType.BattleRoyale_Maximum, limit);
        if (User.GetCurrentBatterCard()?.ToMatchBatter(withSkillCards: true) is not { Stats: var stats })
            return;
        float[] values = [stats.Power, stats.Contact, stats.Impact, stats.BallflightTime];
        for (var i = 0; i < values.Length; i++)
        {
            Values[i].Show((long)values[i]);
            if (i >= ReductionLabels.Length)
                continue;
            var excess = (long)values[i] - limit;
            ReductionLabels[i].SetActive(excess > 0);
            ReductionLabels[i].Show(-excess, "0");
            var valueWidth = Values[i].PrintedSize.X + Gap;
            ReductionLabels[i].LocalPosition =
                ReductionLabels[i].LocalPosition with { X = Values[i].LocalPosition.X + valueWidth };
            ReductionLabels[i].Width = Room - valueWidth;
        }
    }
}
