using System.Security.Cryptography;
using System.Text;

namespace Game;

/// <summary>Keeps the last answer from one address with its entity tag, and makes the next request for it conditional.</summary>
public sealed class RequestCacheHandle : IDisposable
{
    const string _dataSufix = "_d",
        _etagSufix = "_e";

    readonly HttpGet _request;
    readonly string _filePath;

    // A game that ends in mid-request must not keep the files from the next one.
    readonly CancellationTokenRegistration closing;

    public FileStream HashStream { get; private set; }
    public FileStream DataStream { get; private set; }

    RequestCacheHandle(HttpGet request)
    {
        (_request, _filePath) = (request, GetCachePath(request.url));
        closing = World.Current.Ended.Register(Close);
    }

    public static string GetCachePath(string address) =>
        Path.Combine(
            Directory.CreateDirectory(Path.Combine(Storage.Temporary, "WebCache")).FullName,
            Convert.ToBase64String(SHA1.HashData(Encoding.UTF8.GetBytes(address))).Replace('/', '_')
        );

    public static RequestCacheHandle Create(HttpGet www)
    {
        ArgumentNullException.ThrowIfNull(www);
        var handle = new RequestCacheHandle(www);
        if (!File.Exists(handle._filePath + _etagSufix) || !File.Exists(handle._filePath + _dataSufix))
            return handle;
        try
        {
            handle.Open(FileMode.Open);
            if (new StreamReader(handle.HashStream).ReadToEnd() is not "" and var tag)
                www.SetRequestHeader("If-None-Match", tag);
        }
        catch (Exception error)
        {
            handle.Close();
            Log.Error(error);
        }
        return handle;
    }

    /// <summary>The body of the finished request, stored or fresh. False for an answer without an entity tag.</summary>
    public bool GetDataStream(out Stream stream)
    {
        stream = null;
        if (_request.ResponseCode == 304)
        {
            stream = DataStream ?? throw new Exception("Wtf!");
            return true;
        }
        if (_request.ResponseCode != 200 || _request.GetResponseHeader("Etag") is not { Length: > 0 } tag)
            return false;
        if (DataStream is null)
            Open(FileMode.Create);

        // The tag goes first and comes last: it never vouches for half a body.
        Replace(HashStream, []);
        Replace(DataStream, ((BufferDownloadHandler)_request.downloadHandler).Data);
        Replace(HashStream, Encoding.UTF8.GetBytes(tag));
        stream = DataStream;
        return true;
    }

    /// <summary>Forgets a stored answer that is of no use, so that the next request gets a body.</summary>
    public void Drop()
    {
        Close();
        PatientFile.Delete(_filePath + _etagSufix);
        PatientFile.Delete(_filePath + _dataSufix);
    }

    public void Dispose()
    {
        closing.Dispose();
        Close();
    }

    void Open(FileMode mode)
    {
        HashStream = PatientFile.Open(_filePath + _etagSufix, mode, others: FileShare.None);
        DataStream = PatientFile.Open(_filePath + _dataSufix, mode, others: FileShare.None);
    }

    void Close()
    {
        HashStream?.Dispose();
        DataStream?.Dispose();
        (HashStream, DataStream) = (null, null);
    }

    static void Replace(FileStream file, byte[] content)
    {
        file.SetLength(0);
        file.Write(content);
        file.Flush();
        file.Position = 0;
    }
}
