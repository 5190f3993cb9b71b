using System.Net;

namespace Engine;

public enum HttpResult
{
    InProgress,
    Success,
    ConnectionError,
    ProtocolError,
    DataProcessingError,
}

/// <summary>
/// One GET request, over HTTPS or to this machine. All waiting happens on other threads; the game's own gets at most one chunk a tick,
/// so no host can hold up the game.
/// </summary>
public sealed class HttpGet(string url) : IDisposable
{
    /// <summary>Longer bodies end with a data error.</summary>
    public const int MostBytes = 16 << 20;
    const int ChunkBytes = 64 << 10;

    /// <summary>How long the headers, and then each chunk, may take.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(15);
    static readonly Lazy<HttpClient> client = new(static () => new(new SocketsHttpHandler { UseCookies = false }));

    public readonly string url = url;
    public DownloadHandler downloadHandler = new BufferDownloadHandler();

    readonly Dictionary<string, string> headers = [];
    readonly CancellationTokenSource abort = CancellationTokenSource.CreateLinkedTokenSource(World.Current.Ended);
    HttpResponseMessage response;

    public HttpResult Result { get; private set; }

    /// <summary>What went wrong; null when nothing did.</summary>
    public string Error { get; private set; }

    /// <summary>0 until the host has answered.</summary>
    public int ResponseCode => response is null ? 0 : (int)response.StatusCode;

    public static bool IsAllowed(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var uri)
        && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback);

    public void SetRequestHeader(string name, string value) => headers[name] = value;

    /// <summary>Null when the answer has none of this name.</summary>
    public string GetResponseHeader(string name) =>
        response is not null && response.Headers.NonValidated.TryGetValues(name, out var values) ? values.ToString() : null;

    public AsyncOperation Send()
    {
        var operation = new AsyncOperation();
        Run(operation).Forget();
        return operation;
    }

    public void Abort() => abort.Cancel();

    /// <summary>The download handler stays with whoever made it.</summary>
    public void Dispose()
    {
        response?.Dispose();
        abort.Dispose();
    }

    async Task Run(AsyncOperation operation)
    {
        try
        {
            (Result, Error) = await Fetch();
        }
        catch (Exception error)
        {
            (Result, Error) = (HttpResult.ConnectionError, error.Message);
        }
        operation.Complete();
    }

    async Task<(HttpResult, string)> Fetch()
    {
        if (!IsAllowed(url))
            return (HttpResult.ConnectionError, $"{url} is not an HTTPS address");
        if (!Device.Current.isOnline)
            return (HttpResult.ConnectionError, "There is no network");

        response = await InTime(Ask);
        if (response.StatusCode == HttpStatusCode.NotModified)
            return (HttpResult.Success, null);
        if (response.StatusCode != HttpStatusCode.OK)
            return (HttpResult.ProtocolError, $"HTTP {ResponseCode} {response.ReasonPhrase}");
        if (response.Content.Headers.ContentLength is { } announced)
            downloadHandler.ReceiveContentLengthHeader((ulong)announced);

        var body = await InTime(response.Content.ReadAsStreamAsync);
        var chunk = new byte[ChunkBytes];
        long received = 0;
        while (await InTime(token => body.ReadAtLeastAsync(chunk, ChunkBytes, false, token).AsTask()) is > 0 and var count)
        {
            received += count;
            if (received > MostBytes)
                return (HttpResult.DataProcessingError, $"The body is longer than {MostBytes} bytes");
            if (!downloadHandler.ReceiveData(chunk, count))
                return (HttpResult.DataProcessingError, "The body was refused");
        }
        downloadHandler.CompleteContent();
        return (HttpResult.Success, null);
    }

    Task<HttpResponseMessage> Ask(CancellationToken token)
    {
        var request = new HttpRequestMessage(HttpMethod.Get, url);
        foreach (var (name, value) in headers)
            request.Headers.TryAddWithoutValidation(name, value);
        return client.Value.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, token);
    }

    async Task<T> InTime<T>(Func<CancellationToken, Task<T>> step)
    {
        // Each step has its own limit: a game that is minimized takes the result much later.
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(abort.Token);
        limit.CancelAfter(patience);
        var running = Task.Run(() => step(limit.Token));
        await Next.Tick;
        return await running;
    }
}
