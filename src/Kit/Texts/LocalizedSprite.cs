using Engine;
using Swingvale;

/// <summary>
/// Gives its image the picture of the player's language: words that are drawn. A language without one hides the image. Nothing in
/// the game needs it yet.
/// </summary>
public abstract class LocalizedPicture : Component
{
    public string Korean { get; init; } = "";
    public string English { get; init; } = "";
    public string Japanese { get; init; } = "";
    public string ChineseTraditional { get; init; } = "";
    public string Spanish { get; init; } = "";

    /// <summary>The image takes the picture's own size.</summary>
    public bool MakePixelPerfect { get; init; }

    public void Setting(Language lang)
    {
        var image = (Image)Owner;
        var picture = lang switch
        {
            Language.Korean => Korean,
            Language.Japanese => Japanese,
            Language.ChineseTraditional => ChineseTraditional,
            Language.Spanish => Spanish,
            _ => English,
        };
        image.SetActive(picture.Length > 0);
        Show(image, picture);
        if (MakePixelPerfect)
            image.SizeToPicture();
    }

    protected abstract void Show(Image image, string picture);

    protected override void OnCreated() => Setting(LanguageSettings.Current);
}

/// <summary>By names of sprites.</summary>
public sealed class LocalizedSprite : LocalizedPicture
{
    public LocalizedSprite() => MakePixelPerfect = true;

    protected override void Show(Image image, string picture) => image.SpriteName = picture;
}

/// <summary>By paths of pictures.</summary>
public sealed class LocalizedUITexture : LocalizedPicture
{
    protected override void Show(Image image, string picture) => image.SetPicture(picture);
}

/// <summary>
/// The same for things in the park, such as signs: they are built once for each language. No park needs it yet.
/// </summary>
public sealed class LocalizedModel : Component
{
    public required Figure[] Figures { get; init; }

    /// <summary>Paths in the order of <see cref="LanguageSettings.LanguageList"/>.</summary>
    public required string[] Models { get; init; }

    protected override void OnCreated()
    {
        if (App.Assets.FindModel(Models[LanguageSettings.GetIndex(LanguageSettings.Current)]) is not { } model)
            return;
        foreach (var figure in Figures)
            figure.Model = model;
    }
}
