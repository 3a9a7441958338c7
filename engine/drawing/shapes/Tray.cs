using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A plate with a square field of sockets. They are part of its picture, so that many cost no more.</summary>
public class Tray : Plate
{
    // Shares of the room that a socket has.
    private const float Gap = 0.06f, RoundCorner = 0.15f, Shade = 0.05f;

    /// <summary>How many sockets stand in a row, and how many rows there are.</summary>
    public int Rows { get; set => Change(ref field, value); }

    /// <summary>How far the field lies inside the edge.</summary>
    public float Margin { get; set => Change(ref field, value); }

    protected internal override void Draw(Painter painter)
    {
        base.Draw(painter);
        DrawSockets(painter, shade: 0, Color.Mix(Top, Paints.InkDeep, 0.32f));
        DrawSockets(painter, Shade, Color.Mix(Top, Paints.InkDeep, 0.18f));
    }

    /// <param name="shade">How much of each is left free at its upper edge.</param>
    private void DrawSockets(Painter painter, float shade, Color color)
    {
        var room = (painter.Size.Width - 2 * Margin) / Rows;
        var sockets = painter.NewPath();
        for (var i = 0; i < Rows * Rows; i++)
        {
            var socket = SKRect.Create(Margin + i % Rows * room, Margin + i / Rows * room, room, room);
            socket.Inflate(-Gap * room, -Gap * room);
            socket.Top += shade * room;
            sockets.AddRoundRect(new SKRoundRect(socket, RoundCorner * room));
        }
        using var path = sockets.Detach();
        painter.Canvas.DrawPath(path, painter.Paint(painter.Tinted(color)));
    }
}
