/// <summary>The film that pays; the Browser's pictures after some seconds show its parts.</summary>
static class VideoSamples
{
    [Sample("Video/film")]
    static void Film() => VideoUI.Play(static _ => { });
}
