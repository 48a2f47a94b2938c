/*
 * Tests single parts of the match HUD by showing their prefabs in a ScreenGame, letting time pass
 * and reading the widgets. xUnit creates a new instance for each test, so each has its own game,
 * and Dispose also fails a test whose game has collected errors.
 */
using Engine;

public sealed class HudPartTests : IDisposable
{
    readonly ScreenGame game = new();

    public void Dispose()
    {
        Assert.Empty(game.Errors);
        game.Dispose();
    }

    [Fact]
    public void EmoticonsAreSentOneAtATimeAndOnlyWhileTheyAreOn()
    {
        // Send waits 0.3 seconds before its click, so emoticon 1 is clicked about 2.8 seconds
        // after emoticon 2 and is dropped, while emoticon 3 follows after about 3.9 seconds and is
        // sent.
        var sent = new List<int>();
        var panel = game.Show<EmoticonBtn>("UI/Prefabs/InGame/EmoticonBtn");
        panel.Send = sent.Add;
        Send(2);
        game.App.Run(seconds: 2.5f);
        Send(1); // too soon
        game.App.Run(seconds: 0.8f);
        Send(3);
        Assert.Equal([2, 3], sent);

        // Four seconds are longer than the wait between two emoticons, so only the switch can be
        // what stops the next one.
        game.App.Run(seconds: 4);
        panel.EmoticonOnOff.IsOn = false;
        Send(0);
        Assert.Equal([2, 3], sent);
        Assert.False(SaveData.Instance.EmoticonUse);

        void Send(int emoticon)
        {
            // The button toggles the panel, so it is clicked only while the panel is closed.
            if (!panel.IsOn)
                game.Click(panel.BtnOnOff);
            game.App.Run(seconds: 0.3f);
            game.Click(panel.Btns[emoticon]);
        }
    }

    [Fact]
    public void ScoreTextsComeOneASecondAndPushTheOlderOnesUp()
    {
        var texts = game.Show<UIInGame>("UI/Prefabs/InGame/UIInGame").UiScoreTexts;
        // Copies the labels before any text is shown, so that they can be checked whatever happens
        // to the pool meanwhile.
        var lines = texts.PoolTexts.ToArray();
        foreach (var text in new[] { SysMessageType.Ingame_Distance, SysMessageType.Ingame_Perfect, SysMessageType.Ingame_Homerun })
            texts.SetScoreText(text, [100]);
        // After 2.3 seconds the third text has arrived. The first has been pushed up twice by 46,
        // to 92, and the second once.
        game.App.Run(seconds: 2.3f);
        Assert.Equal([92f, 46f, 0f], lines.Reverse().Take(3).Select(line => line.LocalPosition.Y));
        game.App.Run(seconds: 5);
        Assert.Equal(lines.Length, texts.PoolTexts.Count);
    }

    [Fact]
    public void ABallThatRunsOutGivesWayToTheBasicOne()
    {
        const int rubber = 300002;
        // The player owns a single rubber ball and has it selected, so using it up leaves none.
        UserData.Instance.SetUserData(new() { Player = new() { Balls = [new() { BasicId = rubber, Count = 1 }], CurrentBall = rubber } });
        var play = InGamePlayLayout.Build();
        play.Hide();
        game.App.Scenes.Enter(play);
        var picker = game.Show<UIBallItem>("UI/Prefabs/InGame/BallItem");
        picker.Init();
        Assert.Equal((rubber, "1"), (InGameManager.Instance.NextBallId, picker.BallNumLb.Text));

        // Changing the count alone is not enough: CheckBallItem makes the picker choose again.
        UserData.Instance.BallItems.Find(rubber)!.TotalCount = 0;
        picker.CheckBallItem();
        Assert.Equal((InGameManager.BasicBallId, "∞"), (InGameManager.Instance.NextBallId, picker.BallNumLb.Text));
    }

    [Fact]
    public void TheOpponentsPhotoComesFromTheGameTheWebOrNowhere()
    {
        var photo = game.App.Scenes.ScreenRoot.AddChild(new Panel("Photos")).Photo("Photo", 0, 0);
        var known = game.Tables.ProfilePicTable.Container[0];
        // An unknown, malformed or missing picture ID falls back to the default face, as does an
        // empty address. The web address is checked right after SetPhoto, before any frame runs.
        foreach (var (url, picture) in new[]
        {
            ($"PicId:{known.PicId}", "Texture/Face/" + known.PicResourceId),
            ("PicId:0", "Texture/Face/char_default"),
            ("PicId:x", "Texture/Face/char_default"),
            ("PicId:", "Texture/Face/char_default"),
            ("HTTPS://example.com/me.png", "Texture/Face/char_default"),
            ("", "Texture/Face/char_default"),
        })
        {
            photo.SetPhoto(null, url);
            Assert.Equal(picture, photo.Photo.Picture!.Name);
        }

        var own = new Picture("own", 8, 8);
        // Replaces the download with a finished task, so the test needs no network, only a few
        // frames to show the picture.
        photo.Web = _ => Task.FromResult<Picture?>(own);
        photo.SetPhoto(null, "https://example.com/me.png");
        game.App.Run(seconds: 0.1f);
        Assert.Same(own, photo.Photo.Picture);
    }
}
