/*
 * Applies a player's requests to raise a card's level, equip a card or choose a ball. Register
 * binds each request type to its handler. LevelUp and Equip check the card type and ownership
 * first and return a refusal before anything has changed, while ChooseBall falls back to ball 0
 * instead. All three handlers work directly on the account's CardCollection, and LevelUp also
 * takes the price from the wallet.
 */
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Handles requests to level up cards and to equip cards and balls.</summary>
static class CardRequestHandler
{
    public static void Register(RequestRouter routes)
    {
        routes.On<CardLevelUpReq>(LevelUp);
        routes.On<CardEquipReq>(Equip);
        routes.On<ConsumableEquipReq>(ChooseBall);
    }

    static ProtocolRes LevelUp(RequestContext context, CardLevelUpReq request)
    {
        if (!IsCard(request.CardType))
            return RequestRouter.Refuse(Result.CardTypeUnknown);
        if (context.Account.Collection.Find(request.CardType, request.BasicId) is not { IsUsable: true } card)
            return RequestRouter.Refuse(Result.CardNotOwned);
        // The calculation gets its own copy of level and count, so a refusal leaves the card as it
        // was. On success, next holds the new level, the remaining count and the price.
        var refusal = CardLevelCalculator.LevelUp(
            context.Tables, card.Type, card.Id, new(card.Level, card.Count), context.Wallet.AllGold, out var next);
        if (refusal != Result.OK)
            return RequestRouter.Refuse(refusal);
        context.Wallet.Pay(WalletChangeReason.LevelUp, gold: next.Gold);
        (card.Level, card.Count, _) = next;
        return context.WithBalance(new CardLevelUpRes { CardLevel = card.Level, CardCount = card.Count });
    }

    static ProtocolRes Equip(RequestContext context, CardEquipReq request)
    {
        if (!IsCard(request.CardType))
            return RequestRouter.Refuse(Result.CardTypeUnknown);
        var collection = context.Account.Collection;
        if (collection.Find(request.CardType, request.BesBasicId) is not { IsUsable: true })
            return RequestRouter.Refuse(Result.CardNotOwned);
        // Checked for every card type, even when a batter is being selected and only BesBasicId is
        // stored.
        if (collection.Find(CardType.Batter, request.BatterBasicId) is not { IsUsable: true })
            return RequestRouter.Refuse(Result.BatterNotExists);
        switch (request.CardType)
        {
            case CardType.Batter:
                var profile = context.Account.Profile;
                // Takes the previous batter, so this must run before collection.Batter is
                // overwritten.
                profile.PicId = context.Tables.ProfilePicTable.GetPictureAfterSwitch(
                    profile.PicId, collection.Batter, request.BesBasicId);
                collection.Batter = request.BesBasicId;
                break;
            // Equipment positions start at 1: a bat must come with position 1 and goes to index 0.
            // Any mismatch ends in the refusal below, before an outfit is added.
            case CardType.Equipment
                when context.Tables.EquipmentBasicTable.Item(request.BesBasicId)!.EquipType == request.Position:
                collection.GetOrAddOutfit(request.BatterBasicId).Equipments[request.Position - 1] = request.BesBasicId;
                break;
            // Skill positions start at 0, so 0 to 3 are valid and serve as the index directly.
            case CardType.Skill when request.Position is >= 0 and < BatterLoadout.Places:
                var skills = collection.GetOrAddOutfit(request.BatterBasicId).Skills;
                skills.AsSpan().Replace(request.BesBasicId, 0); // the same skill can't be equipped in two slots
                // Must follow the replacement, which would otherwise clear this slot again. With
                // skills 7, 0, 9, 0, equipping 9 in slot 0 gives 9, 0, 0, 0.
                skills[request.Position] = request.BesBasicId;
                break;
            default:
                return RequestRouter.Refuse(Result.CardEquipWrongPosition);
        }
        TutorialService.Advance(context, TutorialStepServer.StartBoxOpenEnd, request.CurrentTutorialStep);
        return new CardEquipRes { TutorialStep = (int)context.Account.Tutorial };
    }

    static bool IsCard(CardType type) => type is CardType.Batter or CardType.Equipment or CardType.Skill;

    /// <summary>
    /// Selects a ball, or the plain ball if the player has none left of this kind. The request is never refused, because the game
    /// also sends it when a player leaves a match.
    /// </summary>
    static ConsumableEquipRes ChooseBall(RequestContext context, ConsumableEquipReq request)
    {
        var collection = context.Account.Collection;
        collection.Ball = collection.Balls.GetValueOrDefault(request.BasicId) > 0 ? request.BasicId : 0;
        return new();
    }
}
