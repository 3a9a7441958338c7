using System.Text.Json;
using System.Text.Json.Nodes;
using Pellucor.Quickvale;
using Wordtug.Services.Outside;

namespace Wordtug.Tests;

/// <summary>The three advert providers.</summary>
public enum Provider { IronSource, MoPub, Huawei }

/// <summary>Sets what the world outside a <see cref="TestGame"/> does, and reads what it was told.</summary>
public static class TestOutside
{
    extension(TestGame game)
    {
        /// <summary>How adverts go from now on. One that is loaded already can still be tried.</summary>
        public AdvertOutcome Adverts
        {
            get => OutsideWorld.Current.Settings.Adverts;
            set => OutsideWorld.Current.Settings = OutsideWorld.Current.Settings with { Adverts = value };
        }

        /// <summary>The event log, each line as its name and its value in JSON: <c>ad_fill {"a":1}</c>.</summary>
        public IReadOnlyList<string> Events =>
            Path.Combine(Profile.Folder, EventLog.FileName) is var file && File.Exists(file)
            ? [.. File.ReadLines(file).Select(line => JsonNode.Parse(line)!)
                .Select(line => $"{line["name"]} {line["value"]?.ToJsonString()}".TrimEnd())]
            : [];

        /// <summary>Replaces the remote file by keys and values in turn, and lets the game fetch it.</summary>
        public void SetRemote(params string[] keysAndValues) => game.SetRemoteText(
            JsonSerializer.Serialize(keysAndValues.Chunk(2).ToDictionary(pair => pair[0], pair => pair[1])));

        public void SetRemoteText(string text)
        {
            File.WriteAllText(Path.Combine(Profile.Folder, RemoteFile.FileName), text);
            game.Do("minimise");
            game.Do("restore");
            game.Run(OutsideWorld.Current.Settings.RemoteSeconds + 0.1);
        }
    }

    extension(OutsideWorld world)
    {
        /// <summary>Puts keys and values in turn over the publisher's property list.</summary>
        public void SetProperties(params string[] keysAndValues) => WritePropertyList("", string.Concat(
            keysAndValues.Chunk(2).Select(pair => $"<key>{pair[0]}</key><string>{pair[1]}</string>")));

        public void Choose(Provider provider, AdvertOutcome outcome = AdvertOutcome.Finish)
        {
            if (provider == Provider.MoPub) world.SetProperties("ads_mediation", "MP");
            var id = provider == Provider.Huawei ? "wordtug.huawei" : "wordtug";
            world.Settings = world.Settings with { ApplicationId = id, Adverts = outcome };
        }
    }

    public static void WritePropertyList(string doctype, string entries) => File.WriteAllText(
        Path.Combine(Profile.Folder, PublisherConfiguration.FileName),
        $"""<?xml version="1.0" encoding="UTF-8"?>{doctype}<plist version="1.0"><dict>{entries}</dict></plist>""");
}
