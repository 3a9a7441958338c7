/*
 * Builds the whole resource folder from nine arguments and returns 0 when done, 1 after an error
 * and 2 for a wrong number of arguments. The steps share one OutputFolder, which remembers each
 * path that they claim. RemoveStrangers deletes whatever is not claimed, so it has to stay behind
 * the last step that writes. A step that throws skips it, and files of an earlier build then stay.
 */
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using Wordtug.Content;

if (args is not [var source, var packages, var restored, var target, var hashFile, var platform, var version,
    var build, var day])
{
    Console.Error.WriteLine("Usage: Content SOURCE PACKAGES RESTORED TARGET HASHFILE PLATFORM VERSION BUILD DAY");
    return 2;
}

// Asked before anything is drawn, so that a missing library gives this advice and not a loading
// error out of the first picture.
if (OperatingSystem.IsLinux() && !NativeLibrary.TryLoad("libfontconfig.so.1", out _))
{
    Console.Error.WriteLine(
        "content: error CONTENT: Pictures are drawn with fontconfig. In Debian its package is libfontconfig1.");
    return 1;
}

try
{
    var watch = Stopwatch.StartNew();
    var output = new OutputFolder(target);
    var art = Path.Combine(source, "art");
    var pictures = PictureList.Read(Path.Combine(source, "pictures.list"), art);
    var drawn = new PictureMaker(new SvgSources(art, packages), output).Make(pictures);
    ProgramIcon.Write(File.ReadAllText(Path.Combine(art, "icon.svg")), output);
    var config = ConfigText.Build(source, version, int.Parse(build, CultureInfo.InvariantCulture),
        DateTime.ParseExact(day, "yyyy-MM-dd", CultureInfo.InvariantCulture));
    ConfigText.WriteHash(config, hashFile);
    output.Write("Core/config.json", config);
    output.Write("Core/BuildDefines/platformInfo.txt", platform);
    output.Write("CREDITS.txt",
        Credits.Text([.. LibraryCredits.Read(source, restored), .. PackageCredits.Read(packages)]));
    ObscenityLists.WriteAll(source, packages, output);
    Packaged.CopyAll(source, packages, output);
    output.RemoveStrangers();
    // The count is of entries, not files: one entry gives three files, or six when it has a tint
    // picture too.
    Console.WriteLine($"Content: {pictures.Count} pictures, {drawn} of them drawn, {watch.Elapsed.TotalSeconds:0.0} s");
    return 0;
}
catch (Exception end)
{
    // Pictures are drawn side by side, so that one end may have several causes.
    foreach (var fault in new AggregateException(end).Flatten().InnerExceptions)
    {
        // The build shows this form as an error of that file and line.
        Console.Error.WriteLine(fault is ContentException { File: var file, Line: var line }
            ? $"{file}({line}): error CONTENT: {fault.Message}"
            : $"content: error CONTENT: {fault}");
    }
    return 1;
}
