using Engine;

/// <summary>The settings of this computer, which all its players share.</summary>
public sealed class SaveData : BaseSingleton<SaveData>
{
    OperationType gameOperation;
    float bgmVolume = 1;
    float sfxVolume = 1;
    bool vibration;
    bool push;
    bool emoticonUse;
    GraphicsOption graphic;

    public OperationType GameOperation
    {
        get => gameOperation;
        set => Change(ref gameOperation, value, () => Store.Set("OperationType", (int)value));
    }

    /// <summary>The volume of the music, from 0 to 1.</summary>
    public float BGMVolume
    {
        get => bgmVolume;
        set => Change(ref bgmVolume, value, () =>
        {
            Store.Set("BGMVolume", value);
            AudioManager.Instance.BGMVolume = value;
        });
    }

    /// <summary>The volume of the sound effects, from 0 to 1.</summary>
    public float SFXVolume
    {
        get => sfxVolume;
        set => Change(ref sfxVolume, value, () =>
        {
            Store.Set("SFXVolume", value);
            AudioManager.Instance.SetSFXVolume(value);
            AudioManager.Instance.MuteSFX = value <= 0;
        });
    }

    public bool Vibration
    {
        get => vibration;
        set => Change(ref vibration, value, () => Store.Set("Vibration", value));
    }

    public bool Push
    {
        get => push;
        set => Change(ref push, value, () => Store.Set("Push", value));
    }

    /// <summary>Turns notifications on or off, unless this computer already has a setting for them.</summary>
    /// <param name="wasAccepted">Whether the player has accepted notifications, according to the server.</param>
    public void RestorePush(bool wasAccepted)
    {
        if (!Store.Has("Push"))
            Push = wasAccepted;
    }

    /// <summary>Whether the player can send emoticons and sees those of other players.</summary>
    public bool EmoticonUse
    {
        get => emoticonUse;
        set => Change(ref emoticonUse, value, () => Store.Set("EmoticonUse", value));
    }

    /// <summary>The graphics quality, or <c>None</c> until the player or the server has chosen one.</summary>
    public GraphicsOption Graphic
    {
        get => graphic;
        set => Change(ref graphic, value, () =>
        {
            Store.Set("Graphics", (int)value);
            Common.SettingQuality(value);
        });
    }

    static IPreferenceStore Store => App.Current.Options.Preferences;

    protected override void Initialize()
    {
        var operation = (OperationType)Store.GetInt("OperationType");
        gameOperation = Enum.IsDefined(operation) ? operation : OperationType.TouchDrag;
        BGMVolume = Store.GetFloat("BGMVolume", 1);
        SFXVolume = Store.GetFloat("SFXVolume", 1);
        vibration = Store.GetBool("Vibration", fallback: true);
        push = Store.GetBool("Push", fallback: true);
        emoticonUse = Store.GetBool("EmoticonUse", fallback: true);
        graphic = (GraphicsOption)Math.Clamp(Store.GetInt("Graphics", -1), (int)GraphicsOption.None, (int)GraphicsOption.Low);
    }

    static void Change<T>(ref T field, T value, Action changed)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        changed();
    }
}
