using Orleans.Configuration;
using StackExchange.Redis;

namespace Wordtug.Relay.Hosting;

/// <summary>Makes a node one of a cluster: Orleans, with Redis, knows the nodes and where each grain is.</summary>
internal static class Clustering
{
    private const string Name = "wordtug-relay";

    public static void Join(WebApplicationBuilder builder, ClusterSettings cluster)
    {
        builder.Services.AddSingleton(cluster)
            .AddSingleton<Reservations>().AddSingleton<IDirectory, ClusterDirectory>()
            .AddKeyedSingleton<TimeProvider, ClusterClock>(TimeProviderNames.Membership);
        builder.UseOrleans(silo => silo
            .Configure<ClusterOptions>(options => options.ClusterId = options.ServiceId = Name)
            .Configure<EndpointOptions>(options =>
            {
                (options.SiloPort, options.GatewayPort) = (cluster.SiloPort, 0);   // only nodes call grains
                if (cluster.SiloAddress is { } address) options.AdvertisedIPAddress = address;
            })
            .UseRedisClustering(options => options.ConfigurationOptions = ConfigurationOptions.Parse(cluster.Redis))
            // With the built-in directory, a killed node takes grains of the other nodes with it, and so their rooms.
            .UseRedisGrainDirectoryAsDefault(
                options => options.ConfigurationOptions = ConfigurationOptions.Parse(cluster.Redis)));
    }
}
