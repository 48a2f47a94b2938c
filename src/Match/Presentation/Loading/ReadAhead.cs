using Engine;

/// <summary>Reads what a match is made of on another thread, so that the loading screen keeps moving.</summary>
static class ReadAhead
{
    /// <summary>After this many frames loading goes on regardless: what is not read yet is read when it is needed.</summary>
    const int MostFrames = 90;

    public static IEnumerator<Wait> Run(AssetStore assets, string park, IReadOnlyCollection<string> models)
    {
        var mixer = App.Current.Sound;
        var reading = App.Current.DoAside(() =>
        {
            ParkDescription.Load(assets, park); // slow only the first time
            foreach (var path in models)
            {
                if (assets.FindModel(path) is { ClipsFrom.Length: > 0 } figure)
                    assets.FindModel(figure.ClipsFrom);
            }
            InGameSoundPool.ReadAhead(assets, mixer);
        });
        for (var frame = 0; frame < MostFrames && !reading.IsCompleted; frame++)
            yield return Wait.Frame;
    }
}
