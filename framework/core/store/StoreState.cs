/*
 * Tells how far a store has come with preparing its items.
 */
namespace Trelvane.Store;

public enum StoreState
{
    NotInitialized = 0,
    Initializing = 1,
    Idle = 2,
}
