/// <summary>The packed drawings beside the program, read without the game.</summary>
static class Packed
{
    static readonly PageIndex index = PageIndex.Read(Path.Combine(Pages.Folder, PageIndex.FileName));

    public static string[] SetsOf(string room) => index.needs[room];

    public static PageFile Read(string set) => PageFile.Read(Path.Combine(Pages.Folder, set + PageFile.Ending));
}
