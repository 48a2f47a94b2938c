static class RewardedVideoScreenSamples
{
    [SampleScreen("Video/offer for gold")]
    static void Gold()
    {
        var user = User;
        (user.HomeAdRewardAbleCount, user.HomeAdRewardedGold, user.HomeAdMaxGold) = (4, 3_000, 15_000);
        Offer(ADShowType.Home);
    }

    [SampleScreen("Video/offer for gems")]
    static void Gems() => Offer(ADShowType.Shop);

    [SampleScreen("Video/offer for a box")]
    static void Box()
    {
        User.BoxAdDecreaseTime = 30;
        Offer(ADShowType.Box);
    }

    [SampleScreen("Video/playing", Duration = 13.8f)]
    static void Film() => VideoPlayerUI.Play(static _ => { });

    static void Offer(ADShowType placement)
    {
        User.HomeAdStadiumId = User.Stadiums[^1].StadiumId;
        RewardedVideoOfferUI.Open(placement, static () => { });
    }
}
