using Engine;
using SwingvaleTable;

/// <summary>Three spinning wheels that show how many bonus points the player wins.</summary>
public sealed class BoosterRoulette : Component
{
    public const string Path = "UI/Prefabs/InGame/BoosterRoulette";

    const float LightTime = 0.15f, RestTime = 0.7f, LeaveTime = 0.5f;

    /// <summary>The kind of reward on each wheel. Two wheels add points, and the third adds a percentage to them.</summary>
    public static readonly IReadOnlyList<int> Types = [Prize, Prize, Raise];

    public const int Prize = 1, Raise = 2;

    /// <summary>The title, which shows the total at the end.</summary>
    public required Label Title { get; init; }

    public required IReadOnlyList<RouletteComponent> Wheels { get; init; }

    /// <summary>The backgrounds of the wheels. A background becomes bright when its wheel has stopped.</summary>
    public required IReadOnlyList<Image> Papers { get; init; }

    /// <summary>The lights beside the wheels, which flash while the wheels turn.</summary>
    public required IReadOnlyList<Widget> Lights { get; init; }

    public static string GetText(RouletteReward row) => row.RewardType == Raise ? $"{row.RewardCount}%" : $"+{row.RewardCount}";

    /// <summary>Spins the wheels, which stop at random positions. Returns the bonus points.</summary>
    public int PlayStart(Action<int> finished) =>
        PlayStart(finished, [.. Types.Select(type => Match.Random.RandomRange(0, Tables.RouletteRewardTable.Get(type).Count))]);

    /// <summary>Spins the wheels, which stop at the given positions. Returns the bonus points from all three wheels.</summary>
    /// <param name="finished">Called with the bonus points after all wheels have stopped.</param>
    /// <param name="indices">The position at which each wheel stops.</param>
    public int PlayStart(Action<int> finished, IReadOnlyList<int> indices)
    {
        var shown = Types.Zip(indices, (type, index) => Tables.RouletteRewardTable.Get(type)[index].RewardCount).ToArray();
        var total = (shown[0] + shown[1]) * (shown[2] + 100) / 100;
        Owner.Show();
        Title.Show(SysMessageType.Shop_Bonus);
        foreach (var paper in Papers)
            paper.SpriteName = "tile_cream";
        StopAllCoroutines();
        StartCoroutine(Spin(indices, total, finished));
        return total;
    }

    IEnumerator<Wait> Spin(IReadOnlyList<int> indices, int total, Action<int> finished)
    {
        var lights = StartCoroutine(Flash());
        foreach (var wheel in Wheels)
            wheel.Run();
        for (var i = 0; i < Wheels.Count; i++)
        {
            var hasStopped = false;
            Wheels[i].StopAt(indices[i], _ => hasStopped = true);
            yield return Wait.Until(() => hasStopped);
            Papers[i].SpriteName = "tile_sun";
            Papers[i].Pop();
        }
        lights.Stop();
        Light(static _ => true);
        Title.Show(SysMessageType.Match_Bonus, $"{total:n0}");
        ((Widget)Title.Parent!).Pop(1.4f, 0.25f);
        yield return Wait.Seconds(RestTime);
        finished(total);
        yield return Wait.Seconds(LeaveTime);
        Owner.Hide();
    }

    IEnumerator<Wait> Flash()
    {
        for (var step = 0; ; step++)
        {
            Light(i => i % 2 == step % 2);
            yield return Wait.Seconds(LightTime);
        }
    }

    void Light(Func<int, bool> shines)
    {
        for (var i = 0; i < Lights.Count; i++)
            Lights[i].Color = shines(i) ? Palette.Sun : Palette.Stone;
    }
}

static class BoosterRouletteLayout
{
    const float Width = 620, Height = 204;
    const int LampsASide = 4;

    [Template(BoosterRoulette.Path)]
    static SceneObject Build()
    {
        const float step = 176, papersY = -16;
        var panel = new Panel("BoosterRoulette", 0, -270, depth: 20);
        panel.Frame("Back", 0, 0, Width, Height, "night", hasSeam: false);
        Image[] papers =
            [.. BoosterRoulette.Types.Select((_, i) => panel.SmallPanel($"Paper {i}", (i - 1) * step, papersY, 164, 136))];
        panel.Attach(new BoosterRoulette
        {
            Title = panel.Ribbon("Title", 0, Height / 2, 520),
            Papers = papers,
            Wheels = [.. papers.Zip(BoosterRoulette.Types, Wheel)],
            Lights = [.. Enumerable.Range(0, 2 * LampsASide).Select(Lamp)],
        });
        return panel;

        Image Lamp(int i)
        {
            const float x = (Width / 2) - 24, lampStep = 36, size = 18;
            var y = papersY + ((i % LampsASide) - 1.5f) * lampStep;
            return panel.Sprite($"Light {i}", "circle_white", i < LampsASide ? -x : x, y, size, size);
        }
    }

    static RouletteComponent Wheel(Image paper, int type)
    {
        const float width = 150, numbersY = 18, wordY = -40, row = 82;
        var caption = type == BoosterRoulette.Raise ? SysMessageType.Roulette_Extra : SysMessageType.Roulette_Points;
        paper.Label("Word", 0, wordY, width, Style.Bold(20, Palette.Ink), caption);
        var window = paper.AddChild(new Panel("Wheel", 0, numbersY, width, row - 6, depth: 21) { Clips = true });
        var strip = window.Group("Strip");
        foreach (var reward in Tables.RouletteRewardTable.Get(type))
            strip.Label($"{reward.Id}", 0, 0, width - 10, Style.Outlined(39), BoosterRoulette.GetText(reward));
        return window.Attach(new RouletteComponent { Content = strip, Step = row });
    }
}
