using Bake.Art;
using SkiaSharp;
using Stack = Bake.Art.Stack;

namespace Bake.Figures;

/// <summary>Makes the pictures that the game asks for by the id of an enemy, hero or tower. <c>art/cast.txt</c> says what each id shows.</summary>
sealed class CastPictures(ContentFiles files, SourceLine line)
{
    const string File = "art/cast.txt";

    // The longer side of a figure or tower in each kind of picture, in screen units.
    const float GuideSide = 150, LargeSide = 200, SplashSide = 340, ItemSide = 90;

    // The openings of the frames in parts/portraits.svg: of the round one, and of the card.
    static readonly SKRoundRect Medallion = new(Skia.Around(Vector2.Zero, new Vector2(45)), 45), Card = new(Skia.Around(Vector2.Zero, new Vector2(55, 70)), 10);

    // The place and scale of a hero in each frame, and of an enemy in the round one.
    static readonly SKMatrix FaceInMedallion = Skia.Place(new Vector2(-1, 5), .92f), FaceOnCard = Skia.Place(new Vector2(0, -2), 1.25f);
    static readonly SKMatrix MaskInMedallion = Skia.Place(new Vector2(0, 2), .8f);

    /// <summary>The place and scale of the sun that is drawn behind a hero on their largest picture.</summary>
    static readonly SKMatrix SunInSplash = Skia.Place(Vector2.Zero, 1.6f);

    readonly Palette _palette = Palette.Of(files).With(line.Words.Where(word => word.Contains('=')), line);
    readonly string[] _names = [.. line.Words.Skip(2).Where(word => !word.Contains('='))];
    readonly int _id = line.Int(1);

    /// <summary>A picture that a job will paint.</summary>
    /// <param name="Sources">Everything that is drawn in the picture.</param>
    sealed record Order(string Name, Stack[] Sources, Func<Cutout> Paint, bool IsLarge = false);

    /// <summary>Plans a job for each hero, one for all enemies and one for all towers. Each writes pages of its own.</summary>
    public static IEnumerable<Job> Plan(ContentFiles files) =>
        from line in files.Lines(File)
        group line by line[0] == "hero" ? $"hero{line[1]}" : line[0] into lines
        let orders = lines.SelectMany(line => new CastPictures(files, line).Orders()).ToList()
        select new Job(lines.Key, string.Join('\n', orders.SelectMany(order => order.Sources.Select(source => source.Recipe).Prepend(order.Name))), output =>
        {
            // Large pictures get pages of their own, so that a battle, which shows mostly small ones, rarely loads them.
            foreach (var alike in orders.GroupBy(order => order.IsLarge))
            {
                var page = new PageWriter(lines.First());
                foreach (var order in alike)
                    page.Add(order.Name, order.Paint());
                page.Write(output, $"cast/{lines.Key}{(alike.Key ? ".large" : "")}");
            }
        });

    IEnumerable<Order> Orders() => line[0] switch
    {
        "enemy" => _names.SelectMany(OfEnemy),
        "hero" => _names.SelectMany(OfHero),
        "tower" => _names.SelectMany(OfTower),
        _ => throw line.Unknown("word", line[0], ["enemy", "hero", "tower"]),
    };

    IEnumerable<Order> OfEnemy(string name) =>
    [
        Framed($"EnemiesIcons/enemy_miniicon_{_id}", "portrait-disc", Medallion, Portraits.Bust(Layer.SkinNamed(name, line, files), files).At(MaskInMedallion)),
        Whole($"GuideEnemies/guide_{_id}", Posed(name), GuideSide),
    ];

    IEnumerable<Order> OfHero(string name, int skinId)
    {
        var skin = Layer.SkinNamed(name, line, files);
        var bust = Portraits.Bust(skin, files);
        var head = Portraits.Head(skin, files) ?? throw line.Mistake($"'{name}' shows nothing in its slot 'head', which a hero's pictures need");
        return
        [
            new Order(Named("icon_ingame"), [head], () => head.Paint(PageWriter.UsualDensity)),
            Framed(Named("icon"), "portrait-disc", Medallion, bust.At(FaceInMedallion)),
            Framed(Named("info_icon"), "portrait-card", Card, bust.At(FaceOnCard)),
            Whole(Named("large"), Posed(name), LargeSide),
            Whole(Named("info_splash"), new Stack([.. Drawn("store-rays").At(SunInSplash).Layers, .. Posed($"{name}:ready").Fitted(SplashSide).Layers]), side: null),
        ];

        string Named(string kind) => $"HerosIcons/Hero_{_id}/hero_{kind}_{_id}_{skinId}";
    }

    /// <summary>Orders the pictures of a tower. Only the last tower of a family gets the store's pictures too.</summary>
    IEnumerable<Order> OfTower(string name, int row)
    {
        var tower = Towers.Get(files, name, line);
        yield return Whole($"GuideTowers/tower_{_id}_{row}", tower, GuideSide);
        if (row < _names.Length - 1)
            yield break;

        yield return Whole($"EventsIcons/tower_{_id}_{row}", Towers.Bare(tower), ItemSide);
        yield return Whole($"Shop/shop_tower_{_id}", tower, LargeSide);
    }

    Stack Posed(string figure) => new([Layer.OfFigure(figure, line, files)]);

    Stack Drawn(string part) => Stack.Of(PartLibrary.Of(files).Get(part, line), _palette);

    static Order Whole(string name, Stack stack, float? side) =>
        new(name, [stack], () => (side is { } fit ? stack.Fitted(fit) : stack).Paint(PageWriter.UsualDensity).Centred(), IsLarge: true);

    Order Framed(string name, string frameId, SKRoundRect opening, Stack figure)
    {
        var frame = Drawn(frameId);
        return new Order(name, [frame, figure], () => Cutout.Paint(frame.Bounds, PageWriter.UsualDensity, canvas =>
        {
            frame.Draw(canvas);
            canvas.ClipRoundRect(opening, antialias: true);
            figure.Draw(canvas);
        }));
    }
}
