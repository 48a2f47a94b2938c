using System.Numerics;

namespace Engine;

/// <summary>What draws, plays and listens for a game: a real window, or none.</summary>
public interface IPlatform
{
    /// <summary>Size of the picture in pixels.</summary>
    Vector2 WindowSize { get; }

    /// <summary>Pixels at the left and at the right edge that the display's own camera covers; most have none.</summary>
    Vector2 Cutout => Vector2.Zero;

    ISoundOutput Sound { get; }

    /// <summary>Reads what mouse, touch and keys did since the last frame.</summary>
    void ReadInput(InputState input);

    /// <summary>Draws all views of the game's cameras, then its screens.</summary>
    void Draw(App app);

    /// <summary>Makes a picture ready that will soon be drawn. Works on any thread.</summary>
    void Prepare(Picture picture);

    /// <summary>The letters; measures work without a window too.</summary>
    IFonts Fonts { get; }

    /// <summary>Size of the world's picture as a share of the window's; the screens in front of it stay sharp.</summary>
    float WorldScale { get; set; }

    /// <summary>Figures and balls throw shadows on the ground.</summary>
    bool HasShadows { get; set; }

    /// <summary>Models have no steps at their edges. That is costly without a graphics card.</summary>
    bool HasSmoothEdges { get; set; }

    /// <summary>Otherwise the processor draws.</summary>
    bool HasGraphicsCard => false;

    string Clipboard { get; set; }
    bool IsFullScreen { get; set; }
    void Vibrate();
    void OpenAddress(string webAddress);

    /// <summary>Brings the window to the front.</summary>
    void ComeForward()
    {
    }

    /// <summary>Shows on the window how many things wait in it; 0 for none.</summary>
    void ShowCount(int count)
    {
    }

    /// <summary>Nothing moves on the screen just now: what tidies memory may hold the game for a moment.</summary>
    void TidyMemory()
    {
    }

    /// <summary>Ends the game after this frame.</summary>
    void Close();
}

/// <summary>The letters of all languages. Sizes count by the height of a capital letter.</summary>
public interface IFonts
{
    /// <summary>
    /// How far a letter moves the pen, as a share of the letter size; 0 when no font prints it. Needs no window.
    /// </summary>
    float Advance(FontStyle style, int codePoint);

    /// <summary>The letter's quad, or that of its outline, for letters drawn this many units high.</summary>
    Glyph Find(FontStyle style, int codePoint, float size, bool isOutline);

    /// <summary>Changes when quads that were found before no longer show their letters.</summary>
    int Version => 0;
}

/// <param name="Box">Left, bottom, right, top from the pen's place on the base line, as shares of the letter size.</param>
/// <param name="Uv">Left, top, right, bottom in the letters' atlas, as shares.</param>
public readonly record struct Glyph(Vector4 Box, Vector4 Uv);

public enum FontStyle { Text, Title }

/// <summary>Plays what the mixer tells it to. Voices are numbered by the mixer.</summary>
public interface ISoundOutput
{
    bool Play(int voice, SoundClip clip, in Playback how);

    /// <summary>Gets a clip ready, on any thread, so that nobody waits for it when it first sounds.</summary>
    void Prepare(SoundClip clip) { }

    /// <summary>Seconds of its clip that a voice has played; those of a loop start over with each round.</summary>
    float PositionOf(int voice);

    void SetVolume(int voice, float volume);
    void SetPaused(int voice, bool paused);

    /// <summary>Whatever plays goes on unheard.</summary>
    void SetSilent(bool silent) { }

    void Stop(int voice);
    bool IsPlaying(int voice);
    void Update(float realSeconds);
}
