namespace Game;

/// <summary>What a host serves, and in which version.</summary>
public sealed class DataHostingConfig
{
    /// <summary>What keys are appended to. A relative one counts from the configuration's own address.</summary>
    public string BaseUrl;
    public List<FileInfo> FileInfos = [];

    public sealed class FileInfo
    {
        public string Key;

        /// <summary>Only ever compared with the one that a copy was downloaded for.</summary>
        public string Hash = "";
    }
}
