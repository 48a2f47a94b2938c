using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleTable;

/// <summary>
/// The middle of a cup's result: the word, what it means, and the ways on. Whoever wins the final sees its prize, all others
/// how they have batted.
/// </summary>
public sealed class CupResultPanel : Component
{
    /// <summary>From one of the tiles to the next.</summary>
    public const float TileStep = 190;

    const float DropTime = 0.4f;

    public required Image Cup { get; init; }

    /// <summary>Light behind the cup.</summary>
    public required Widget Glow { get; init; }

    /// <summary>Below a cup that stands where nobody else does.</summary>
    public required Widget Stage { get; init; }

    public required ParticleWidget Confetti { get; init; }
    public required Label Title { get; init; }
    public required Widget Panel { get; init; }

    /// <summary>Holds what hangs at the panel's upper edge: score, records and gold.</summary>
    public required Widget UpperEdge { get; init; }

    public required Label BoxExplain { get; init; }

    /// <summary>How far the player has come, where no cup stands above the word.</summary>
    public required CupRounds Rounds { get; init; }

    /// <summary>The points of both, on the panel's edge.</summary>
    public required Label Score { get; init; }

    /// <summary>What the player did best in this round, and what the cup still holds.</summary>
    public required PrizeTile[] Records { get; init; }

    /// <summary>What is said of a prize.</summary>
    public required Widget Gain { get; init; }

    /// <summary>What the player has won.</summary>
    public required Label Gold { get; init; }

    /// <summary>The servers are still writing it down.</summary>
    public required Widget Waiting { get; init; }

    public required Label BonusGold { get; init; }
    public required Button BtnCF { get; init; }
    public required Button BtnExit { get; init; }

    /// <summary>In the exit's place after a victory: the next round begins by itself, and sooner for those who press.</summary>
    public required Button BtnNext { get; init; }

    /// <summary>Seconds until then.</summary>
    public required Label NextIn { get; init; }

    public void Clear()
    {
        foreach (var thing in new SceneObject[]
        {
            Cup, Glow, Stage, Title, Panel, Gain, Gold.Parent!, BonusGold.Parent!, Score.Parent!, BoxExplain,
            Rounds.Owner, BtnCF, BtnExit, BtnNext,
        })
        {
            thing.Hide();
        }
        foreach (var tile in Records)
            tile.Owner.Hide();
    }

    public void MakeRoom(CupResultRoom room)
    {
        Title.LocalPosition = new(0, room.Title, 0);
        Panel.LocalPosition = new(0, room.Panel, 0);
        Panel.Height = room.Height;
        UpperEdge.LocalPosition = new(0, room.Height / 2, 0);
        BtnCF.LocalPosition = new(0, 70 - room.Height / 2, 0);
        BoxExplain.LocalPosition = new(0, room.Panel + room.Words, 0);
        BtnExit.LocalPosition = BtnNext.LocalPosition = new(0, room.Exit, 0);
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

    public void ShowTitle(SysMessageType word)
    {
        Title.Show(word);
        Title.Appear();
    }

    public void Explain(SysMessageType text, object[] values)
    {
        BoxExplain.Appear();
        BoxExplain.Show(text, values);
    }

    /// <summary>The servers are still writing the prize down.</summary>
    public void AwaitPrize()
    {
        Gain.Show();
        Waiting.Show();
    }

    /// <summary>How the round went.</summary>
    public void ShowRecords(InGameManager match)
    {
        Score.Parent!.Show();
        Score.Text = $"{match.MyInfo.Score:n0} : {match.OpponentInfo.Score:n0}";
        Records[0].ShowLongestHit(match);
        Records[1].ShowBestStreak(match);
    }

    /// <summary>What the cup's winner takes home.</summary>
    public void ShowPrizeToWin(TournamentType cup, long prize)
    {
        ShowLastTile(cup, SysMessageType.Tournament_StillToWin);
        Records[2].Amount.Show(prize);
    }

    /// <summary>How far the player has come: there is nothing left to win.</summary>
    public void ShowPlace(TournamentType cup, TournamentStep round)
    {
        var place = round switch { TournamentStep.Final => 2, TournamentStep.Semi => 3, _ => 5 };
        ShowLastTile(cup, SysMessageType.Ranking_YourPlace);
        Records[2].Amount.Text = Common.GetRankingStr(place);
        if (place > 3)
            Records[2].Picture.SpriteName = Common.GetSpriteNameShopNationRanking(place); // a cup would look won
        else
            Common.SetSpriteMedal(place, Records[2].Picture);
        Records[2].Picture.Size = new(80, 98); // medals are narrow
    }

    public void ShowPrize(long gold, long bonus)
    {
        Waiting.Hide();
        Gold.Parent!.Show();
        NumberCounter.Begin(Gold, 0, gold, 0.5f);
        BonusGold.Parent!.SetActive(bonus > 0);
        BonusGold.Show(SysMessageType.Match_Bonus, bonus.ToString("n0"));
        if (gold > 0)
            BtnCF.Appear(); // twice nothing is nothing
    }

    /// <summary>After a round without a hit it is the only one, and as wide as all three.</summary>
    void ShowLastTile(TournamentType cup, SysMessageType words)
    {
        var tile = Records[2];
        tile.Show(CupFace.PictureOf(cup), words);
        if (Records[0].Owner.ActiveSelf)
            return;
        tile.Widen(PrizeTile.Width + 2 * TileStep);
        tile.Owner.LocalPosition = tile.Owner.LocalPosition with { X = 0 };
    }
}
