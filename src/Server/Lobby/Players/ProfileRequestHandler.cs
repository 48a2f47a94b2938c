/*
 * Validates and applies three kinds of profile changes, each with its own handler connected in
 * Register. All of them check first and write to the profile last, so a refused request leaves the
 * profile as it was. Names and flags are paid for from the wallet between those two steps, whereas
 * pictures cost nothing. The counters in the profile decide what the game is told and, for flags,
 * what the next change costs.
 */
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Handles changes of a player's name, flag and picture. The first name and the first new flag are free.</summary>
static class ProfileRequestHandler
{
    public static void Register(RequestRouter routes)
    {
        routes.On<NicknameChangeReq>(Rename);
        routes.On<WorldFlagChangeReq>(ChangeFlag);
        routes.On<PhotoChangeReq>(ChangePhoto);
    }

    /// <summary>
    /// Works on the normalized name throughout, so the checks, the search for duplicates and the
    /// stored value all use the same text. Payment is the last step that can refuse, so no player
    /// pays for a name that is then rejected.
    /// </summary>
    static ProtocolRes Rename(RequestContext context, NicknameChangeReq request)
    {
        var profile = context.Account.Profile;
        var name = NicknameAndFlagRules.NormalizeName(request.Nickname);
        if (!NicknameAndFlagRules.HasValidLength(name) || !NicknameAndFlagRules.HasValidCharacters(name)
            || context.Services.NicknameFilter.ContainsForbiddenWord(name))
        {
            return Refuse(Result.NicknameCursed);
        }

        // A match that belongs to this player is no duplicate, and goes on to the check for an
        // unchanged name.
        if (context.Services.Store.FindByNickname(name) is { } owner && owner != context.Account.Suid)
            return Refuse(Result.NicknameDuplicated);
        if (profile.Nickname == name)
            return Refuse(Result.NicknameNotChanged);
        // An empty nickname means that none has been chosen yet, so the price is 0.
        var price = profile.Nickname.Length == 0 ? 0 : context.Tables.GameModifier.GetInt(GMType.NicknameChangePrice);
        if (!context.Wallet.Pay(WalletChangeReason.Nickname, cash: price))
            return Refuse(Result.NicknameChangeInsufficientCash);

        // The first name isn't counted: after it the counter is still 0, and after the second name
        // it is 1. This must run before the new name is stored, or the old one could no longer be
        // tested.
        if (profile.Nickname.Length > 0)
            profile.NicknameChanges++;
        profile.Nickname = name;
        // Only a player at the very first step moves on, so a later change of name can't set the
        // tutorial back.
        if (context.Account.Tutorial == TutorialStepServer.Start)
        {
            context.Account.Tutorial =
                context.Services.SkipsTutorial ? TutorialStepServer.AssignRookieEnd : TutorialStepServer.NickNameChangeEnd;
        }

        return context.WithBalance(new NicknameChangeRes { NicknameChangeCount = profile.NicknameChanges });

        static NicknameChangeRes Refuse(Result reason) => new() { Result = reason };
    }

    static ProtocolRes ChangeFlag(RequestContext context, WorldFlagChangeReq request)
    {
        var profile = context.Account.Profile;
        if (request.Country is not { } country || !CountriesFlags.Exists(country))
            return RequestRouter.Refuse(Result.ProtocolFormatError);
        if (country == profile.Country) // a repeated request must not be charged again
            return context.WithBalance(new WorldFlagChangeRes { ChangeCount = profile.CountryChanges });
        // The price follows from the number of earlier changes, so it must be read before the
        // counter goes up. Unlike names, the free first change is counted too.
        if (!context.Wallet.Pay(WalletChangeReason.Flag, cash: NicknameAndFlagRules.GetFlagPrice(profile.CountryChanges)))
            return RequestRouter.Refuse(Result.CountryChangeInsufficientCash);
        WorldRanking.Renew(context); // if the last season is over, saves its result for the old country
        profile.Country = country;
        profile.CountryChanges++;
        return context.WithBalance(new WorldFlagChangeRes { ChangeCount = profile.CountryChanges });
    }

    /// <summary>Changes the profile picture. Players can only choose pictures of batters that they own, or no picture.</summary>
    static ProtocolRes ChangePhoto(RequestContext context, PhotoChangeReq request)
    {
        // Picture 0 means no picture and skips the checks. Any other ID must be in the table, and
        // its batter must be a usable card in the collection.
        if (request.PicId != 0 && (context.Tables.ProfilePicTable.Get(request.PicId) is not { } picture
            || context.Account.Collection.Find(CardType.Batter, picture.BatterBasicId) is not { IsUsable: true }))
        {
            return RequestRouter.Refuse(Result.CardNotOwned);
        }

        context.Account.Profile.PicId = request.PicId;
        // The text is built after the ID is stored, so it describes the new picture.
        return new PhotoChangeRes { PhotoUrl = PublicProfileFactory.PhotoOf(context.Account) };
    }
}
