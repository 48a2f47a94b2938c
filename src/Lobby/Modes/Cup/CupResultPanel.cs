using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleTable;

/// <summary>The central panel of a cup match's result, with the prize or the player's batting records, and the buttons.</summary>
public sealed class CupResultPanel : Component
{
    public const float TileStep = 190;

    const float DropTime = 0.4f;

    public required Image Cup { get; init; }

    public required Widget Glow { get; init; }

    /// <summary>The pedestal for the picture of the cup.</summary>
    public required Widget Pedestal { get; init; }

    public required ParticleWidget Confetti { get; init; }
    public required Label Title { get; init; }
    public required Widget Panel { get; init; }

    /// <summary>The parent of the widgets at the panel's upper edge.</summary>
    public required Widget UpperEdge { get; init; }

    public required Label BoxExplain { get; init; }

    /// <summary>Shows which rounds of the cup the player has won.</summary>
    public required CupRoundProgress RoundProgress { get; init; }

    public required Label Score { get; init; }

    /// <summary>Three tiles: the player's longest hit, their best streak, and the prize to win or the player's rank.</summary>
    public required PrizeTile[] Records { get; init; }

    public required Widget PrizeWidgets { get; init; }

    public required Label Gold { get; init; }

    /// <summary>The indicator that turns until the server has paid the prize.</summary>
    public required Widget Waiting { get; init; }

    public required Label BonusGold { get; init; }
    public required Button BtnCF { get; init; }
    public required Button BtnExit { get; init; }

    /// <summary>The button that returns to the bracket. The bracket also opens by itself after a countdown.</summary>
    public required Button BtnNext { get; init; }

    public required Label NextMatchTimeLabel { get; init; }

    public void Clear()
    {
        foreach (var part in new SceneObject[]
        {
            Cup, Glow, Pedestal, Title, Panel, PrizeWidgets, Gold.Parent!, BonusGold.Parent!, Score.Parent!, BoxExplain,
            RoundProgress.Owner, BtnCF, BtnExit, BtnNext,
        })
        {
            part.Hide();
        }
        foreach (var tile in Records)
            tile.Owner.Hide();
    }

    public void ApplyLayout(CupResultLayout layout)
    {
        Title.LocalPosition = new(0, layout.Title, 0);
        Panel.LocalPosition = new(0, layout.Panel, 0);
        Panel.Height = layout.Height;
        UpperEdge.LocalPosition = new(0, layout.Height / 2, 0);
        BtnCF.LocalPosition = new(0, 70 - layout.Height / 2, 0);
        BoxExplain.LocalPosition = new(0, layout.Panel + layout.Words, 0);
        BtnExit.LocalPosition = BtnNext.LocalPosition = new(0, layout.Exit, 0);
    }

    public void ShowCup(string picture, Vector3 home, float size)
    {
        Cup.Size = new(size);
        Cup.SetPicture(picture);
        Cup.Show();
        Cup.Animate(DropTime, share => Cup.LocalPosition = home + new Vector3(0, 320 * (1 - share), 0)).With(Ease.QuadIn);
        Glow.Size = new(size * 2.2f);
        Glow.LocalPosition = home;
        Glow.Appear(DropTime);
    }

    public void ShowTitle(SysMessageType text)
    {
        Title.Show(text);
        Title.Appear();
    }

    public void Explain(SysMessageType text, object[] values)
    {
        BoxExplain.Appear();
        BoxExplain.Show(text, values);
    }

    public void AwaitPrize()
    {
        PrizeWidgets.Show();
        Waiting.Show();
    }

    public void ShowRecords(InGameManager match)
    {
        Score.Parent!.Show();
        Score.Text = $"{match.MyInfo.Score:n0} : {match.OpponentInfo.Score:n0}";
        Records[0].ShowLongestHit(match);
        Records[1].ShowBestStreak(match);
    }

    /// <summary>Shows the prize that the player can still win.</summary>
    public void ShowPrizeToWin(TournamentType cup, long prize)
    {
        ShowLastTile(cup, SysMessageType.Tournament_StillToWin);
        Records[2].Amount.Show(prize);
    }

    public void ShowRank(TournamentType cup, TournamentStep round)
    {
        var rank = round switch { TournamentStep.Final => 2, TournamentStep.Semi => 3, _ => 5 };
        ShowLastTile(cup, SysMessageType.Ranking_YourPlace);
        Records[2].Amount.Text = Common.GetRankingStr(rank);
        if (rank > 3)
            Records[2].Picture.SpriteName = Common.GetSpriteNameShopNationRanking(rank);
        else
            Common.SetSpriteMedal(rank, Records[2].Picture);
        Records[2].Picture.Size = new(80, 98);
    }

    public void ShowPrize(long gold, long bonus)
    {
        Waiting.Hide();
        Gold.Parent!.Show();
        NumberCounter.Begin(Gold, 0, gold, 0.5f);
        BonusGold.Parent!.SetActive(bonus > 0);
        BonusGold.Show(SysMessageType.Match_Bonus, bonus.ToString("n0"));
        if (gold > 0)
            BtnCF.Appear();
    }

    /// <summary>Shows the third tile. It fills the whole row if the first two tiles are hidden.</summary>
    void ShowLastTile(TournamentType cup, SysMessageType caption)
    {
        var tile = Records[2];
        tile.Show(CupWidgetExtensions.GetPicture(cup), caption);
        if (Records[0].Owner.IsActiveSelf)
            return;
        tile.Widen(PrizeTile.Width + 2 * TileStep);
        tile.Owner.LocalPosition = tile.Owner.LocalPosition with { X = 0 };
    }
}
