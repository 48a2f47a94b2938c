using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleBattleRoyale;

/// <summary>The end of a battle royale: everybody's place, the winner's prize, and the stars for the class's box.</summary>
public sealed class BattleRoyaleResultPopupUI : Component
{
    public const string Path = FilePathDefines.BattleRoyaleResultPopupUI;

    const float OpenTime = 0.7f, TitleTime = 0.25f, TileTime = 0.3f, PrizeTime = 2.6f, StarTime = 1.7f, StarStep = 0.2f;
    const string Crowd = "Sound/BGM/BGM_GameDefeat_crowd", Victory = "Sound/BGM/BGM_GameWinBattleRoyal";

    public required SplitGround Ground { get; init; }
    public required BatterView MyBatter { get; init; }
    public required UIUserInfo MyChar { get; init; }

    /// <summary>What the match was played for.</summary>
    public required Label Pot { get; init; }

    /// <summary>All who have played, the best first.</summary>
    public required BattleRoyaleResultUserUI[] Places { get; init; }

    public required ResultStars Stars { get; init; }
    public required ParticleWidget Confetti { get; init; }
    public required Label Title { get; init; }

    /// <summary>Under the title, when nobody has scored.</summary>
    public required Label Goalless { get; init; }

    public required Widget Panel { get; init; }

    /// <summary>Gold, for those who have won some; the others see how far they have hit.</summary>
    public required PrizeTile Gain { get; init; }

    public required BattleRoyaleBox RoyaleBox { get; init; }
    public required Button BtnExit { get; init; }
    public required CoinFlight Coins { get; init; }

    public void Setting(GameResultA result)
    {
        User.SetRoyaleResult(result);
        var ranks = (result.RankInfos ?? []).ToDictionary(static row => row.PlayerId, static row => row.Rank);
        var rank = ranks.GetValueOrDefault(Match.MyInfo.PlayerId, ranks.Count);
        (Match.Win, Match.Draw) = (rank == 1, result.NotPlayDraw);

        MyChar.SetUserInfo(Match.MyInfo);
        Pot.Show(User.BattleRoyaleInfos.ElementAtOrDefault((int)Match.RoyaleType - 1)?.WinningPrize ?? 0);
        var players = Match.UserInfos.Where(user => ranks.ContainsKey(user.PlayerId)).Append(Match.MyInfo)
            .OrderBy(user => ranks.GetValueOrDefault(user.PlayerId, rank)).ToList();
        for (var i = 0; i < Places.Length; i++)
        {
            Places[i].Owner.SetActive(i < players.Count);
            if (i < players.Count)
                Places[i].SetUserInfo(players[i], Match.Draw ? 0 : ranks.GetValueOrDefault(players[i].PlayerId, rank));
        }
        foreach (var thing in new SceneObject[] { Stars.Owner, Title, Goalless, Panel, Gain.Owner, BtnExit })
            thing.Hide();
        RoyaleBox.Setting(result);
        MyBatter.Show(User.GetCurrentBatterCard());
        MyBatter.MoveTo(-510, -360, 0.73f);
        StartRoutine(Play(result, rank));
    }

    protected override void OnCreated()
    {
        RoyaleBox.Shown = MakeRoom;
        BtnExit.Clicked = static () => MatchReturn.Leave(LobbyPage.Home);
        AudioManager.Instance.PlayBGM("Sound/BGM/BGM_BattleRoyale");
    }

    protected override void OnStarted() => Owner.Get<PopupBase>()?.SetBackKeyAction(PopupBase.BackKeyAction.None);

    IEnumerator<Wait> Play(GameResultA result, int rank)
    {
        var (isWon, stars) = (rank == 1, result.NotPlayDraw ? 0 : 4 - rank);
        yield return Wait.Seconds(OpenTime);
        AudioManager.Instance.PlaySFX(isWon ? Victory : Crowd);
        MyBatter.Play(isWon ? "Lobby_Victory" : "Lobby_Defeat");
        Ground.Light(isOwnLit: isWon, isOtherLit: !isWon);
        if (isWon)
            Title.Show(SysMessageType.Match_YouWin);
        else if (result.NotPlayDraw)
            Title.Show(SysMessageType.Match_Draw);
        else
            Title.Show(SysMessageType.BattleRoyale_Place, rank);
        Title.Appear();
        Goalless.SetActive(result.NotPlayDraw);
        if (!result.NotPlayDraw)
            Stars.PlayWon(stars);
        if (isWon)
            Confetti.Play();
        yield return Wait.Seconds(TitleTime);

        Panel.Appear();
        if (result.WinningPrize > 0)
            ShowPrize(result);
        else
            Gain.ShowLongestHit(Match);
        if (!Gain.Owner.ActiveSelf)
            GiveAllRoomToBox();
        if (!isWon)
            BtnExit.Appear();
        yield return Wait.Seconds(StarTime);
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

    /// <summary>Nothing here beats opening a box that is ready: its button gets a place of its own.</summary>
    void MakeRoom(bool canOpen)
    {
        const float low = 262, high = 400, top = 72, highTop = 128, exit = -308, lowExit = -362;
        Panel.Height = canOpen ? high : low;
        Panel.LocalPosition = Panel.LocalPosition with { Y = (canOpen ? highTop : top) - Panel.Height / 2 };
        BtnExit.LocalPosition = new Vector3(0, canOpen ? lowExit : exit, 0);
        foreach (var tile in (SceneObject[])[Gain.Owner, RoyaleBox.Owner])
            tile.LocalPosition = tile.LocalPosition with { Y = canOpen ? (high - low) / 2 : 0 };
    }

    void GiveAllRoomToBox()
    {
        const float size = 1.3f;
        ((Image)Panel).SpriteName = ""; // a single card needs no frame round it
        RoyaleBox.Owner.LocalPosition = RoyaleBox.Owner.LocalPosition with { X = 0 };
        RoyaleBox.Owner.LocalScale = new Vector3(size);
    }

    void ShowPrize(GameResultA result)
    {
        Gain.Show("Texture/ShopThumnail/Thu_Gold1", SysMessageType.Common_Gold);
        Gain.Count(result.WinningPrize, delay: TileTime);
        Coins.Fly(Title, Gain.Picture, static () => AudioManager.Instance.PlaySFX(SFXType.Effect_GameMatch_Gold));
        if (result.WinningBonusPrize > 0)
            Gain.ShowExtra(SysMessageType.Match_Bonus, result.WinningBonusPrize.ToString("n0"));
    }
}

/// <summary>A player with the place that they have reached.</summary>
public sealed class BattleRoyaleResultUserUI : Component
{
    static readonly string[] rings = ["photo_ring_tangerine", "photo_ring_sun", "photo_ring_stone", "photo_ring_rival"];

    public required PhotoUI PhotoUI { get; init; }
    public required Label NameLabel { get; init; }

    /// <summary>What the player has kept of all points.</summary>
    public required Label Points { get; init; }

    public required Image Rank { get; init; }

    /// <param name="rank">0 where nobody has scored, and so nobody has a place.</param>
    public void SetUserInfo(PVPUserInfo player, int rank)
    {
        NameLabel.Text = player.NickName;
        if (player == Match.MyInfo)
        {
            ((Image)Owner).SpriteName = "tile_tangerine";
            NameLabel.Style = NameLabel.Style with { Color = Palette.Ink };
            Points.Style = Points.Style with { Color = Palette.Ink };
        }
        Points.Show(rank > 0 ? player.Score : 0);
        if (player.UserSlimData is { } profile)
            PhotoUI.SettingOrFace(profile);
        PhotoUI.Ring.SpriteName = rings[Math.Clamp(player.Index, 0, rings.Length - 1)];
        Rank.SetActive(rank > 0);
        Rank.SpriteName = $"br_ranking_nums{Math.Clamp(rank, 1, 4)}";
    }
}
