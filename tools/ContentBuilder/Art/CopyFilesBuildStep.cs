using Engine;

/// <summary>Copies files that need no conversion: sounds, fonts and the descriptions of ballparks.</summary>
sealed class CopyFilesBuildStep : IBuildStep
{
    static readonly (string Folder, string Files)[] Kinds =
        [("Sound", "*.ogg"), ("Font", "*"), ("Model/Park", "*.json")];

    public void Build(ContentBuild build)
    {
        var art = Path.Combine(build.Sources, "art");
        var sources = Kinds.SelectMany(kind => build.SourcesIn($"art/{kind.Folder}", kind.Files));
        ArtJobRunner.RunAll(build, sources.Select(source =>
        {
            var output = Path.Combine(build.Output, Path.GetRelativePath(art, source));
            return new ArtConversionJob([source], output, () =>
            {
                var file = File.ReadAllBytes(source);
                if (Path.GetExtension(source) == ".ogg")
                    Check(file);
                ContentBuild.Replace(output, file);
            });
        }));
    }

    /// <summary>Rejects a sound that the game can't play. Without this check, the game would just be silent.</summary>
    static void Check(byte[] sound)
    {
        try
        {
            _ = new VorbisReader(sound);
        }
        catch (InvalidDataException error)
        {
            throw new InvalidDataException(
                $"The game can't play this sound: {error.Message}. Save it as Ogg Vorbis with one or two channels.", error);
        }
    }
}
