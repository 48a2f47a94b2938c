using System.Numerics;
using Engine;

/// <summary>The middle of a cup's result: the cup itself, the word, what it means, and the ways on.</summary>
public sealed class CupResultPanel : Component
{
    const float DropTime = 0.4f;

    /// <summary>Of the panel: with a prize, and with a sentence alone.</summary>
    const float High = 350, HighY = -98, Low = 150, LowY = -44;

    /// <summary>Letters of a sentence that has the panel to itself.</summary>
    const float Alone = 28;

    public required Image Cup { get; init; }
    public required ParticleWidget Confetti { get; init; }
    public required Label Title { get; init; }
    public required Widget Panel { get; init; }
    public required Label BoxExplain { get; init; }

    /// <summary>What the player has won.</summary>
    public required Label Gold { get; init; }

    /// <summary>The servers are still writing it down.</summary>
    public required Widget Waiting { get; init; }

    public required Label BonusGold { get; init; }
    public required Button BtnCF { get; init; }
    public required Button BtnExit { get; init; }

    public void Clear()
    {
        foreach (var thing in new SceneObject[] { Cup, Title, Panel, Waiting, Gold.Parent!, BonusGold.Parent!, BtnCF, BtnExit })
            thing.Hide();
    }

    /// <param name="x">Above its owner.</param>
    public void ShowCup(string picture, float x = 0)
    {
        var home = Cup.LocalPosition with { X = x };
        Cup.SetPicture(picture);
        Cup.Show();
        Cup.Animate(DropTime, share => Cup.LocalPosition = home + new Vector3(0, 320 * (1 - share), 0)).With(Ease.QuadIn);
    }

    public void ShowTitle(SysMessageType word)
    {
        Title.Show(word);
        Title.Appear();
    }

    /// <param name="isFinal">Then there is room for the prize.</param>
    public void Explain(SysMessageType text, object[] values, bool isFinal)
    {
        Panel.Height = isFinal ? High : Low;
        Panel.LocalPosition = new(0, isFinal ? HighY : LowY, 0);
        BoxExplain.LocalPosition = new(0, isFinal ? 20 : 0, 0);
        BoxExplain.Style = Style.Message with { Size = isFinal ? Style.Message.Size : Alone };
        BoxExplain.Show(text, values);
        Panel.Appear();
        Waiting.SetActive(isFinal);
    }

    public void ShowPrize(long gold, long bonus)
    {
        Waiting.Hide();
        Gold.Parent!.SetActive(true);
        NumberCounter.Begin(Gold, 0, gold, 0.5f);
        BonusGold.Parent!.SetActive(bonus > 0);
        BonusGold.Show(SysMessageType.Match_Bonus, bonus.ToString("n0"));
        if (gold > 0)
            BtnCF.Appear(); // twice nothing is nothing
    }
}
