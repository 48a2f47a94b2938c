using Engine;
using Server;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>Situations in which players change their profile, their linked accounts or a quest.</summary>
public sealed partial class InterruptionTest
{
    public enum Errand { SwapQuest, Name, Picture, Flag, GameAccount, FriendsAccount }

    [Station]
    void WhileChanging(Errand errand, GainStage stage)
    {
        StartOnLastEvening();
        Await(errand switch
        {
            Errand.SwapQuest => PrepareQuestSwap(),
            Errand.Name or Errand.Picture => PrepareProfileChange(errand),
            Errand.Flag => PrepareFlagChange(),
            _ => PrepareAccountLink(errand),
        }, stage);
        Expect("they have paid for more than one change", visit =>
            visit.Player.Servers.Store.Find(User.Suid)!.Profile is { NicknameChanges: <= 1, CountryChanges: <= 1 });
    }

    Func<Button?> PrepareQuestSwap()
    {
        Press(static () => Lobby?.Home?.Owner.GetBelow<QuestLobbyBtn>()?.Tile.Button);
        Press(static () => Popup<QuestPopup>()?.QuestItems[0].ResetBtn);
        return static () => Popup<DefaultPopupUI>()?.OKBtn;
    }

    Func<Button?> PrepareProfileChange(Errand errand)
    {
        Press(static () => Lobby?.TopUI.BtnProfile);
        if (errand == Errand.Name)
        {
            Press(static () => Popup<ProfilePopupUI>()?.BtnNicknameEdit);
            Player.Run(Moment);
            Popup<NicknamePopupUI>()!.InputField.Text = "Nix";
            return static () => Popup<NicknamePopupUI>()?.BtnConfirm;
        }
        Press(static () => Popup<ProfilePopupUI>()?.BtnPhotoChange);
        Press(static () => Popup<PhotoChangePopupUI>()?.Items
            .First(static item => item.Id != User.PicId && !item.Button.IsUnavailable).Button);
        return static () => Popup<PhotoChangePopupUI>()?.BtnConfirm;
    }

    Func<Button?> PrepareFlagChange()
    {
        Screens.Create<FlagChangePopupUI>(UIPanelName.Popup, FlagChangePopupUI.Path)!.Select("JP");
        return static () => Popup<FlagChangePopupUI>() is not { } window ? null
            : window.BtnFree.ActiveSelf ? window.BtnFree : window.BtnCharge;
    }

    Func<Button?> PrepareAccountLink(Errand errand)
    {
        OpenOptions();
        Press(() => errand == Errand.GameAccount ? Links.Game.Button : Links.Social.Button);
        AddLocalPlayer();
        return static () => Popup<DefaultPopupUI>()?.OKBtn;
    }
}
