using System.Numerics;

namespace Engine;

/// <summary>What draws, plays and listens for a game: a real window, or none.</summary>
public interface IPlatform
{
    /// <summary>Size of the picture in pixels.</summary>
    Vector2 WindowSize { get; }

    ISoundOutput Sound { get; }

    /// <summary>Reads what mouse, touch and keys did since the last frame.</summary>
    void ReadInput(InputState input);

    /// <summary>Draws all views of the game's cameras, then its screens.</summary>
    void Draw(App app);

    /// <summary>Text measures, also without a window.</summary>
    IFontMetrics Fonts { get; }

    string Clipboard { get; set; }
    bool IsFullScreen { get; set; }
    void Vibrate();
    void OpenAddress(string webAddress);
}

/// <summary>Widths of printed letters, as shares of the letter size.</summary>
public interface IFontMetrics
{
    /// <summary>The advance of a code point, 0 when no font prints it.</summary>
    float Advance(FontStyle style, int codePoint);
}

public enum FontStyle { Text, Title }

/// <summary>Plays what the mixer tells it to. Voices are numbered by the mixer.</summary>
public interface ISoundOutput
{
    bool Play(int voice, SoundClip clip, float volume, bool loop);
    void SetVolume(int voice, float volume);
    void SetPaused(int voice, bool paused);
    void Stop(int voice);
    bool IsPlaying(int voice);
    void Update(float realSeconds);
}
