using Engine;
using Swingvale;

/// <summary>
/// Base class of components that show a different picture in each language, for example a drawn word. If there is none for the
/// player's language, the image is hidden.
/// </summary>
public abstract class LocalizedPicture : Component
{
    public string Korean { get; init; } = "";
    public string English { get; init; } = "";
    public string Japanese { get; init; } = "";
    public string ChineseTraditional { get; init; } = "";
    public string Spanish { get; init; } = "";

    /// <summary>Whether to resize the widget to the size of the picture that it shows.</summary>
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

/// <summary>Shows a different sprite in each language.</summary>
public sealed class LocalizedSprite : LocalizedPicture
{
    public LocalizedSprite() => MakePixelPerfect = true;

    protected override void Show(Image image, string picture) => image.SpriteName = picture;
}

/// <summary>Shows a different picture file in each language.</summary>
public sealed class LocalizedUITexture : LocalizedPicture
{
    protected override void Show(Image image, string picture) => image.SetPicture(picture);
}

/// <summary>Shows a different model in each language, for example a sign in a ballpark.</summary>
public sealed class Localized3DModel : Component
{
    public required ModelRenderer[] Figures { get; init; }

    /// <summary>
    /// The paths of the 3D models, one for each language in the order of <see cref="LanguageSettings.LanguageList"/>.
    /// </summary>
    public required string[] Models { get; init; }

    protected override void OnCreated()
    {
        if (App.Assets.FindModel(Models[LanguageSettings.GetIndex(LanguageSettings.Current)]) is not { } model)
            return;
        foreach (var figure in Figures)
            figure.Model = model;
    }
}
