/*
 * Brings the player to the last confirmation of an account change, so that interruptions can
 * strike there. WhileChanging picks a Prepare method, which presses through the popups and returns
 * a function that finds the confirming button. Await receives that function together with the
 * stage, and Expect adds a check of the stored profile.
 */
using Engine;
using Server;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>Situations in which players change their profile, their linked accounts or a quest.</summary>
public sealed partial class InterruptionTest
{
    /// <summary>
    /// A value without its own case in WhileChanging is handled as linking an account.
    /// </summary>
    public enum AccountChange { SwapQuest, Name, Picture, Flag, GameAccount, FriendsAccount }

    [SetupStep]
    void WhileChanging(AccountChange errand, TransactionStage stage)
    {
        StartOnLastEvening();
        Await(errand switch
        {
            AccountChange.SwapQuest => PrepareQuestSwap(),
            AccountChange.Name or AccountChange.Picture => PrepareProfileChange(errand),
            AccountChange.Flag => PrepareFlagChange(),
            _ => PrepareAccountLink(errand),
        }, stage);
        // Reads the servers' account, not the game's copy. Each count may be 0 or 1, so a
        // confirmation that is carried out twice gives 2 and fails.
        Expect("they have paid for more than one change", visit =>
            visit.Player.Servers.Store.Find(User.Suid)!.Profile is { NicknameChanges: <= 1, CountryChanges: <= 1 });
    }

    Func<Button?> PrepareQuestSwap()
    {
        Press(static () => Lobby?.Home?.Owner.GetInChildren<QuestLobbyBtn>()?.Tile.Button);
        Press(static () => Popup<QuestPopup>()?.QuestItems[0].ResetBtn);
        return static () => Popup<DefaultPopupUI>()?.OKBtn;
    }

    Func<Button?> PrepareProfileChange(AccountChange errand)
    {
        Press(static () => Lobby?.TopUI.BtnProfile);
        if (errand == AccountChange.Name)
        {
            Press(static () => Popup<ProfilePopupUI>()?.BtnNicknameEdit);
            // The popup must have opened before its input field is used.
            Player.Run(Moment);
            Popup<NicknamePopupUI>()!.InputField.Text = "Nix";
            return static () => Popup<NicknamePopupUI>()?.BtnConfirm;
        }
        Press(static () => Popup<ProfilePopupUI>()?.BtnPhotoChange);
        // Skips the current picture, so that confirming really changes something.
        Press(static () => Popup<PhotoChangePopupUI>()?.Items
            .First(static item => item.Id != User.PicId && !item.Button.IsUnavailable).Button);
        return static () => Popup<PhotoChangePopupUI>()?.BtnConfirm;
    }

    Func<Button?> PrepareFlagChange()
    {
        Screens.Create<FlagChangePopupUI>(UIPanelName.Popup, FlagChangePopupUI.Path)!.Select("JP");
        // Decides at each call, as only one of the buttons may be showing, and gives null once the
        // popup is gone.
        return static () => Popup<FlagChangePopupUI>() is not { } window ? null
            : window.BtnFree.IsActiveSelf ? window.BtnFree : window.BtnCharge;
    }

    Func<Button?> PrepareAccountLink(AccountChange errand)
    {
        OpenOptions();
        // FriendsAccount takes the second branch.
        Press(() => errand == AccountChange.GameAccount ? Links.Game.Button : Links.Social.Button);
        AddLocalPlayer();
        return static () => Popup<DefaultPopupUI>()?.OKBtn;
    }
}
