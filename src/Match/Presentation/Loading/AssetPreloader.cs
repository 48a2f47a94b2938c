using Engine;

/// <summary>Loads the assets of a match on another thread, so that the loading screen keeps moving.</summary>
static class AssetPreloader
{
    /// <summary>Maximum number of frames to wait for the assets. Remaining assets are loaded when they are needed.</summary>
    const int MaxFrames = 90;

    public static IEnumerator<Wait> Run(AssetManager assets, string park, IReadOnlyCollection<string> models)
    {
        var mixer = App.Current.Sound;
        var loading = App.Current.RunInBackground(() =>
        {
            ParkData.Load(assets, park);
            foreach (var path in models)
            {
                if (assets.FindModel(path) is { ClipsFrom.Length: > 0 } figure)
                    assets.FindModel(figure.ClipsFrom);
            }
            InGameSoundPool.Preload(assets, mixer);
        });
        for (var frame = 0; frame < MaxFrames && !loading.IsCompleted; frame++)
            yield return Wait.Frame;
    }
}
