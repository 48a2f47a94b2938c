using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

public class ContentErrorTests
{
    /// <summary>Each row has a file, a text to replace in it, the replacement and a part of the expected message.</summary>
    public static TheoryData<string, string, string, string> Mistakes => new()
    {
        { "tables/CardMaxLevel.json", "\"MaxLevel\": #", "\"MaxLevel\": ", "JSON" },
        { "tables/ShopBasic.json", "\"PriceValue\": #", "\"PriceValue\": 9,5", "JSON" },
        { "tables/CardMaxLevel.json", "]", "], { \"MaxLevel\": 12 }", "Expected end" },
        { "tables/CardMaxLevel.json", "\"MaxLevel\": #", "\"MaxLevels\": 12", "no column MaxLevels" },
        { "tables/CardMaxLevel.json", "\"MaxLevel\": #", "\"MaxLevel\": 12, \"MaxLevel\": 11", "MaxLevel appears twice" },
        { "tables/CardMaxLevel.json", "\"MaxLevel\": #", "\"MaxLevel\": \"twelve\"", "MaxLevel says \"twelve\"" },
        {
            "tables/PitcherBasic.json", "\"PitchingBallId1\": \"EasyFourSeam\"", "\"PitchingBallId1\": \"EasyForSeam\"",
            "\"EasyForSeam\""
        },
        { "tables/ProfilePic.json", "\"BatterBasicId\": \"Malia\"", "\"BatterBasicId\": \"Tobi\"", "no picture for profiles" },
        { "tables/BatterBasic.json", "\"SwingSpeed\": #", "\"SwingSpeed\": 45", "over 10% away from SwingSpeed_Normal" },
        { "tables/Batter.json", "\"PhrPointUp\": \"#..#\"", "\"PhrPointUp\": \"0.9..1.1\"", "slow the boost gauge down" },
        { "tables/Machine.json", "\"BallId1\": \"EasyFourSeam\"", "\"BallId1\": 999", "BallId1 says 999" },
        {
            "tables/ConsumableBallBasic.json", "\"ConsumableBallBasicId\": 300003", "\"ConsumableBallBasicId\": 300002",
            "300002 appears twice"
        },
        {
            "tables/QuestBasic.json", "[",
            "[ { \"Name\": \"Box\", \"QuestBasicId\": 99, \"QuestNameId\": \"Quest_Title_Win\" },", "a Box in QuestBasic already"
        },
        { "tables/BatterBasic.json", "\"GradeType\": \"Normal\"", "\"GradeType\": \"Ordinary\"", "GradeType says \"Ordinary\"" },

        {
            "tables/BatterBasic.json", "\"BatterResource\": \"H_Pippa\"", "\"BatterResource\": \"H_Pipa\"",
            "Model/Batter/H_Pipa.glb"
        },
        { "tables/PitchingBall.json", "pb_steel", "pb_stele", "sprite pb_stele" },

        { "texts/game/batters.json", "\"2301 Batter_Pippa\"", "\"2301 Batter_Pipa\"", "BatterNameId says \"Batter_Pippa\"" },
        { "tables/BatterBasic.json", "\"BatterNameId\": \"Batter_Pippa\",", "", "BatterNameId is missing" },
        { "texts/game/match.json", "\"ES\": \"Revancha\"", "\"ES\": \"\"", "ES text of 2706 Match_Rematch is missing" },
        {
            "texts/game/match.json", "\"ES\": \"Genial +{0:n0}\"", "\"ES\": \"Genial +{1}\"",
            "ES text of 30004 Ingame_Great takes {1}, but most languages take {0:n0}"
        },
        { "texts/game/match.json", "\"Genial +{0:n0}\"", "\"Genial +{0:n0}{0:n0}\"", "takes {0:n0} {0:n0}, but" },
        { "texts/game/match.json", "\"Great +{0:n0}\"", "\"Great\"", "EN text of 30004 Ingame_Great takes no value" },
        { "texts/game/match.json", "\"ES\": \"Revancha\"", "\"ES\": \"Revancha\", \"ES\": \"Otra\"", "of the same name" },
        { "texts/game/match.json", "\"Revancha\"", "\"<b>Revancha</b>\"", "a tag like <b>" },
        { "texts/game/match.json", "\"ES\": \"Revancha\"", "\"ES\": null", "2706 Match_Rematch needs words in quotes" },
        { "texts/game/match.json", "{", "{ \"2799 Match_Nothing\": {},", "text of 2799 Match_Nothing is missing" },
        { "texts/game/skills.json", "\"EN\":", "\"EN\": “Sunny", "straight quotes" },
        { "texts/platform.json", "\"Okay\": {", "\"Cancel\": {", "The text " },
        { "texts/platform.json", "{", "{ \"Hello\": { \"EN\": \"Hello\" },", "doesn't use the text Hello" },
        { "texts/game/quests.json", "\"EN\": \"Hit home runs in duels.\",", "", "EN text of" },
        { "texts/platform.json", "\"KR\": \"취소\"", "\"KO\": \"취소\"", "KO" },

        { "texts/game/match.json", "\"ES\": \"Revancha\"", "\"ES\": \"แก้มือ\"", "No font prints" },
        { "tables/PackageBasic.json", "\"ProductNameKr\": \"신인 팩\",", "", "no name in Korean" },
        { "tables/ForbiddenWords.json", "\"Korean\"", "\"Breton\"", "no forbidden words in Korean" },
        { "pages/Community.html", "<p lang=\"ja\">", "<p lang=\"fr\">", "no text in Japanese" },
        { "pages/English.html", "<p>Keep the", "<p><a href=\"English_ToS.html\">Rules</a> Keep the", "A link must be alone" },
        { "pages/English.html", "<p>Keep the", "<p>Keep<br/>the", "<br> isn't supported here" },
        { "pages/English.html", "<p>Keep the", "Look! <p>Keep the", "\"Look!\" is outside of any paragraph" },
        { "pages/English.html", "<p>Keep the", "<p>Keep & the", "&amp;" },

        { "curves/Slider.json", "\"at\": [0, 0, 0]", "\"at\": [0.1, 0, 0]", "must be the plate" },
        { "curves/Slider.json", "\"at\": [0, 0, 0]", "\"at\": [0, 0]", "three numbers" },

        { "tables/GameModifier.json", "\"HitAreaDiameter\": #,", "", "HitAreaDiameter is missing" },
        { "tables/GameModifier.json", "\"StandardPitchingBallSpeed\": #", "\"StandardPitchingBallSpeed\": 0", "divides by it" },
        {
            "tables/GameModifier.json", "\"ChallengeScuffleTime_BasicTime\": #", "\"ChallengeScuffleTime_BasicTime\": 45",
            "One minute"
        },
        { "tables/GameModifier.json", "\"HballVelocity_Perfect\": #", "\"HballVelocity_Perfect\": 3", "slow such hits down" },
        { "tables/BaseballStadium.json", "\"PitcherId1Ratio\": #", "\"PitcherId1Ratio\": 7", "sum up to 7" },
        { "tables/PitchingBall.json", "\"BallSpeedMax\": #", "\"BallSpeedMax\": 1", "not a range" },
        { "tables/ShopBasic.json", "\"PriceValue\": #", "\"PriceValue\": -5", "PriceValue must be from 0" },
        { "tables/ShopBasic.json", "\"PriceValue\": #", "\"PriceValue\": 1e12", "PriceValue must be from 0" },
        { "tables/Equipment.json", "\"EquipAbilityPower\": \"#\"", "\"EquipAbilityPower\": \"-9..-30\"", "a card's drawback" },
        { "tables/Batter.json", "\"PhrPointUp\": \"#\"", "\"PhrPointUp\": \"1,00..1,10\"", "as in \"0.5..1.25\"" },
        { "level-costs.json", "\"gold\": [#", "\"gold\": [-5", "an invalid price" },
        { "tables/ShopBasic.json", "\"PriceValue\": #", "\"PriceValue\": 9000.5", "an invalid price" },
        { "tables/Reward.json", "\"RewardMin\": #", "\"RewardMin\": 9000", "not a range" },
        { "tables/LobbyRules.json", "\"BoxPercent\": [#, #, #, #, #]", "\"BoxPercent\": [0, 0, 0, 0, 0]", "to 100, not 0" },
        { "tables/LobbyRules.json", "\"BoxPercent\": [#, #, #, #, #]", "\"BoxPercent\": null", "BoxPercent says null" },
        { "tables/LobbyRules.json", "\"BallPackPercent\": [#, #, #]", "\"BallPackPercent\": [0, 7.5, 20]", "says [0,7.5,20]" },
        { "tables/LobbyRules.json", "\"ChallengeObjectGold\": [#, #]", "\"ChallengeObjectGold\": [9, 5]", "smaller one first" },
        { "tables/LobbyRules.json", "\"RescueDiscountPercent\": #", "\"RescueDiscountPercent\": 150", "at most 100" },
        { "tables/PitchingBall.json", "\"PrefabName\": \"Slider\"", "\"PrefabName\": \"Slyder\"", "curves/Slyder.json" },
        {
            "tables/ScuffleTimeCycle.json", "{ \"ScuffleTimeCycleLevel\": 1, \"BallId\": 1, \"StrikeZone\": 5 }",
            "{ \"ScuffleTimeCycleLevel\": 1, \"BallId\": 0, \"StrikeZone\": 5 }", "BallId from 1 on"
        },
        { "tables/CardMaxLevel.json", "\"MaxLevel\": #", "\"MaxLevel\": 99", "can reach level 99" },
        { "tables/PackageBasic.json", "\"PriceBasicValue\": #", "\"PriceBasicValue\": 9999", "cost only" },
        { "tables/PackageContent.json", "\"BesbasicId\": \"RareChest\", ", "", "set its BesbasicId" },
        { "tables/PackageTerms.json", "\"EveryDays\": #", "\"EveryDays\": 2", "repeated before it ends" },
        { "tables/PackageTerms.json", "\"CoolTimeDay\": #", "\"CoolTimeDay\": 20", "pays for 30 days" },
        { "tables/PackageTerms.json", "\"StampValue\": #", "\"StampValue\": 500", "set StampValue to that" },
        {
            "tables/SkillEffect.json", "{ \"SkilleffectId\": \"BigBarrel\", \"SkillEffectEmumId\": \"SEbatter_bf_BigBat\" },", "",
            "does nothing"
        },
        {
            "tables/SkillEffect.json", "\"RedThread\", \"SkillEffectEmumId\": \"SEbatter_bf_ComboBlock\"",
            "\"RedThread\", \"SkillEffectEmumId\": \"SEbatter_bf_Prophecy\"", "ignore SEbatter_bf_Prophecy"
        },
        {
            "tables/SkillEffect.json", "\"RedThread\", \"SkillEffectEmumId\": \"SEbatter_bf_ComboBlock\" },",
            "\"RedThread\", \"SkillEffectEmumId\": \"SEbatter_bf_ComboBlock\" }, "
                + "{ \"SkilleffectId\": \"RedThread\", \"SkillEffectEmumId\": \"SEbatter_bf_HitMark\" },",
            "ignore SEbatter_bf_HitMark"
        },
        {
            "tables/Skill.json", "\"Earmuffs\", \"OperationRatio\": #, \"SkillHballVelocityRatio\": \"#\"",
            "\"Earmuffs\", \"OperationRatio\": 1.0, \"SkillHballVelocityRatio\": 0", "shows no effect"
        },
        {
            "tables/Skill.json", "\"Umbrella\", ", "\"Umbrella\", \"SkillHballVelocityRatio\": 0.1, ", "promises speed"
        },
        {
            "tables/QuestDailyRewardBasic.json", "\"QuestDailyType\": \"Jewel\"", "\"QuestDailyType\": \"Gold\"",
            "must be the gift Jewel"
        },
        { "tables/QuestGoal.json", "\"Goal\": #", "\"Goal\": 0", "done at once" },
        { "texts/game/quests.json", "Hit home runs in duels.", "Hit home runs.", "doesn't say where BattleMatchHomerun counts" },
        {
            "tables/BaseballStadium.json", "\"SkillitemFix\": \"FireflyBall\"", "\"SkillitemFix\": \"SteelBall\"",
            "allows FireflyBallHomerun"
        },
        { "tables/Achievement.json", "\"RewardType\": \"Gold\"", "\"RewardType\": \"Card\"", "Gold or Jewel" },
        { "tables/Achievement.json", "[#, #, #, #, #]", "[10, 10, 200, 600, 1500]", "no more than the previous one" },
        {
            "tables/Achievement.json", "\"AchievementBasicId\": \"RematchSuccess\"", "\"AchievementBasicId\": \"MatchStar\"",
            "MatchStar has its levels in line"
        },
        {
            "tables/Achievement.json", "\"AchievementType\": \"RematchSuccess\"", "\"AchievementType\": \"MatchStar\"",
            "MatchStar can only be used by one goal"
        },
        { "tables/Openingmission.json", "\"SuccessCount\": #", "\"SuccessCount\": 5", "is done after 5" },
        {
            "tables/DefaultEquipment.json", "\"EquipId\": \"Acc_Band\"", "\"EquipId\": \"Bat_Maple\"", "not of the kind Accessory"
        },
        { "tables/LeagueGrade.json", "\"DemotedRatio\": #", "\"DemotedRatio\": 0.01", "aren't demoted" },
        { "tables/RewardBasic.json", "\"BoxCoolTime\": #", "\"BoxCoolTime\": 0", "BoxCoolTime must be above 0" },
        { "tables/LobbyRules.json", "\"BallPacks\": [#, #, #]", "\"BallPacks\": [1, 5]", "a number for each of the BallPacks" },
        { "tables/LobbyRules.json", "\"BallPackPercent\": [#, #, #]", "\"BallPackPercent\": [0]", "for each of the BallPacks" },
        {
            "tables/BallPrice.json", "\"Ball_Moon\", \"PriceType\": \"Gold\", \"PriceValue\": #",
            "\"Ball_Moon\", \"PriceType\": \"Gold\", \"PriceValue\": 128", "stronger balls must cost more"
        },
        {
            "tables/ChallengeGoldBuff.json", "[", "[ { \"GoldBuffId\": 9, \"UesrTrophy\": 5, \"BuffGold\": 0.05 },",
            "only has room for 5 steps"
        },
        { "tables/RouletteReward.json", "[", "[ { \"Id\": 91, \"RewardType\": 1, \"RewardCount\": 7 }, { \"Id\": 92, "
            + "\"RewardType\": 1, \"RewardCount\": 7 },", "only in id and name" },
    };

    [Theory]
    [MemberData(nameof(Mistakes))]
    public void MistakeInAContentFile_IsReportedWithItsCause(string file, string text, string replacement, string message)
    {
        using var content = new InvalidContentFixture(file, text, replacement);
        var problems = content.Build();
        Assert.True(problems.Count > 0, "The mistake wasn't reported");
        Assert.All(problems, problem => Assert.Contains(message, problem));
        Assert.Matches(@"\.\w+\(\d+\): error CONTENT: .+[.:]", problems[0]);
    }

    [Fact]
    public void ErrorMessage_NamesFileAndLine()
    {
        using var content = new InvalidContentFixture(
            "tables/PitcherBasic.json", "\"GradeType\": \"Legend\"", "\"GradeType\": \"Myth\"");
        Assert.Contains($"tables/PitcherBasic.json({content.Line}): ", Assert.Single(content.Build()));
    }

    /// <summary>UTF-8 files may start with a byte order mark. Files in other encodings are reported.</summary>
    [Fact]
    public void ContentFile_MustBeUtf8()
    {
        using var content = new InvalidContentFixture("texts/game/match.json", "{", "\uFEFF{");
        Assert.Empty(content.Build());
        content.Save("texts/game/match.json", Encoding.Latin1);
        Assert.Contains("save it with that encoding", content.Build()[0]);
    }

    /// <summary>Some editors and operating systems create hidden files in the content folders.</summary>
    [Fact]
    public void HiddenFilesInContentFolders_AreIgnored()
    {
        using var content = new InvalidContentFixture("tables/CardMaxLevel.json", "[", "[");
        foreach (var hidden in new[] { "texts/game/.#match.json", "pages/._English.html", "curves/._Slider.json" })
        {
            var file = Path.Combine(content.CreateBuild().Sources, hidden);
            File.WriteAllBytes(file, [0xFE]);
            File.SetAttributes(file, File.GetAttributes(file) | FileAttributes.Hidden);
        }
        Assert.Empty(content.Build());
    }

    /// <summary>Mission texts spell out numbers up to ten and use digits for larger ones.</summary>
    [Fact]
    public void MissionTexts_CanUseDigitsInsteadOfWordsAboveTen()
    {
        using var content = new InvalidContentFixture(
            "tables/Openingmission.json", "\"SuccessCount\": #", "\"SuccessCount\": 12");
        content.Break("texts/game/missions.json", "\"A home run\"", "\"12 home runs\"");
        Assert.Empty(content.Build());
    }

    /// <summary>Translation tools may save the texts in another order.</summary>
    [Fact]
    public void ReorderedTextsInJsonFile_ProduceSameBuildOutput()
    {
        using var content = new InvalidContentFixture("texts/platform.json", "{", "{");
        var build = content.CreateBuild();
        var before = English();
        var source = Path.Combine(build.Sources, "texts/platform.json");
        var texts = JsonNode.Parse(
            File.ReadAllText(source), documentOptions: new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip })!;
        File.WriteAllText(source, new JsonObject(texts.AsObject().OrderBy(static text => text.Key)
            .Select(static text => KeyValuePair.Create(text.Key, text.Value?.DeepClone()))).ToJsonString());
        Assert.Equal(before, English());

        byte[] English()
        {
            new PlatformTextBuildStep().Build(build);
            return File.ReadAllBytes(Path.Combine(build.Output, "English.bytes"));
        }
    }

    /// <summary>Git reports no conflict when two branches add sprites with the same name to different folders.</summary>
    [Fact]
    public void DuplicateSpriteNames_AreReported()
    {
        using var content = new InvalidContentFixture("tables/CardMaxLevel.json", "[", "[");
        var build = content.CreateBuild();
        // "art" is a symbolic link here, so the files in its target folder are kept.
        Directory.Delete(Path.Combine(build.Sources, "art"));
        foreach (var file in new[] { "slices.json", "overhang.json", "icons/pb_steel.png", "ui/PB_Steel.png" })
        {
            var copy = Path.Combine(build.Sources, "art/Sprite", file);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(Path.Combine(InvalidContentFixture.Sources(), "art/Sprite", file.Replace("ui/PB_S", "icons/pb_s")), copy);
        }
        new SpriteBuildStep().Build(build);
        Assert.Contains("ui/PB_Steel.png(1): error CONTENT: art/Sprite/icons/pb_steel.png has", Assert.Single(build.Problems));
    }

    [Fact]
    public void TextAndTableErrors_AreReportedTogether()
    {
        using var content = new InvalidContentFixture("texts/game/match.json", "\"ES\": \"Revancha\"", "\"ES\": \"\"");
        content.Break("tables/QuestGoal.json", "\"Goal\": #", "\"Goal\": 0");
        Assert.Collection(
            content.Build(), static problem => Assert.Contains("ES text", problem),
            static problem => Assert.Contains("done at once", problem));
    }

    [Fact]
    public void IncompleteNewBatter_ReportsAllItsMissingContent()
    {
        using var content = new InvalidContentFixture("tables/BatterBasic.json", "[", """
            [
              {
                "Name": "Newcomer", "BatterBasicId": 31099, "BatterNameId": "Batter_New", "BatterInfoId": "BatterInfo_New",
                "BatterResource": "H_New", "GradeType": "Minor", "SwingSpeed": 33.5, "BatterPoseType": "Right_Batter",
                "BatterSkill01Id": "NewSkill", "BatterSkill02Id": "LongPull", "BatterAbilityLiner": 5, "GetPosition": "Harbor",
                "BatterUiposition": 990, "Enable": true
              },
            """);
        content.Break("tables/ProfilePic.json", "\"BatterBasicId\": \"Malia\"", "\"BatterBasicId\": \"Maila\"");
        var output = string.Join('\n', content.Build());
        Assert.All(
            [
                "Batter_New", "BatterInfo_New", "NewSkill", "\"Maila\"", "no picture for profiles", "level 1 is missing",
                "Model/Batter/H_New.glb",
            ],
            missing => Assert.Contains(missing, output));
    }

    [Fact]
    public void NewShopPackageWithoutContents_IsReported()
    {
        using var content = new InvalidContentFixture("tables/PackageBasic.json", "[", """
            [
              {
                "Name": "Newcomer", "ProductId": 599, "PriceType": "Jewel", "PriceBasicValue": 20, "PriceValue": 10,
                "ProductNameEn": "New", "ProductNameKr": "New", "ProductNameJp": "New", "ProductNameTw": "New",
                "ProductNameEs": "New", "ProductResource": "Pack_Starter", "Enable": true
              },
            """);
        content.Break("tables/PackageTerms.json", "[", "[ { \"PackageId\": \"Newcomer\", \"SaleDays\": 7 },");
        Assert.Contains("This package is empty", content.Build()[0]);
    }

    [Fact]
    public void ObsoleteOutputFile_IsDeletedByTheNextBuild()
    {
        using var content = new InvalidContentFixture("tables/CardMaxLevel.json", "\"MaxLevel\"", "\"MaxLevel\"");
        content.CreateBuild().Write("Data/old.bytes", [1]);
        var next = content.CreateBuild();
        next.Write("Data/new.bytes", [2]);
        next.DeleteObsoleteFiles();
        Assert.Equal(["new.bytes"], Directory.GetFiles(Path.Combine(next.Output, "Data")).Select(Path.GetFileName));
    }
}
