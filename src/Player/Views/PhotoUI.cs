using System.Globalization;
using Engine;
using Swingvale;

/// <summary>
/// A player's photo in a ring. The address of the photo is a web address for the player's own photo, or a text such as "PicId:7"
/// for a picture of the game. The default face is shown for any other address, and until a photo has loaded.
/// </summary>
public sealed class PhotoUI : Component
{
    const string Faces = "Texture/Face/", DefaultFace = Faces + "char_default", PicturePrefix = "PicId:";
    const string TeamRing = "photo_ring_sun";
    int request;
    string plainRing = "";

    public required Image Photo { get; init; }
    public required Image Ring { get; init; }

    /// <summary>The flag of the player's country, which is hidden for players without one.</summary>
    public Image? National { get; init; }

    public Image? FlagFrame { get; init; }

    /// <summary>Whether the photo is faded. This marks players who have lost.</summary>
    public bool IsPale
    {
        set => Photo.Alpha = value ? 0.5f : 1;
    }

    /// <param name="isNationalTeam">Whether the player is among the best of their country. The ring is then golden.</param>
    /// <param name="loaded">Called with the photo after it was loaded from its address. Not called for the default face.</param>
    public void Setting(string country, bool isNationalTeam, Picture? photo, string url, Action<Picture>? loaded = null)
    {
        if (plainRing.Length == 0)
            plainRing = Ring.SpriteName;
        Ring.SpriteName = isNationalTeam ? TeamRing : plainRing;
        if (FlagFrame is not null)
            FlagFrame.SpriteName = isNationalTeam ? "national_flag_frame" : "flag_frame";
        SetFlag(country);
        SetPhoto(photo, url, loaded);
    }

    /// <summary>Shows the local player. The photo is loaded once and kept for all screens.</summary>
    public void SettingOwn() => Setting(
        User.Country, User.ProfileData.IsNationalTeam, User.Photo, User.PhotoUrl, static photo => User.Photo = photo);

    public void Setting(ProfileInfo player) =>
        Setting(player.Country ?? "", player.IsNationalTeam, photo: null, player.PhotoUrl ?? "");

    public void Setting(UserSlimData player) => Setting(player.Country, player.IsNationalTeam, player.Picture, player.PhotoUrl);

    /// <summary>Shows the player's own photo. Players without one are shown as their current batter.</summary>
    public void SetPhotoOrBatter(UserSlimData player)
    {
        Setting(player);
        if (!IsOwnPhoto(player.PhotoUrl) && player.BatterCard?.GetBasic() is { } batter)
            SetFace(batter.Style);
    }

    public void SetPhoto(Picture? photo, string url, Action<Picture>? loaded = null)
    {
        var wanted = ++request;
        if (photo is not null)
        {
            Photo.Picture = photo;
            return;
        }
        Photo.SetPicture(DefaultFace);
        if (PictureOf(url) is { } path)
        {
            Photo.SetPicture(path);
            loaded?.Invoke(Photo.Picture!);
        }
        else if (IsOwnPhoto(url))
        {
            _ = Load(url, wanted, loaded);
        }
    }

    /// <summary>Shows the face of a batter or pitcher.</summary>
    public void SetFace(string name)
    {
        request++;
        Photo.SetPicture(App.Assets.FindPicture($"{Faces}Face_{name}") is null ? DefaultFace : $"{Faces}Face_{name}");
    }

    /// <summary>Shows one of the game's profile pictures. Does nothing if the ID is unknown.</summary>
    public void SetPhoto(int picId)
    {
        if (PictureOf(picId) is not { } path)
            return;
        request++;
        Photo.SetPicture(path);
    }

    /// <summary>Returns whether an address leads to the player's own photo, not to a picture of the game.</summary>
    public static bool IsOwnPhoto(string url) => url.StartsWith("http", StringComparison.Ordinal);

    protected override void OnCreated()
    {
        if (Photo.Picture is null)
            Photo.SetPicture(DefaultFace);
    }

    void SetFlag(string country)
    {
        var flag = CountriesFlags.LoadFlagTexture(country);
        if (National is not null)
            National.Picture = flag;
        FlagFrame?.SetActive(flag is not null);
    }

    string? PictureOf(string url) =>
        url.StartsWith(PicturePrefix, StringComparison.Ordinal)
        && int.TryParse(url.AsSpan(PicturePrefix.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var id)
            ? PictureOf(id)
            : null;

    string? PictureOf(int picId) =>
        Tables.ProfilePicTable.Get(picId) is { } row && App.Assets.FindPicture(Faces + row.PicResourceId) is not null
            ? Faces + row.PicResourceId
            : null;

    async Task Load(string url, int wanted, Action<Picture>? loaded)
    {
        var app = App;
        var photo = await app.Service<WebPictureCache>().Load(url).ConfigureAwait(false);
        app.Post(() =>
        {
            if (photo is null || IsDestroyed || wanted != request)
                return;
            app.Platform.Prepare(photo);
            Photo.Picture = photo;
            loaded?.Invoke(photo);
        });
    }
}
