/*
 * Shows the result of a battle royale and reveals it step by step. Setting must be called with the
 * result: it stores the outcome in Match, sorts the players by rank, fills the podium and hides
 * what is to appear later. It then starts two coroutines that run side by side: Climb drops the
 * batters onto their blocks, and Play reveals the title, rewards, stars and exit button on a
 * timeline. ApplyLayout stacks the reward panel according to which parts are active, so it runs
 * after the rewards are chosen and again when the box reports a change.
 */
using Engine;
using Swingvale;
using SwingvaleBattleRoyale;

public sealed class BattleRoyaleResultPopupUI : Component
{
    public const string Path = "UI/Prefabs/BattleRoyale/BattleRoyaleResultPopupUI";

    /// <summary>Height of the coach's picture when his speech bubble is shown.</summary>
    public const float CoachHeight = 356;

    /// <summary>
    /// OpenTime, TitleTime and StarTime are waits that follow one another. PrizeTime starts
    /// together with StarTime, so only 2.6 - 1.7 = 0.9 seconds of it are left after the stars have
    /// been added.
    /// </summary>
    const float OpenTime = 0.7f, TitleTime = 0.25f, CoinTime = 0.8f, PrizeTime = 2.6f, StarTime = 1.7f, StarStep = 0.2f;

    /// <summary>Vertical position of the title after a draw.</summary>
    const float LevelTitleY = 304;

    const string Crowd = "Sound/BGM/BGM_GameDefeat_crowd", Victory = "Sound/BGM/BGM_GameWinBattleRoyal";

    public required VersusBackground Background { get; init; }

    public required Widget Glow { get; init; }

    /// <summary>The winner's prize. Hidden after a draw.</summary>
    public required Label PrizeLabel { get; init; }

    /// <summary>The players, sorted by rank.</summary>
    public required BattleRoyaleResultUserUI[] PlayersByRank { get; init; }

    /// <summary>The stars that the player has earned in this match.</summary>
    public required ResultStars Stars { get; init; }
    public required ParticleWidget Confetti { get; init; }
    public required Label Title { get; init; }

    public required Label TierLabel { get; init; }
    public required Image TierEmblem { get; init; }

    /// <summary>The note that no player has scored.</summary>
    public required Label NoScoreLabel { get; init; }

    public required Widget Panel { get; init; }

    /// <summary>The tiles for the prize and the player's best results.</summary>
    public required PrizeTile[] Rewards { get; init; }

    public required CoachPortrait Coach { get; init; }

    /// <summary>The coach's speech bubble. Shown only after a draw, if the player had no hit and can't open the box.</summary>
    public required Widget Speech { get; init; }

    public required BattleRoyaleBox RoyaleBox { get; init; }
    public required Button BtnExit { get; init; }
    public required FlyingCoins Coins { get; init; }

    Widget PotChip => (Widget)PrizeLabel.Parent!.Parent!;

    public void Setting(GameResultA result)
    {
        // If the game must restart after a long pause, this flag delays the restart while the result is shown.
        Owner.Get<PopupBase>()?.HasRewardOrResult = true;
        var ranks = (result.RankInfos ?? []).ToDictionary(static row => row.PlayerId, static row => row.Rank);
        // Without a row of their own, the player gets the last place: with four rows, rank 4.
        var rank = ranks.GetValueOrDefault(Match.MyInfo.PlayerId, ranks.Count);
        (Match.Win, Match.Draw) = (rank == 1, result.NotPlayDraw);

        // Opponents without a rank are left out, while the player is always added. The sort is
        // stable, so players with equal ranks keep their order, with the player last among them.
        var players = Match.UserInfos.Where(user => ranks.ContainsKey(user.PlayerId)).Append(Match.MyInfo)
            .OrderBy(user => ranks.GetValueOrDefault(user.PlayerId, rank)).ToList();
        // The block is not a child of the name plate, so both must be switched for an unused
        // place.
        for (var i = 0; i < PlayersByRank.Length; i++)
        {
            PlayersByRank[i].Owner.SetActive(i < players.Count);
            PlayersByRank[i].Block.SetActive(i < players.Count);
            if (i < players.Count)
                PlayersByRank[i].SetUserInfo(players[i]);
            // ShowDraw comes after SetUserInfo because it overwrites the points, and before Climb
            // because it changes the block's height and the batter's size, which PlaceOnPodium
            // reads.
            if (Match.Draw)
                PlayersByRank[i].ShowDraw();
        }
        PrizeLabel.Show(User.BattleRoyaleInfos.ElementAtOrDefault((int)Match.RoyaleType - 1)?.WinningPrize ?? 0);
        foreach (var part in new SceneObject[] { Glow, Stars.Owner, Title, NoScoreLabel, Panel, PotChip, BtnExit })
            part.Hide();
        foreach (var tile in Rewards)
            tile.Owner.Hide();
        RoyaleBox.Setting(result);
        StartCoroutine(Climb(players));
        StartCoroutine(Play(result, rank));
    }

    protected override void OnCreated()
    {
        // The panel's height depends on whether the open button is visible, so a change in the box
        // needs a new layout.
        RoyaleBox.Updated = ApplyLayout;
        TierLabel.Show((SysMessageType)BattleRoyaleMatchingPopupUI.Park.ChannelNameId);
        TierEmblem.SpriteName = $"br_title{(int)Match.RoyaleType}";
        BtnExit.Clicked = static () => MatchEndHandler.Leave(LobbyPage.Home);
        Owner.Attach(new ButtonShortcutKeys { Enter = [RoyaleBox.OpenButton, BtnExit], Escape = BtnExit });
        AudioManager.Instance.PlayBGM("Sound/BGM/BGM_BattleRoyale");
    }

    protected override void OnStarted() => Owner.Get<PopupBase>()?.SetBackKeyAction(PopupBase.BackKeyAction.None);

    /// <summary>Places the batters on the podium, one per frame, because creating a figure is slow.</summary>
    IEnumerator<Wait> Climb(List<PVPUserInfo> players)
    {
        // Goes from the last place to the first, so the winner lands last. The batters must be in
        // place before Play sets their moods, which the wait of OpenTime allows for.
        for (var i = Math.Min(players.Count, PlayersByRank.Length) - 1; i >= 0; i--)
        {
            PlayersByRank[i].PlaceOnPodium(players[i]);
            yield return Wait.Frame;
        }
    }

    IEnumerator<Wait> Play(GameResultA result, int rank)
    {
        var isWon = rank == 1;
        yield return Wait.Seconds(OpenTime);
        AudioManager.Instance.PlaySFX(isWon ? Victory : Crowd);
        if (isWon)
            Background.Light(isOwnLit: true, isOtherLit: false);
        else
            Background.LightOthersOnly();
        // In a decided match the first is happy, the second and third are idle and the fourth is
        // sad. After a draw, all are sad.
        for (var place = 1; place <= PlayersByRank.Length; place++)
            PlayersByRank[place - 1].ShowMood(isHappy: place == 1 && !Match.Draw, isSad: Match.Draw || place > 3);
        // The draw is tested first because the player has a rank even then.
        if (result.NotPlayDraw)
            Title.Show(SysMessageType.Match_Draw);
        else if (rank is 2 or 3)
            Title.Show(SysMessageType.Challenge_Place, Common.GetRankingStr(rank));
        else
            Title.Show(isWon ? SysMessageType.Match_YouWin : SysMessageType.Match_GoodTry);
        Title.Appear();
        NoScoreLabel.SetActive(result.NotPlayDraw);
        if (result.NotPlayDraw)
            Title.LocalPosition = Title.LocalPosition with { Y = LevelTitleY };
        if (!Match.Draw)
        {
            Glow.Appear();
            PotChip.Appear();
        }
        if (isWon)
            Confetti.Play();
        yield return Wait.Seconds(TitleTime);

        // The order matters: ShowGains decides which tiles are active, ApplyLayout places them,
        // and only then do the coins have a target in its final position.
        ShowGains(result);
        ApplyLayout();
        if (result.WinningPrize > 0)
            Coins.Fly(PrizeLabel, Rewards[0].Picture, static () => AudioManager.Instance.PlaySFX(SFXType.Effect_GameMatch_Gold));
        Panel.Appear();
        // Rank 1 gives 3 stars, rank 2 gives 2, rank 3 gives 1 and rank 4 none.
        if (!result.NotPlayDraw)
            Stars.Play(4 - rank);
        // The others may leave while their stars are still being added. A winner gets the button
        // at the end of the sequence.
        if (!isWon)
            BtnExit.Appear();
        yield return Wait.Seconds(StarTime);
        // Match.StarCount holds the count from when the tier was entered. Going from 3 to 5 adds
        // two stars, StarStep apart; an unchanged count adds none.
        for (var added = Match.StarCount; added < result.StarCount; added++)
        {
            RoyaleBox.AddStar();
            yield return Wait.Seconds(StarStep);
        }
        if (!isWon)
            yield break;
        yield return Wait.Seconds(PrizeTime - StarTime);
        BtnExit.Appear();
    }

    /// <summary>Shows the prize, if the player has won one, and the player's best results.</summary>
    void ShowGains(GameResultA result)
    {
        // Without a prize, both tiles are used for the player's best results. With one, gold takes
        // the first tile and the best streak is left out.
        if (result.WinningPrize <= 0)
        {
            Rewards[0].ShowLongestHit(Match);
            Rewards[1].ShowBestStreak(Match);
            return;
        }
        var gold = Rewards[0];
        gold.Show(Common.GetItemResource(ItemKind.Gold, 0), SysMessageType.Common_Gold);
        gold.Count(result.WinningPrize, delay: CoinTime);
        if (result.WinningBonusPrize > 0)
            gold.ShowExtra(SysMessageType.Match_Bonus, result.WinningBonusPrize.ToString("n0"));
        Rewards[1].ShowLongestHit(Match);
    }

    /// <summary>Lays out the panel and adapts its height to its content.</summary>
    void ApplyLayout()
    {
        const float edge = 16, gap = 20, tile = 212, button = 92, beside = 95, starsAbove = 72, high = -8, low = -34;
        var open = RoyaleBox.OpenButton;
        var hasGains = Rewards[0].Owner.IsActiveSelf;
        // After a draw, the panel may need more height for the coach's speech bubble.
        var extraHeight = hasGains || open.IsActiveSelf || !Match.Draw ? 0 : CoachHeight - tile;
        // With gains and no open button, the height is 32 + 212 + 20 + 212 = 476; the button adds
        // 112. The speech bubble adds 356 - 212 = 144.
        Panel.Height = (2 * edge) + tile + (open.IsActiveSelf ? gap + button : 0) + gap + tile + extraHeight;
        // Moving the centre up by half the extra height makes the panel grow upwards only: its
        // bottom edge stays at -34 - 238 = 38 - 310 = -272.
        Panel.LocalPosition = Panel.LocalPosition with { Y = (open.IsActiveSelf ? high : low) + (extraHeight / 2) };
        var y = (Panel.Height / 2) - edge;
        Coach.Owner.SetActive(!hasGains);
        Speech.SetActive(extraHeight > 0);
        if (!hasGains)
        {
            Coach.SetHeight(tile + extraHeight);
            PlaceNext(Coach.Widget, tile + extraHeight);
        }
        PlaceNext(RoyaleBox.Widget, tile);
        if (open.IsActiveSelf)
            PlaceNext(open, button);
        if (hasGains)
        {
            // A single tile is centred; two stand side by side.
            var hasTwo = Rewards[1].Owner.IsActiveSelf;
            Rewards[0].Owner.LocalPosition = new(hasTwo ? -beside : 0, y - (tile / 2), 0);
            Rewards[1].Owner.LocalPosition = new(beside, y - (tile / 2), 0);
        }
        var top = Panel.LocalPosition.Y + (Panel.Height / 2);
        Stars.MoveTo(new(Panel.LocalPosition.X, top + starsAbove), 0.84f);

        // Here y is the top edge of the next free space, so the order of the calls is the order on
        // the panel. At a height of 476, y starts at 222, the box is centred at 116, and the next
        // part begins at -10.
        void PlaceNext(Widget part, float height)
        {
            part.LocalPosition = part.LocalPosition with { Y = y - (height / 2) };
            y -= height + gap;
        }
    }
}
