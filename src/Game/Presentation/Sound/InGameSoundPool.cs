using Engine;

/// <summary>The sounds of a match, loaded before it begins.</summary>
public sealed class InGameSoundPool : Component
{
    public const string Folder = "Sound/FX/InGame/";
    const float AudienceVolume = 0.55f;

    /// <summary>What is heard at each pitch was recorded several times.</summary>
    sealed class Recordings(SoundClip?[] takes)
    {
        int last;

        public SoundClip? First => takes[0];

        /// <summary>Never the same one twice in a row.</summary>
        public SoundClip? Next(Random random)
        {
            if (takes.Length > 1)
                last = (last + random.Next(1, takes.Length)) % takes.Length;
            return takes[last];
        }
    }

    readonly Recordings[] sounds = new Recordings[(int)SoundType.End];
    readonly Recordings[] parkSounds = new Recordings[(int)ParkSound.End];

    static AudioManager Audio => AudioManager.Instance;

    protected override void OnCreated()
    {
        for (var type = 0; type < sounds.Length; type++)
            sounds[type] = Load(Folder + (SoundType)type);
        for (var type = 0; type < parkSounds.Length; type++)
            parkSounds[type] = Load(Folder + "Park_" + (ParkSound)type);
    }

    public void PlayFXSound(SoundType sound, float delay = 0)
    {
        if (delay > 0)
            After(delay, () => Play(sounds[(int)sound]));
        else
            Play(sounds[(int)sound]);
    }

    public void Play(ParkSound sound) => Play(parkSounds[(int)sound]);

    public void PlaySFXTime(SoundType sound, float seconds) => Audio.PlaySFXTime(sounds[(int)sound].First, seconds);

    public void PlayAudience() => Audio.PlayAudience(sounds[(int)SoundType.Voice_InGame_Audience].First, AudienceVolume);

    /// <param name="excitement">0 calm, 1 on its feet.</param>
    public void ExciteAudience(float excitement) => Audio.SetAudienceVolume(float.Lerp(AudienceVolume, 1, excitement));

    public void StopAudience() => Audio.StopAudience();

    void Play(Recordings sound) => Audio.PlaySFX(sound.Next(App.Random));

    Recordings Load(string path)
    {
        var takes = new List<SoundClip?> { Audio.Find(path) };
        while (App.Assets.FindSound($"{path}_{takes.Count + 1}") is { } take)
            takes.Add(take);
        return new([.. takes]);
    }
}
