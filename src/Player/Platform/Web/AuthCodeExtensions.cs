using AuthCode = Tamrik.WebClient.AuthCode;

namespace Tamrik;

public static class AuthCodeExtensions
{
    extension(AuthCode code)
    {
        /// <summary>Whether the player has cancelled the login or kept the current account, which isn't an error.</summary>
        public bool IsPlayersChoice => code is AuthCode.Cancel or AuthCode.NEED_TO_LOGOUT or AuthCode.NEED_TO_LOGOUT_CLEAR;
    }
}
