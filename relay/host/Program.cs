using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.Configuration;

namespace Wordtug.Relay.Hosting;

/// <summary>Runs one node of the relay: alone, in a cluster, or for a game on this machine.</summary>
internal static class Program
{
    private const int Failed = 1, Misused = 2;

    // Longer than any duel: a stopping node lets them finish.
    private static readonly TimeSpan stopTime = TimeSpan.FromMinutes(15);

    private static int Main(string[] words)
    {
        if (words.Contains("--help"))
        {
            Console.WriteLine(RelayOptions.Usage);
            return 0;
        }
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Configuration.AddEnvironmentVariables("WORDTUG_RELAY_").AddCommandLine(words);
        if (RelayOptions.Read(words, builder.Configuration, out var fault) is not { } options)
        {
            Console.Error.WriteLine($"{fault}\n{RelayOptions.Usage}");
            return Misused;
        }
        try
        {
            using var app = Build(builder, options);
            var ticker = app.Services.GetRequiredService<NodeTicker>();
            app.Run();
            return ticker.ExecuteTask is { IsFaulted: true } ? Failed : 0;   // without time the node has ended
        }
        catch (Exception failure)
        {
            // When two games start a relay at once, the second finds the port taken: all is well.
            if (options.IsLocal && failure is IOException) return 0;
            Console.Error.WriteLine($"The relay cannot run: {failure.Message}");
            return Failed;
        }
    }

    private static WebApplication Build(WebApplicationBuilder builder, RelayOptions options)
    {
        builder.WebHost.UseKestrelCore().UseKestrelHttpsConfiguration()
            .ConfigureKestrel(kestrel => kestrel.Configure(builder.Configuration.GetSection("Kestrel")))
            .UseUrls(options.HttpUrls);
        builder.Services
            .Configure<HostOptions>(host => host.ShutdownTimeout = stopTime)
            .AddSingleton(services =>
                new RelayNode(services.GetRequiredService<IDirectory>(), NodeWorld.Milliseconds, NodeWorld.NewName))
            .AddSingleton<NodeTicker>().AddHostedService(services => services.GetRequiredService<NodeTicker>());
        if (options.IsLocal) builder.Services.AddSingleton<IHostLifetime, LocalLifetime>();
        else
            builder.Logging.AddSimpleConsole(console =>
                    (console.SingleLine, console.TimestampFormat) = (true, "yyyy-MM-dd HH:mm:ss "))
                .SetMinimumLevel(LogLevel.Warning).AddFilter("Microsoft.Hosting.Lifetime", LogLevel.Information)
                // A failed start is told by Main, in a line; what fails later is logged as critical too.
                .AddFilter("Microsoft.Extensions.Hosting.Internal.Host", LogLevel.Critical);
        if (options.Cluster is { } cluster) Clustering.Join(builder, cluster);
        else builder.Services.AddSingleton<IDirectory>(new LocalDirectory(NodeWorld.Milliseconds, NodeWorld.NewName));

        var app = builder.Build();
        var node = app.Services.GetRequiredService<RelayNode>();
        app.Lifetime.ApplicationStopping.Register(() => node.IsStopping = true);
        // The clients' probes are the keep-alive.
        app.UseWebSockets(new WebSocketOptions { KeepAliveInterval = TimeSpan.Zero });
        app.Run(context => Doorway.Serve(context, node));
        return app;
    }
}
