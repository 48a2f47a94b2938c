using System.Numerics;

namespace Engine;

/// <summary>Draws, plays sounds and reads input for a game. There are implementations with and without a window.</summary>
public interface IPlatform
{
    /// <summary>Size of the window's contents in pixels.</summary>
    Vector2 WindowSize { get; }

    /// <summary>Widths of the camera notches at the left (X) and right (Y) edge of the screen, in pixels. Usually 0.</summary>
    Vector2 Cutout => Vector2.Zero;

    ISoundOutput Sound { get; }

    void ReadInput(InputState input);

    void Draw(App app);

    /// <summary>Loads a picture that will soon be drawn. Can be called on any thread.</summary>
    void Prepare(Picture picture);

    /// <summary>The fonts of the game. Texts can be measured even without a window.</summary>
    IFontProvider Fonts { get; }

    /// <summary>Resolution of the 3D world relative to the window. The UI is always drawn at full resolution.</summary>
    float WorldScale { get; set; }

    bool HasShadows { get; set; }

    /// <summary>Whether the edges of models are smoothed. This is slow without a graphics card.</summary>
    bool HasSmoothEdges { get; set; }

    /// <summary>Whether a graphics card draws the game. If not, the CPU draws it.</summary>
    bool HasGraphicsCard => false;

    string Clipboard { get; set; }
    bool IsFullScreen { get; set; }
    void Vibrate();
    void OpenAddress(string webAddress);

    /// <summary>Shows a number in the window's title, such as the number of new notifications. 0 removes it.</summary>
    void ShowBadgeCount(int count)
    {
    }

    /// <summary>Collects garbage. This can stop the game for a moment, so call it while nothing moves on the screen.</summary>
    void CompactMemory()
    {
    }

    /// <summary>Requests memory from the system in advance. This shortens the first frames of the next scene or page.</summary>
    void ReserveMemory()
    {
    }

    void Close();
}

/// <summary>The fonts for all languages. Font sizes are given as the height of a capital letter.</summary>
public interface IFontProvider
{
    /// <summary>Returns the distance to the next letter, relative to the font size, or 0 if no font has the letter.</summary>
    float Advance(FontStyle style, int codePoint);

    /// <summary>Returns the image of a letter, or of its outline, for a font size in units of the screen plane.</summary>
    Glyph Find(FontStyle style, int codePoint, float size, bool isOutline);

    /// <summary>A number that changes when earlier results of <see cref="Find"/> are no longer valid.</summary>
    int Version => 0;
}

/// <param name="Box">
/// Left, bottom, right and top edge, relative to the start of the letter on the baseline and to the font size.
/// </param>
/// <param name="Uv">
/// Left, top, right and bottom edge in the glyph atlas. All are fractions of the atlas's width, because its height can change.
/// </param>
public readonly record struct Glyph(Vector4 Box, Vector4 Uv);

public enum FontStyle { Text, Title }

/// <summary>Plays sounds on behalf of the <see cref="SoundMixer"/>, which assigns the numbers of the voices.</summary>
public interface ISoundOutput
{
    bool Play(int voice, SoundClip clip, in PlaybackSettings playback);

    /// <summary>Loads a short clip, so that it is first played without a delay. Can be called on any thread.</summary>
    void Prepare(SoundClip clip) { }

    /// <summary>Returns the position of a voice in its clip, in seconds. In a loop, each repetition starts at 0.</summary>
    float PositionOf(int voice);

    void SetVolume(int voice, float volume);
    void SetPaused(int voice, bool paused);

    /// <summary>Mutes or unmutes the sound. Clips continue to play while it is muted.</summary>
    void SetMuted(bool muted) { }

    void Stop(int voice);
    bool IsPlaying(int voice);
    void Update(float realSeconds);
}
