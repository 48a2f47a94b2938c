using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The popup for choosing a country. The first change is free. Each change leads back to the title screen.</summary>
public sealed class FlagChangePopupUI : Component, IPlayerDataListener
{
    public const string Path = "UI/Prefabs/LobbyUI/NationalFlagPopupUI";

    string[] codes = [];
    string code = "";

    public required VirtualizedList<FlagBarUI> List { get; init; }
    public required PhotoUI Preview { get; init; }
    public required Label PreviewNameLabel { get; init; }

    /// <summary>Explains the effect of a change, or how many gems the player still needs.</summary>
    public required Label NoteLabel { get; init; }
    public required Button BtnCharge { get; init; }
    public required Button BtnFree { get; init; }

    /// <summary>The note that the selected flag is already in use, shown instead of the button.</summary>
    public required Label InUseLabel { get; init; }

    static int Price => NicknameAndFlagRules.GetFlagPrice(User.CountryChangeCount);

    /// <summary>Returns the codes of all countries, sorted by their names in the player's language.</summary>
    public static string[] Sorted() =>
        [
            .. CountriesFlags.Codes.OrderBy(CountriesFlags.GetName, StringComparer.CurrentCulture)
                .ThenBy(code => code, StringComparer.Ordinal),
        ];

    public void Select(string country)
    {
        code = country;
        Preview.Setting(country, isNationalTeam: false, User.Photo, User.PhotoUrl);
        PreviewNameLabel.Text = CountriesFlags.GetName(country);
        var isOwn = country == User.Country;
        InUseLabel.SetActive(isOwn && country.Length > 0);
        NoteLabel.SetActive(!isOwn);
        if (Price > User.Jewel)
            NoteLabel.Show(SysMessageType.Shop_GemsMissing, $"{Price - User.Jewel:n0}");
        else
            NoteLabel.Show(Price == 0 ? SysMessageType.Userprofile_FirstFlag : SysMessageType.Userprofile_FlagRestart);
        BtnFree.SetActive(!isOwn && Price == 0);
        BtnCharge.SetActive(!isOwn && Price > 0);
        List.Refill();
    }

    public void OnPlayerDataChanged() => Select(code);

    protected override void OnCreated()
    {
        BtnCharge.Clicked = BtnFree.Clicked = OnClickOK;
        BtnCharge.PriceView.Setting(Price, PriceType.Jewel);

        codes = Sorted();
        List.Show(codes.Length, (bar, i) => bar.Setting(codes[i], codes[i] == code, Select));
        Select(User.Country);
        List.ScrollTo(
            Array.FindIndex(codes, country => country.Equals(User.Country, StringComparison.OrdinalIgnoreCase)), atOnce: true);
    }

    void OnClickOK()
    {
        if (code.Length == 0 || code == User.Country)
            return;
        if (!Global.Instance.CanPay(PriceType.Jewel, Price, keepsPopups: true))
            return;
        var country = code;
        Web.Request(
            new WorldFlagChangeReq { Country = country },
            _ => Restart(),
            failed: () =>
            {
                if (User.Country == country) // the server has saved the new country, but the response was lost
                    Restart();
            });
    }

    void Restart()
    {
        if (this.Alive())
            Owner.Destroy();
        ControllerManager.Instance.ChangeState(GameState.Title);
    }
}

/// <summary>A row of the list of countries.</summary>
public sealed class FlagBarUI : Component
{
    string code = "";
    Action<string> select = static _ => { };

    public required Button Bar { get; init; }
    public required Image Flag { get; init; }
    public required Label Country { get; init; }

    /// <param name="chosen">Called with the country's code when the player clicks the row.</param>
    public void Setting(string country, bool isChosen, Action<string> chosen)
    {
        (code, select) = (country, chosen);
        Flag.Picture = CountriesFlags.LoadFlagTexture(country);
        Country.Text = CountriesFlags.GetName(country);
        Country.Style = isChosen ? FlagChangeLayout.ChosenName : FlagChangeLayout.Name;
        Bar.Face.Sprite = isChosen ? "c_bar_me" : "c_bar_you";
    }

    protected override void OnCreated() => Bar.Clicked = () => select(code);
}
