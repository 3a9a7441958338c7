using System.Numerics;

namespace Wordtug.Engine;

/// <summary>Moves, sizes and turns items: <c>item.Placement.MoveTo(there, 0.3f).Ease(Easing.OutBack)</c>.</summary>
public static class PlacementMotion
{
    extension(Placement placement)
    {
        /// <summary>Moves the item to a position in the world.</summary>
        public Tween MoveTo(Vector3 world, float seconds) => placement.Change(
            seconds, p => p.Position, (p, value) => p.Position = value,
            (from, share) => Vector3.Lerp(from, world, share));

        /// <summary>Moves the item to a position relative to its parent's pivot.</summary>
        public Tween MoveLocalTo(Vector3 local, float seconds) =>
            placement.Shift(seconds, (from, share) => Vector3.Lerp(from, local, share));

        /// <summary>Moves the item to a position relative to its anchor.</summary>
        public Tween MoveAnchoredTo(Vector2 anchored, float seconds) =>
            placement.ShiftAnchored(seconds, (from, share) => Vector2.Lerp(from, anchored, share));

        /// <summary>Moves the item by a distance in its parent's units.</summary>
        public Tween MoveBy(Vector3 distance, float seconds) =>
            placement.Shift(seconds, (from, share) => from + distance * share);

        /// <summary>Moves the item in hops to a position relative to its anchor.</summary>
        public Tween JumpTo(Vector2 anchored, float height, int jumps, float seconds) => placement.ShiftAnchored(
            seconds,
            (from, share) =>
            {
                var hop = share * jumps % 1;
                return Vector2.Lerp(from, anchored, share) + new Vector2(0, 4 * height * hop * (1 - hop));
            }).Ease(Easing.Linear);

        /// <summary>
        /// Moves the item through points in the world at an even speed, in a smooth curve or straight.
        /// </summary>
        public Tween MoveAlong(IReadOnlyList<Vector3> points, float seconds, bool isStraight = false)
        {
            Track? track = null;
            return placement.Change(
                seconds, p => p.Position, (p, value) => p.Position = value,
                (from, share) => (track ??= new Track([from, .. points], isStraight)).At(share));
        }

        public Tween SizeTo(Vector2 size, float seconds) => placement.Change(
            seconds, p => p.Size, (p, value) => p.Size = value, (from, share) => Vector2.Lerp(from, size, share));

        public Tween ScaleTo(float scale, float seconds) => placement.ScaleTo(new Vector3(scale), seconds);

        public Tween ScaleTo(Vector3 scale, float seconds) =>
            placement.Change(seconds, p => p.LocalScale, (p, value) => p.LocalScale = value, scale, Vector3.Lerp);

        /// <summary>Turns the item to local angles in degrees, the short way.</summary>
        public Tween TurnTo(Vector3 degrees, float seconds)
        {
            var goal = Angles.Rotation(degrees);
            return placement.Turn(seconds, (from, share) => Quaternion.Slerp(from, goal, share));
        }

        /// <summary>Turns the item by degrees about its own axes; several full turns are possible.</summary>
        public Tween TurnBy(Vector3 degrees, float seconds) =>
            placement.Turn(seconds, (from, share) => from * Angles.Rotation(degrees * share));

        /// <summary>Pushes the item away once and lets it swing back.</summary>
        /// <param name="vibrato">Swings in a second.</param>
        /// <param name="elasticity">How far it swings to the other side, from 0 to 1.</param>
        public Tween Punch(Vector3 by, float seconds, int vibrato = 10, float elasticity = 1) =>
            placement.Change(seconds, p => p.LocalPosition, (p, value) => p.LocalPosition = value,
                new Push(by, seconds, vibrato, elasticity),
                (from, push, share) => from + push.At(share));

        public Tween PunchScale(Vector3 by, float seconds, int vibrato = 10, float elasticity = 1) =>
            placement.Change(seconds, p => p.LocalScale, (p, value) => p.LocalScale = value,
                new Push(by, seconds, vibrato, elasticity),
                (from, push, share) => from + push.At(share));

        public Tween PunchTurn(Vector3 degrees, float seconds, int vibrato = 10, float elasticity = 1) =>
            placement.Change(seconds, p => p.LocalRotation, (p, value) => p.LocalRotation = value,
                new Push(degrees, seconds, vibrato, elasticity),
                (from, push, share) => from * Angles.Rotation(push.At(share)));

        /// <summary>Shakes the item about its position.</summary>
        /// <param name="vibrato">Swings in a second.</param>
        /// <param name="randomness">Degrees, up to 180: the more, the less a swing is like the one before.</param>
        public Tween Shake(Vector3 strength, float seconds, int vibrato = 10, float randomness = 90, bool fades = true,
            bool snaps = false)
        {
            var wave = ShakeWave(seconds, vibrato, randomness, fades);
            return placement.Shift(seconds, (from, share) =>
                from + (snaps ? Vector3.Round(strength * wave(share)) : strength * wave(share))).Ease(Easing.Linear);
        }

        private Tween Shift(float seconds, Func<Vector3, float, Vector3> way) =>
            placement.Change(seconds, p => p.LocalPosition, (p, value) => p.LocalPosition = value, way);

        private Tween ShiftAnchored(float seconds, Func<Vector2, float, Vector2> way) =>
            placement.Change(seconds, p => p.AnchoredPosition, (p, value) => p.AnchoredPosition = value, way);

        private Tween Stretch(float seconds, Func<Vector3, float, Vector3> way) =>
            placement.Change(seconds, p => p.LocalScale, (p, value) => p.LocalScale = value, way);

        private Tween Turn(float seconds, Func<Quaternion, float, Quaternion> way) =>
            placement.Change(seconds, p => p.LocalRotation, (p, value) => p.LocalRotation = value, way);
    }

    private static Func<float, Vector3> ShakeWave(float seconds, int vibrato, float randomness, bool fades)
    {
        var swings = Math.Max(2, (int)(vibrato * seconds));
        var seed = Dice.Looks.Value;
        return share => Wobble.Shake(share, swings, randomness, fades, seed);
    }

    private readonly struct Push(Vector3 strength, float seconds, int vibrato, float elasticity)
    {
        // The last swing only leads back.
        private readonly int swings = Math.Max(1, (int)(vibrato * seconds) - 1);

        public Vector3 At(float share) => strength * Wobble.Punch(share, swings, Math.Clamp(elasticity, 0, 1));
    }
}
