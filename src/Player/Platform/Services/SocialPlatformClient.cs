using Engine;

namespace Tamrik;

/// <summary>Gives access to the friends, achievements and scores of the player who is signed in to the game service.</summary>
static class SocialPlatformClient
{
    static readonly string[] faces = ["Pippa", "Rocco", "Wren", "Tobi", "Suki", "Bram"];

    public static void RunIfSignedIn(Action<GameServiceResult> callback, Func<ISocialPlatform, long, bool> ask)
    {
        if (App.Current.ServiceOrNull<ISocialPlatform>() is { } records && Account.IsLoggedInGameService())
        {
            callback(
                ask(records, Account.SignInServices!.Game.PlayerId) ? GameServiceResult.Succeeded : GameServiceResult.Failed);
        }
        else
        {
            callback(GameServiceResult.LoginRequired);
        }
    }

    public static string? GetName(long player)
    {
        var services = Account.SignInServices;
        var me = new[] { services?.Game, services?.Social }.FirstOrDefault(service => service?.PlayerId == player);
        return me?.PlayerName
            ?? App.Current.ServiceOrNull<ISocialPlatform>()?.GetFriends(0)
                .FirstOrDefault(other => other.Id == $"{player}")?.Name;
    }

    /// <summary>Returns a drawn face that replaces a player's photo. The same player always gets the same face.</summary>
    public static Picture? GetPhoto(string id) =>
        App.Current.Assets.FindPicture($"Texture/Face/Face_{faces[id.Sum(letter => letter) % faces.Length]}");
}
