using Swingvale;
using SwingvaleGame;

public static class CardDataUpdater
{
    extension(UserData player)
    {
        /// <summary>Fills the lists with all available cards and balls of the game, as if the player owned none.</summary>
        public void InitUserCardData()
        {
            player.SkillCards.Refill(Tables.SkillBasicTable.Container.Values
                .Where(row => row is { Enable: true })
                .Select(row => new UserSkillCard(row.SkillBasicId, level: 1, count: 0)));
            player.EquipmentCards.Refill(Tables.EquipmentBasicTable.Container.Values
                .Where(row => row is { Enable: true, GradeType: not 0 })
                .Select(row => new UserEquipmentCard(row.EquipBasicId, level: 1, count: 0)));
            player.BatterCards.Refill(Tables.BatterBasicTable.Container.Values
                .Where(row => row is { Enable: true, GradeType: not 0 })
                .Select(row => player.SetDefaultEquip(new UserBatterCard(row.BatterBasicId, level: 1, count: 0))));
            player.BallItems.Refill(Tables.ConsumableBallBasicTable.Container.Values
                .Where(row => row is { Enable: true })
                .Select(row => new UserBallItem(row.ConsumableBallBasicId)));
            player.CurrentBallItemId = DefaultBallId;
        }

        internal void SetCollection(PlayerInfo account)
        {
            player.InitUserCardData();
            foreach (var card in account.Skills ?? [])
                player.SkillCards.Replace(new(card.BesBasicId, Math.Max(1, card.Level), card.Count));
            foreach (var card in account.Equipments ?? [])
                player.EquipmentCards.Replace(new(card.BesBasicId, Math.Max(1, card.Level), card.Count));
            // The levels of the starting equipment depend on the player's equipment cards, which were replaced above.
            foreach (var batter in player.BatterCards)
                player.SetDefaultEquip(batter);
            foreach (var card in account.Batters ?? [])
                player.BatterCards.Replace(player.CreateBatter(card));
            foreach (var ball in account.Balls ?? [])
            {
                if (player.BallItems.TryFind(ball.BasicId, out var own))
                    own.TotalCount = ball.Count;
            }
            player.CurrentBatterCardId = account.CurrentBatter;
            if (account.CurrentBall > 0)
                player.CurrentBallItemId = account.CurrentBall;
        }

        /// <summary>Gives a batter the starting equipment. Each item has the level of the player's card for this item.</summary>
        public UserBatterCard SetDefaultEquip(UserBatterCard batter)
        {
            for (var slot = 0; slot < UserBatterCard.SlotCount; slot++)
            {
                if (Tables.DefaultEquipmentTable.Get((EquipType)(slot + 1)) is not { } gear)
                    continue;
                var level = player.EquipmentCards.Find(gear.EquipId) is { Lock: false } own ? own.Level : 1;
                batter.EquipmentCards[slot] = Tables.EquipmentTable.Get(gear.EquipId, level);
            }
            return batter;
        }

        /// <summary>Applies a level-up to a card and to all batters who use it.</summary>
        internal void LevelUp(CardLevelUpReq request, CardLevelUpRes now)
        {
            if (player.FindCard(request.CardType, request.BasicId) is not { } card)
                return;
            if (!card.LevelUp(now.CardLevel, now.CardCount))
                Web.MarkDataOutdated(); // reloads the data, because the server's cards differ from the game's cards
            foreach (var batter in player.BatterCards)
                batter.EquipUpgrade(card);
        }

        /// <summary>Selects another batter, or changes a batter's equipment or skills.</summary>
        internal void EquipCard(CardEquipReq request)
        {
            player.BatterCardNotice.MarkEquippedSeen();
            player.EquipmentCardNotice.MarkEquippedSeen();
            player.SkillCardNotice.MarkEquippedSeen();
            switch (player.FindCard(request.CardType, request.BesBasicId))
            {
                case UserBatterCard batter:
                    var picture = Tables.ProfilePicTable.GetPictureAfterSwitch(
                        player.PicId, player.CurrentBatterCardId, batter.BasicId);
                    if (picture != player.PicId)
                        (player.PicId, player.ProfileData.PhotoUrl, player.Photo) = (picture, $"PicId:{picture}", null);
                    player.CurrentBatterCardId = batter.BasicId;
                    foreach (var gear in player.GetCurrentEquipmentCards())
                        batter.ChangeEquipment(gear);
                    break;
                case UserEquipmentCard gear:
                    player.BatterCards.Find(request.BatterBasicId)?.ChangeEquipment(gear);
                    break;
                case UserSkillCard skill:
                    player.BatterCards.Find(request.BatterBasicId)?.ChangeSkill(request.Position, skill);
                    break;
            }
        }

        public void EquipBallItem(int basicId)
        {
            player.BallItemNotice.MarkCurrentSeen();
            player.CurrentBallItemId = basicId;
        }

        /// <summary>Removes a thrown ball. If it was the last one of the selected kind, selects the default ball.</summary>
        /// <returns>True if it was the last ball of its kind.</returns>
        public bool ConsumeBallItem(int basicId)
        {
            if (player.BallItems.Find(basicId) is not { TotalCount: > 0 } ball || --ball.TotalCount > 0)
                return false;
            if (player.CurrentBallItemId == basicId)
                player.CurrentBallItemId = DefaultBallId;
            return true;
        }

        UserBatterCard CreateBatter(BatterData card)
        {
            var batter = player.SetDefaultEquip(new(card.BesBasicId, Math.Max(1, card.Level), card.Count));
            foreach (var id in card.Equipments ?? [])
            {
                if (player.EquipmentCards.TryFind(id, out var gear))
                    batter.ChangeEquipment(gear);
            }
            for (var slot = 0; slot < Math.Min(card.Skills?.Length ?? 0, UserBatterCard.SlotCount); slot++)
            {
                if (player.SkillCards.TryFind(card.Skills![slot], out var skill))
                    batter.ChangeSkill(slot, skill);
            }
            return batter;
        }
    }

    /// <summary>The ID of the default ball, which never runs out.</summary>
    static int DefaultBallId => Tables.ConsumableBallBasicTable.Container.Values
        .LastOrDefault(ball => ball is { Enable: true, KeepType: BallAvailability.Unlimited })?.ConsumableBallBasicId
        ?? BallItem.Plain;
}
