using Engine;
using SwingvaleTable;

/// <summary>
/// Three wheels that stop one after the other: two prizes, and by how many percent their sum is raised. It waits for a mission
/// that wants it.
/// </summary>
public sealed class BoosterRoulette : Component
{
    public const string Path = "UI/Prefabs/InGame/BoosterRoulette";

    const float LightTime = 0.15f, RestTime = 0.7f, LeaveTime = 0.5f;

    /// <summary>Rows of which type are on each wheel.</summary>
    public static readonly IReadOnlyList<int> Types = [Prize, Prize, Raise];

    const int Prize = 1, Raise = 2;

    public required IReadOnlyList<RouletteComponent> Wheels { get; init; }

    /// <summary>They shine in turn while the wheels run, and together at the end.</summary>
    public required IReadOnlyList<Widget> Lights { get; init; }

    public static string TextOf(RouletteReward row) => row.RewardType == Raise ? $"{row.RewardCount}%" : $"+{row.RewardCount}";

    /// <summary>Draws where the wheels stop.</summary>
    public int PlayStart(Action<int> finished) =>
        PlayStart(finished, [.. Types.Select(type => Match.Random.RandomRange(0, Tables.RouletteRewardTable.Get(type).Count))]);

    /// <param name="finished">Gets what it brings, when all wheels have stopped.</param>
    /// <param name="indices">Where each of them stops.</param>
    /// <returns>What it will bring.</returns>
    public int PlayStart(Action<int> finished, IReadOnlyList<int> indices)
    {
        var shown = Types.Zip(indices, (type, index) => Tables.RouletteRewardTable.Get(type)[index].RewardCount).ToArray();
        var total = (shown[0] + shown[1]) * (shown[2] + 100) / 100;
        Owner.Show();
        StopAllRoutines();
        StartRoutine(Spin(indices, () => finished(total)));
        return total;
    }

    IEnumerator<Wait> Spin(IReadOnlyList<int> indices, Action finished)
    {
        var lights = StartRoutine(Flash());
        foreach (var wheel in Wheels)
            wheel.Run();
        for (var i = 0; i < Wheels.Count; i++)
        {
            var stands = false;
            Wheels[i].StopAt(indices[i], _ => stands = true);
            yield return Wait.Until(() => stands);
        }
        lights.Stop();
        Light(static _ => true);
        yield return Wait.Seconds(RestTime);
        finished();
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
    [Template(BoosterRoulette.Path)]
    static SceneObject Build()
    {
        const float step = 176, width = 160, height = 112, wheelsY = -20, row = 86;
        var panel = new Panel("BoosterRoulette", 0, -270, depth: 20);
        panel.Frame("Back", 0, 0, 570, 200, "night", hasSeam: false);
        var wheels = BoosterRoulette.Types.Select((type, i) =>
        {
            var x = (i - 1) * step;
            panel.Tile($"Paper {i}", x, wheelsY, width, height, "cream");
            var window = panel.AddChild(
                new Panel($"Wheel {i}", x, wheelsY, width - 12, height - 12, panel.Depth + 1) { Clips = true });
            var strip = window.Group("Strip");
            foreach (var reward in Tables.RouletteRewardTable.Get(type))
                strip.Label($"{reward.Id}", 0, 0, width - 30, Style.Lined(44), BoosterRoulette.TextOf(reward));
            return window.Attach(new RouletteComponent { Content = strip, Step = row });
        });
        panel.Attach(new BoosterRoulette
        {
            Wheels = [.. wheels],
            Lights = [.. Enumerable.Range(0, 8).Select(i => panel.Sprite($"Light {i}", "star_sun", (i - 3.5f) * 66, 66, 30, 30))],
        });
        return panel;
    }
}
