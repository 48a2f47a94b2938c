using Microsoft.AspNetCore.Http;
using Microsoft.Net.Http.Headers;

namespace Server;

/// <summary>Serves the files of a folder over HTTP. Downloads can be resumed with a range request.</summary>
/// <param name="start">The path that all URLs of these files start with, ending with a slash.</param>
sealed class StaticFileFolder(string start, string folder)
{
    /// <summary>Returns the requested file, or null if this isn't a GET request for a file in the folder.</summary>
    public FileInfo? Find(HttpRequest request)
    {
        var path = request.Path.Value ?? "";
        if (!HttpMethods.IsGet(request.Method) || !path.StartsWith(start, StringComparison.Ordinal)
            || !PatchFileList.IsSafe(path[start.Length..]))
        {
            return null;
        }

        var file = new FileInfo(Path.Combine(folder, path[start.Length..]));
        return file.Exists ? file : null;
    }

    public static async Task Send(FileInfo file, HttpContext context)
    {
        var (from, answer) = (FirstByte(context.Request), context.Response);
        answer.ContentType = file.Extension == ".html" ? "text/html; charset=utf-8" : "application/octet-stream";
        if (from >= file.Length && from > 0)
        {
            answer.StatusCode = StatusCodes.Status416RangeNotSatisfiable;
            return;
        }
        if (from > 0)
        {
            answer.StatusCode = StatusCodes.Status206PartialContent;
            answer.Headers.ContentRange = new ContentRangeHeaderValue(from, file.Length - 1, file.Length).ToString();
        }
        answer.ContentLength = file.Length - from;
        await answer.SendFileAsync(file.FullName, from, file.Length - from, context.RequestAborted);
    }

    static long FirstByte(HttpRequest request) =>
        RangeHeaderValue.TryParse(request.Headers.Range.ToString(), out var range)
        && range is { Unit.Value: "bytes", Ranges: var parts } && parts.Count == 1
            && parts.First() is { From: { } from, To: null }
            ? from
            : 0;
}
