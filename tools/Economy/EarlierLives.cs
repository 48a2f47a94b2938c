/// <summary>The same two months, as they were while rivals followed the player's trophies alone.</summary>
static class EarlierLives
{
    /// <summary>
    /// These results are fixed text. Each row needs six cells in the order of the headings in
    /// Write. The lists by week hold nine numbers, and the gold holds five, for the weeks that its
    /// heading names. The first row reads: a good hand at 20 minutes a day won 66 % of 212 duels,
    /// about 140, had 4,000 gold after one week and 25,200 after eight, and raised 106 cards in the
    /// first week but 4 in the ninth.
    /// </summary>
    static readonly object[][] lives =
    [
        ["good", "20 minutes a day", "9 15 21 27 21 20 16 23 8", "66 % of 212",
            "4,000, 9,100, 7,900, 22,000, 25,200", "106 64 56 33 23 28 14 16 4"],
        ["middling", "20 minutes a day", "17 11 14 31 26 24 23 33 19", "48 % of 213",
            "1,500, 4,100, 4,000, 3,500, 4,100", "75 34 28 15 23 21 10 12 2"],
        ["beginner", "20 minutes a day", "45 32 33 27 17 26 23 28 40", "38 % of 218",
            "1,500, 1,600, 3,700, 3,900, 3,900", "62 35 16 25 18 9 13 8 4"],
        ["good", "60 minutes a day", "13 16 20 18 26 18 20 15 18", "52 % of 778",
            "27,500, 23,000, 22,000, 22,300, 22,100", "197 70 32 33 11 15 15 14 4"],
        ["middling", "60 minutes a day", "29 24 31 29 23 22 27 21 20", "39 % of 783",
            "4,000, 4,000, 9,000, 9,100, 9,000", "126 54 14 22 33 23 9 13 9"],
        ["beginner", "60 minutes a day", "34 29 25 21 20 24 21 21 31", "31 % of 811",
            "1,500, 4,000, 4,000, 4,000, 4,000", "84 33 24 23 5 14 4 8 12"],
        ["good", "an hour every third day", "8 20 14 21 7 27 18 20 18", "73 % of 182",
            "73,800, 121,200, 302,500, 97,600, 31,700", "80 39 28 33 22 24 23 9 6"],
        ["middling", "an hour every third day", "28 31 21 33 32 31 24 23 32", "49 % of 183",
            "24,200, 4,000, 4,500, 4,000, 4,100", "67 25 13 17 15 12 15 3 3"],
        ["beginner", "an hour every third day", "46 35 35 23 21 28 18 24 35", "38 % of 191",
            "2,400, 1,500, 4,800, 3,500, 3,900", "24 8 15 21 6 3 2 4 2"],
    ];

    /// <summary>
    /// Nothing is simulated here, so the page takes no tables, and changes to the game's content
    /// leave these rows as they are.
    /// </summary>
    public static string Write() => new Markdown()
        .Paragraph("Before, rivals followed the player's trophies alone, and a row of home runs paid twice as much:")
        .Table(
            [
                "hand", "plays", "close matches of 100, by week", "duels won", "gold after 1, 2, 4, 6 and 8 weeks",
                "cards raised, by week",
            ],
            lives)
        .ToString();
}
