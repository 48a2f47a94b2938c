/*
 * Lists the documents a player has to accept and records the acceptance in the account's Terms,
 * which maps a document's number to the accepted version. List numbers the documents by their
 * place in the array, from 1, and Accept takes the same numbers back. A document counts as
 * confirmed only while its stored version equals Version.
 */
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>What players agree to. The servers run on their own computer, so there is little to say.</summary>
static class TermsOfUse
{
    /// <summary>
    /// Raising this to 2 makes every stored 1 count as unconfirmed. It must not be 0, because a
    /// missing entry reads as 0.
    /// </summary>
    const int Version = 1;

    /// <summary>
    /// Each language needs the same documents in the same order, since only the place identifies
    /// one: accepting number 2 in Korean also confirms number 2 in English.
    /// </summary>
    static readonly Dictionary<Language, (string Title, string Text)[]> documents = new()
    {
        [Language.English] =
        [
            ("House rules", "Play fair, and have fun. Your account is kept on this computer only; if you delete its file, it is gone."),
            ("Your data", "The game tells nobody about you. Nothing leaves this computer."),
        ],
        [Language.Korean] =
        [
            ("이용 규칙", "정정당당하게, 즐겁게 플레이하세요. 계정은 이 컴퓨터에만 저장되며, 파일을 지우면 사라집니다."),
            ("내 정보", "게임은 누구에게도 당신의 정보를 전하지 않습니다. 아무것도 이 컴퓨터 밖으로 나가지 않습니다."),
        ],
        [Language.Japanese] =
        [
            ("あそびのルール", "正々堂々と、楽しくプレイしましょう。アカウントはこのパソコンだけに保存され、ファイルを消すとなくなります。"),
            ("あなたのデータ", "ゲームはあなたのことを誰にも伝えません。このパソコンの外には何も出ません。"),
        ],
        [Language.ChineseTraditional] =
        [
            ("遊戲規則", "公平競賽，玩得開心。帳號只保存在這台電腦上；刪除檔案，帳號就會消失。"),
            ("你的資料", "遊戲不會把你的事告訴任何人，也沒有任何資料會離開這台電腦。"),
        ],
        [Language.Spanish] =
        [
            ("Reglas de la casa", "Juega limpio y diviértete. Tu cuenta se guarda solo en este ordenador; si borras su archivo, desaparece."),
            ("Tus datos", "El juego no le cuenta nada de ti a nadie. Nada sale de este ordenador."),
        ],
    };

    /// <summary>
    /// A language without texts gets the English ones, which must exist because they are looked up
    /// on every call.
    /// </summary>
    public static ProtocolRes List(Visit visit, TermsListReq request) => new TermsListRes
    {
        List = [.. documents.GetValueOrDefault(request.Language, documents[Language.English]).Select((document, place) => new Terms
        {
            Kind = place + 1,
            Version = Version,
            Title = document.Title,
            Content = document.Text,
            IsRequired = true,
            IsConfirmed = visit.Account.Terms.GetValueOrDefault(place + 1) == Version,
        })],
    };

    public static ProtocolRes Accept(Visit visit, TermsConfirmReq request)
    {
        foreach (var document in request.Confirms ?? [])
        {
            // An unknown number or another version is skipped without an error and leaves Terms
            // unchanged.
            if (document.Kind >= 1 && document.Kind <= documents[Language.English].Length && document.Version == Version)
                visit.Account.Terms[document.Kind] = Version;
        }
        return new TermsConfirmRes();
    }
}
