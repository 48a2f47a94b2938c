using Engine;

/// <summary>The sounds of a match, loaded before it begins.</summary>
public sealed class InGameSoundPool : Component
{
    public const string Folder = "Sound/FX/InGame/";
    const float AudienceVolume = 0.55f;

    readonly SoundClip?[] clips = new SoundClip?[(int)SoundType.End];

    static AudioManager Audio => AudioManager.Instance;

    protected override void OnCreated()
    {
        for (var type = 0; type < clips.Length; type++)
            clips[type] = Audio.Find(Folder + (SoundType)type);
    }

    public void PlayFXSound(SoundType sound, float delay = 0)
    {
        if (delay > 0)
            After(delay, () => Audio.PlaySFX(clips[(int)sound]));
        else
            Audio.PlaySFX(clips[(int)sound]);
    }

    public void PlaySFXTime(SoundType sound, float seconds) => Audio.PlaySFXTime(clips[(int)sound], seconds);

    public void PlayAudience() => Audio.PlayAudience(clips[(int)SoundType.Voice_InGame_Audience], AudienceVolume);

    /// <param name="excitement">0 calm, 1 on its feet.</param>
    public void ExciteAudience(float excitement) => Audio.SetAudienceVolume(float.Lerp(AudienceVolume, 1, excitement));

    public void StopAudience() => Audio.StopAudience();
}
