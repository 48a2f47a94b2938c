using Engine;

public sealed class InputOrderTests
{
    const int Fingers = 3;

    /// <summary>Time between two input reports, in seconds.</summary>
    const float ReportInterval = 0.005f;

    /// <param name="longest">Maximum length of a frame, in seconds.</param>
    /// <param name="patience">Maximum number of frames that an input may wait.</param>
    [Theory]
    [InlineData(1f / 60, 1)]
    [InlineData(0.25f, 200)]
    public void Input_ArrivesOnceAndInOrder(float longest, int patience)
    {
        for (var seed = 0; seed < 200; seed++)
        {
            using var app = new App(new AppOptions());
            var random = new Random(seed);
            var hands = new InputSimulator(app, random);
            var ears = app.Scenes.ScreenRoot.AddChild(new SceneObject("Ears")).Attach(new InputRecorder(hands.Done));
            for (var frame = 0; frame < 50; frame++)
            {
                var length = longest * (0.2f + (0.8f * random.NextSingle()));
                hands.Act(length);
                app.Step(length);
            }
            Assert.True(app.RunUntil(() => ears.Heard == hands.Done.Count, atMost: 10), $"Seed {seed}: {ears.Heard} received");
            Assert.True(ears.LongestWait <= patience, $"Seed {seed}: a touch was delayed by {ears.LongestWait} frames.");
        }
    }

    readonly record struct InputAction(string What, long Frame);

    sealed class InputSimulator(App app, Random random)
    {
        static readonly Key[] keys = [Key.Escape, Key.Enter, Key.Space];

        readonly bool[] isDown = new bool[Fingers];

        /// <summary>Seconds until the next action of each finger and of the keyboard.</summary>
        readonly float[] rest = new float[Fingers + 1];

        public List<InputAction> Done { get; } = [];

        public void Act(float seconds)
        {
            for (var left = seconds; left > 0; left -= ReportInterval)
            {
                for (var hand = 0; hand <= Fingers; hand++)
                {
                    if (hand < Fingers && isDown[hand])
                        app.Input.Report(hand, TouchPhase.Moved, default);
                    if ((rest[hand] -= ReportInterval) > 0)
                        continue;
                    rest[hand] = 0.04f + (0.2f * random.NextSingle());
                    if (hand < Fingers)
                        Touch(hand);
                    else
                        Strike(keys[random.Next(keys.Length)]);
                }
            }
        }

        void Touch(int finger)
        {
            isDown[finger] = !isDown[finger];
            var phase = isDown[finger] ? TouchPhase.Began : random.Next(10) == 0 ? TouchPhase.Cancelled : TouchPhase.Ended;
            app.Input.Report(finger, phase, default);
            Done.Add(new($"{finger} {phase}", app.Time.Frame));
        }

        void Strike(Key key)
        {
            app.Input.ReportKey(key, down: true);
            app.Input.ReportKey(key, down: false);
            Done.Add(new($"{key}", app.Time.Frame));
        }
    }

    sealed class InputRecorder(List<InputAction> done) : Component
    {
        public int Heard { get; private set; }
        public long LongestWait { get; private set; }

        /// <summary>Escape must come alone. Touches are compared before keys, as the game handles them in that order.</summary>
        protected override void OnFrame()
        {
            Assert.True(App.Input.KeyboardEvents.Length == 1 || !App.Input.BackPressed);
            Compare(App.Input.Touches.ToArray().Where(static touch => touch.Phase == TouchPhase.Began || touch.HasEnded)
                .Select(static touch => $"{touch.Id} {touch.Phase}"));
            Compare(App.Input.KeyboardEvents.ToArray().Select(static stroke => $"{stroke.Key}"));
        }

        void Compare(IEnumerable<string> heard)
        {
            var next = done.Skip(Heard).Take(heard.Count()).ToList();
            Assert.Equal(next.Select(static deed => deed.What).Order(), heard.Order());
            Heard += next.Count;
            if (next.Count > 0)
                LongestWait = Math.Max(LongestWait, App.Time.Frame - next[0].Frame - 1);
        }
    }
}
