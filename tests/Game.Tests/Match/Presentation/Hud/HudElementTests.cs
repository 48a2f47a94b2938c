using System.Net;
using Engine;

public sealed class HudElementTests : IDisposable
{
    readonly LocalizedTestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Emoticons_AreNotSentDuringCooldownOrIfDisabled()
    {
        var sent = new List<int>();
        var panel = game.Show<EmoticonBtn>("UI/Prefabs/InGame/EmoticonBtn");
        panel.Send = sent.Add;
        Send(2);
        game.App.Run(seconds: 2.5f);
        Send(1);
        game.App.Run(seconds: 0.8f);
        Send(3);
        Assert.Equal([2, 3], sent);

        game.App.Run(seconds: 4);
        panel.EmoticonOnOff.IsOn = false;
        Send(0);
        Assert.Equal([2, 3], sent);
        Assert.False(SaveData.Instance.EmoticonUse);

        SaveData.Instance.EmoticonUse = true;
        Send(0);
        Assert.Equal([2, 3, 0], sent);

        void Send(int emoticon)
        {
            if (!panel.IsOn)
                game.Click(panel.BtnOnOff);
            game.App.Run(seconds: 0.3f);
            game.Click(panel.Btns[emoticon]);
        }
    }

    [Theory]
    [InlineData(MissionZoneType.MissionZoneHittingGoldData3, "Gold")]
    [InlineData(MissionZoneType.MissionZonePowUpData1, "Power")]
    [InlineData(MissionZoneType.MissionZoneConUpData3, "Contact")]
    [InlineData(MissionZoneType.End, null)]
    public void MessageAfterHittingMissionZone_ShowsItsBonus(MissionZoneType zone, string? gain)
    {
        var sign = game.Show<MissionComplete>(MissionComplete.Path);
        sign.Setting(MissionZoneType.MissionZoneHittingGoldData1);
        sign.Setting(zone);
        var expected = gain is null ? "" : $"{gain} {Tables.MissionZoneTable.Container[(int)zone - 1].SingleValue}";
        Assert.Equal(expected, string.Join(", ", sign.Gains.Where(static each => each.Gain.IsActiveSelf)
            .Select(static each => $"{each.Gain.Name} {each.Number.CurrentText}")));
    }

    [Fact]
    public void PointsForHit_AppearOneByOneAndDisappearTogether()
    {
        var texts = game.Show<UIInGame>(UIInGame.Path).UiScoreTexts;
        var lines = texts.PoolTexts.ToArray();
        foreach (var text in new[]
        {
            SysMessageType.Ingame_Distance, SysMessageType.Ingame_Perfect, SysMessageType.Ingame_Homerun,
        })
        {
            texts.SetScoreText(text, [100]);
        }

        game.App.Run(seconds: 2.3f);
        Assert.Equal([92f, 46f, 0f], lines.Reverse().Take(3).Select(line => line.Line.LocalPosition.Y));
        game.App.Run(seconds: 3);
        Assert.All(lines.Reverse().Take(3), static line => Assert.Equal(1, line.Line.Alpha));
        game.App.Run(seconds: 2);
        Assert.Equal(lines.Length, texts.PoolTexts.Count);
    }

    [Fact]
    public void LargePointNumbers_HaveThousandsSeparator()
    {
        var texts = game.Show<UIInGame>(UIInGame.Path).UiScoreTexts;
        texts.SetScoreText(SysMessageType.Ingame_Bullseye, [1000]);
        game.App.Run(seconds: 1);
        Assert.Contains(texts.Owner.GetAllInChildren<ScoreBreakdownLine>(), static line => line.Points.Text == "+1,000");
    }

    /// <summary>The HUD lists the points for a hit in several lines. All of them must appear before the next pitch.</summary>
    /// <param name="time">Time until the pitcher throws the next ball, in seconds.</param>
    /// <param name="lines">Number of lines. In practice matches, each target that the ball hits adds a line.</param>
    [Theory]
    [InlineData("Match/challenge", 0.7f, 4)]
    [InlineData("Match/battle royale", 2.7f, 4)]
    [InlineData("Match/practice, result", 1.8f, 12)]
    public void PointsForHit_AreAllShownBeforeNextPitch(string match, float time, int lines)
    {
        SampleScreens.Show(match);
        var scores = game.App.Scenes.Get<UIInGame>()!.UiScoreTexts;
        scores.Clear();
        SysMessageType[] parts =
        [
            SysMessageType.Ingame_BoardHit, SysMessageType.Ingame_Distance, SysMessageType.Ingame_Critical,
            SysMessageType.Ingame_Combo,
        ];
        for (var i = 0; i < lines; i++)
            scores.SetScoreText(parts[i % parts.Length], [100, 2]);
        game.App.Run(time);
        var seen = scores.Owner.GetAllInChildren<ScoreBreakdownLine>()
            .Where(static line => line.Line is { IsActiveInTree: true, Alpha: 1 });
        Assert.Equal(lines, seen.Count());
    }

    [Fact]
    public void RankChangeInChallenge_DoesNotCoverPointsForHit()
    {
        SampleScreens.Show("Match/challenge");
        var scores = game.App.Scenes.Get<UIInGame>()!.UiScoreTexts;
        for (var i = 0; i < 5; i++)
            scores.SetScoreText(SysMessageType.Ingame_Distance, [100]);
        game.App.Run(seconds: 1);
        var places = game.App.Scenes.Get<UIChallengeRankUp>()!;
        var bottom = MathF.Min(BottomOf(places.UpRankBar.Owner), BottomOf(places.DownRankBar.Owner));
        Assert.True(bottom > scores.Plate.ToWorld(new(0, scores.Plate.Box.W, 0)).Y);

        static float BottomOf(SceneObject part) => part.ToWorld(new(0, -((Widget)part).Height / 2, 0)).Y;
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(500, true)]
    public void RankingAnimation_IsOnlyShownToPlayersWithRank(int place, bool climbs)
    {
        SampleScreens.Show("Match/challenge, start");
        User.DailyChallenge.Info!.CurrentMyRank!.Rank = place;
        var places = game.App.Scenes.Get<UIChallengeRankUp>()!;
        places.Init();
        Match.MyInfo.Score = int.MaxValue;
        game.App.Scenes.Get<UIInGame>()!.ChallengeCheckRank();
        Assert.Equal(climbs, places.Owner.IsActiveSelf);
    }

    [Fact]
    public void UsedUpSpecialBall_IsReplacedByNormalBall()
    {
        const int rubber = 300002;
        FindBalls(1);
        var play = MatchLogicFactory.Build();
        play.Hide();
        game.App.Scenes.Enter(play);
        Match.Begin(GameMode.PVP);
        var ballItem = game.Show<UIBallItem>("UI/Prefabs/InGame/BallItem");
        ballItem.Init();
        Assert.Equal((rubber, "1"), (Match.NextBallId, ballItem.BallNumLb.Text));

        FindBalls(2);
        foreach (var left in new[] { (rubber, "1"), (BallItem.Plain, "∞") })
        {
            Match.UseUpBall();
            ballItem.CheckBallItem();
            Assert.Equal(left, (Match.NextBallId, ballItem.BallNumLb.Text));
        }

        static void FindBalls(int count) => User.SetUserData(
            new() { Player = new() { Balls = [new() { BasicId = rubber, Count = count }], CurrentBall = rubber } });
    }

    [Fact]
    public void ProfilePicture_FallsBackToDefaultIfUnavailable()
    {
        var photo = game.App.Scenes.ScreenRoot.AddChild(new Panel("Photos")).Photo("Photo", 0, 0);
        var profilePic = game.Tables.ProfilePicTable.Container[0];
        foreach (var (url, picture) in new[]
        {
            ($"PicId:{profilePic.PicId}", "Texture/Face/" + profilePic.PicResourceId),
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

        const string own = "https://example.com/me.png";
        game.App.SetService(new WebPictureCache { Web = new HttpClient(new PictureServer()) });
        photo.SetPhoto(null, own);
        game.App.Run(seconds: 0.1f);
        Assert.Equal(own, photo.Photo.Picture!.Name);
        photo.SetPhoto(null, own);
        photo.SetPhoto(profilePic.PicId);
        game.App.Run(seconds: 0.1f);
        Assert.Equal("Texture/Face/" + profilePic.PicResourceId, photo.Photo.Picture!.Name);
    }

    [Fact]
    public async Task WebPictures_AreRejectedIfTooLargeOrWithoutHttps()
    {
        var server = new PictureServer();
        var pictures = new WebPictureCache { Web = new HttpClient(server) };
        foreach (var refused in new[]
        {
            "http://example.com/me.png", "https://example.com/huge.png", "https://example.com/page", "https://example.com/none",
            "https:", "",
        })
        {
            Assert.Null(await pictures.Load(refused));
        }

        server.RequestCount = 0;
        var photo = await pictures.Load("https://example.com/me.jpg");
        Assert.Equal((640, 480), (photo!.Width, photo.Height));
        Assert.Same(photo, await pictures.Load("https://example.com/me.jpg"));
        Assert.Equal(1, server.RequestCount);
    }

    [Fact]
    public void ComboCounter_FallsDownAndDisappearsWhenComboEnds()
    {
        var display = game.Show<UIInGame>(UIInGame.Path);
        var ribbon = display.TopGauge.Combo!.ComboNum.Parent!;
        display.TopGauge.Combo!.SetCombo(5, wasSaved: false, new NullMatchPresentation());
        display.SetScuffleCombo(0);
        game.App.Run(seconds: 0.3f);
        Assert.True(ribbon.LocalPosition.Y < -10);
        game.App.Run(seconds: 0.4f);
        Assert.False(display.TopGauge.Combo!.IsCounting);
        display.TopGauge.Combo!.SetCombo(2, wasSaved: false, new NullMatchPresentation());
        Assert.Equal(default, ribbon.LocalPosition);
    }

    /// <summary>Serves the first bytes of pictures, which contain the picture's size.</summary>
    sealed class PictureServer : HttpMessageHandler
    {
        public int RequestCount { get; set; }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            RequestCount++;
            byte[]? file = request.RequestUri!.AbsolutePath switch
            {
                "/me.png" => Png(96),
                "/huge.png" => Png(9000),
                "/me.jpg" =>
                    [0xFF, 0xD8, 0xFF, 0xE0, 0, 4, 1, 2, 0xFF, 0xC0, 0, 17, 8, 480 >> 8, 480 & 255, 640 >> 8, 640 & 255, 3],
                "/page" => "<html>"u8.ToArray(),
                _ => null,
            };
            return Task.FromResult(
                file is null ? new HttpResponseMessage(HttpStatusCode.NotFound) : new() { Content = new ByteArrayContent(file) });
        }

        static byte[] Png(int side) =>
            [
                0x89, (byte)'P', (byte)'N', (byte)'G', .. new byte[12], 0, 0, (byte)(side >> 8), (byte)side, 0, 0,
                (byte)(side >> 8), (byte)side,
            ];
    }
}
