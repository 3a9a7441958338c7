using System.Threading;
using System.Threading.Tasks;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A print that is made in the background while the frames go on.</summary>
internal sealed class PrintOrder
{
    private readonly SKPicture commands;
    private readonly Task<Print> work;
    private volatile bool isCancelled;

    public PrintOrder(SKPicture commands, SKColorFilter? filter, Shape shape, TaskScheduler printer)
    {
        this.commands = commands;
        var sheet = Sheet.For(commands, shape);
        work = Task.Factory.StartNew(() =>
        {
            using (sheet) return isCancelled ? default : Print.Of(commands, filter, sheet);
        }, CancellationToken.None, TaskCreationOptions.None, printer);
    }

    /// <summary>The print, once it is done.</summary>
    public Print? Result => work.IsCompleted ? work.Result : null;

    /// <summary>Frees the print and its commands as soon as nothing works on them.</summary>
    public void Cancel()
    {
        isCancelled = true;
        work.ContinueWith(done =>
        {
            commands.Dispose();
            done.Result.Image?.Dispose();
        }, TaskScheduler.Default);
    }
}
