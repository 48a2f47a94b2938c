using Swingvale;

/// <summary>Checks that all art named in the tables exists.</summary>
sealed class ArtReferencesValidator : IContentValidator
{
    public void Check(GameTablesAndTexts content)
    {
        var sprites = content.SourcesIn("art/Sprite").Select(Path.GetFileNameWithoutExtension).ToHashSet();
        var tables = content.Tables;
        foreach (var card in tables.BatterBasicTable.Container.Values)
        {
            Need(card, [
                $"Model/Batter/{card.BatterResource}.glb", $"Texture/CardThumnail/Thu_{card.BatterResource}_L.png",
                $"Texture/OpponentView/View_{card.BatterResource}.png",
                .. Enumerable.Range(0, Emoticons.Count).Select(
                    id => $"Sprite/emoticons/{Emoticons.GetSpriteName(id, card.Style)}.png"),
            ]);
        }
        foreach (var card in tables.EquipmentBasicTable.Container.Values)
            Need(card, $"Model/Gear/{card.EquipResource}.glb", $"Texture/CardThumnail/Thu_{card.EquipResource}_L.png");
        foreach (var skill in tables.SkillBasicTable.Container.Values)
        {
            Need(skill, $"Texture/CardThumnail/{skill.SkillIcon}_L.png", $"Texture/Skill/{skill.SkillIcon}.png");
            NeedSprite(skill, $"{skill.SkillIcon}_S");
            if (skill.SkillitemResourceRandomType is { Length: > 0 } display)
            {
                Need(
                    skill, $"Texture/StadiumDisplay/{display}1.png", $"Texture/StadiumDisplay/{display}2.png",
                    $"Texture/StadiumDisplay/{display}3.png");
            }
        }
        foreach (var pitcher in tables.PitcherBasicTable.Container.Values)
            Need(pitcher, $"Model/Pitcher/{pitcher.PitcherResource}.glb", $"Texture/OpponentView/{pitcher.PitcherResource}.png");
        foreach (var pitch in tables.PitchingBallTable.Container.Values)
            NeedSprite(pitch, pitch.BalliconName);
        foreach (var ball in tables.ConsumableBallBasicTable.Container.Values)
        {
            Need(ball, $"Model/Ball/{ball.ConsumableBallResource}.glb", $"Texture/BallThumnail/{ball.ConsumableBallIcon}.png",
                $"Texture/BallTimeline/{ball.CutSceneBallTexture}.png");
            if (ball.EffBallHit.Length > 0)
                Need(ball, $"Texture/Effect/{ball.EffBallHit}.png");
        }
        foreach (var status in tables.ConsumableBallStatusTable.Container.Values)
            NeedSprite(status, status.ConsumableBallStatusIcon);
        foreach (var park in tables.BaseballStadiumTable.Container)
        {
            Need(park, $"Model/Park/{park.StadiumResource}.glb", $"Model/Park/{park.StadiumResource}People.glb",
                $"Texture/StadiumImage/Thu_{park.StadiumResource}.png", $"Texture/StadiumImage/Thu_{park.StadiumResource}_B.png",
                $"Texture/StadiumImage/BG_{park.StadiumResource}.png", $"Texture/OpponentView/View_{park.StadiumResource}.png",
                $"Sound/BGM/{park.StadiumBgmResource}.ogg");
        }
        foreach (var box in tables.RewardBasicTable.Container.Values)
            Need(box, $"Model/Box/{box.BoxResource}.glb", $"Texture/Box/Thu_{box.BoxResource}.png");
        foreach (var league in tables.LeagueGradeTable.Container.Values)
        {
            var emblem = league.LeagueGradeEmblemResource;
            Need(
                league, $"Texture/LeagueEmblem/{emblem}.png", $"Texture/LeagueEmblem/{emblem}_G.png",
                $"Texture/LeagueFlag/{emblem.Replace("Emblem", "Flag")}.png");
        }
        foreach (var good in tables.ShopBasicTable.Container)
        {
            Need(good, (ProductType)good.ProductType switch
            {
                ProductType.Gold or ProductType.Jewel => $"Texture/ShopThumnail/{good.ProductResource}.png",
                ProductType.Chest => $"Texture/Box/{good.ProductResource}.png",
                _ => $"Texture/ThumbnailEtc/{good.ProductResource}.png",
            });
        }
        foreach (var package in content.Server.Packages.Container)
        {
            var picture = $"Texture/ShopThumnail/{package.ProductResource}";
            Need(
                package, picture + ".png", picture + "_ribbon.png", picture + "_tail.png",
                $"Texture/Banner/{package.ProductResource}.png");
        }
        foreach (var quest in tables.QuestTable.Container.Values)
            NeedSprite(quest, quest.RewardResource);
        foreach (var gift in tables.QuestDailyRewardBasicTable.Container)
            Need(gift, $"Texture/Quest/{gift.ItemResource}.png");
        foreach (var face in tables.ProfilePicTable.Container)
            Need(face, $"Texture/Face/{face.PicResourceId}.png");

        void Need(object row, params string[] files)
        {
            var missing = files.Where(file => !content.HasSource($"art/{file}")).ToList();
            if (missing.Count > 0)
                content.Report(row, $"This needs {string.Join(", ", missing)} in content/art: add it, or correct the name.");
        }

        void NeedSprite(object row, string name)
        {
            if (name is { Length: > 0 } && !sprites.Contains(name))
            {
                content.Report(
                    row, $"This needs the sprite {name}: add {name}.png to a folder of content/art/Sprite, or correct the name.");
            }
        }
    }
}
