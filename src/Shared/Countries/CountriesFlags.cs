using System.Globalization;

/// <summary>The countries that players can choose, as two-letter ISO codes in upper case.</summary>
public static class CountriesFlags
{
    const string All = """
        AD AE AF AG AI AL AM AO AQ AR AS AT AU AW AX AZ BA BB BD BE BF BG BH BI BJ BL BM BN BO BQ BR BS BT BV BW BY BZ CA CC CD
        CF CG CH CI CK CL CM CN CO CR CU CV CW CX CY CZ DE DJ DK DM DO DZ EC EE EG EH ER ES ET FI FJ FK FM FO FR GA GB GD GE GF
        GG GH GI GL GM GN GP GQ GR GS GT GU GW GY HK HM HN HR HT HU ID IE IL IM IN IO IQ IR IS IT JE JM JO JP KE KG KH KI KM KN
        KP KR KW KY KZ LA LB LC LI LK LR LS LT LU LV LY MA MC MD ME MF MG MH MK ML MM MN MO MP MQ MR MS MT MU MV MW MX MY MZ NA
        NC NE NF NG NI NL NO NP NR NU NZ OM PA PE PF PG PH PK PL PM PN PR PS PT PW PY QA RE RO RS RU RW SA SB SC SD SE SG SH SI
        SJ SK SL SM SN SO SR SS ST SV SX SY SZ TC TD TF TG TH TJ TK TL TM TN TO TR TT TV TW TZ UA UG UM US UY UZ VA VC VE VG VI
        VN VU WF WS YE YT ZA ZM ZW
        """;

    /// <summary>The text ID of the first country's name. The other names follow in the order of the codes.</summary>
    const int FirstNameId = 70001;

    static readonly OrderedDictionary<string, int> names =
        new(All.Split((char[])[' ', '\n'], StringSplitOptions.RemoveEmptyEntries)
        .Select((code, i) => KeyValuePair.Create(code, FirstNameId + i)));

    public static IReadOnlyList<string> Codes => names.Keys;

    public static bool Exists(string? code) => code is not null && names.ContainsKey(code);

    /// <summary>Returns the country code from the regional settings, or an empty string if it is missing or unknown.</summary>
    public static string GetLocalCountry()
    {
        try
        {
            var code = RegionInfo.CurrentRegion.TwoLetterISORegionName;
            return Exists(code) ? code : "";
        }
        catch (ArgumentException)
        {
            return ""; // the system's regional settings can contain a language without a country
        }
    }

    /// <summary>Returns the text ID of a country's name, or null if the code is unknown.</summary>
    public static int? GetNameId(string? code) => code is not null && names.TryGetValue(code, out var id) ? id : null;
}
