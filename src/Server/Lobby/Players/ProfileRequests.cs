/*
 * Applies a player's requests for a new name, flag or picture to the profile in their account.
 * Register ties each request type to one handler. A handler returns early with a reason when a
 * rule is broken, and touches the profile only after the last check. Rename and ChangeFlag charge
 * the wallet just before that and send their answers through Balanced, while ChangePhoto is free
 * and does neither.
 */
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>
/// Handles changes of a player's name, flag and picture. The first name and the first change of the flag are free.
/// </summary>
static class ProfileRequests
{
    public static void Register(Routes routes)
    {
        routes.On<NicknameChangeReq>(Rename);
        routes.On<WorldFlagChangeReq>(ChangeFlag);
        routes.On<PhotoChangeReq>(ChangePhoto);
    }

    static ProtocolRes Rename(RequestContext visit, NicknameChangeReq request)
    {
        var profile = visit.Account.Profile;
        var name = ProfileRules.NormalizeName(request.Nickname);
        // A name of the wrong length, one with characters that aren't allowed and a forbidden one
        // all give the same result, so the game can't tell them apart.
        if (!ProfileRules.HasNameLength(name) || !ProfileRules.HasNameLetters(name) || visit.Services.ForbiddenNames.Has(name))
            return Refuse(Result.NicknameCursed);
        // The search covers this player too, so their own ID has to be excluded. Otherwise,
        // sending the current name again would be reported as taken instead of unchanged.
        if (visit.Services.Store.FindByNickname(name) is { } owner && owner != visit.Account.Suid)
            return Refuse(Result.NicknameDuplicated);
        if (profile.Nickname == name)
            return Refuse(Result.NicknameNotChanged);
        var price = profile.Nickname.Length == 0 ? 0 : visit.Tables.GameModifier.GetInt(GMType.NicknameChangePrice);
        // Pay is also called for a free first name, with a price of 0. If it fails, the name,
        // counter and tutorial step are still untouched.
        if (!visit.Wallet.Pay(Reason.Nickname, cash: price))
            return Refuse(Result.NicknameChangeInsufficientCash);

        // Depends on the old name, so it comes before the assignment. A player's first name leaves
        // the counter at 0.
        if (profile.Nickname.Length > 0)
            profile.NicknameChanges++;
        profile.Nickname = name;
        // Choosing a name completes the first tutorial step. Where the tutorial is skipped, the
        // account jumps straight to AssignRookieEnd.
        if (visit.Account.Tutorial == TutorialStepServer.Start)
        {
            visit.Account.Tutorial =
                visit.Services.SkipsTutorial ? TutorialStepServer.AssignRookieEnd : TutorialStepServer.NickNameChangeEnd;
        }

        return visit.Balanced(new NicknameChangeRes { NicknameChangeCount = profile.NicknameChanges });

        static NicknameChangeRes Refuse(Result reason) => new() { Result = reason };
    }

    static ProtocolRes ChangeFlag(RequestContext visit, WorldFlagChangeReq request)
    {
        var profile = visit.Account.Profile;
        // A missing country and an unknown one are both treated as a malformed request, before
        // anything is charged.
        if (request.Country is not { } country || !CountriesFlags.Exists(country))
            return Routes.Refuse(Result.ProtocolFormatError);
        if (country == profile.Country) // a repeated request costs nothing
            return visit.Balanced(new WorldFlagChangeRes { ChangeCount = profile.CountryChanges });
        // Uses the count before this change: the first change is priced with 0, the second with 1.
        if (!visit.Wallet.Pay(Reason.Flag, cash: ProfileRules.FlagPrice(profile.CountryChanges)))
            return Routes.Refuse(Result.CountryChangeInsufficientCash);
        WorldRanking.Renew(visit); // ends the previous season first, because it was played for the old flag
        profile.Country = country;
        profile.CountryChanges++;
        return visit.Balanced(new WorldFlagChangeRes { ChangeCount = profile.CountryChanges });
    }

    /// <summary>Changes the profile picture. Players can only choose pictures of batters that they own.</summary>
    static ProtocolRes ChangePhoto(RequestContext visit, PhotoChangeReq request)
    {
        // The batter is looked up only if the picture exists, because its ID comes from the
        // picture's row. An unknown picture and a batter that isn't owned give the same refusal.
        if (request.PicId != 0 && (visit.Tables.ProfilePicTable.Get(request.PicId) is not { } picture
            || visit.Account.Collection.Find(CardType.Batter, picture.BatterBasicId) is not { IsUsable: true }))
        {
            return Routes.Refuse(Result.CardNotOwned);
        }

        visit.Account.Profile.PicId = request.PicId;
        // PhotoOf reads the ID that was just stored. For example, 12 gives "PicId:12", and 0 gives
        // an empty text.
        return new PhotoChangeRes { PhotoUrl = PublicProfiles.PhotoOf(visit.Account) };
    }
}
