using Engine;

/// <summary>Builds the widgets of the animated film that players watch to get a reward, from back to front.</summary>
static class RewardedVideoAnimationBuilder
{
    const string BasicBall = "Texture/BallThumnail/Thu_Ball_BasicBall";

    static readonly ParticleSettings leaves = new()
    {
        Sprites = ["maple_leaf"],
        MaxParticles = 90,
        Burst = 30,
        SpawnRate = 40,
        Duration = 1.4f,
        Life = new(1.6f, 2.6f),
        Speed = new(200, 520),
        Direction = new(1, 0.3f, 0),
        Spread = 40,
        SpawnExtent = new(300, 260, 0),
        Size = new(34, 70),
        Spin = new(-300, 300),
        Gravity = 60,
        Colors = [Palette.Tangerine, Palette.Coral, Palette.Sun, Palette.TangerineShade],
    };

    static readonly ParticleSettings flakes = leaves with
    {
        Sprites = ["snowflake"],
        SpawnExtent = new(760, 200, 0),
        Direction = new(0, -1, 0),
        Size = new(16, 42),
        Speed = new(80, 260),
        Colors = [Color.White],
    };

    static readonly ParticleSettings drops = new()
    {
        Sprites = ["tear_drop", "dot"],
        MaxParticles = 26,
        Burst = 22,
        Duration = 0.05f,
        Life = new(0.5f, 0.9f),
        Speed = new(260, 620),
        Direction = new(0, 1, 0),
        Spread = 50,
        Size = new(18, 40),
        Gravity = 1400,
    };

    public static RewardedVideoAnimation Build(SceneObject frame)
    {
        var stage = frame.Group("Film", 0, 0, VideoPlayerLayout.Width, VideoPlayerLayout.Height);
        var ground = stage.Sprite("Ground", "", 0, 0, VideoPlayerLayout.Width, VideoPlayerLayout.Height);
        var sea = Sea(stage);
        var slope = Slope(stage);
        var falling = stage.AddChild(new ParticleWidget("Flakes", flakes, 0, 360)); // the flakes fall behind the batters
        var confetti = stage.Confetti("Confetti", 0, 420);
        var (friendShadow, batterShadow) = (Shadow(stage, "FriendShadow"), Shadow(stage, "BatterShadow"));
        var friend = stage.Batter("Friend");
        var heap = stage.Group("Heap", 120, -224);
        heap.Sprite("Snow", "", 0, 0, 510, 330).SetPicture("Texture/Effect/SnowHeap");
        heap.Sprite("Ball", "", 74, 104, 66, 66).SetPicture(BasicBall);
        var batter = stage.Batter("Batter", height: 1200); // leaves space above the batter for a swinging bat
        var snow = stage.Group("Snow");
        snow.Sprite("Snow", "", 0, 0, 105, 105).SetPicture("Texture/Effect/Snowball");
        var dents = snow.Group("Dents");
        foreach (var (x, y, size) in new[] { (20f, 18f, 18f), (-22, -12, 22), (12, -26, 12) })
            dents.Sprite("Dent", "circle_white", x, y, size, size).WithColor(Palette.Stone.Fade(0.6f));
        Image[] tail = [.. Enumerable.Range(0, 26)
            .Select(i => stage.Sprite($"Tail{i}", "circle_white").WithColor(Palette.Sun))];
        for (var i = 0; i < tail.Length; i++)
            tail[i].Alpha = 0.22f * (1 - i / (float)tail.Length);
        var ball = stage.Sprite("Ball", "", 0, 0, 60, 60);
        ball.SetPicture(BasicBall);
        return stage.Attach(new RewardedVideoAnimation
        {
            Ground = ground,
            Friend = friend,
            FriendShadow = friendShadow,
            BatterShadow = batterShadow,
            Trail = tail,
            Name = stage.Label(
                "Name", 640, -262, 700, Style.Title with { Size = 56, MinScale = 0.7f }, SysMessageType.Video_Film,
                TextAlign.Right),
            SnowHeap = heap,
            Batter = batter,
            Snow = snow,
            Dents = dents,
            Sea = sea,
            Slope = slope,
            Ball = ball,
            Drops = stage.AddChild(new ParticleWidget("Drops", drops)),
            Leaves = stage.AddChild(new ParticleWidget("Leaves", leaves, -300, 80)),
            Flakes = falling,
            Confetti = confetti,
            Flash = stage.AddChild(new Image("Flash", "white", 0, 0, 2000, 1200) { Alpha = 0 }),
        });
    }

    static Widget Shadow(Widget stage, string name) =>
        stage.Sprite(name, "ground_shadow", 0, -356, 380, 72).WithColor(Palette.Ink);

    /// <summary>Adds a snow-covered slope with ski tracks.</summary>
    static Widget Slope(Widget stage)
    {
        const float height = 900;
        var slope = stage.AddChild(new Image("Slope", "white", -131, -443, 2600, height) { Color = Palette.Ink });
        slope.LocalEuler = new(0, 0, -15.6f);
        Strip(6, height, "FFFFFF");
        Strip(54, height, "EEF5FF");
        Strip(170, height, "DCE8FF");
        Strip(340, height, "C6D6FA");
        foreach (var top in new[] { 92, 112, 232, 262 })
            Strip(top, 7, "B4C6F2");
        return slope;

        void Strip(float top, float stripHeight, string color) => slope.AddChild(
            new Image($"{top}", "white", 0, (height - stripHeight) / 2 - top, 2600, stripHeight) { Color = Color.Hex(color) });
    }

    static Widget Sea(Widget stage)
    {
        var sea = stage.AddChild(new Image("Sea", "white", 0, -190, 1600, 460) { Color = Color.Hex("3C9BE0") });
        for (var i = 0; i < 14; i++)
        {
            var wave = sea.AddChild(
                new Image($"{i}", "white", i * 397 % 1400 - 700, 190 - i * 29, 90 + i * 14, 5 + i / 3f) { Alpha = 0.45f });
            wave.MoveTo(wave.LocalPosition.X - 260 - 20 * i, wave.LocalPosition.Y, 3);
        }
        return sea;
    }
}
