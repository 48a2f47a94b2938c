using Engine;

public sealed class InputEventOrderTests
{
    const int Fingers = 3;

    /// <summary>Time between two reports of the simulated input devices, in seconds.</summary>
    const float ReportInterval = 0.005f;

    /// <param name="longest">Maximum length of a frame, in seconds.</param>
    /// <param name="maxWait">Maximum number of frames by which an input event may be delayed.</param>
    [Theory]
    [InlineData(1f / 60, 1)]
    [InlineData(0.25f, 200)]
    public void InputEvents_ArriveOnceAndInTheirOriginalOrder(float longest, int maxWait)
    {
        for (var seed = 0; seed < 200; seed++)
        {
            using var app = new App(new AppOptions());
            var random = new Random(seed);
            var simulator = new InputSimulator(app, random);
            var recorder = app.Scenes.ScreenRoot.AddChild(new SceneObject("Ears")).Attach(new InputRecorder(simulator.Done));
            for (var frame = 0; frame < 50; frame++)
            {
                var length = longest * (0.2f + (0.8f * random.NextSingle()));
                simulator.Act(length);
                app.Step(length);
            }
            Assert.True(
                app.RunUntil(() => recorder.ReceivedCount == simulator.Done.Count, atMost: 10),
                $"Seed {seed}: {recorder.ReceivedCount} received");
            Assert.True(recorder.LongestWait <= maxWait, $"Seed {seed}: a touch was delayed by {recorder.LongestWait} frames.");
        }
    }

    readonly record struct InputAction(string What, long Frame);

    sealed class InputSimulator(App app, Random random)
    {
        static readonly Key[] keys = [Key.Escape, Key.Enter, Key.Space];

        readonly bool[] isDown = new bool[Fingers];

        /// <summary>Seconds until the next action of each finger. The last element belongs to the keyboard.</summary>
        readonly float[] rest = new float[Fingers + 1];

        public List<InputAction> Done { get; } = [];

        public void Act(float seconds)
        {
            for (var left = seconds; left > 0; left -= ReportInterval)
            {
                for (var finger = 0; finger <= Fingers; finger++)
                {
                    if (finger < Fingers && isDown[finger])
                        app.Input.Report(finger, TouchPhase.Moved, default);
                    if ((rest[finger] -= ReportInterval) > 0)
                        continue;
                    rest[finger] = 0.04f + (0.2f * random.NextSingle());
                    if (finger < Fingers)
                        Touch(finger);
                    else
                        PressKey(keys[random.Next(keys.Length)]);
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

        void PressKey(Key key)
        {
            app.Input.ReportKey(key, down: true);
            app.Input.ReportKey(key, down: false);
            Done.Add(new($"{key}", app.Time.Frame));
        }
    }

    sealed class InputRecorder(List<InputAction> done) : Component
    {
        public int ReceivedCount { get; private set; }
        public long LongestWait { get; private set; }

        protected override void OnFrame()
        {
            Assert.True(App.Input.KeyboardEvents.Length == 1 || !App.Input.IsBackPressed);
            Compare(App.Input.Touches.ToArray().Where(static touch => touch.Phase == TouchPhase.Began || touch.HasEnded)
                .Select(static touch => $"{touch.Id} {touch.Phase}"));
            Compare(App.Input.KeyboardEvents.ToArray().Select(static stroke => $"{stroke.Key}"));
        }

        void Compare(IEnumerable<string> received)
        {
            var next = done.Skip(ReceivedCount).Take(received.Count()).ToList();
            Assert.Equal(next.Select(static action => action.What).Order(), received.Order());
            ReceivedCount += next.Count;
            if (next.Count > 0)
                LongestWait = Math.Max(LongestWait, App.Time.Frame - next[0].Frame - 1);
        }
    }
}
