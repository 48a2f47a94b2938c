using AuthCode = Tamrik.WebClient.AuthCode;

namespace Tamrik;

public static class AuthCodes
{
    extension(AuthCode code)
    {
        /// <summary>The player was asked, and keeps the account that they have: nothing has failed.</summary>
        public bool IsOwnWish => code is AuthCode.Cancel or AuthCode.NEED_TO_LOGOUT or AuthCode.NEED_TO_LOGOUT_CLEAR;
    }
}
