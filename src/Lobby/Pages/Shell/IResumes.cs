/// <summary>A part of a page that shows clocks: told when the servers have set them again after a pause.</summary>
public interface IResumes
{
    void OnApplicationResume();
}
