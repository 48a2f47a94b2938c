namespace Server;

/// <summary>The names of the simulated players. Every name is unique and suits the player's country.</summary>
sealed class SimulatedPlayerNames
{
    static readonly string[] beginnings =
    [
        "Ba", "Ko", "Mi", "Tu", "Ra", "Lo", "Ni", "Su", "Fe", "Jo", "Pi", "Ya", "Ve", "Zu", "Da", "Hi", "Ol", "Em", "Ar", "Ki",
        "Bru", "Cla", "Gre", "Sto", "Wi", "Ha", "Le", "Mo", "Pe", "Ro", "Sa", "Ti", "Va", "Li", "No", "Ma", "Gi", "Fo", "Ce",
        "Du",
    ];

    static readonly string[] middles =
        [.. "la ri mo na be lu do ke sa vi to me ro li ma ne ra si ta no de lo ka mi".Split(' ')];

    static readonly string[] endings =
    [
        "ster", "ko", "ra", "bee", "dan", "lin", "mo", "tto", "nny", "ki", "rou", "vel", "shi", "zz", "bo", "ria", "mel", "pper",
        "tan", "gus", "lo", "ne", "rick", "sie", "va", "dor", "las", "by", "nia", "ton", "rt", "cia", "lda", "x", "fred", "ssa",
    ];

    /// <summary>Common first names. Each gets an additional letter, as if the plain name was already taken.</summary>
    static readonly string[] firstNames =
    [
        .. ("Emma Lucas Mia Noah Lea Hugo Ana Leo Zoe Max Eva Tom Ida Ben Nora Sam Ella Finn Luna Jack Elsa Omar Rosa "
            + "Ivan Olga Paul Inés Pablo Lucía Diego Elena Mateo Sofía Jorge Carla Bruno Chloé Théo Anaïs Jules Hannah Jonas "
            + "Frida Lars Maja Piotr Zofia").Split(' '),
    ];

    static readonly string[] adjectives =
        [
            "Happy", "Sunny", "Lazy", "Wild", "Tiny", "Brave", "Lucky", "Swift", "Silly", "Bold", "Cosy", "Red", "Blue", "Old",
            "Big", "Sly",
        ];

    static readonly string[] nouns =
        [
            "Bat", "Otter", "Comet", "Fox", "Ace", "Hawk", "Bear", "Moon", "Panda", "Swing", "Pitch", "Glove", "Tiger", "Toast",
            "Whale", "Storm",
        ];

    static readonly string[] hangul =
        [.. "김 이 박 최 정 강 조 윤 장 임 한 오 서 신 권 황 안 송 류 홍".Split(' ')];

    static readonly string[] hangulGiven =
        [.. "민 서 지 현 준 하 은 도 유 수 예 시 우 연 채 태 승 나 다 온 별 솔 봄 찬 건 진 영 재 윤 아".Split(' ')];

    static readonly string[] kana =
        [.. "ハル ソラ ユイ レン アオ ヒナ リク サキ タク ミオ カイ ナナ ショウ ユウ コト マリ リン トモ アキ ケン フウ ノア ミナ ジン".Split(' ')];

    static readonly string[] kanaEnd = [.. "ト カ コ マ タ キ ミ ナ ヤ スケ ノ ン オ ネ ロウ リ".Split(' ')];

    static readonly string[] han = [.. "陳 林 黃 張 李 王 吳 劉 蔡 楊 許 鄭 謝 郭 洪 曾 邱 廖 賴 徐".Split(' ')];

    static readonly string[] hanGiven =
        [.. "小 美 志 雅 家 怡 俊 淑 建 宗 冠 佳 承 宥 品 柏 語 子 芯 詩 彥 廷 宇 翔 安 恩 晴 涵".Split(' ')];

    /// <summary>Number of attempts to find a name that isn't taken yet. Further attempts add a number to the name.</summary>
    const int MaxTries = 4;

    readonly string[] names;

    /// <param name="countryOf">Returns the country of a simulated player, by index.</param>
    public SimulatedPlayerNames(int population, Func<int, string> countryOf)
    {
        names = new string[population];
        var taken = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        for (var i = 0; i < population; i++)
        {
            // One in eight names always gets a number. Other names only get one if the first MaxTries attempts fail.
            var (step, tries) = (i * 1000L, SimulatedPlayers.Hash(i) % 8 == 0 ? MaxTries : 0);
            do
            {
                names[i] = Draw(countryOf(i), ref step)
                    + (tries++ >= MaxTries ? $"{10 + (SimulatedPlayers.Hash(step++) % 90)}" : "");
            }
            while (!NicknameAndFlagRules.HasValidLength(names[i]) || !taken.Add(names[i]));
        }
    }

    public string this[int number] => names[number];

    /// <param name="step">The position in the sequence of random numbers. Every choice advances it.</param>
    static string Draw(string country, ref long step)
    {
        return country switch
        {
            "KR" => Pick(hangul, ref step) + Pick(hangulGiven, ref step) + Pick(hangulGiven, ref step),
            "JP" =>
                Pick(kana, ref step) + Pick(kanaEnd, ref step)
                + (SimulatedPlayers.Hash(step++) % 3 == 0 ? "" : Pick(kanaEnd, ref step)),
            "TW" or "HK" or "MO" => Pick(han, ref step) + Pick(hanGiven, ref step) + Pick(hanGiven, ref step),
            _ => (SimulatedPlayers.Hash(step++) % 40) switch
            {
                0 => Pick(adjectives, ref step) + Pick(nouns, ref step),
                <= 2 => Pick(beginnings, ref step) + Pick(endings, ref step),
                <= 4 => $"{Pick(firstNames, ref step)}{(char)('A' + (SimulatedPlayers.Hash(step++) % 26))}",
                <= 18 => Pick(beginnings, ref step) + Pick(middles, ref step) + Pick(middles, ref step) + Pick(endings, ref step),
                _ => Pick(beginnings, ref step) + Pick(middles, ref step) + Pick(endings, ref step),
            },
        };

        static string Pick(string[] choice, ref long step) => choice[SimulatedPlayers.Hash(step++) % (uint)choice.Length];
    }
}
