using System.Collections.Concurrent;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.FileProviders;

namespace Tests;

/// <summary>A real web server on this machine that serves the game's hosted folder, and misbehaves where a test says so.</summary>
public sealed class TestHost : IDisposable
{
    /// <summary>Answers in place of the file with this key.</summary>
    public readonly ConcurrentDictionary<string, RequestDelegate> Instead = [];

    /// <summary>The key and status of every answer, from the moment it begins.</summary>
    public readonly ConcurrentQueue<(string Key, int Status)> Answers = [];

    readonly WebApplication server;
    readonly CancellationTokenSource stopping = new();

    public TestHost()
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().UseUrls("http://127.0.0.1:0");
        server = builder.Build();
        server.Use(
            (context, next) =>
            {
                var key = context.Request.Path.Value[1..];
                context.Response.OnStarting(() => Task.Run(() => Answers.Enqueue((key, context.Response.StatusCode))));
                return Instead.GetValueOrDefault(key, next)(context);
            }
        );
        server.UseStaticFiles(new StaticFileOptions { FileProvider = new PhysicalFileProvider(Town.Hosting.Folder) });
        Task.Run(() => server.StartAsync()).Wait();
        Url = server.Urls.Single();
    }

    public string Url { get; }

    public static RequestDelegate Sends(string body) =>
        context =>
        {
            context.Response.Headers.ETag = $"\"{body.GetHashCode()}\"";
            return context.Response.WriteAsync(body);
        };

    /// <summary>Sends the beginning of a body, and then nothing any more.</summary>
    public async Task Stalls(HttpContext context)
    {
        await context.Response.Body.WriteAsync(new byte[100_000]);
        await Task.Delay(Timeout.Infinite, stopping.Token);
    }

    /// <summary>Lets the game run while other threads work. The limit only keeps a broken game from hanging the tests.</summary>
    public static void RunUntil(Func<bool> isDone)
    {
        for (var limit = DateTime.UtcNow.AddSeconds(40); !isDone(); Thread.Sleep(1))
        {
            Assert.That(DateTime.UtcNow, Is.LessThan(limit), "it never happened");
            World.Current.Tick();
        }
    }

    public static T Await<T>(Task<T> task)
    {
        RunUntil(() => task.IsCompleted);
        return task.GetAwaiter().GetResult();
    }

    public void Dispose()
    {
        stopping.Cancel();
        Task.Run(() => server.DisposeAsync().AsTask()).Wait();
    }
}
