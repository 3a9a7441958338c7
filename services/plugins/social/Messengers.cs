/*
 * Stands in for text messages, mail and WhatsApp, sending nothing. Sms and Whatsapp take their
 * answers from the configuration node and report false without one, while Mail reads no
 * configuration and just logs.
 */
using Trelvane.Plugins;

namespace Trelvane.TestPlugins.Social;

/// <summary>Answers for the editor of text messages without opening it.</summary>
public sealed class Sms : TestPlugin, ISms
{
    public bool IsAvailable() => configNode?.social.sms.isAvailable ?? false;

    /// <summary>
    /// The result is showComposerResult alone; isAvailable is not consulted, so this can return
    /// true while IsAvailable returns false. The body is neither logged nor kept.
    /// </summary>
    public bool ShowComposer(string body) => configNode?.social.sms.showComposerResult ?? false;

    public bool ShowComposer(string[] recipients, string body) => ShowComposer(body);
}

/// <summary>Writes a mail to the log.</summary>
public sealed class Mail : IMail
{
    public void ShowComposer(string address, string subject, string text, bool isHtml) =>
        Log.InfoFormat("Show Mail composer. Address: {0}, Subject: {1}, Text: {2}, HTML: {3}",
            address, subject, text, isHtml);

    public void ShowComposer(string address, string subject, string text, string imageUrl) =>
        Log.InfoFormat("Show Mail composer. Address: {0}, Subject: {1}, Text: {2}, imageUrl: {3}",
            address, subject, text, imageUrl);
}

/// <summary>Writes a message to the log.</summary>
public sealed class Whatsapp : TestPlugin, IWhatsapp
{
    public bool IsAvailable() => configNode?.social.whatsapp.isAvailable ?? false;

    public void SendMessage(string message) => Log.InfoFormat("Send WhatsApp message: {0}", message);
}
