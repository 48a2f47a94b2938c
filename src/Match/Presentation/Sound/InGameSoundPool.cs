using Engine;

/// <summary>The sounds of a match, which are loaded before the match starts.</summary>
public sealed class InGameSoundPool : Component
{
    const string Folder = "Sound/FX/InGame/";
    const float AudienceVolume = 0.55f;

    /// <summary>The recordings of a sound. Frequent sounds have several recordings.</summary>
    sealed class Recordings(List<SoundClip> takes)
    {
        int last;

        public SoundClip? First => takes.Count > 0 ? takes[0] : null;

        /// <summary>Returns a random recording, or null if there is none. If possible, it differs from the last one.</summary>
        public SoundClip? Next(Random random)
        {
            if (takes.Count > 1)
                last = (last + random.Next(1, takes.Count)) % takes.Count;
            return takes.Count > 0 ? takes[last] : null;
        }
    }

    readonly Recordings[] sounds = new Recordings[(int)SoundType.End];
    readonly Recordings[] parkSounds = new Recordings[(int)BallparkSound.End];

    static AudioManager Audio => AudioManager.Instance;

    /// <summary>Loads all sounds. Can run on any thread.</summary>
    public static void Preload(AssetManager assets, SoundMixer mixer)
    {
        for (SoundType sound = 0; sound < SoundType.End; sound++)
            Read(PathOf(sound));
        for (BallparkSound sound = 0; sound < BallparkSound.End; sound++)
            Read(PathOf(sound));

        void Read(string path)
        {
            var takes = TakesOf(assets, path);
            if (takes.Count > 1)
                takes.ForEach(mixer.Prepare);
        }
    }

    protected override void OnCreated()
    {
        for (var type = 0; type < sounds.Length; type++)
            sounds[type] = Load(PathOf((SoundType)type));
        for (var type = 0; type < parkSounds.Length; type++)
            parkSounds[type] = Load(PathOf((BallparkSound)type));
    }

    public void PlayFXSound(SoundType sound, float delay = 0)
    {
        if (delay > 0)
            After(delay, () => Play(sounds[(int)sound]));
        else
            Play(sounds[(int)sound]);
    }

    public void Play(BallparkSound sound) => Play(parkSounds[(int)sound]);

    public void PlaySFXTime(SoundType sound, float seconds) => Audio.PlaySFXTime(sounds[(int)sound].First, seconds);

    public void PlayAudience() => Audio.PlayAudience(sounds[(int)SoundType.Voice_InGame_Audience].First, AudienceVolume);

    /// <param name="excitement">From 0 for a calm crowd to 1 for a cheering crowd.</param>
    public void ExciteAudience(float excitement) => Audio.SetAudienceVolume(float.Lerp(AudienceVolume, 1, excitement));

    public void StopAudience() => Audio.StopAudience();

    void Play(Recordings sound) => Audio.PlaySFX(sound.Next(App.EffectRandom));

    Recordings Load(string path)
    {
        var takes = TakesOf(App.Assets, path);
        if (takes.Count == 0)
            Log.Error($"Could not load {path}.");
        return new(takes);
    }

    static string PathOf(SoundType sound) => Folder + sound;

    static string PathOf(BallparkSound sound) => Folder + "Park_" + sound;

    /// <summary>Returns all recordings of a sound.</summary>
    static List<SoundClip> TakesOf(AssetManager assets, string path)
    {
        var takes = new List<SoundClip>();
        while (assets.FindSound(takes.Count == 0 ? path : $"{path}_{takes.Count + 1}") is { } take)
            takes.Add(take);
        return takes;
    }
}
