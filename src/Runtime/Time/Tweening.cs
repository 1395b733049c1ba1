namespace Runtime;

/// <summary>
/// Tweens for common changes. Each replaces a running one of its kind on the same target. Those whose names end with <c>To</c> start from the value
/// that the target has at the time of the call.
/// </summary>
public static class Tweening
{
    extension(Node node)
    {
        /// <summary>Moves an object to a place relative to its parent or, for a widget, to a <see cref="Box.offset"/>. Its depth stays.</summary>
        public Tween MoveTo(Vector2 place, float seconds) =>
            Start(node, node, TweenKind.Move, seconds, (node.Get<Box>()?.offset ?? node.Position.AsVector2()).AsVector4(), place.AsVector4(),
                static (it, part) => Place((Node)it.Plan.Target!, it.ValueAt(part).AsVector2()));

        public Tween ScaleTo(float scale, float seconds) => node.ScaleTo(new Vector2(scale), seconds);

        public Tween ScaleTo(Vector2 scale, float seconds) =>
            Start(node, node, TweenKind.Scale, seconds, node.Scale.AsVector4(), scale.AsVector4(),
                static (it, part) => ((Node)it.Plan.Target!).Scale = it.ValueAt(part).AsVector2());

        /// <summary>Rotates through all degrees in between. From 0 to 720 makes two full turns.</summary>
        public Tween TurnTo(float angle, float seconds) =>
            Start(node, node, TweenKind.Turn, seconds, new(node.Angle), new(angle), static (it, part) => ((Node)it.Plan.Target!).Angle = it.ValueAt(part).X);

        /// <summary>Makes the object larger by this share for a moment, or smaller if that is negative. Its size then wobbles back.</summary>
        public Tween Punch(float share, float seconds)
        {
            node.World.Tweens.Stop(node, TweenKind.Punch);
            return Start(node, node, TweenKind.Punch, seconds, node.Scale.AsVector4(), node.Scale.AsVector4() * (1 + share),
                static (it, part) => ((Node)it.Plan.Target!).Scale = it.ValueAt(Wobble(part)).AsVector2());
        }

        /// <summary>Makes the object tremble round its place, less and less. Only the drawing trembles, so it can be moved meanwhile.</summary>
        public Tween Shake(float reach, float seconds) => node.Shake(new Vector2(reach), seconds);

        /// <inheritdoc cref="Shake(Node, float, float)"/>
        public Tween Shake(Vector2 reach, float seconds) =>
            Start(node, node, TweenKind.Shake, seconds, reach.AsVector4(), Vector4.Zero, static (it, part) =>
            {
                var looks = ((Node)it.Plan.Target!).World.Looks;
                it.Swing = it.ValueAt(part).AsVector2() * new Vector2(looks.Between(-1, 1), looks.Between(-1, 1));
            });
    }

    public static Tween FadeTo(this Visual visual, float alpha, float seconds) =>
        Start(visual.Node, visual, TweenKind.Fade, seconds, new(visual.color.A), new(alpha), static (it, part) =>
        {
            var visual = (Visual)it.Plan.Target!;
            visual.color = visual.color with { A = it.ValueAt(part).X };
        });

    public static Tween FadeTo(this Group group, float alpha, float seconds) =>
        Start(group.Node, group, TweenKind.Fade, seconds, new(group.alpha), new(alpha),
            static (it, part) => ((Group)it.Plan.Target!).alpha = it.ValueAt(part).X);

    public static Tween ColorTo(this Visual visual, Color color, float seconds) =>
        Start(visual.Node, visual, TweenKind.Color, seconds, Numbers(visual.color), Numbers(color), static (it, part) =>
        {
            var now = it.ValueAt(part);
            ((Visual)it.Plan.Target!).color = new Color(now.X, now.Y, now.Z, now.W);
        });

    public static Tween FillTo(this Image image, float fill, float seconds) =>
        Start(image.Node, image, TweenKind.Fill, seconds, new(image.fill), new(fill), static (it, part) => ((Image)it.Plan.Target!).fill = it.ValueAt(part).X);

    /// <summary>Scrolls to a <see cref="ScrollArea.Place"/>: 0,0 is the bottom left of the content, 1,1 its top right.</summary>
    public static Tween ScrollTo(this ScrollArea area, Vector2 place, float seconds) =>
        Start(area.Node, area, TweenKind.Scroll, seconds, area.Place.AsVector4(), place.AsVector4(),
            static (it, part) => ((ScrollArea)it.Plan.Target!).Place = it.ValueAt(part).AsVector2());

    /// <summary>Shows the letters one by one, each in its final place. The last comes after these seconds; with 0, all come at once.</summary>
    public static Tween TypeText(this Text text, float seconds)
    {
        text.ShownLetters = 0;
        return Start(text.Node, text, TweenKind.Type, seconds, default, default, static (it, part) =>
        {
            var text = (Text)it.Plan.Target!;
            text.ShownLetters = part < 1 ? (int)(text.LetterCount * part) : null;
        });
    }

    static Tween Start(Node on, object target, TweenKind kind, float seconds, Vector4 from, Vector4 to, Action<RunningTween, float> show) =>
        on.World.Tweens.Start(new TweenPlan(target, kind, seconds, show, from, to));

    static void Place(Node node, Vector2 place)
    {
        if (node.Get<Box>() is { } box)
            box.offset = place;
        else
            node.Position = new Vector3(place, node.Position.Z);
    }

    static Vector4 Numbers(Color color) => new(color.R, color.G, color.B, color.A);

    /// <summary>Swings from 0 up to 1, then less far below 0, then still less far above it, and ends at 0.</summary>
    static float Wobble(float part) => 1.4f * float.SinPi(3 * part) * (1 - part) * (1 - part);
}
