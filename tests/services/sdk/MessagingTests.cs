using Pellucor.Quickvale;
using PLSDK.FirebaseInAppMessaging.Android;
using Trelvane;
using Trelvane.Native;
using Wordtug.Services.Outside;

namespace Wordtug.Tests;

public sealed class MessagingTests
{
    [Test]
    public void A_push_message_is_told_once_with_its_own_data_and_the_token_reaches_attribution()
    {
        Spy push = null!, appsFlyer = null!;
        using var game = TestGame.Start(outside: world =>
            (world.Push, world.AppsFlyer) = (Spy.On(world.Push, out push), Spy.On(world.AppsFlyer, out appsFlyer)));
        game.Run(0.1);
        var service = QVSDK.Instance!.FirebaseMessaging!;
        Assert.That(service, Has.Property("IsInitialized").True.And.Property("HasData").False, "though no token came");
        var messages = 0;
        service.MessageReceived += () => messages++;

        push.Answers["get_IntentExtras"] =
            new Dictionary<string, object?> { ["google.message_id"] = 7, ["pellucor.a"] = "1", ["other"] = "2" };
        foreach (var line in (string[])["minimise", "restore", "minimise", "restore"]) game.Do(line);
        Assert.That((messages, service.GetData().Single().Key), Is.EqualTo((1, "pellucor.a")));

        var listener = push.Given<IPushListener>();
        listener.OnMessageReceived("""{"data": {"gift": 5}}""");
        Assert.That(service.GetData()["gift"], Is.EqualTo("5"));
        listener.OnMessageReceived("{}");
        Assert.That((messages, service.HasData), Is.EqualTo((3, false)));

        listener.OnTokenFetchSucceeded("token");
        Assert.That(appsFlyer.Calls[^1].Arguments, Is.EqualTo(["token"]));
    }

    [Test]
    public void An_in_app_message_replaces_the_data_of_the_one_before()
    {
        Spy messages = null!;
        using var game =
            TestGame.Start(outside: world => world.InAppMessages = Spy.On(world.InAppMessages, out messages));
        var service = (AndroidFirebaseInAppMessagingService)Core.GetService<IFirebaseInAppMessagingService>()!;
        List<string> told = [];
        service.MessageReceived += () => told.Add($"shown {service.GetData().Single()}");
        service.MessageReceivedAfterClicked += () => told.Add($"clicked {service.GetData().Single()}");
        messages.Given<Action<string>>()("""{"a": "1"}""");
        service.OnMessageReceivedAfterClicked("""{"b": "2"}""");
        Assert.That(told, Is.EqualTo(["shown [a, 1]", "clicked [b, 2]"]));
        Assert.That(messages.Names, Has.No.Member("SetAutomaticDataCollectionEnabled"), "nobody agreed to profiling");
    }
}
