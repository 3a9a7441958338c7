using SDL;
using static SDL.SDL3;

namespace Wordtug.Engine;

/// <summary>The mouse pointer's shape: a hand over what can be clicked.</summary>
internal sealed unsafe class WindowCursor : IDisposable
{
    private readonly SDL_Cursor* hand = SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER);
    private bool isHand;

    public void Follow(InputSystem input)
    {
        if (input.IsOverClickable == isHand) return;
        isHand = !isHand;
        SDL_SetCursor(isHand ? hand : SDL_GetDefaultCursor());
    }

    public void Dispose() => SDL_DestroyCursor(hand);
}
