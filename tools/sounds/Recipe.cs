namespace Wordtug.Sounds;

/// <summary>How loud a sound is made. At the volume 0.8 each kind sits right beside the others.</summary>
enum Kind { Signal, Touch, Detail, Loop, Music, Place }

/// <param name="Play">Gets the number of the take; several takes keep a frequent sound from tiring the ear.</param>
sealed record Recipe(Kind Kind, Func<int, Sound[]> Play, int Takes = 1);
