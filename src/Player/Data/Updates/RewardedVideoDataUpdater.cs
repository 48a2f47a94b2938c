/*
 * Stores how many rewarded videos are available for the home screen, the shop and the boxes, and
 * the time until the next one. ApplyVideos handles single answers as part of
 * LobbyResponseHandler.ApplyResponse, while SetVideos fills all three groups from the full load of
 * the player's data. Both go through the same three setters, so a count and its countdown change
 * together.
 */
using SwingvaleGame;

/// <summary>Updates how many videos the player can still watch for rewards, and what the player got for them.</summary>
public static class RewardedVideoDataUpdater
{
    extension(UserData player)
    {
        internal void ApplyVideos(Protocol request, ProtocolRes answer)
        {
            // The availability checks update a count and its countdown. The reward cases do the
            // same and also apply what the video has earned.
            switch (request, answer)
            {
                case (_, HomeAdAbleCheckRes home):
                    player.SetHomeVideos(home.HomeAdRewardAbleCount, home.HomeAdRemainTime);
                    break;
                case (_, ShopAdAbleCheckRes shop):
                    player.SetShopVideos(shop.ShopAdRewardAbleCount, shop.ShopAdRemainTime);
                    break;
                case (_, BoxAdAbleCheckRes box):
                    player.SetBoxVideos(box.BoxAdRewardAbleCount, box.BoxAdRemainTime);
                    break;
                // Gold and gems arrive as new totals, so they are assigned, not added. Applying
                // the answer twice gives the same balances.
                case (_, HomeAdRewardGetRes home):
                    player.SetHomeVideos(home.HomeAdRewardAbleCount, home.HomeAdRemainTime);
                    (player.HomeAdRewardedGold, player.HomeAdMaxGold) = (home.RewardedGold, home.MaxGold);
                    player.HomeAdStadiumId = home.StadiumId;
                    (player.FreeGold, player.FreeJewel) = (home.TotalFreeGold, home.TotalFreeCash);
                    break;
                case (_, ShopAdRewardGetRes shop):
                    player.SetShopVideos(shop.ShopAdRewardAbleCount, shop.ShopAdRemainTime);
                    (player.FreeGold, player.FreeJewel) = (shop.TotalFreeGold, shop.TotalFreeCash);
                    break;
                case (BoxAdRewardGetReq box, BoxAdRewardGetRes now):
                    player.SetBoxVideos(now.BoxAdRewardAbleCount, now.BoxAdRemainTime);
                    // The answer doesn't identify the box here, so it is looked up by the number
                    // in the request. Its waiting time is replaced by the one from the server. If
                    // the box is no longer in the list, only the count and countdown for box
                    // videos change.
                    if (player.RewardBoxes.Find(other => other.Seq == box.BoxSeq) is { } own)
                        (own.RemainTime, own.AdFlag) = (now.BoxRemainTime, true);
                    break;
            }
        }

        internal void SetVideos(UserDataLoadRes answer)
        {
            player.SetHomeVideos(answer.HomeAdRewardAbleCount, answer.HomeAdRemainTime);
            (player.HomeAdRewardedGold, player.HomeAdMaxGold) = (answer.HomeAdRewardedGold, answer.HomeAdMaxGold);
            player.HomeAdStadiumId = answer.HomeAdStadiumId;
            player.SetShopVideos(answer.ShopAdRewardAbleCount, answer.ShopAdRemainTime);
            player.SetBoxVideos(answer.BoxAdRewardAbleCount, answer.BoxAdRemainTime);
            player.BoxAdDecreaseTime = answer.BoxAdDecreaseMinute;
        }

        // Writes into the Time of the existing countdown object instead of replacing the object,
        // as the two setters below also do.
        internal void SetHomeVideos(int available, TimeSpan untilNext) =>
            (player.HomeAdRewardAbleCount, player.HomeAdRemainTime.Time) = (available, untilNext);

        internal void SetShopVideos(int available, TimeSpan untilNext) =>
            (player.ShopAdRewardAbleCount, player.ShopAdRemainTime.Time) = (available, untilNext);

        internal void SetBoxVideos(int available, TimeSpan untilNext) =>
            (player.BoxAdRewardAbleCount, player.BoxAdRemainTime.Time) = (available, untilNext);
    }
}
