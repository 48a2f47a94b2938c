using Engine;
using Swingvale;

/// <summary>Shows panels of a match that are usually closed.</summary>
static class MatchPanelPreviewScene
{
    [Scene("Browser/Panels")]
    static SceneObject Build()
    {
        var tables = Tables;
        var match = Match;
        match.Begin(GameMode.Opening);
        match.SelectOpeningmission = tables.OpeningmissionTable.Container[3];
        match.SelectBaseballStadiumId = tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[0].StadiumId;
        match.SetStadiumData();
        match.MyInfo.Score = 12500;
        (match.PlayGold, match.BonusGold, match.ChallengeGold) = (1100, 0.1f, 4000);
        User.SetUserData(new()
        {
            Player = new()
            {
                Balls =
                [
                    .. tables.ConsumableBallBasicTable.Container.Keys.Select(
                        id => new BallItemData { BasicId = id, Count = id % 100 * 37 }),
                ],
            },
        });
        var root = App.Current.Scenes.SceneBuilders.Find("Browser/Park/Windmill")!.Builder();
        root.Attach(new Opening());
        return root;
    }

    sealed class Opening : Component
    {
        protected override void OnStarted()
        {
            var emoticons = Show<EmoticonBtn>("EmoticonBtn", -730, -378);
            emoticons.BgObj.Show();
            var balls = Show<UIBallItem>("BallItem", 60, -378);
            balls.Init();
            balls.List.Show();
            Show<UIChallengeResult>("ChallengeResult", 440, 120).Show();
            var mission = Show<UIOpeningMission>("UIOpeningMission", -420, 170);
            mission.Init();
            mission.UIStart(1, static () => { });
        }

        static T Show<T>(string name, float x, float y) where T : class
        {
            var made = App.Current.Scenes.GetTemplate("UI/Prefabs/InGame/" + name).Create(App.Current.Scenes.ScreenRoot);
            made.LocalPosition = new(x, y, 0);
            return made.GetInChildren<T>()!;
        }
    }
}
